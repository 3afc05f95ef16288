import { globals } from '@app/services/globals';
import { color } from '@app/services/theme';
import { StyleSheet, Text, TouchableOpacity } from 'react-native';
import type { CircleInfo } from '../records';

interface JoinControlProps {
  circle: CircleInfo;
  join: () => void;
}

/** Whether the user belongs to a circle, or the way into it. */
export function JoinControl({ circle, join }: JoinControlProps) {
  if (circle.currentUserIsJoin || circle.creator === globals.userInfo?.open_id)
    return <Text style={styles.joined}>已加入</Text>;
  return (
    <TouchableOpacity
      role="button"
      hitSlop={{ top: 10, bottom: 10, left: 12, right: 12 }}
      style={styles.button}
      onPress={join}
    >
      <Text style={styles.join}>加入</Text>
    </TouchableOpacity>
  );
}

const styles = StyleSheet.create({
  joined: { fontSize: 13, lineHeight: 24, color: color.textSecondary },
  button: { paddingHorizontal: 14, borderRadius: 12, backgroundColor: color.primary },
  join: { fontSize: 13, lineHeight: 24, color: color.textPureWhite },
});
