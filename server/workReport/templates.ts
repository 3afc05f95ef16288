/*
 * Seeds the report templates through `personal` and holds the rules for changing such a list. Both
 * functions work on the array they are given, and return a text when they refuse and nothing when
 * they succeed.
 */
import { personal } from '../lists';

interface Template {
  code: string;
  title: string;
  /**
   * 1 for the seeds without items. Such a template keeps its title and cannot be removed, but its
   * items may be replaced.
   */
  isSystem: 0 | 1;
  childList: Array<{ code: string; title: string; sort: number }>;
}

/** Title and items. The app knows the items of the group's own templates until somebody changes them. */
const first: Array<[title: string, items?: string]> = [
  ['日报'],
  ['周报'],
  ['月报'],
  ['版本总结', '本版完成 遗留问题 下版计划'],
  ['会议纪要', '议题 结论 待办事项'],
  ['客户拜访', '拜访对象 沟通内容 后续跟进'],
  ['现场巡检', '巡检位置 发现问题 整改要求 复查时间'],
  ['出差小结', '行程与对象 主要收获 需要协调的事项'],
  ['培训心得', '课程内容 学到了什么'],
  ['值班记录', '值班情况 交接事项'],
  ['供应商沟通', '供应商 沟通结果'],
  ['招聘进展', '在招岗位 本周面试 需要支持'],
];

/**
 * Positions count from 1 in the codes and from 0 in `sort`: the first item of the fourth template
 * is `RT-4-1` with `sort` 0.
 */
export const templatesOf = personal<Template>('reportTemplates', () =>
  first.map(([title, items], at) => ({
    code: `RT-${at + 1}`,
    title,
    isSystem: items ? 0 : 1,
    childList: (items?.split(' ') ?? []).map((item, sort) => ({
      code: `RT-${at + 1}-${sort + 1}`,
      title: item,
      sort,
    })),
  })),
);

/** Makes or changes one; answers why not. */
export function saveTemplate(templates: Template[], { code, title, childList }: Partial<Template>) {
  const name = String(title ?? '').trim();
  const items = Array.isArray(childList) ? childList : [];
  if (!name || name.length > 12) return '模板名称为1到12个字';
  // The template's own code is left out, so that it can be saved under an unchanged title.
  if (templates.some((each) => each.code !== code && each.title === name)) return '模板名称不能重复';
  if (items.some((item) => !item?.title)) return '请填写内容标题';
  const known = templates.find((each) => each.code === code);
  if (code && !known) return '模板不存在或已删除';
  // All checks come before this, so a refused call leaves the list as it was.
  const template = known ?? { code: `RT-${crypto.randomUUID()}`, title: name, isSystem: 0, childList: [] };
  if (!template.isSystem) template.title = name;
  template.childList = items.map((item, sort) => ({
    code: item.code || crypto.randomUUID(),
    title: item.title,
    sort,
  }));
  // The newest follows the group's own.
  if (!known) templates.splice(templates.filter(({ isSystem }) => isSystem).length, 0, template);
}

export function removeTemplate(templates: Template[], code: string) {
  const at = templates.findIndex((each) => each.code === code);
  if (at < 0) return '模板不存在或已删除';
  if (templates[at].isSystem) return '系统模板不能删除';
  templates.splice(at, 1);
}
