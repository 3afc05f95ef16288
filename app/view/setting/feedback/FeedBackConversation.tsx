import { FormPage } from '@app/components/form';
import { eventBus } from '@app/services/events';
import { ask } from '@app/services/request/ask';
import { Delivery, type MayBeIt } from '@app/services/request/delivery';
import { color } from '@app/services/theme';
import { newProblem, type Problem, problemRows, tellService } from './problems';
import { BY_USER, type ThreadEntry } from './records';

/** More about a problem that customer service knows of already. */
export class FeedBackConversation extends FormPage<'setting', { code: string }, Problem> {
  state = this.begin(newProblem);
  protected title = '继续反馈';
  protected look = { color: color.colorRedMain };
  protected sending = { text: this.strings.TabMine.submit, tellsItself: true };
  protected kept = { as: 'feedbackReply', of: this.props.code };
  protected rows = () => problemRows;

  private newestIfSent = async ({ Content }: { Content: string }, mayBeIt: MayBeIt) => {
    const body = { code: this.props.code };
    const [newest] = (await ask<ThreadEntry[]>({ url: this.apis.feedbackDeatilUrl, body })) ?? [];
    const isIt =
      newest?.replyWay === BY_USER &&
      newest.replyContent === Content &&
      mayBeIt({ createTime: newest.replyDateTime });
    return isIt ? newest : undefined;
  };

  protected delivery = new Delivery(this.newestIfSent);

  protected async send(problem: Problem) {
    await tellService(problem, {
      url: this.apis.feedbackSendReply,
      body: { FeedBackCode: this.props.code, replyWay: BY_USER },
      delivery: this.delivery,
      failText: '添加信息出现问题，请重试',
      wait: (text) => this.life.wait(text),
    });
    eventBus.emit('refreshForFeedBack');
  }
}
