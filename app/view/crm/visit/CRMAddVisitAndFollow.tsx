import { FormPage } from '@app/components/form';
import { eventBus } from '@app/services/events';
import { ask, Declined, Refusal } from '@app/services/request/ask';
import { Delivery } from '@app/services/request/delivery';
import { dateText, MINUTES } from '@app/services/tools/days';
import type { CrmVisitRecord, CustomerLogEntry } from '../records';
import {
  type InterviewStyle,
  type LongText,
  type VisitedCustomer,
  type VisitForm,
  visitBody,
  visitForm,
} from './visitForm';
import { visitRows } from './visitRows';

interface VisitFormParams {
  title?: string;
  /** Whom a new visit was paid to. */
  addVisitData?: VisitedCustomer;
  /** The visit that is changed. */
  data?: CrmVisitRecord;
  /** It was saved. */
  refreshData?: () => void;
}

/** A visit to a customer, to write down or to change. */
export class CRMAddVisitAndFollow extends FormPage<
  'crm',
  VisitFormParams,
  VisitForm,
  { styles: InterviewStyle[] }
> {
  private before = this.props.data;
  state = this.begin(visitForm(this.before, this.props.addVisitData));
  protected kept = { as: 'crmVisit', of: this.before?.visitCode ?? this.props.addVisitData?.customerCode };
  protected leaving = { asks: '确认放弃已填写的内容?' };
  protected sending = { text: '保存', isInBar: true };
  protected failText = '保存失败';

  private codeOfSent = async ({ customerCode, visitTime, visitContent }: ReturnType<typeof visitBody>) => {
    const log = await ask<CustomerLogEntry[]>({
      url: this.apis.urlForCRMIndex,
      body: { customerCode },
    });
    const isSame = ({ time, mainContent }: CustomerLogEntry) =>
      dateText(time, MINUTES) === visitTime && mainContent === visitContent;
    return log?.find(isSame)?.relatedCode;
  };

  protected delivery = new Delivery(this.before ? undefined : this.codeOfSent);

  componentDidMount() {
    this.loadStyles();
  }

  private loadStyles = () =>
    this.fetch<InterviewStyle[]>({
      url: this.apis.urlForGetVisitType,
      take: (styles) => this.know({ styles: Array.isArray(styles) ? styles : [] }),
      failText: '获取访谈类型失败',
      failed: (text) => {
        this.toast(text);
        this.know({ styles: [] });
      },
    });

  protected rows = ({ styles }: { styles?: InterviewStyle[] }) => visitRows(this.actions, styles);

  protected entered({ interviewStyleCode }: Partial<VisitForm>) {
    const style = this.state.known.styles?.find(({ code }) => code === interviewStyleCode);
    return style && { interviewStyleName: style.name };
  }

  private actions = {
    loadStyles: this.loadStyles,
    choosePlace: (setAddress: (place: string) => void) =>
      this.router.jumpToPage('selectAddress', { setAddress }),
    write: (fromType: LongText) => {
      const take = (field: LongText, text: string) => this.enter({ [field]: text });
      this.router.jumpToPage('visitEditPage', {
        fromType,
        text: this.values[fromType] ?? '',
        onWrite: take,
        onDone: take,
      });
    },
  };

  protected async send(visit: VisitForm) {
    await this.delivery.send(async (made) => {
      const visitCode = this.before?.visitCode || made || '';
      const body = { ...visitBody(visit, this.before), visitCode };
      const question = '您添加的时间与日历上的时间冲突，请确认?';
      if ((await this.clashes(body)) && !(await this.confirmed(question))) throw new Declined();
      return { url: this.apis.urlForCRMAddVisitAndFollowAddOrModify, by: 'post', body };
    });
    if (this.before) eventBus.emit('updateCRMIndex');
    eventBus.emit('updateCRMInformation');
    eventBus.emit('updateCRMVisitList');
    this.props.refreshData?.();
    return '保存成功';
  }

  /** Whether whoever has written the visit down has something else to do then. */
  private clashes = ({ visitCode, visitTime, visitEndTime, creatorCode }: ReturnType<typeof visitBody>) =>
    ask({
      url: this.apis.checkCalendarConflict,
      body: { visitRecordCode: visitCode, visitTime, visitEndTime, visitorCode: creatorCode },
    }).then(
      () => true,
      (refusal) => {
        // A no means that nothing stands there; without one nobody knows.
        if (refusal instanceof Refusal && refusal.body?.state !== undefined) return false;
        throw refusal;
      },
    );
}
