/*
 * Asks three questions about a project and draws each answer as a panel of bars and sums. The
 * questions go out when the project is set or changes, and again at each refresh event. Each
 * answer lands at the position of its question, so the panels keep their order however the answers
 * arrive. Answers that belong to an earlier project are dropped.
 */
import { apiTableIndex } from '@app/services/api';
import { eventBus } from '@app/services/events';
import { ask } from '@app/services/request/ask';
import { appStyles, color } from '@app/services/theme';
import dayjs from 'dayjs';
import { useEffect, useState } from 'react';
import { Dimensions, StyleSheet, Text, View } from 'react-native';
import { barColour, barLengths, callPanel, type DataPanel, monthPanel, salesPanel } from './panels';
import { ALL, type DataCardProject } from './projects';

const { getCallData, getSalesData, getSalesMonthData } = apiTableIndex.MainApi;
/**
 * The position of an entry is its identity: it indexes the panels and marks the question as
 * answered. The order here is therefore also the order on screen.
 */
const questions = [
  { url: getCallData, panelOf: callPanel },
  { url: getSalesData, panelOf: salesPanel },
  { url: getSalesMonthData, panelOf: monthPanel },
];

function Panel({ panel }: { panel: DataPanel }) {
  // Values are divided by unitNum and rounded to fixNumber decimals, so 125000 with 10000 and 1
  // reads 12.5. With the defaults the number is shown whole and undivided.
  const { title, unit, unitNum = 1, fixNumber = 0, chart, summary } = panel;
  // Runs parallel to chart: the length at a position belongs to the bar at the same position.
  const lengths = barLengths(panel, Dimensions.get('window').width);
  return (
    <View style={styles.panel}>
      <View style={styles.titleRow}>
        <Text style={styles.title}>{title}</Text>
        {unit ? <Text style={styles.small}>{`单位：${unit}`}</Text> : null}
      </View>
      <View style={styles.figures}>
        <View style={styles.bars}>
          {chart.map((bar, at) => (
            <View key={bar.title} style={styles.bar}>
              <Text style={styles.barTitle}>{bar.title}</Text>
              <View
                style={[
                  styles.line,
                  { width: lengths[at], backgroundColor: barColour(panel, at, color.primary) },
                ]}
              />
              <Text style={[styles.small, styles.plain]}>{(bar.num / unitNum).toFixed(fixNumber)}</Text>
            </View>
          ))}
        </View>
        <View style={styles.summary}>
          {summary.map(({ title: name, data }) => (
            <View key={name} style={styles.sum}>
              <Text style={styles.small}>{name}</Text>
              <Text style={styles.sumValue}>{data}</Text>
            </View>
          ))}
        </View>
      </View>
    </View>
  );
}

/** Sales of a project: today's calls and visits, today's sales and those of the month. */
export function SalesPerformanceCard({ project }: { project?: DataCardProject }) {
  // May have gaps. If the third question is answered first, the first two places are still empty,
  // and drawing skips them.
  const [panels, setPanels] = useState<Array<DataPanel | undefined>>([]);
  useEffect(() => {
    if (!project) return;
    // Belongs to this run of the effect alone. The cleanup sets it to false, after which late
    // answers to this run's questions change nothing.
    let isNewest = true;
    const body = {
      OguCode: project.oguCode,
      MargeProjectCode: project.mergeProjectCode === ALL ? '' : project.mergeProjectCode,
      StartDate: dayjs().format('YYYY-MM-DD'),
    };
    // Questions already settled for this project, counting failures. After a change from A to B a
    // first failure finds its place unmarked and clears the panel of A; a later failed refresh
    // finds it marked and leaves the panel of B standing.
    const answered = new Set<number>();
    const load = () => {
      for (const [at, { url, panelOf }] of questions.entries()) {
        const take = (figures?: Parameters<typeof panelOf>[0]) => {
          // Without new figures the panel stays, but not with those of another project.
          if (!isNewest || (!figures && answered.has(at))) return;
          answered.add(at);
          // Works on a copy of the latest panels, because the answers arrive independently and
          // each may replace only its own place. An answer without figures puts undefined there.
          setPanels((known) => Object.assign([...known], { [at]: figures && panelOf(figures) }));
        };
        // Only the first entry of the answer is used. An empty answer and a failed request both
        // reach take without figures and so are treated alike.
        ask<Array<Parameters<typeof panelOf>[0]>>({ url, by: 'post', changes: false, body }).then(
          (figures) => take(figures?.[0]),
          () => take(),
        );
      }
    };
    load();
    const subscription = eventBus.addListener('refreshCount', load);
    // Both steps are needed: removing the listener stops further loads, and the flag stops the
    // answers to requests that are already under way.
    return () => {
      isNewest = false;
      subscription.remove();
    };
  }, [project]);

  // Panels are keyed by their title, so the titles have to differ from one another.
  return (
    <View style={styles.topLine}>
      <View style={styles.heading}>
        <Text style={styles.headingText}>销售业绩</Text>
        <View style={styles.headingLine} />
      </View>
      {panels.map((panel) => panel && <Panel key={panel.title} panel={panel} />)}
    </View>
  );
}

/**
 * The heading's line is 4 high and pulled up by the same 4, so it lies over the lower edge of the
 * text as a faint underline. The bars take four parts of the width to the summary's one, but the
 * summary keeps at least 64.
 */
const styles = StyleSheet.create({
  heading: { alignSelf: 'flex-start', marginTop: 12 },
  headingText: { fontSize: 15, fontWeight: '600', color: color.primary },
  headingLine: {
    height: 4,
    marginTop: -4,
    width: 32,
    borderRadius: 2,
    opacity: 0.25,
    backgroundColor: color.primary,
  },
  panel: { paddingVertical: 10 },
  titleRow: { flexDirection: 'row', justifyContent: 'space-between', marginBottom: 6 },
  title: { fontSize: 14, fontWeight: '500', color: color.textPrimary },
  small: { fontSize: 12, color: color.textLevel },
  figures: { flexDirection: 'row', alignItems: 'center' },
  bars: { flex: 4 },
  bar: { height: 20, flexDirection: 'row', alignItems: 'center' },
  barTitle: { width: 56, paddingRight: 6, fontSize: 12, textAlign: 'right', color: color.textLevel },
  line: { height: 8, borderRadius: 4, marginRight: 4 },
  summary: {
    flex: 1,
    minWidth: 64,
    borderRadius: 6,
    paddingVertical: 6,
    alignItems: 'center',
    backgroundColor: color.background,
  },
  sum: { alignItems: 'center', marginVertical: 3 },
  sumValue: { marginTop: 2, fontSize: 13, fontWeight: '600', color: color.primary },
  plain: { color: color.textPrimary },
  topLine: { borderTopWidth: appStyles.cssSize.minSize, borderTopColor: color.circleItemLine },
});
