import { color } from '@app/services/theme';
import { StyleSheet, Text, View } from 'react-native';

/** What stands under the navigation bar of a questionnaire. */
export const NoteBar = ({ text, isAlert }: { text: string; isAlert?: boolean }) => (
  <View style={[styles.bar, isAlert && styles.alert]}>
    <Text numberOfLines={1} style={[styles.text, isAlert && styles.alertText]}>
      {text}
    </Text>
  </View>
);

const styles = StyleSheet.create({
  bar: {
    minHeight: 36,
    paddingHorizontal: 16,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: color.vacationButton,
  },
  alert: { backgroundColor: color.colorAlertButton },
  text: { fontSize: 14, color: color.primary, fontVariant: ['tabular-nums'] },
  alertText: { color: color.container },
});
