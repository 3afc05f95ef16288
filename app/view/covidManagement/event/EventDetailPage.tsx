import { RecordPage } from '@app/components/records';
import { type EpidemicEventRecord, eventSections } from './records';

/** One epidemic event. The server gives it to those whom it was sent to, and to its sender. */
export class EventDetailPage extends RecordPage<'covidManagement', { code: string }, EpidemicEventRecord> {
  protected title = '事件报送';
  protected sections = eventSections;
  protected source = () => ({ url: this.apis.eventDetail, body: { code: this.props.code } });
}
