import { DividerLine } from '@app/components/formRow';
import { Images } from '@app/components/images';
import { Image } from '@app/components/kit/Image';
import { rowStyle } from '@app/components/kit/rowStyle';
import { appStyles } from '@app/services/theme';
import type { ReactNode } from 'react';
import {
  ActivityIndicator,
  type ImageSourcePropType,
  StyleSheet,
  Text,
  TouchableOpacity,
  View,
} from 'react-native';

interface SelectValueRowProps {
  title: string;
  isRequired?: boolean;
  value?: string;
  placeholder?: string;
  /** Of a value that nobody chooses here. */
  hasNoArrow?: boolean;
  /** A spinner stands in place of the value. */
  isLoading?: boolean;
}

/** A label and what was chosen; what opens its choice lies around it. */
export function SelectValueRow(props: SelectValueRowProps) {
  const { title, isRequired, value, placeholder, hasNoArrow, isLoading } = props;
  const { color } = appStyles;
  return (
    <View style={{ backgroundColor: color.container }}>
      <View style={styles.row}>
        <Text style={[styles.text, styles.title, { color: color.textPrimary }]}>
          {title}
          {isRequired && <Text style={{ color: color.colorAlertButton }}> *</Text>}
        </Text>
        {isLoading ? (
          <View style={styles.spinner}>
            <ActivityIndicator size={18} color={color.textSecondary} />
          </View>
        ) : (
          <Text
            style={[styles.text, styles.value, { color: value ? color.textPrimary : color.colorPlaceholder }]}
          >
            {value || placeholder}
          </Text>
        )}
        {!hasNoArrow && <Image source={Images.ic_right_arrow.source} style={styles.arrow} />}
      </View>
      <DividerLine style={styles.line} />
    </View>
  );
}

/** The same as a button. */
export function TravelTextRow({ touchFun, ...row }: SelectValueRowProps & { touchFun: () => void }) {
  return (
    <TouchableOpacity role="button" onPress={touchFun}>
      <SelectValueRow {...row} />
    </TouchableOpacity>
  );
}

export function TravelNote({ children }: { children: ReactNode }) {
  return <Text style={[styles.note, { color: appStyles.color.textSecondary }]}>{children}</Text>;
}

interface RangeRowProps {
  /** Stands before both sides. */
  image: ImageSourcePropType;
  leftValue: string;
  rightValue: string;
  placeholderLeft: string;
  placeholderRight: string;
  leftTouchFun: () => void;
  rightTouchFun: () => void;
}

/** From one thing to another, each side with a choice of its own. */
export function RangeRow(props: RangeRowProps) {
  const { image, leftValue, rightValue, placeholderLeft, placeholderRight } = props;
  const { color } = appStyles;
  const side = (value: string, placeholder: string, onPress: () => void, isRight = false) => (
    <TouchableOpacity
      role="button"
      aria-label={value ? `${placeholder}：${value}` : placeholder}
      style={[styles.side, isRight && { justifyContent: 'flex-end' }]}
      onPress={onPress}
    >
      <Image source={image} style={styles.icon} />
      <Text style={[styles.text, { flexShrink: 1, color: color.textPrimary }]}>{value || placeholder}</Text>
    </TouchableOpacity>
  );
  return (
    <View style={{ backgroundColor: color.container }}>
      <View style={styles.range}>
        {side(leftValue, placeholderLeft, props.leftTouchFun)}
        <Text style={[styles.text, styles.to, { color: color.colorPlaceholder }]}>至</Text>
        {side(rightValue, placeholderRight, props.rightTouchFun, true)}
      </View>
      <DividerLine style={styles.line} />
    </View>
  );
}

const styles = StyleSheet.create({
  row: {
    ...rowStyle,
    gap: 8,
  },
  text: { fontSize: 14, lineHeight: 20 },
  title: { flexShrink: 1, maxWidth: '60%' },
  value: { flex: 1, minWidth: 100, textAlign: 'right' },
  spinner: { flex: 1, alignItems: 'flex-end' },
  arrow: { width: 17, height: 17, resizeMode: 'contain' },
  line: { marginLeft: 16 },
  note: { paddingHorizontal: 16, paddingVertical: 8, fontSize: 12, lineHeight: 18 },
  range: { minHeight: 44, paddingHorizontal: 16, flexDirection: 'row', alignItems: 'stretch' },
  side: { flex: 1, minWidth: 0, paddingVertical: 8, flexDirection: 'row', alignItems: 'center', gap: 8 },
  to: { width: 44, textAlign: 'center', alignSelf: 'center' },
  icon: { width: 16, height: 16, resizeMode: 'contain' },
});
