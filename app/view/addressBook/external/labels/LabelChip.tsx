import { Image } from '@app/components/kit/Image';
import { color } from '@app/services/theme';
import { type ImageSourcePropType, StyleSheet, Text, TouchableOpacity } from 'react-native';

interface LabelChipProps {
  name: string;
  /** Filled in place of outlined. */
  isFilled?: boolean;
  isOn?: boolean;
  /** Tells before or behind the name what a tap does. */
  before?: ImageSourcePropType;
  behind?: ImageSourcePropType;
  onPress: () => void;
}

export function LabelChip({ name, isFilled, isOn = isFilled, before, behind, onPress }: LabelChipProps) {
  const colors = {
    borderColor: isOn ? color.primary : color.colorPlaceholder,
    backgroundColor: isFilled ? color.primary : undefined,
  };
  const text = isFilled ? color.textPureWhite : isOn ? color.primary : color.textPrimary;
  return (
    <TouchableOpacity role="button" aria-pressed={isOn} style={[styles.chip, colors]} onPress={onPress}>
      {before && <Image source={before} style={styles.mark} />}
      <Text numberOfLines={1} style={[styles.name, { color: text }]}>
        {name}
      </Text>
      {behind && <Image source={behind} style={styles.mark} />}
    </TouchableOpacity>
  );
}

/** Chips side by side, over as many lines as they need. */
export const chipArea = { padding: 16, flexDirection: 'row', flexWrap: 'wrap', gap: 12 } as const;

const styles = StyleSheet.create({
  chip: {
    maxWidth: '100%',
    height: 34,
    paddingHorizontal: 12,
    borderWidth: 1,
    borderRadius: 4,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
  },
  name: { flexShrink: 1, fontSize: 14 },
  mark: { width: 10, height: 10, resizeMode: 'contain' },
});
