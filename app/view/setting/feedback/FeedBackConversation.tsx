import { FormPage } from '@app/components/form';
import { eventBus } from '@app/services/events';
import { color } from '@app/services/theme';
import { newProblem, type Problem, problemRows, tellService } from './problems';
import { BY_USER } from './records';

/** More about a problem that customer service knows of already. */
export class FeedBackConversation extends FormPage<'setting', { code: string }, Problem> {
  state = this.begin(newProblem);
  protected title = '继续反馈';
  protected look = { color: color.colorRedMain };
  protected sending = { text: this.strings.TabMine.submit, tellsItself: true };
  protected kept = { as: 'feedbackReply', of: this.props.code };
  protected rows = () => problemRows;

  protected async send(problem: Problem) {
    await tellService(problem, {
      url: this.apis.feedbackSendReply,
      body: { FeedBackCode: this.props.code, replyWay: BY_USER },
      failText: '添加信息出现问题，请重试',
      wait: (text) => this.life.wait(text),
    });
    eventBus.emit('refreshForFeedBack');
  }
}
