/*
 * Turns an agenda, a record of days with their entries, into a sectioned list with a dotted line
 * down its left side. The record's own order sets the order and the numbering of the days; nothing
 * is sorted here. Each entry draws its own piece of the line, and the pieces join because all
 * share the same measures. The same list serves a whole conference or a single day without a
 * heading.
 */
import { DividerLine } from '@app/components/formRow';
import { SectionList } from '@app/components/kit/SectionList';
import { color } from '@app/services/theme';
import { StyleSheet, Text, View } from 'react-native';
import type { Agenda, AgendaItem } from '../conference';
import { ListEnd } from './ListEnd';

interface AgendaTimelineProps {
  agendas: Agenda;
  scrollEnabled?: boolean;
}

/**
 * The line is drawn in two halves, above and below the dot. The first entry of a day leaves out
 * the upper half and the last the lower, so a single entry shows only its dot.
 */
function Entry({ item, isFirst, isLast }: { item: AgendaItem; isFirst: boolean; isLast: boolean }) {
  return (
    <View style={styles.entry}>
      <View style={styles.rail}>
        {!isFirst && <View style={styles.above} />}
        {!isLast && <View style={styles.below} />}
        <View style={styles.dot} />
      </View>
      <View style={styles.words}>
        <Text style={styles.time}>{item.time}</Text>
        <Text numberOfLines={5} style={styles.title}>
          {item.title}
        </Text>
      </View>
    </View>
  );
}

/** Days with their entries along a line. A day labelled "null" has no heading. */
export function AgendaTimeline({ agendas, scrollEnabled }: AgendaTimelineProps) {
  // The number is the position in the record, not a distance between dates: a first key "05月12日"
  // becomes "D1 05月12日". The key "null" becomes "D1 null", which the header recognizes and
  // replaces with a small space.
  const days = Object.entries(agendas).map(([day, data], at) => ({
    title: `D${at + 1} ${day}`,
    data,
    isFirst: at === 0,
  }));
  return (
    <SectionList<AgendaItem, (typeof days)[number]>
      sections={days}
      scrollEnabled={scrollEnabled}
      style={styles.page}
      renderSectionHeader={({ section: { title, isFirst } }) => (
        <>
          {!isFirst && <DividerLine />}
          {title.includes('null') ? <View style={styles.noDay} /> : <Text style={styles.day}>{title}</Text>}
        </>
      )}
      renderItem={({ item, index, section }) => (
        <Entry item={item} isFirst={index === 0} isLast={index === section.data.length - 1} />
      )}
      ListFooterComponent={ListEnd}
    />
  );
}

/**
 * Line height of the time, which the dot is centred on: a margin of (20 - 8) / 2 = 6 puts its
 * middle at 10, just where the upper half of the line ends and the lower begins. Change these
 * here, not in the single styles.
 */
const LINE = 20;
const DOT = 8;

const styles = StyleSheet.create({
  noDay: { height: 12 },
  day: {
    paddingHorizontal: 16,
    paddingVertical: 12,
    fontSize: 15,
    lineHeight: 22,
    fontWeight: '500',
    color: color.primary,
  },
  entry: { flexDirection: 'row', paddingHorizontal: 16 },
  rail: { width: DOT, marginRight: 12 },
  dot: {
    width: DOT,
    height: DOT,
    marginTop: (LINE - DOT) / 2,
    borderRadius: DOT / 2,
    backgroundColor: color.primary,
  },
  above: {
    position: 'absolute',
    left: DOT / 2 - 0.5,
    top: 0,
    width: 1,
    height: LINE / 2,
    backgroundColor: color.divider,
  },
  below: {
    position: 'absolute',
    left: DOT / 2 - 0.5,
    top: LINE / 2,
    bottom: 0,
    width: 1,
    backgroundColor: color.divider,
  },
  words: { flex: 1, paddingBottom: 16 },
  time: { fontSize: 13, lineHeight: LINE, color: color.textSecondary },
  title: { marginTop: 4, fontSize: 15, lineHeight: 22, color: color.textPrimary },
  page: { flex: 1, backgroundColor: color.container },
});
