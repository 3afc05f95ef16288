import { EmptyDataView } from '@app/components/lists';
import { jumpToPage } from '@app/services/router/jumpToPage';
import { ScrollView, StyleSheet } from 'react-native';
import { NO_DATA } from '../GridTable';
import { type CityGroups, cellsOf, indicatorUnits, type ResearchRow, titleOf, type Units } from '../research';
import { BenchmarkBlock } from './BenchmarkBlock';
import { IndicatorCells, IndicatorGroup } from './IndicatorGroup';
import { MarketPolicyList } from './MarketPolicyList';

const ofLastYear = '当前展示数据为去年的数据，点击指标可查看历年走势';
const ofLastMonth = '当前展示数据为最新月份的数据，点击指标可查看近一年走势';

/** All that is known of a city. An indicator opens its history. */
export function ResearchBlocks({ city, groups }: { city: string; groups: CityGroups }) {
  const { economic, population, landMarket, cityPolicyInfo, newHousingMarketInfo, benchmarkInfo } = groups;
  if (!Object.values(groups).some(Boolean)) return <EmptyDataView message={NO_DATA} style={styles.empty} />;

  const cells = (scene: string, allData: unknown, newest: ResearchRow, units: Units) => (
    <IndicatorCells
      data={cellsOf(newest, units)}
      click={(typeData) => jumpToPage(scene, { typeData, allData, city })}
    />
  );
  const newHousing = newHousingMarketInfo?.rD_NHM_MonthlyStatistics.length
    ? 'rD_NHM_MonthlyStatistics'
    : 'rD_NHM_AnnualStatistics';
  return (
    <ScrollView style={styles.fill}>
      {economic && (
        <IndicatorGroup groupTitle={titleOf('economic')} note={ofLastYear}>
          {cells('crEconomic', economic, economic[0], indicatorUnits.economic)}
        </IndicatorGroup>
      )}
      {population && (
        <IndicatorGroup groupTitle={titleOf('population')} note={ofLastYear}>
          {cells('crPopulation', population, population[0], indicatorUnits.population)}
        </IndicatorGroup>
      )}
      {cityPolicyInfo && (
        <IndicatorGroup groupTitle={titleOf('cityPolicyInfo')}>
          <MarketPolicyList data={cityPolicyInfo} />
        </IndicatorGroup>
      )}
      {landMarket && (
        <IndicatorGroup groupTitle={titleOf('landMarket')} note={ofLastMonth}>
          {cells('crLandMarket', landMarket, landMarket[0], indicatorUnits.landMarket)}
        </IndicatorGroup>
      )}
      {newHousingMarketInfo && (
        <IndicatorGroup groupTitle={titleOf('newHousing')} note={ofLastMonth}>
          {cells(
            'crNewHouseMarket',
            newHousingMarketInfo,
            newHousingMarketInfo[newHousing][0],
            indicatorUnits[newHousing],
          )}
        </IndicatorGroup>
      )}
      {benchmarkInfo && <BenchmarkBlock allData={benchmarkInfo} />}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  empty: { height: 400, flexGrow: 0 },
});
