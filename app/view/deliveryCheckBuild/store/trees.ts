import type { Branch } from '@app/components/tree/CascadePicker';
import { DeliveryCheckBuildApi } from '@app/services/api/DeliveryCheckBuildApi';
import { services } from '@app/services/registry';
import { ask } from '@app/services/request/ask';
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
type TreeName = keyof typeof trees;

export const readTree = async (name: TreeName): Promise<ReferenceNode[]> =>
  ((await trees[name].read().catch(() => undefined)) ?? []).map(nodeOf);

/** Brings the newest trees to the phone; without a network those that are there do. */
export async function refreshTrees() {
  for (const name of ['spaces', 'problems'] as const) {
    const { url, write, failure } = trees[name];
    try {
      const tree = await ask<ServerNode[]>({ url });
      if (tree) await write(tree);
    } catch {
      if (!(await readTree(name)).length) services.utils.showMessage(failure);
    }
  }
}

export function findItem(nodes: readonly ReferenceNode[], code: string): ReferenceNode | undefined {
  for (const node of nodes) {
    const found = node.code === code ? node : findItem((node.children ?? []) as ReferenceNode[], code);
    if (found) return found;
  }
}
