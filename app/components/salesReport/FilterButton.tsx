import { appStyles, color } from '@app/services/theme';
import { type StyleProp, StyleSheet, Text, TouchableOpacity, type ViewStyle } from 'react-native';
import { Images } from '../images';
import { Image } from '../kit/Image';

interface FilterButtonProps {
  name?: string;
  /** Longer names are cut. */
  most?: number;
  isOpen: boolean;
  /** There is nothing else to choose. */
  isOnly?: boolean;
  disabled?: boolean;
  style?: StyleProp<ViewStyle>;
  onPress: () => void;
}

export const shortName = (name: string, most: number) =>
  name.length > most ? `${name.slice(0, most - 1)}...` : name;

/** What a filter is set to; a press shows the other choices. */
export function FilterButton(props: FilterButtonProps) {
  const { name = '', most = 99, isOpen, isOnly, disabled, style, onPress } = props;
  return (
    <TouchableOpacity
      role="button"
      aria-label={name || '请选择'}
      aria-expanded={isOpen}
      disabled={disabled}
      hitSlop={ROOM}
      style={[styles.button, style]}
      onPress={onPress}
    >
      <Text numberOfLines={1} style={[styles.name, disabled && !isOnly && styles.quiet]}>
        {shortName(name, most)}
      </Text>
      {!isOnly && (
        <Image
          source={(isOpen ? Images.triangleUpIcon : Images.triangleDownIcon).source}
          style={styles.triangle}
        />
      )}
    </TouchableOpacity>
  );
}

const ROOM = { top: 8, bottom: 8 };

const styles = StyleSheet.create({
  button: {
    minHeight: 28,
    paddingHorizontal: 4,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: appStyles.cssSize.minSize,
    borderColor: color.divider,
    borderRadius: 4,
  },
  name: { flexShrink: 1, fontSize: 12, color: color.textPrimary },
  quiet: { color: color.textFive },
  triangle: { width: 10, height: 6, marginLeft: 5, resizeMode: 'cover' },
});
