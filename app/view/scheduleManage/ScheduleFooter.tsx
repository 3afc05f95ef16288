/*
 * Draws a row of equally wide text buttons from the list it is given; it holds no state, and each
 * press goes straight to the caller's handler.
 */
import { appStyles, color } from '@app/services/theme';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';

interface ScheduleFooterProps {
  /**
   * The label is also the React key, so two buttons of one footer must not share it.
   */
  buttons: ReadonlyArray<{ label: string; onPress: () => void }>;
}

/** Under the calendar and the month list: the way to the other one, and to other months. */
export function ScheduleFooter({ buttons }: ScheduleFooterProps) {
  const { kDefine } = appStyles;
  // The index decides the divider: button 0 gets a left border of width 0, and each later one
  // draws the line that parts it from its neighbour.
  return (
    <View style={[styles.footer, { marginBottom: kDefine.IsIphoneX ? 24 : 0 }]}>
      {buttons.map(({ label, onPress }, at) => (
        <TouchableOpacity
          key={label}
          role="button"
          style={[styles.button, { borderLeftWidth: at ? appStyles.cssSize.minSize : 0 }]}
          onPress={onPress}
        >
          <Text style={styles.buttonText}>{label}</Text>
        </TouchableOpacity>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  footer: {
    minHeight: 44,
    flexDirection: 'row',
    borderColor: color.colorTabLine,
    backgroundColor: color.container,
    borderTopWidth: appStyles.cssSize.minSize,
  },
  button: { flex: 1, alignItems: 'center', justifyContent: 'center', borderColor: color.colorTabLine },
  buttonText: { fontSize: 17, color: color.primary },
});
