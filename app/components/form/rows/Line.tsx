import { Images } from '@app/components/images';
import { color } from '@app/services/theme';
import type { ReactNode } from 'react';
import { ActivityIndicator, type StyleProp, StyleSheet, Text, type TextStyle, View } from 'react-native';
import { Image } from '../../kit/Image';
import { points, web } from '../../kit/web';

export interface LabelProps {
  label: ReactNode;
  isRequired?: boolean;
  /** As wide as its words: the value stands at the right edge. */
  isRight?: boolean;
  /** Of the star. */
  color?: string;
  labelWidth?: number;
  /** Over its value, with the star before it. */
  isStacked?: boolean;
  style?: StyleProp<TextStyle>;
}

/** How much room a label has: that of four characters at least. */
export const labelColumn = (label: ReactNode) => {
  const length = typeof label === 'string' ? label.length : 0;
  return length > 10 ? 150 : length > 4 ? 120 : 75;
};

/** What a row asks for. */
export function Label(props: LabelProps) {
  const { label, isRequired, isRight, color: starColor, labelWidth, isStacked, style } = props;
  const star = [styles.star, starColor ? { color: starColor } : undefined];
  if (isStacked) {
    return (
      <Text style={[styles.over, style]}>
        {isRequired && <Text style={star}>{'*\u00A0'}</Text>}
        {label}
      </Text>
    );
  }
  const column = labelColumn(label);
  const width = labelWidth ?? (!isRight && column > 75 ? column : undefined);
  return (
    <Text
      style={[
        styles.label,
        isRight ? styles.asLong : styles.usual,
        width ? web({ width: points(width), maxWidth: '50%' }) : undefined,
        style,
      ]}
    >
      {isRequired ? <Text>{label}</Text> : label}
      {isRequired && (
        // Never on a line of its own.
        <Text style={star}>{'\u00A0*'}</Text>
      )}
    </Text>
  );
}

interface LineProps extends LabelProps {
  hasArrow?: boolean;
  children?: ReactNode;
}

/** A form's row: label, value, and the arrow of one that opens something. */
export function Line({ hasArrow, children, ...label }: LineProps) {
  const value = (
    <>
      {children}
      {hasArrow && <Image source={Images.ic_right_arrow.source} style={styles.arrow} />}
    </>
  );
  if (label.isStacked) {
    return (
      <View style={styles.stack}>
        <Label {...label} />
        <View style={styles.under}>{value}</View>
      </View>
    );
  }
  return (
    <View style={styles.line}>
      <Label {...label} />
      {value}
    </View>
  );
}

export interface ValueLineProps extends LineProps {
  text?: string;
  placeholder?: string;
  /** A spinner stands in place of the value. */
  isLoading?: boolean;
  /** One line, whatever stands there. */
  isShort?: boolean;
  valueStyle?: StyleProp<TextStyle>;
}

/** A value under its label stands out from it. */
export const underLabel = (value: unknown) =>
  ({ fontSize: 15, lineHeight: 22, fontWeight: value ? '600' : '400' }) as const;

/** The same with a value that is not typed here. */
export function ValueLine(props: ValueLineProps) {
  const { text, placeholder, isLoading, isShort, valueStyle, ...line } = props;
  if (isLoading) {
    return (
      <Line {...line}>
        <View style={[styles.wait, line.isRight && styles.atEnd]}>
          <ActivityIndicator size={18} color={color.textSecondary} />
        </View>
      </Line>
    );
  }
  return (
    <Line {...line}>
      <Text
        numberOfLines={isShort ? 1 : undefined}
        style={[
          styles.value,
          line.isStacked && underLabel(text),
          !text && styles.none,
          line.isRight && styles.right,
          valueStyle,
        ]}
      >
        {text || placeholder}
      </Text>
    </Line>
  );
}

const styles = StyleSheet.create({
  stack: { paddingHorizontal: 16, paddingVertical: 10, gap: 6 },
  under: { flexDirection: 'row', alignItems: 'center' },
  over: { fontSize: 13, lineHeight: 20, color: color.textLevel },
  line: {
    minHeight: 44,
    paddingHorizontal: 16,
    paddingVertical: 8,
    flexDirection: 'row',
    alignItems: 'center',
  },
  label: {
    marginRight: 20,
    fontSize: 14,
    lineHeight: 20,
    color: color.textPrimary,
    ...web({ textWrap: 'balance' }),
  },
  usual: web({ minWidth: points(75) }),
  asLong: { flexShrink: 1, maxWidth: '65%' },
  star: { fontSize: 16, color: color.primary },
  value: { flex: 1, minWidth: 0, fontSize: 14, lineHeight: 20, color: color.textPrimary },
  none: { color: color.colorPlaceholder },
  right: { textAlign: 'right' },
  wait: { flex: 1, alignItems: 'flex-start' },
  atEnd: { alignItems: 'flex-end' },
  arrow: { width: 17, height: 17, marginLeft: 4, resizeMode: 'contain' },
});
