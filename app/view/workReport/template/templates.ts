import { BROADCAST } from '../broadcast';
import { INVESTMENT_FORM } from '../reports';

export interface TemplateItem {
  /** Only of those that the server has made. */
  code?: string;
  title: string;
  sort?: number;
}

export interface ReportTemplate {
  code?: string;
  title: string;
  /** Its name is fixed, and it cannot be deleted. */
  isSystem?: boolean | 0 | 1;
  childList?: readonly TemplateItem[] | null;
  /** Stands in every list, and cannot be changed. */
  disableLeftSwipe?: boolean;
}

/** The group's own templates come first and without items, until somebody changes them. */
const usualItems = [
  ['日报', '今日工作总结', '明日工作计划'],
  ['周报', '本周工作总结', '下周工作计划'],
  ['月报', '本月工作总结', '下月工作计划'],
];

const broadcast: ReportTemplate = { title: BROADCAST, code: '12312', isSystem: true, disableLeftSwipe: true };
const investment: ReportTemplate = { title: INVESTMENT_FORM, isSystem: true, disableLeftSwipe: true };

/** The templates as the list shows them: those of the server, and behind its first three the app's own. */
export function shownTemplates(loaded: readonly ReportTemplate[], isAuthorizedUser = false) {
  const templates = loaded.map((template, at): ReportTemplate => {
    const [title, ...items] = usualItems[at] ?? [];
    if (template.title !== title || template.childList?.length) return template;
    return { ...template, childList: items.map((item, place) => ({ title: item, sort: place + 1 })) };
  });
  templates.splice(3, 0, broadcast, ...(isAuthorizedUser ? [investment] : []));
  return templates;
}

/**
 * A text as it is typed: no blanks before the first letter. Those that come before a text later are cut when it is
 * sent, for a field whose text is changed under the cursor sends that to the end.
 */
export const typed = (text: string) => text.trim() && text;

/** What keeps a template from being saved, one line for each fault. */
export function problemOfTemplate(
  title: string,
  items: readonly TemplateItem[],
  others: readonly { title?: string }[],
) {
  if (!title) return '请填写模板名称';
  if (others.some((other) => other.title === title)) return '模板名称不能重复';
  const titles = items.map((item) => item.title).filter(Boolean);
  const double = titles.find((each, at) => titles.indexOf(each) < at);
  return [titles.length < items.length && '请填写内容标题', double && `字段${double}重复`]
    .filter(Boolean)
    .join('\n');
}
