import { Chart } from '@app/components/kit/Chart';
import { color } from '@app/services/theme';

interface TrendChartProps {
  datax: readonly string[];
  datay: readonly number[];
  /** Names of the axes. That of the values is also their unit. */
  xUnit?: string;
  yUnit?: string;
  charType: 'bar' | 'line';
  /** At the top right. */
  chartTitle?: string;
}

/** More names of bars than this touch each other on a narrow phone. */
const MOST_LEVEL = 7;

const pointer = { type: 'line', lineStyle: { color: color.primary, type: 'dashed' } };
const aboveFinger = ([x, y]: [number, number]) => [x - 30, y - 40];
const shade = {
  type: 'linear',
  ...{ x: 0, y: 0, x2: 0, y2: 1 },
  colorStops: [color.colorLightSkyBlue, color.colorSkyBlue, color.primary].map((stop, at) => ({
    offset: at / 2,
    color: stop,
  })),
};
const looks = {
  bar: { type: 'bar', barMaxWidth: 30, itemStyle: { color: color.primary } },
  line: {
    type: 'line',
    itemStyle: { color: color.primary },
    lineStyle: { color: color.primary, width: 1 },
    areaStyle: { color: shade },
  },
};

function optionOf({ datax, datay, xUnit, yUnit, charType, chartTitle }: TrendChartProps) {
  const isBar = charType === 'bar';
  const axis = {
    axisTick: { show: false },
    axisLine: { show: true, lineStyle: { color: color.textSecondary } },
  };
  return {
    title: {
      text: chartTitle,
      right: 16,
      textStyle: { fontSize: 12, fontWeight: 'normal', color: color.textPrimary },
    },
    tooltip: {
      trigger: 'axis',
      triggerOn: 'click',
      formatter: `{c}${yUnit}`,
      position: aboveFinger,
      confine: true,
      backgroundColor: color.primary,
      borderWidth: 0,
      textStyle: { color: color.textPureWhite, fontSize: 12 },
      axisPointer: pointer,
    },
    grid: { containLabel: true, left: 30, top: chartTitle ? 55 : 40 },
    textStyle: { fontSize: 12, color: color.textSecondary },
    xAxis: {
      ...axis,
      type: 'category',
      name: xUnit,
      data: datax,
      boundaryGap: isBar,
      axisLabel: { interval: 0, rotate: isBar && datax.length <= MOST_LEVEL ? 0 : 40 },
    },
    yAxis: {
      ...axis,
      type: 'value',
      name: yUnit,
      splitLine: { show: false },
      min: datay.some((value) => value < 0) ? undefined : 0,
    },
    series: [{ ...looks[charType], data: datay }],
  };
}

/** How an indicator moved, as bars or as a line. A tap shows the value. */
export const TrendChart = (props: TrendChartProps) => <Chart option={optionOf(props)} />;
