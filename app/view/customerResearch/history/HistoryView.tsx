import { EmptyDataView } from '@app/components/lists';
import { DropDownMenu } from '@app/components/widgets/DropDownMenu';
import { color } from '@app/services/theme';
import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { GridTable, NO_DATA } from '../GridTable';
import { type Indicator, type IndicatorCell, titleOf, type Units } from '../research';
import { type History, tableTitle } from './histories';
import { TrendChart } from './TrendChart';

/** What the research home hands over: all that it has of the group, and what was tapped of it. */
export interface HistoryParams<Group> {
  typeData: IndicatorCell;
  allData: Group;
  city: string;
}

interface HistoryViewProps {
  city: string;
  indicator: Indicator;
  /** Indicators to choose from. */
  offered: readonly Indicator[];
  onChoose: (indicator: Indicator) => void;
  units: Units;
  history: History;
  charType: 'bar' | 'line';
  xUnit: string;
  chartTitle?: string;
  /** Beside the table. */
  margin: number;
  /** Over the chart. */
  children?: ReactNode;
}

/** The history of one indicator as a chart and a table, under the choice of another one. */
export function HistoryView(props: HistoryViewProps) {
  const { city, indicator, offered, onChoose, units, history, charType, xUnit, chartTitle } = props;
  const { datax, datay, rowName, data } = history;
  const yUnit = units[indicator] ?? '';
  return (
    <>
      <DropDownMenu
        title={titleOf(indicator)}
        data={offered.map((each) => ({ label: titleOf(each) }))}
        setTableData={(title) => onChoose(offered.find((each) => titleOf(each) === title)!)}
      />
      {datay.length ? (
        <ScrollView style={styles.fill} contentContainerStyle={styles.content}>
          {props.children}
          <TrendChart {...{ datax, datay, xUnit, yUnit, charType, chartTitle }} />
          <View style={{ marginHorizontal: props.margin }}>
            <GridTable title={tableTitle(city, indicator, yUnit)} rowName={rowName} data={data} />
          </View>
        </ScrollView>
      ) : (
        <EmptyDataView message={NO_DATA} style={styles.fill} />
      )}
    </>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1, marginTop: 10, backgroundColor: color.container },
  content: { paddingTop: 10, paddingBottom: 50 },
});
