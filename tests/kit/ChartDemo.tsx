/*
 * Draws a chart of bars and a line whose unit can be changed by a press, which shows whether
 * `Chart` takes over a new `option`.
 */
import { Chart } from '@app/components/kit/Chart';
import { appStyles } from '@app/services/theme';
import { useState } from 'react';
import { Text, View } from 'react-native';

const { primary, textSecondary, colorLightSkyBlue } = appStyles.color;
const line = { lineStyle: { color: textSecondary } };
/**
 * Builds a new object on each call; the unit goes into both the tooltip and the name of the y
 * axis, while the data stay the same.
 */
const optionOf = (unit: string) => ({
  title: { text: '2016-2019', right: 16, textStyle: { fontSize: 12, color: primary } },
  tooltip: {
    trigger: 'axis',
    triggerOn: 'click',
    formatter: `{c}${unit}`,
    backgroundColor: primary,
    textStyle: { color: '#fff', fontSize: 12 },
  },
  grid: { containLabel: true, left: 30 },
  xAxis: { name: '年', data: ['2016', '2017', '2018', '2019'], axisLine: line, axisTick: { show: false } },
  yAxis: { name: unit, splitLine: { show: false } },
  series: [
    { type: 'bar', barWidth: 30, itemStyle: { color: primary }, data: [6.1, 6.5, 7.1, 4.2] },
    { type: 'line', color: colorLightSkyBlue, data: [1, 2, 3, 2] },
  ],
});

export function ChartDemo() {
  // The press goes one way, from % to 亿元; further presses set the same value.
  const [unit, setUnit] = useState('%');
  return (
    <View>
      <Chart option={optionOf(unit)} />
      <Text role="button" onPress={() => setUnit('亿元')}>
        {unit}
      </Text>
    </View>
  );
}
