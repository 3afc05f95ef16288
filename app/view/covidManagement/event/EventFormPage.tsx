import { FormPage } from '@app/components/form';
import { Delivery } from '@app/services/request/delivery';
import { color } from '@app/services/theme';
import { rights } from '../records';
import { type EpidemicEventRecord, eventRows, newEvent, sentEvent } from './records';

/** An epidemic event at a workplace, to be told. It names people who are ill: nothing of it stays on the phone. */
export class EventFormPage extends FormPage<'covidManagement', {}, EpidemicEventRecord> {
  state = this.begin(newEvent);
  protected title = '事件报送';
  protected look = { isStacked: true, color: color.questionnaireText };
  protected failText = '事件报送发送失败';
  protected leaving = { asks: '确认放弃已填写的内容?' };
  protected rows = () => eventRows;
  protected besideSending = rights().isAdmin
    ? { title: '设置通知人', onPress: () => this.router.jumpToPage('reportManager') }
    : undefined;

  /** An event that is sent again alarms everybody again. */
  protected delivery = new Delivery(this.askAgain);

  protected async send(event: EpidemicEventRecord) {
    const body = sentEvent(event);
    await this.delivery.send({ url: this.apis.submitEvent, by: 'post', body, mayLackState: true });
  }

  protected barButton = () =>
    this.renderRightButton({ title: '报送结果', onPress: () => this.router.jumpToPage('reportRecord') });
}
