import { BasePage } from '@app/components/base';
import { View } from 'react-native';
import { type Indicator, indicatorsOf, indicatorUnits, type ResearchRow, titleOf } from '../research';
import { type HistoryParams, HistoryView } from './HistoryView';
import { historyOf } from './histories';

/** The indicators of a group that has one list, by year or by month. */
abstract class GroupScreen extends BasePage<
  'customerResearch',
  HistoryParams<readonly ResearchRow[]>,
  { indicator: Indicator }
> {
  state = { indicator: this.props.typeData.pName };
  protected abstract group: 'economic' | 'population' | 'landMarket';

  private setTableData = (indicator: Indicator) => this.setState({ indicator });

  render() {
    const { group } = this;
    const { city, allData } = this.props;
    const { indicator } = this.state;
    const units = indicatorUnits[group];
    const history = historyOf(allData, { indicator, units });
    const isMonthly = group === 'landMarket';
    return (
      <View style={this.styles.containerView}>
        {this.renderNavBar({ title: titleOf(group) })}
        <HistoryView
          {...{ city, indicator, units, history }}
          offered={indicatorsOf(units)}
          onChoose={this.setTableData}
          charType={isMonthly ? 'line' : 'bar'}
          xUnit={isMonthly ? '月' : '年'}
          chartTitle={isMonthly ? history.range.join('-') : undefined}
          margin={30}
        />
      </View>
    );
  }
}

export class EconomicScreen extends GroupScreen {
  protected group = 'economic' as const;
}

export class PopulationScreen extends GroupScreen {
  protected group = 'population' as const;
}

export class LandMarketScreen extends GroupScreen {
  protected group = 'landMarket' as const;
}
