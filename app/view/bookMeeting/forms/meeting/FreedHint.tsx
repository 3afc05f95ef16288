import { setting } from '@app/services/config';
import { globals } from '@app/services/globals';
import { color } from '@app/services/theme';
import { StyleSheet, Text } from 'react-native';

/** In one unit a room is given free again when nobody comes. */
export function FreedHint() {
  const code = setting('autoCancelOrgCode', '');
  if (!code || globals.meetingOrgCode !== code) return null;
  return <Text style={styles.hint}>提示：预定完成后,若会议开始后15分钟内无人到场,将自动取消！</Text>;
}

const styles = StyleSheet.create({
  hint: {
    marginTop: 16,
    paddingHorizontal: 24,
    fontSize: 12,
    lineHeight: 18,
    textAlign: 'center',
    color: color.textSecondary,
  },
});
