import { CommonApi } from '@app/services/api/CommonApi';
import { host } from '@app/services/native/host';
import { Refusal } from '@app/services/request/ask';
import type { Tried } from '@app/services/request/delivery';
import { draftOf } from '@app/services/storage/draft';
import { words } from '@app/services/tools/words';
import dayjs from 'dayjs';
import { BROADCAST } from '../broadcast';
import { isNamed, type RecipientEntry } from '../recipients';
import type { WorkReportRecord } from '../reports';
import { figures, SALE_DATE } from './figures';
import type { ReportTemplate, TemplateItem } from './templates';

export interface FilledItem extends TemplateItem {
  content: string;
}

/** A report that is being written. */
export interface ReportDraft {
  recipientList: RecipientEntry[];
  copyList: RecipientEntry[];
  childList: FilledItem[];
  remarks: string;
  /** Paths of files of the phone. */
  imagesList: string[];
}

interface KeptReport extends ReportDraft {
  /** It was sent, and nobody knows whether it has arrived. */
  tried?: Tried;
}

/** The unfinished report of a template. Each has its own, so one can be left for another. */
export const reportDraft = (templateCode = '') => draftOf<KeptReport>(`templateDetail${templateCode}`);

const isSameItem = (one: TemplateItem, other: TemplateItem) =>
  one.code && other.code ? one.code === other.code : one.title === other.title;

/** The template's items as they are now, with what was written into them before. */
function filledItems({ title, childList }: ReportTemplate, written: readonly FilledItem[]): FilledItem[] {
  const isBroadcast = title === BROADCAST;
  const items: readonly TemplateItem[] = isBroadcast
    ? figures.map((each) => ({ title: each.title }))
    : (childList ?? []);
  return items.map((item) => {
    const content = written.find((each) => isSameItem(each, item))?.content;
    return {
      ...item,
      content: content || (isBroadcast && item.title === SALE_DATE ? dayjs().format('YYYY-M-D') : ''),
    };
  });
}

export const entriesFor = (template: ReportTemplate, draft?: Partial<ReportDraft>): ReportDraft => ({
  recipientList: [],
  copyList: [],
  remarks: '',
  imagesList: [],
  ...draft,
  childList: filledItems(template, draft?.childList ?? []),
});

/** The items of a draft after their template was changed; each saved item says what it was before. */
export const carriedOver = (
  written: readonly FilledItem[],
  items: readonly { item: TemplateItem; before?: TemplateItem }[],
) =>
  items.map(({ item, before }): FilledItem => {
    const content = before && written.find((each) => isSameItem(each, before))?.content;
    return { ...item, content: content ?? '' };
  });

/** The date of a sale stands there by itself. */
export const isBegun = (
  { title }: ReportTemplate,
  { recipientList, copyList, remarks, imagesList, childList }: ReportDraft,
) =>
  !!(recipientList.length || copyList.length || remarks || imagesList.length) ||
  childList.some((item) => item.content && !(title === BROADCAST && item.title === SALE_DATE));

export function problemOfReport({ recipientList, childList }: ReportDraft) {
  if (!recipientList.length) return '接收人不能为空';
  const empty = childList.find(({ content }) => !content.trim());
  return empty && words`请填写${empty.title}内容`;
}

/** Gives the references under which the server has the pictures, in their order. */
export async function uploadPictures(paths: readonly string[]) {
  if (!paths.length) return [];
  try {
    return await host.NetworkingManager.uploadFiles({
      bucket: 'Office',
      urlString: CommonApi.fileUploadURL,
      files: paths.map((filePath) => ({ filePath })),
    });
  } catch (problem) {
    // What a browser says of a broken connection is not for users.
    const reason = problem instanceof TypeError ? '' : (problem as Error)?.message;
    throw new Refusal(reason || '图片上传失败,请重试');
  }
}

const codesOf = (persons: readonly RecipientEntry[]) => persons.map(({ userCode }) => userCode);

export const bodyOf = ({ title }: ReportTemplate, entries: ReportDraft, ImageList: string[]) => ({
  title,
  Receiver: codesOf(entries.recipientList),
  CopyPerSon: codesOf(entries.copyList),
  childList: entries.childList.map((item) => ({
    title: item.title,
    sort: item.sort,
    content: item.content.trimStart(),
  })),
  mark: entries.remarks.trimStart(),
  ImageList,
});

/** Whether a report on the server is the one that is to be sent. */
export function isSame(report: WorkReportRecord, template: ReportTemplate, entries: ReportDraft) {
  const { title, childList, mark } = bodyOf(template, entries, []);
  return (
    report.title === title &&
    (report.mark ?? '') === mark &&
    childList.every(({ content }, at) => report.childList?.[at]?.content === content) &&
    isNamed(entries.recipientList, report.receiverDetails) &&
    isNamed(entries.copyList, report.copyDetails)
  );
}
