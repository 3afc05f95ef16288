/*
 * Draws the cost centre of an application: a row to tap for choosing it, two that only display
 * what belongs to it, and a note.
 */
import { appConstants } from '@app/services/config';
import { memo } from 'react';
import { View } from 'react-native';
import { SelectValueRow, TravelNote, TravelTextRow } from '../parts/rows';
import type { CostCenterEntry } from '../pick/records';

interface CostCenterRowsProps {
  costCenter: Partial<CostCenterEntry>;
  /**
   * memo helps only while this function stays the same; the form passes a field of its instance,
   * not a new closure.
   */
  onChoose: () => void;
}

const texts = appConstants.TravelApplication;

/** Where the costs of an application go. */
export const CostCenterRows = memo(function CostCenterRows({ costCenter, onChoose }: CostCenterRowsProps) {
  const { name, organizationNodeName, corporationName } = costCenter;
  // The id is what the form's show looks up to scroll here.
  return (
    <View id="costCenter" style={{ marginTop: 10 }}>
      <TravelTextRow
        title={texts.costCenter}
        value={name}
        placeholder={texts.costCenterPlaceholder}
        touchFun={onChoose}
      />
      <SelectValueRow title="成本中心所属管理架构" value={organizationNodeName} hasNoArrow />
      <SelectValueRow title="成本中心所属记账公司" value={corporationName} hasNoArrow />
      <TravelNote>{texts.costCenterHint}</TravelNote>
    </View>
  );
});
