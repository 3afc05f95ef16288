import type { MeetingOrgNode } from './units';

export interface UnitPathEntry {
  nodeData: MeetingOrgNode;
  /** The level that the unit was tapped in. */
  nodeList: MeetingOrgNode[];
  /** The path may go on below the unit. */
  isLastOne: boolean;
}

/** Where somebody is in the tree of units. */
export interface UnitChoice {
  path: UnitPathEntry[];
  /** The units on the screen. */
  selectData: MeetingOrgNode[];
  /** The level that they are of. */
  curIndex: number;
}

export class UnitTree {
  private levels = new Map<string, MeetingOrgNode[]>();

  constructor(units: MeetingOrgNode[] = []) {
    for (const unit of units) {
      const parent = String(unit.parentCode);
      this.levels.set(parent, [...(this.levels.get(parent) ?? []), unit]);
    }
  }

  get top() {
    return this.levels.get('0') ?? [];
  }

  below = ({ code }: MeetingOrgNode) => this.levels.get(String(code));

  start = (path: UnitPathEntry[] = []): UnitChoice => ({ path, selectData: this.top, curIndex: 0 });

  /** Goes down into a unit. */
  open({ path, selectData, curIndex }: UnitChoice, nodeData: MeetingOrgNode): UnitChoice {
    return {
      path: [...path.slice(0, curIndex), { nodeData, nodeList: selectData, isLastOne: true }],
      selectData: this.below(nodeData) ?? [],
      curIndex: curIndex + 1,
    };
  }

  choose(choice: UnitChoice, nodeData: MeetingOrgNode, checkOrgData: string[]): UnitChoice {
    const { path, selectData, curIndex } = choice;
    const isLastOne = checkOrgData.includes(nodeData.code) && !!this.below(nodeData);
    return { ...choice, path: [...path.slice(0, curIndex), { nodeData, nodeList: selectData, isLastOne }] };
  }

  /** Back to the level of a unit on the path. */
  showLevel({ path }: UnitChoice, curIndex: number): UnitChoice {
    const before = path[curIndex - 1]?.nodeData;
    const selectData = path[curIndex].nodeList ?? (before ? this.below(before) : this.top) ?? [];
    return { path, selectData, curIndex };
  }
}

/** Whether another unit may follow on the path. */
export const isOpenEnded = (path: UnitPathEntry[]) => path.at(-1)?.isLastOne ?? true;
