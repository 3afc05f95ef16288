import { nameOf } from '@app/services/tools/plainName';
import { memo } from 'react';
import { View } from 'react-native';
import { SelectValueRow, TravelNote, TravelTextRow } from '../parts/rows';
import type { ApprovalNode } from '../trip/entries';
import type { Picked } from '../trip/people';

interface ApproverRowsProps {
  isLoading: boolean;
  /** Absent where no answer names anybody. */
  nodes?: readonly ApprovalNode[];
  problem?: string;
  chosen: Picked | null;
  onChoose: () => void;
}

const namesAt = (link: string, nodes: readonly ApprovalNode[] = []) =>
  nodes
    .filter((node) => node.link === link)
    .flatMap(({ user }) => user ?? [])
    .map(({ displayName }) => displayName)
    .join(',');

/** Who approves the application. Where the project names nobody, the applicant does. */
export const ApproverRows = memo(function ApproverRows({
  isLoading,
  nodes,
  problem,
  chosen,
  onChoose,
}: ApproverRowsProps) {
  const leaders = namesAt('项目专业A', nodes);
  return (
    <View id="approvers">
      <TravelNote>审批人</TravelNote>
      <SelectValueRow
        title="成本中心负责人"
        value={namesAt('成本中心负责人', nodes)}
        placeholder="负责人不能为空,请联系客服配置"
        isLoading={isLoading}
        hasNoArrow
      />
      {isLoading || !nodes || leaders ? (
        <SelectValueRow title="项目专业线A" value={problem || leaders} isLoading={isLoading} hasNoArrow />
      ) : (
        <TravelTextRow
          title="项目专业线A"
          value={chosen ? nameOf(chosen) : ''}
          placeholder="请选择专业线A"
          touchFun={onChoose}
        />
      )}
    </View>
  );
});
