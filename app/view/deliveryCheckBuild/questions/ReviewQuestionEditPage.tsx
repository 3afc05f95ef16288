import { FormPage, rowsOf } from '@app/components/form';
import { SectionTitle } from '@app/components/inspection/roomRows';
import { RecordView } from '@app/components/records';
import { eventBus } from '@app/services/events';
import { globals } from '@app/services/globals';
import { dateText, today } from '@app/services/tools/days';
import type { ReactNode } from 'react';
import { yearAround } from '../forms/sections';
import { deliveryCheckStore as store } from '../store/deliveryCheckStore';
import { isDecided, NOT_PASSED, PASSED, type QuestionRecord, recheckDayIn } from '../store/records';
import { reviewDraft } from '../store/unfinished';
import { factSection, findingSection, plan } from './facts';

interface ReviewParams {
  /** 0 before the handover, 1 at it. */
  editType: 0 | 1;
  data: QuestionRecord;
}

interface Result {
  isPassed?: boolean;
  day: string;
  record: string;
}

const { either, shown, date, long } = rowsOf<Result>();
const rows = () => [
  either('isPassed', '复验状态', {
    options: [
      { value: true, label: '已通过' },
      { value: false, label: '未通过' },
    ],
  }),
  shown('复验人', globals.userInfo?.displayName),
  date('day', '整改复验日期', yearAround),
  long('record', '整改复验详细记录', { isWide: true }),
];

/** Whether a problem is gone. */
export class ReviewQuestionEditPage extends FormPage<'deliveryCheckBuild', ReviewParams, Result> {
  private dayField = recheckDayIn(this.props.editType);
  private found = [findingSection(undefined, this.props.editType === 1)];
  private planned = [{ ...factSection(undefined, plan), isRight: true }];

  state = this.begin(this.before);
  protected title = '复验结果';
  protected kept = { as: reviewDraft(this.props.data) };
  protected leaving = { asks: '确认放弃已填写的内容?' };
  protected sending = { text: '保存', isFixed: true };
  protected failText = '保存当前问题出现问题请重试';
  protected look = { isRight: true };
  protected rows = rows;

  private get before(): Result {
    const { data } = this.props;
    return {
      isPassed: isDecided(data) ? data.problemState === PASSED : undefined,
      day: dateText(data[this.dayField]) || today(),
      record: data.rectificationRepeatDescribe ?? '',
    };
  }

  protected problem = ({ isPassed }: Result) =>
    isPassed === undefined ? { text: '请选择复验状态', at: 'isPassed' } : undefined;

  protected async send({ isPassed, day, record }: Result) {
    const { data } = this.props;
    const state = isPassed ? PASSED : NOT_PASSED;
    await store.addQuestion({
      ...data,
      problemState: isPassed === this.before.isPassed ? data.problemState : state,
      [this.dayField]: day,
      rectificationRepeatDescribe: record,
      editor: '1',
      createTime: data.createTime || String(Math.floor(Date.now() / 1000) * 1000),
    });
    eventBus.emit('UPLOADFORCHECKDATA');
  }

  protected around = (result: ReactNode) => (
    <>
      <SectionTitle>验收信息</SectionTitle>
      <RecordView data={this.props.data} sections={this.found} />
      <SectionTitle>整改复验情况</SectionTitle>
      {result}
      <SectionTitle>整改方案信息</SectionTitle>
      <RecordView data={this.props.data} sections={this.planned} />
    </>
  );
}
