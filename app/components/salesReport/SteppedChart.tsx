import { color } from '@app/services/theme';
import { Dimensions, StyleSheet, TouchableOpacity, View } from 'react-native';
import { Images } from '../images';
import { Chart, type ChartProps } from '../kit/Chart';
import { Image } from '../kit/Image';

export interface StepsProps {
  /** To earlier points. */
  reduceFun: () => void;
  /** To later ones. */
  addFun: () => void;
}

/** A chart of one window of points, between the ways to those before and after it. */
export function SteppedChart({ option, reduceFun, addFun }: StepsProps & Pick<ChartProps, 'option'>) {
  const { arr_left_line, arr_right_line } = Images.ic_arrow;
  const arrow = (name: string, source: typeof arr_left_line, onPress: () => void, side: object) => (
    <TouchableOpacity role="button" aria-label={name} style={[styles.arrow, side]} onPress={onPress}>
      <Image source={source} style={styles.picture} />
    </TouchableOpacity>
  );
  return (
    <View style={styles.box}>
      <Chart option={option} width={Dimensions.get('window').width - 30} />
      {arrow('更早', arr_left_line, reduceFun, { left: 0 })}
      {arrow('更晚', arr_right_line, addFun, { right: 0 })}
    </View>
  );
}

interface StepLineChartProps extends StepsProps {
  legendData?: readonly string[];
  /** One for each series. */
  lineColor: readonly string[];
  xAxisData: readonly string[];
  /** Room for what lies over the chart. */
  top?: number;
  series: readonly {
    name: string;
    data: readonly (number | undefined)[];
    /** 1 for values of another size: the others would lie flat under them. */
    yAxisIndex?: 0 | 1;
  }[];
}

const axisLine = { lineStyle: { color: color.textSecondary } };
const tooltip = { trigger: 'axis', confine: true, axisPointer: { type: 'line', ...axisLine } };

const hidden = { show: false, type: 'value' };

/** Lines over each other, the ground under each in its colour. A tap shows the values of a label. */
export const StepLineChart = ({
  legendData,
  lineColor,
  xAxisData,
  top = 20,
  series,
  ...steps
}: StepLineChartProps) => (
  <SteppedChart
    {...steps}
    option={{
      title: {},
      tooltip,
      legend: { data: legendData ?? [], icon: 'stack', left: '8%' },
      color: lineColor,
      grid: { left: 30, right: 30, top, bottom: 36 },
      xAxis: { type: 'category', boundaryGap: false, data: xAxisData, axisLine },
      yAxis: [hidden, hidden],
      series: series.map((line) => ({ ...line, type: 'line', areaStyle: {} })),
    }}
  />
);

const styles = StyleSheet.create({
  box: { height: 300, alignItems: 'center' },
  arrow: {
    position: 'absolute',
    top: 130,
    width: 30,
    height: 100,
    alignItems: 'center',
    justifyContent: 'center',
  },
  picture: { width: 16, height: 16, resizeMode: 'contain' },
});
