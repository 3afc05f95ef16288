import { Images } from '@app/components/images';
import { Image } from '@app/components/kit/Image';
import { appStyles, color } from '@app/services/theme';
import { Children, type ReactNode } from 'react';
import { type StyleProp, StyleSheet, Text, TouchableOpacity, View, type ViewStyle } from 'react-native';

interface CardFrameProps {
  title: string;
  onMore?: () => void;
  /** Row across the lower end. */
  action?: { title: string; onPress: () => void };
  /** A picture follows the title without a line between. */
  titleLine?: boolean;
  style?: StyleProp<ViewStyle>;
  /** The rows; lines part them. */
  children?: ReactNode;
}

/** Panel that all cards of the work tab share. */
export function CardFrame({ title, onMore, action, titleLine = true, style, children }: CardFrameProps) {
  return (
    <View style={[cardStyles.panel, cardStyles.ground, style]}>
      <View style={styles.titleRow}>
        <Text numberOfLines={1} style={[cardStyles.title, cardStyles.plain]}>
          {title}
        </Text>
        {onMore ? (
          <TouchableOpacity
            role="button"
            accessibilityLabel={`更多${title}`}
            style={styles.more}
            onPress={onMore}
          >
            <Text style={styles.moreText}>更多</Text>
            <Image source={Images.ic_right_line.source} style={styles.arrow} />
          </TouchableOpacity>
        ) : null}
      </View>
      {Children.toArray(children).map((row, at) => (
        <View key={at} style={[styles.row, (at > 0 || titleLine) && cardStyles.line]}>
          {row}
        </View>
      ))}
      {action ? (
        <TouchableOpacity role="button" style={styles.action} onPress={action.onPress}>
          <Text style={styles.actionText}>{action.title}</Text>
        </TouchableOpacity>
      ) : null}
    </View>
  );
}

export const CARD_MARGIN = 8;
export const CARD_PADDING = 16;

export const cardStyles = StyleSheet.create({
  panel: { marginHorizontal: CARD_MARGIN, marginTop: 8, borderRadius: 8, overflow: 'hidden' },
  title: { flexShrink: 1, fontSize: 16, fontWeight: '600' },
  ground: { backgroundColor: color.container },
  plain: { color: color.textPrimary },
  line: { borderTopWidth: appStyles.cssSize.minSize, borderTopColor: color.circleItemLine },
});

const styles = StyleSheet.create({
  titleRow: {
    height: 38,
    paddingLeft: CARD_PADDING,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
  },
  more: { height: 38, paddingLeft: 16, paddingRight: 12, flexDirection: 'row', alignItems: 'center' },
  moreText: { fontSize: 12, color: color.textLevel },
  arrow: { width: 14, height: 14, marginLeft: 2 },
  row: { marginHorizontal: CARD_PADDING },
  action: {
    height: 42,
    marginHorizontal: CARD_PADDING,
    alignItems: 'center',
    justifyContent: 'center',
    borderTopWidth: appStyles.cssSize.minSize,
    borderTopColor: color.circleItemLine,
  },
  actionText: { fontSize: 14, color: color.primary },
});
