import { mailSuffix } from '@app/services/config/mailSuffix';
import { appStyles } from '@app/services/theme';
import { Text } from 'react-native';

/** Behind an account field, to which it leaves room on a narrow phone. */
export const AccountDomain = () => (
  <Text numberOfLines={1} style={{ flexShrink: 1, fontSize: 14, color: appStyles.color.textSecondary }}>
    {mailSuffix}
  </Text>
);
