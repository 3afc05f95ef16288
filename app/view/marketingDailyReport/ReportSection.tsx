/*
 * Renders one section of a report: a header row with a flip button and, below it, either the
 * children or a stepped line chart. It keeps no state of its own. Mode, window index and the
 * choice between figures and chart come in as props, and taps go back out through onFlip, onMode
 * and onStep. The chart is handed to drawSeries as a function, so the caller decides whether there
 * are lines to draw or something else to show. Values are matched to the section's lines by
 * position, so both must keep the same order.
 */
import { Images } from '@app/components/images';
import { Image } from '@app/components/kit/Image';
import { windowOf } from '@app/components/salesReport/figures';
import { StepLineChart } from '@app/components/salesReport/SteppedChart';
import { TwoWaySwitch } from '@app/components/salesReport/TwoWaySwitch';
import { color } from '@app/services/theme';
import type { ReactNode } from 'react';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import type { Mode, Section, Series } from './sections';

interface ReportSectionProps {
  section: Section;
  isChart: boolean;
  mode: Mode;
  /** 1 is the newest window. */
  index: number;
  /** Draws the chart's lines, or says why there are none. */
  drawSeries: (draw: (series: Series) => ReactNode) => ReactNode;
  onFlip: () => void;
  onMode: (mode: Mode) => void;
  /**
   * 1 goes to an older window and -1 to a newer one, because index counts back from the newest.
   */
  onStep: (by: 1 | -1) => void;
  /** The figures, which the chart takes the place of. */
  children: ReactNode;
}

/**
 * Takes the fields of a section as its props, so a section can be spread into it. Line names serve
 * as keys and must differ within a section.
 */
function Legend({ lines, unit }: Section) {
  return (
    <View style={styles.legend}>
      {lines.map((line) => (
        <View key={line.name} style={styles.entry}>
          <Text style={styles.note}>{line.name}</Text>
          <View style={[styles.colour, { backgroundColor: line.color }]} />
        </View>
      ))}
      <Text style={styles.note}>{`单位:\u00a0\u00a0${unit}`}</Text>
    </View>
  );
}

/** A part of the report, as figures or as a chart. */
export function ReportSection(props: ReportSectionProps) {
  const { section, isChart, mode, index, drawSeries, onFlip, onMode, onStep } = props;
  // A title takes the legend's place in the header. The legend then appears under the switch over
  // the chart, which needs modes, so a section with a title but no modes has no legend.
  const { title, lines, modes } = section;
  return (
    <View style={styles.section}>
      <View style={styles.header}>
        {title ? (
          <Text role="heading" style={styles.title}>
            {title}
          </Text>
        ) : (
          isChart && <Legend {...section} />
        )}
        <TouchableOpacity role="button" style={styles.flip} onPress={onFlip}>
          <Image source={Images.change_icon.source} style={styles.icon} />
          <Text style={styles.flipText}>{isChart ? '切换文字' : '切换图表'}</Text>
        </TouchableOpacity>
      </View>
      {isChart ? (
        <View style={styles.chart}>
          {drawSeries(({ labels, values }) => (
            <StepLineChart
              lineColor={lines.map((line) => line.color)}
              xAxisData={windowOf(labels, index)}
              top={modes && 70}
              series={lines.map(({ name, yAxisIndex }, at) => ({
                name,
                yAxisIndex,
                data: windowOf(values[at] ?? [], index, labels.length),
              }))}
              reduceFun={() => onStep(1)}
              addFun={() => onStep(-1)}
            />
          ))}
          {modes && (
            <View style={styles.over}>
              <TwoWaySwitch
                values={modes}
                chosen={mode === 'M' ? 1 : 0}
                onChange={(at) => onMode(at ? 'M' : 'D')}
              />
              <Legend {...section} />
            </View>
          )}
        </View>
      ) : (
        props.children
      )}
    </View>
  );
}

/**
 * The over style is absolutely placed, so the switch and the legend lie on the chart and take
 * nothing from its 300 of height.
 */
const styles = StyleSheet.create({
  section: { backgroundColor: color.container },
  header: { minHeight: 36, paddingLeft: 16, flexDirection: 'row', alignItems: 'center' },
  title: { fontSize: 17, color: color.textPrimary },
  flip: {
    minHeight: 36,
    marginLeft: 'auto',
    paddingHorizontal: 16,
    flexDirection: 'row',
    alignItems: 'center',
  },
  icon: { width: 14, height: 14, marginRight: 4 },
  flipText: { fontSize: 12, color: color.primary },
  chart: { height: 300 },
  over: { position: 'absolute', top: 4, left: 16, right: 16, gap: 8 },
  legend: { flexShrink: 1, flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: 8 },
  entry: { flexDirection: 'row', alignItems: 'center' },
  colour: { width: 15, height: 10, marginLeft: 4 },
  note: { fontSize: 12, color: color.textSecondary },
});
