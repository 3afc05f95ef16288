import { halfHours, rowsOf } from '@app/components/form';
import { generalTools } from '@app/services/tools/generalTools';
import { type QuestionnaireDraft, scopeEntry } from './draft';

/** Who answers until when, and who sees what. The end is written as it is shown; empty: there is none. */
export type Rules = Pick<
  QuestionnaireDraft,
  'Person' | 'ManagerList' | 'isShowProgressToQuestioner' | 'endTime'
>;

const { people, date, toggle } = rowsOf<Rules>();
const chosen = { hint: '(点击人员可删除)', placeholder: '请选择人员', isCounted: true, keep: scopeEntry };

export const ruleRows = [
  people('Person', '选择问卷填写人', chosen),
  date('endTime', '问卷截止时间', {
    ...halfHours,
    placeholder: '请选择问卷截止时间',
    opensAt: () => generalTools.getHoursTime(new Date().getHours(), 30),
  }),
  people('ManagerList', '问卷结果分析员', {
    ...chosen,
    note: '问卷结果分析员可查看问卷结果、发送催答通知，可在pc端查看/导出详细数据',
  }),
  toggle('isShowProgressToQuestioner', '显示答题人数'),
];
