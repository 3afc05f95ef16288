import { appStyles, color } from '@app/services/theme';
import type { ReactNode } from 'react';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';

/** Buttons at the foot of a card, under a hairline. */
export const ButtonRow = ({ children }: { children: ReactNode }) => (
  <View style={styles.row}>{children}</View>
);

export const UprightLine = () => <View style={styles.line} />;

interface CardButtonProps {
  title: string;
  color?: string;
  /** Without it the words only tell a state. */
  onPress?: () => void;
  /** For now: a press does nothing, and does not reach the card either. */
  isOff?: boolean;
}

export const CardButton = ({
  title,
  color: text = appStyles.color.primary,
  isOff,
  onPress,
}: CardButtonProps) => (
  <TouchableOpacity
    role={onPress && 'button'}
    aria-disabled={isOff}
    disabled={!onPress}
    style={styles.button}
    onPress={isOff ? () => {} : onPress}
  >
    <Text style={{ fontSize: 14, color: isOff ? color.textSecondary : text }}>{title}</Text>
  </TouchableOpacity>
);

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    height: 44,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderTopColor: color.circleItemLine,
  },
  line: { width: 1, height: 14, backgroundColor: color.circleItemLine },
  button: { flex: 1, height: 44, alignItems: 'center', justifyContent: 'center' },
});
