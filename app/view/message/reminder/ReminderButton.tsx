/*
 * Draws an icon with its title below and, when something is unread, a count at the icon's upper
 * right.
 */
import { Image } from '@app/components/kit/Image';
import { color } from '@app/services/theme';
import { type ImageSourcePropType, StyleSheet, Text, TouchableOpacity, View } from 'react-native';

interface ReminderButtonProps {
  icon: ImageSourcePropType;
  title: string;
  /** Unread reminders. */
  count: number;
  onPress: () => void;
}

/**
 * A count of 0 gives no badge, 99 is shown as it is and 100 becomes 99+.
 */
export function ReminderButton({ icon, title, count, onPress }: ReminderButtonProps) {
  return (
    <TouchableOpacity role="button" accessibilityLabel={title} style={styles.button} onPress={onPress}>
      <View>
        <Image source={icon} style={styles.icon} />
        {count > 0 && (
          <View style={styles.badge}>
            <Text style={styles.count}>{count > 99 ? '99+' : count}</Text>
          </View>
        )}
      </View>
      <Text style={styles.title}>{title}</Text>
    </TouchableOpacity>
  );
}

/**
 * The badge is placed against the View around the icon and hangs over its corner, so it moves
 * neither icon nor title. Radius 7 is half of height 14, which makes the ends round.
 */
const styles = StyleSheet.create({
  button: { flex: 1, alignItems: 'center', paddingVertical: 16 },
  icon: { width: 40, height: 40, resizeMode: 'contain' },
  badge: {
    position: 'absolute',
    top: -5,
    right: -10,
    width: 20,
    height: 14,
    borderRadius: 7,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: color.addressBookText1,
  },
  count: { fontSize: 10, lineHeight: 14, color: color.textPureWhite },
  title: { marginTop: 8, fontSize: 14, lineHeight: 20, color: color.textPrimary },
});
