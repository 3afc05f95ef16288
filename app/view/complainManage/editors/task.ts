import type { TreeNode } from '@app/components/tree/tree';
import { globals } from '@app/services/globals';
import { words } from '@app/services/tools/words';
import { bodyKeysOf, type ComplaintListItem, type ComplaintTask } from '../complaints';

/** Of a project that is online: from a home, or from an office or shop; and of one that is not. */
export type Variant = 'residential' | 'commercial' | 'notOnline';

/** As the server numbers them here: product quality, customer service, planning and design. */
export type TaskClass = 0 | 1 | 2;
export const classNames = ['产品质量类', '客户服务类', '规划设计类'] as const;

/** What is entered under one class. Codes and texts stay together, whichever class is looked at meanwhile. */
export interface TaskEntries {
  spaces: readonly TreeNode[];
  category?: TreeNode & { isPicked?: boolean };
  /** Several have their codes joined. */
  description?: TreeNode;
  remark: string;
}

export const noEntries: TaskEntries = { spaces: [], remark: '' };

export const hasSpaces = (variant: Variant, taskClass: TaskClass) =>
  variant !== 'commercial' && taskClass !== 1;
export const hasDescription = (variant: Variant, taskClass: TaskClass) =>
  variant === 'commercial' || taskClass === 0;

/** A task that changes its class begins anew there; only the remark on product quality waits for its return. */
export const clearData = (
  entries: Readonly<Record<TaskClass, TaskEntries>>,
  chosen: TaskClass,
): Readonly<Record<TaskClass, TaskEntries>> => ({
  0: { ...noEntries, remark: entries[0].remark },
  1: noEntries,
  2: noEntries,
  [chosen]: entries[chosen],
});

const classes: readonly TaskClass[] = [0, 1, 2];

/** Entry by entry, so that only what the user has changed is kept. */
export type FlatEntries = { taskType: TaskClass } & Record<string, unknown>;

export const flatOf = (
  taskType: TaskClass,
  entries: Readonly<Record<TaskClass, TaskEntries>>,
): FlatEntries => ({
  taskType,
  ...Object.fromEntries(
    classes.flatMap((each) =>
      Object.entries(entries[each]).map(([name, value]) => [`${each} ${name}`, value]),
    ),
  ),
});

export function entriesIn({ taskType, ...flat }: FlatEntries) {
  const entries = { 0: noEntries, 1: noEntries, 2: noEntries };
  for (const [key, value] of Object.entries(flat)) {
    const [each, name] = key.split(' ') as [`${TaskClass}`, string];
    entries[each] = { ...entries[each], [name]: value };
  }
  return { taskType, entries };
}

/** Names that come as a list end with a semicolon each. */
export const listed = (nodes: readonly TreeNode[]) => nodes.map(({ name }) => words`${name};`).join('');

export const joinedNode = (nodes: readonly TreeNode[]): TreeNode | undefined =>
  nodes.length ? { code: nodes.map(({ code }) => code).join(','), name: listed(nodes) } : undefined;

export function problemOf(variant: Variant, taskClass: TaskClass, entries: TaskEntries) {
  if (hasSpaces(variant, taskClass) && !entries.spaces.length) return '请选择空间布局';
  if (!entries.category?.name) return '请选择问题分类';
  if (hasDescription(variant, taskClass) && !entries.description?.name) return '请选择问题描述';
  return undefined;
}

interface SavedTask {
  variant: Variant;
  complaint: ComplaintListItem;
  /** The one that is changed. */
  task?: ComplaintTask;
  taskClass: TaskClass;
  entries: TaskEntries;
}

export function bodyOf({ variant, complaint, task, taskClass, entries }: SavedTask) {
  const { spaces, category, description, remark } = entries;
  const isCommercial = variant === 'commercial';
  const places = hasSpaces(variant, taskClass) ? spaces.map(({ name, code }) => ({ name, code })) : null;
  return {
    ...bodyKeysOf(complaint),
    AgentCode: globals.userInfo?.id,
    AgentName: globals.userInfo?.displayName,
    TaskCode: task?.code ?? '',
    ComplainType: isCommercial ? '' : taskClass,
    ProblemCategoryCode: category?.code ?? null,
    ProblemDescribeCode: description?.code ?? (task ? null : ''),
    Remarks: remark,
    ...(category?.isPicked && { ProblemCategoryFullName: category.name }),
    IsDispatch: isCommercial ? false : (task?.isDispatch ?? false),
    SpaceLayoutCollection: isCommercial ? [] : places,
  };
}

export interface TaskDetail {
  complainType?: number | string;
  problemCategoryCode?: string;
  problemDescribeCode?: string;
  problemCategory?: string;
  problemDescribe?: string;
  remarks?: string;
  spaceLayoutCollection?: TreeNode[] | null;
}

const codesOf = (nodes?: readonly TreeNode[] | null) =>
  (nodes ?? [])
    .map(({ code }) => code)
    .toSorted()
    .join();

/** Whether a task says what was sent. Another room can have the same problem. */
export const isMadeOf = (sent: ReturnType<typeof bodyOf>, task: TaskDetail) =>
  task.problemCategoryCode === sent.ProblemCategoryCode &&
  (task.problemDescribeCode ?? '') === (sent.ProblemDescribeCode ?? '') &&
  (task.remarks ?? '') === sent.Remarks &&
  codesOf(task.spaceLayoutCollection) === codesOf(sent.SpaceLayoutCollection);

/** One that the app does not know is looked at as the first. */
export const classOf = ({ complainType }: TaskDetail) =>
  (Number(complainType) in classNames ? Number(complainType) : 0) as TaskClass;

const nodeOf = (code?: string | null, name?: string | null) => ({ code: code ?? '', name: name ?? '' });

export const entriesOf = (detail: TaskDetail): TaskEntries => ({
  spaces: detail.spaceLayoutCollection ?? [],
  category: nodeOf(detail.problemCategoryCode, detail.problemCategory),
  description: nodeOf(detail.problemDescribeCode, detail.problemDescribe),
  remark: detail.remarks ?? '',
});
