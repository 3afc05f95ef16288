import { Images } from '@app/components/images';
import { Image } from '@app/components/kit/Image';
import { appStyles } from '@app/services/theme';
import { type StyleProp, StyleSheet, Text, TouchableOpacity, View, type ViewStyle } from 'react-native';

interface VacationSelectRowProps {
  title: string;
  /** A red star behind the title. */
  mandatory?: boolean;
  value?: string;
  readOnly?: boolean;
  /** The row is a button of its own; otherwise it lies in one. */
  isTouchView?: boolean;
  onPress?: () => void;
  style?: StyleProp<ViewStyle>;
}

/** A title, and the value that a tap changes. */
export function VacationSelectRow(props: VacationSelectRowProps) {
  const { title, mandatory, value, readOnly, isTouchView, onPress, style } = props;
  const { color } = appStyles;
  const row = [styles.row, { backgroundColor: color.container }, style];
  const content = (
    <>
      <Text style={{ fontSize: 15, color: color.textPrimary }}>{title}</Text>
      {mandatory && <Text style={{ fontSize: 15, color: color.colorAlertButton }}>*</Text>}
      <Text
        numberOfLines={1}
        style={[styles.value, { color: value && !readOnly ? color.textPrimary : color.textSecondary }]}
      >
        {value || '请选择'}
      </Text>
      <Image source={Images.ic_right_arrow.source} style={styles.arrow} />
    </>
  );
  if (!isTouchView) return <View style={row}>{content}</View>;
  return (
    <TouchableOpacity role="button" onPress={onPress} style={row}>
      {content}
    </TouchableOpacity>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', minHeight: 44, paddingHorizontal: 16 },
  value: { flex: 1, marginLeft: 16, fontSize: 15, textAlign: 'right' },
  arrow: { width: 14, height: 14, marginLeft: 4, resizeMode: 'contain' },
});
