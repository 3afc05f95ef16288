import { uploaded } from '@app/components/form';
import { CommonApi } from '@app/services/api/CommonApi';
import { appConstants } from '@app/services/config';
import dayjs from 'dayjs';
import type {
  LeaveApplyModel,
  LeaveBalance,
  LeaveEntries,
  LeaveTask,
  PictureEntry,
  VacationItemRecord,
} from './leaveForm';
import { entryOf, itemProblem, type LeaveChoices } from './leaveItems';

const alwaysProved = ['产假', '陪产假', '工伤假', '婚假'];

/** The first item's type decides; a change asks for less. */
function needsPictures(task: LeaveTask, { type: [type], day }: VacationItemRecord) {
  if (type === '病假') return task === 'change' ? Number(day) > 3 : Number(day) >= 3;
  return alwaysProved.includes(type) || (type === '独生子女父母护理假' && task !== 'change');
}

/** What keeps the form from being sent. */
export function problemOfForm(task: LeaveTask, entries: LeaveEntries): string | undefined {
  const { leaves, remark, cancelReason, files } = entries;
  if (task === 'cancel') return cancelReason.trim() ? undefined : '请填写取消原因';
  const problems = leaves.map(itemProblem).filter(Boolean);
  if (problems.length) return problems.join('\n');
  if (!remark.trim()) return '请把申请说明填写完整';
  if (files.length || !needsPictures(task, leaves[0])) return undefined;
  return `您选择了假期类型："${leaves[0].type[0]}"，需要上传附件`;
}

/** Unpaid leave comes after this year's annual leave. What is left of the welfare leave is mentioned only once. */
export function annualLeaveAdvice(
  balances: readonly LeaveBalance[],
  isWelfareKnown: boolean,
  thisYear = dayjs().year(),
) {
  // A kind can have several rows, such as days that were carried over.
  const of = (name: string) =>
    balances.filter((each) => each.attendenceItemName === name && Number(each.year) === thisYear);
  const isLeft = (name: string) => of(name).some(({ remainingDays = 0 }) => Number(remainingDays) !== 0);
  if (!isLeft('年假') && (isWelfareKnown || !isLeft('福利年假'))) return undefined;
  return `当您休完全部年假${of('福利年假').length ? '（福利年假）' : ''}后，方可申请无薪事假`;
}

/** Gives the addresses under which the server has the pictures, in their order. */
export const uploadPictures = (pictures: readonly PictureEntry[]) =>
  uploaded(
    pictures.map(({ filePath }) => filePath),
    { from: appConstants.EnvConfig === 'PROD' ? CommonApi.fileDownloadURLNew : CommonApi.fileDownloadURL },
  );

interface Form {
  task: LeaveTask;
  code?: string;
  model: LeaveApplyModel;
  choices: LeaveChoices;
}

/** What the server gets, with the addresses of the uploaded pictures. */
export function bodyOf({ task, code, model, choices }: Form, entries: LeaveEntries, files: string[]) {
  const { leaves, remark, cancelReason, notify } = entries;
  const notifyPerson = notify.map(({ id }) => id);
  if (task === 'cancel') return { leaveCode: code, reason: cancelReason, files: [], notifyPerson };
  const items = leaves.map((item) => ({ ...entryOf(item, choices), remark }));
  // A new application has an empty text where it has no pictures.
  if (!task) return { leaves: items, files: files.length ? files : '', notifyPerson };
  const masters = model.leaves ?? [];
  return {
    leaveCode: code,
    leaves: items.map((item, at) => ({ ...item, masterCode: masters[at]?.masterCode ?? '' })),
    files,
    notifyPerson,
  };
}

/** What the user reads where nobody says why it did not arrive. */
export const failTextOf = (task: LeaveTask) =>
  task === 'cancel' ? '取消失败' : task === 'change' ? '变更失败' : '提交失败';

/** Why the server did not take it; `text` is what it says itself. The flow engine gives its reasons in a list. */
export function refusalText(task: LeaveTask, { data }: any, text: string): string {
  if (task === 'cancel') return '取消请休假出现问题请重试';
  const reason = Array.isArray(data) && data[0]?.message;
  if (reason) return reason;
  return task === 'change' && text === failTextOf(task) ? '提交变更失败' : text;
}
