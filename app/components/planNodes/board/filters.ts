import type { ImageSourcePropType } from 'react-native';
import { markNamed, planStatusMark, type StatusMark } from '../planStatusMark';
import type { PlanNode } from '../types';

type Choice = string | number;

/** What the nodes of a plan can be narrowed to. */
export interface NodeFilter {
  title: string;
  options: readonly { value: Choice; title: string; picture?: ImageSourcePropType }[];
  /** Ticked at first. */
  first: readonly Choice[];
  /** Always just one is ticked; they stand side by side. */
  isOne?: boolean;
  isListed: (node: PlanNode, ticked: readonly Choice[]) => boolean;
}

const unfinished = ['未开始', '正常进行中', '延迟进行中', '预计延期'];

/** Any of the marks; `markOf` tells that of a node. */
export const statusFilter = (markOf: (node: PlanNode) => StatusMark | undefined): NodeFilter => ({
  title: '状态',
  options: planStatusMark.map((mark) => ({ ...mark, value: mark.title })),
  first: unfinished,
  isListed: (node, ticked) => ticked.includes(markOf(node)?.title ?? ''),
});

export const markOfTitle = ({ taskStatusLogo }: PlanNode) => markNamed(taskStatusLogo);
