import { BasePage } from '@app/components/base';
import { SegmentedControl } from '@app/components/kit/SegmentedControl';
import { color } from '@app/services/theme';
import { StyleSheet, Text, View } from 'react-native';
import { type Indicator, indicatorUnits, type NewHousing } from '../research';
import { type HistoryParams, HistoryView } from './HistoryView';
import { historyOf, lists, offeredIn, periodsOf, type Selection, selectionOf } from './histories';

/** The market of new flats, by month or by year where both are known. */
export class NewHouseMarketScreen extends BasePage<'customerResearch', HistoryParams<NewHousing>, Selection> {
  state: Selection = selectionOf(this.props.allData, this.props.typeData.pName);

  private choose = (indicator: Indicator) =>
    this.setState(({ selectedDateType }) => selectionOf(this.props.allData, indicator, selectedDateType));

  render() {
    const { city, allData } = this.props;
    const { selectedClassName: indicator, selectedDateType } = this.state;
    const isMonthly = selectedDateType === 'month';
    const rows = allData[lists[selectedDateType]];
    const units = indicatorUnits[lists[selectedDateType]];
    const history = historyOf(rows, { indicator, units, isValue: (value) => !!value });
    return (
      <View style={this.styles.containerView}>
        {this.renderNavBar({ title: this.strings.newHousing })}
        <View style={styles.fill}>
          <HistoryView
            {...{ city, indicator, units, history }}
            offered={offeredIn(rows)}
            onChoose={this.choose}
            charType="line"
            xUnit={isMonthly ? '' : '年'}
            margin={16}
          >
            <Text style={styles.range}>{isMonthly && history.range.toReversed().join('-')}</Text>
          </HistoryView>
          {periodsOf(allData, indicator).length > 1 && (
            <SegmentedControl
              values={['月 ', '年']}
              selectedIndex={isMonthly ? 0 : 1}
              onChange={(at) => this.setState({ selectedDateType: at ? 'year' : 'month' })}
              style={styles.periods}
            />
          )}
        </View>
      </View>
    );
  }
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  // Years have none, and the chart stays where it is.
  range: { minHeight: 18, paddingHorizontal: 16, fontSize: 12, textAlign: 'right', color: color.textPrimary },
  periods: { position: 'absolute', top: 10, right: 16, width: 70, height: 24, zIndex: 11 },
});
