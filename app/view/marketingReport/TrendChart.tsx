import { windowOf } from '@app/components/salesReport/figures';
import { SteppedChart, type StepsProps } from '@app/components/salesReport/SteppedChart';
import { color } from '@app/services/theme';
import type { Trend } from './report';

interface TrendChartProps extends Trend, StepsProps {
  /** 1 is the newest window. */
  index: number;
  /** By day: there is one line, and its values stand over it. */
  isDaily: boolean;
}

/** This year has the last one in every view. */
const colors = [color.marketingReportText4, color.marketingReportText5, color.marketingReportText6];

const tooltip = {
  triggerOn: 'click',
  trigger: 'axis',
  confine: true,
  axisPointer: { type: 'line', label: { backgroundColor: color.marketingReportBg }, snap: true },
};

function _trendChartsParams({ labels, lines, index, isDaily }: TrendChartProps) {
  return {
    tooltip,
    color: colors.slice(-Math.max(1, lines.length)),
    legend: { right: 16, top: 0, icon: 'circle', data: lines.map(({ name }) => name) },
    grid: { left: 30, right: 30, top: 44, bottom: 36 },
    xAxis: { type: 'category', boundaryGap: false, data: windowOf(labels, index) },
    yAxis: { type: 'value', show: false },
    series: lines.map(({ name, values }) => ({
      name,
      type: 'line',
      areaStyle: {},
      data: windowOf(values, index, labels.length),
      label: { show: isDaily, position: 'top' },
      labelLayout: { hideOverlap: true },
    })),
  };
}

/** How the amounts moved, this year over the years before it. */
export const TrendChart = (props: TrendChartProps) => (
  <SteppedChart option={_trendChartsParams(props)} reduceFun={props.reduceFun} addFun={props.addFun} />
);
