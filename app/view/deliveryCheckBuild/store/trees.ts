import type { Branch } from '@app/components/tree/CascadePicker';
import { DeliveryCheckBuildApi } from '@app/services/api/DeliveryCheckBuildApi';
import { deliveryCheckStore as store } from './deliveryCheckStore';
import type { ServerNode } from './records';

export interface ReferenceNode extends Branch {
  descriptions: readonly { label: string; value: string }[];
}

const nodeOf = ({ title, code, child, describe }: ServerNode): ReferenceNode => ({
  code,
  name: title,
  children: (child ?? []).map(nodeOf),
  descriptions: (describe ?? []).map((each) => ({ label: each.title, value: each.code })),
});

const trees = {
  spaces: {
    url: DeliveryCheckBuildApi.getLayoutParams,
    read: store.getSpaceLayoutIn,
    write: store.addSpaceLayoutIn,
    failure: '空间布局获取出现问题',
  },
  problems: {
    url: DeliveryCheckBuildApi.getProblemDescribe,
    read: store.getProblemDescribe,
    write: store.addProblemDescribe,
    failure: '问题描述获取出现问题',
  },
};
export type TreeName = keyof typeof trees;
export const treeNames = Object.keys(trees) as TreeName[];

/** Nothing: it has never come to this phone. */
export const readTree = async (name: TreeName): Promise<ReferenceNode[] | undefined> =>
  (await trees[name].read().catch(() => undefined))?.map(nodeOf);

/** How a page fetches the newest one, which then is on the phone, too. */
export const newestTree = (name: TreeName, take = (_: ReferenceNode[]) => {}) => ({
  url: trees[name].url,
  failText: trees[name].failure,
  take(tree?: ServerNode[]) {
    if (tree) trees[name].write(tree).catch(reportError);
    take((tree ?? []).map(nodeOf));
  },
});

export function findItem(nodes: readonly ReferenceNode[], code: string): ReferenceNode | undefined {
  for (const node of nodes) {
    const found = node.code === code ? node : findItem((node.children ?? []) as ReferenceNode[], code);
    if (found) return found;
  }
}
