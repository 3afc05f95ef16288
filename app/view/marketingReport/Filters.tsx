import { SegmentedControl } from '@app/components/kit/SegmentedControl';
import { FilterButton } from '@app/components/salesReport/FilterButton';
import { amountText } from '@app/components/salesReport/figures';
import type { SelectionItem } from '@app/components/salesReport/SelectionPanel';
import { color } from '@app/services/theme';
import { StyleSheet, View } from 'react-native';
import { type DataType, periods } from './report';

export type FilterName = 'business' | 'center' | 'type';

interface FilterProps {
  /** Whose choices are shown. */
  open?: FilterName;
  onToggle: (filter: FilterName) => void;
}

interface PlaceFilterProps extends FilterProps {
  /** Name of the business unit. */
  unit?: string;
  isOnlyUnit: boolean;
  center: SelectionItem;
  /** The group has none of its own. */
  hasCenters: boolean;
}

/** Who has sold: a unit of the group, and one of its sub-centres. */
export const PlaceFilter = (props: PlaceFilterProps) => {
  const { unit, isOnlyUnit, center, hasCenters, open, onToggle } = props;
  return (
    <View style={styles.bar}>
      <FilterButton
        name={unit}
        most={7}
        isOpen={open === 'business'}
        isOnly={isOnlyUnit}
        disabled={isOnlyUnit}
        style={styles.unit}
        onPress={() => onToggle('business')}
      />
      <View style={styles.dash} />
      <FilterButton
        name={center.name}
        isOpen={open === 'center'}
        disabled={!hasCenters}
        style={styles.center}
        onPress={() => onToggle('center')}
      />
    </View>
  );
};

interface PeriodFilterProps extends FilterProps {
  type: DataType;
  /** Of all bars; absent while they are on their way. */
  total?: number;
  /** From 1 on. */
  dateType: number;
  onPeriod: (dateType: number) => void;
}

/** In which time, and what, with how much it was. */
export const PeriodFilter = ({ type, total, dateType, open, onToggle, onPeriod }: PeriodFilterProps) => (
  <View style={[styles.bar, styles.between]}>
    <SegmentedControl
      values={periods}
      selectedIndex={dateType - 1}
      style={styles.periods}
      onChange={(at) => at + 1 !== dateType && onPeriod(at + 1)}
    />
    <FilterButton
      name={`${type.name}\u00a0\u00a0${amountText(total)}\u00a0 ${type.unit}`}
      isOpen={open === 'type'}
      style={styles.type}
      onPress={() => onToggle('type')}
    />
  </View>
);

const styles = StyleSheet.create({
  bar: {
    minHeight: 44,
    paddingHorizontal: 16,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: color.container,
  },
  between: { justifyContent: 'space-between' },
  unit: { width: 120, minHeight: 30 },
  center: { minWidth: 90, minHeight: 30, flexShrink: 1 },
  dash: { width: 10, height: 1, marginHorizontal: 8, backgroundColor: color.textSecondary },
  periods: { flexShrink: 1, width: 120, height: 26 },
  // The switch gives way: its words are short.
  type: { maxWidth: '70%', marginLeft: 8, borderWidth: 0 },
});
