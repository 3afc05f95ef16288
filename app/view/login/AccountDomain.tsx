import { mailSuffix } from '@app/services/config/mailSuffix';
import { color } from '@app/services/theme';
import { StyleSheet, Text } from 'react-native';

/** Behind an account field, to which it leaves room on a narrow phone. */
export const AccountDomain = () => (
  <Text numberOfLines={1} style={styles.note}>
    {mailSuffix}
  </Text>
);

const styles = StyleSheet.create({
  note: { flexShrink: 1, fontSize: 14, color: color.textSecondary },
});
