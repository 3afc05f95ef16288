import { Images } from '@app/components/images';
import { Image } from '@app/components/kit/Image';
import { color } from '@app/services/theme';
import { dateText } from '@app/services/tools/days';
import type { ReactNode } from 'react';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import type { CustomerLogEntry } from './records';

/** Times of visits as they are shown. */
export const visitTimeText = (time: string | undefined) => dateText(time, 'YYYY年MM月DD日 HH:mm');

interface VisitLineProps {
  entry: CustomerLogEntry;
  /** Nothing stands above it, or below. */
  isFirst?: boolean;
  isLast?: boolean;
  /** Opens the visit; without it the line only says when and what. */
  onPress?: () => void;
}

/** The line that joins what happened, with a dot for each time. */
export function TimeRail({
  isFirst,
  isLast,
  children,
}: Omit<VisitLineProps, 'entry'> & { children: ReactNode }) {
  return (
    <View style={styles.rail}>
      <View style={[styles.stretch, styles.above, isFirst && styles.unseen]} />
      {children}
      <View style={[styles.stretch, styles.below, isLast && styles.unseen]} />
    </View>
  );
}

/** Something that happened with a customer, beside the line of time. */
export function VisitLine({ entry, isFirst, isLast, onPress }: VisitLineProps) {
  return (
    <TouchableOpacity style={styles.row} disabled={!onPress} onPress={onPress}>
      <TimeRail isFirst={isFirst} isLast={isLast}>
        <View style={[styles.dot, !onPress && styles.ground]} />
      </TimeRail>
      <View style={styles.words}>
        <Text style={styles.time}>{visitTimeText(entry.time)}</Text>
        <View style={styles.title}>
          <Text numberOfLines={onPress ? 1 : 2} style={styles.what}>
            {entry.title}
          </Text>
          {onPress && <Image source={Images.ic_arrow.arr_right_line} style={styles.arrow} />}
        </View>
        {onPress && (
          <Text numberOfLines={1} style={styles.content}>
            访谈主要内容：{entry.mainContent}
          </Text>
        )}
      </View>
    </TouchableOpacity>
  );
}

const styles = StyleSheet.create({
  row: { minHeight: 96, flexDirection: 'row', paddingRight: 12 },
  rail: { width: 40, alignItems: 'center' },
  stretch: { width: 1, backgroundColor: color.divider },
  above: { height: 17 },
  below: { flex: 1 },
  unseen: { opacity: 0 },
  dot: { width: 9, height: 9, borderRadius: 5, backgroundColor: color.primary },
  words: { flex: 1, minWidth: 0, paddingTop: 13, paddingBottom: 13, gap: 6 },
  time: { fontSize: 12, lineHeight: 17, color: color.textFive },
  title: { flexDirection: 'row', alignItems: 'center' },
  what: { flex: 1, fontSize: 15, lineHeight: 22, color: color.textPrimary },
  arrow: { width: 16, height: 16 },
  content: { fontSize: 13, lineHeight: 18, color: color.textFive },
  ground: { backgroundColor: color.textTertiary },
});
