/*
 * Lets the user write down one communication and posts it for a filing. The two texts are checked
 * row by row, then `send` brings them and the day into the server's form and hands the question to
 * `delivery`, which can look in the log for the same record. Once the post has gone through, the
 * opener's `refresh` loads the log again.
 */
import { FormPage, rowsOf } from '@app/components/form';
import { globals } from '@app/services/globals';
import { services } from '@app/services/registry';
import { Refusal } from '@app/services/request/ask';
import { Delivery } from '@app/services/request/delivery';
import { dateText } from '@app/services/tools/days';
import { hasSaid } from './log';

interface RecordParams {
  code: string;
  /** Loads the log again. */
  refresh?: () => void;
}

interface RecordForm {
  contact: string;
  content: string;
  /** YYYY年MM月DD日 */
  day: string;
}

const DAY = 'YYYY年MM月DD日';
const { shown, long, date } = rowsOf<RecordForm>();

/**
 * Strips line breaks at both ends only; those between lines stay, so "\nA\nB\n" becomes "A\nB".
 */
const withoutEdgeLines = (text: string) => text.replace(/^[\r\n]+|[\r\n]+$/g, '');

const written = (key: 'contact' | 'content', label: string, placeholder: string) => {
  const missing = `${label}不能为空`;
  return long(key, label, {
    placeholder,
    keepsBlanks: true,
    required: missing,
    // Text made of line breaks alone is not empty, yet nothing would be left of it when sent, so
    // it gets the same message as a missing one.
    check: (text) => (withoutEdgeLines(text) ? undefined : missing),
  });
};

/** What was said with the other side of a project, to write down. */
export class ProjectCommunicationRecord extends FormPage<'projectRecord', RecordParams, RecordForm> {
  state = this.begin({ contact: '', content: '', day: dateText(new Date(), DAY) });
  protected title = '沟通记录';
  protected sending = { text: '提交', isFixed: true };
  protected kept = { as: 'projectCommunication', of: this.props.code };
  protected look = { labelWidth: 140 };
  protected failText = '保存失败';

  protected rows = () => [
    shown('业务人员', globals.userInfo?.displayName),
    written('contact', '项目方联络人信息', '请输入电话、姓名、职位'),
    written('content', '沟通内容', '请输入沟通内容'),
    date('day', '沟通时间', {
      format: DAY,
      minDate: () => services.utils.getMinDate(-1),
      maxDate: () => services.utils.getMaxDate(1),
    }),
  ];

  /**
   * `hasSaid` compares the contact and content exactly, so it must get the stripped texts that
   * `send` builds. Not found is passed on as undefined, not as false.
   */
  protected delivery = new Delivery(
    async ({ Communication }) => (await hasSaid(this.props.code, Communication)) || undefined,
  );

  /**
   * The day 2025年03月10日 goes out as 2025-03-10, the form whose year and day `hasSaid` takes apart.
   */
  protected async send({ contact, content, day }: RecordForm) {
    const Communication = {
      OurPartName: globals.userInfo?.displayName,
      PrjContactorInfor: withoutEdgeLines(contact),
      CommunicationContent: withoutEdgeLines(content),
      CommunicationTime: day.replace(/[年月]/g, '-').replace('日', ''),
    };
    const body = {
      EstablishmentRecordCode: this.props.code,
      CreatorCode: globals.userInfo?.id,
      Communication,
    };
    const question = { url: this.apis.saveCommunication, by: 'post', isBare: true, body } as const;
    await this.delivery.send<{ result?: boolean } | boolean>(question, (reply) => {
      // A refusal can come as a bare false or as `result: false`. Throwing keeps the refresh below
      // from running as if the record were saved.
      const isNo = reply === false || (typeof reply === 'object' && reply.result === false);
      if (isNo) throw new Refusal(undefined, { reply });
    });
    this.props.refresh?.();
  }
}
