import { appStyles } from '@app/services/theme';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';

interface ScheduleFooterProps {
  buttons: ReadonlyArray<{ label: string; onPress: () => void }>;
}

/** Under the calendar and the month list: the way to the other one, and to other months. */
export function ScheduleFooter({ buttons }: ScheduleFooterProps) {
  const { color, cssSize, kDefine } = appStyles;
  const line = { borderColor: color.colorTabLine };
  return (
    <View
      style={[
        styles.footer,
        line,
        { backgroundColor: color.container, borderTopWidth: cssSize.minSize },
        { marginBottom: kDefine.IsIphoneX ? 24 : 0 },
      ]}
    >
      {buttons.map(({ label, onPress }, at) => (
        <TouchableOpacity
          key={label}
          role="button"
          style={[styles.button, line, { borderLeftWidth: at ? cssSize.minSize : 0 }]}
          onPress={onPress}
        >
          <Text style={{ fontSize: 17, color: color.primary }}>{label}</Text>
        </TouchableOpacity>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  footer: { minHeight: 44, flexDirection: 'row' },
  button: { flex: 1, alignItems: 'center', justifyContent: 'center' },
});
