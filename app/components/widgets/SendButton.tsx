import { appStyles } from '@app/services/theme';
import { StyleSheet, Text, TouchableOpacity } from 'react-native';

/** The button under a form. */
export const SendButton = ({ title, onPress }: { title: string; onPress: () => void }) => (
  <TouchableOpacity
    role="button"
    style={[styles.button, { backgroundColor: appStyles.color.primary }]}
    onPress={onPress}
  >
    <Text style={{ fontSize: 16, color: appStyles.color.textPureWhite }}>{title}</Text>
  </TouchableOpacity>
);

const styles = StyleSheet.create({
  button: {
    minHeight: 44,
    marginVertical: 24,
    marginHorizontal: 16,
    borderRadius: 4,
    alignItems: 'center',
    justifyContent: 'center',
  },
});
