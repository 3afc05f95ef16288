import { Images } from '@app/components/images';
import { Image } from '@app/components/kit/Image';
import { web } from '@app/components/kit/web';
import { color } from '@app/services/theme';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import type { CustomerProperty } from '../../records';
import { type ChosenKind, hasParts } from './properties';

type Part = Pick<CustomerProperty, 'code' | 'name'>;

interface PropertyButtonsProps {
  properties: readonly Part[];
  /** Finer kinds, which stand under the chosen one that has them. */
  parts: readonly Part[];
  chosen: ChosenKind;
  onProperty: (property: Part) => void;
  onPart: (part: Part) => void;
  width: number;
  gap: number;
  /** Colours of a chosen button. */
  tint: { wordColor: string; backColor: string };
}

/** Kinds of customers side by side. One that has finer kinds opens them under itself. */
export function PropertyButtons({ properties, parts, chosen, ...props }: PropertyButtonsProps) {
  const { width, gap, tint } = props;
  const button = (part: Part, isChosen: boolean, onPress: () => void, folds?: boolean) => {
    const isTinted = isChosen && !folds;
    return (
      <TouchableOpacity
        key={part.code}
        role="button"
        {...(folds ? { 'aria-expanded': isChosen } : { 'aria-pressed': isChosen })}
        style={[styles.button, { width }, isTinted && { backgroundColor: tint.backColor }]}
        onPress={onPress}
      >
        <Text numberOfLines={2} style={[styles.name, isTinted && { color: tint.wordColor }]}>
          {part.name}
        </Text>
        {folds && (
          <Image
            source={(isChosen ? Images.Rule_trip_showTag : Images.Rule_trip_hideTag).source}
            style={styles.fold}
          />
        )}
      </TouchableOpacity>
    );
  };
  return (
    <View style={[styles.row, { gap }]}>
      {properties.map((property) => {
        const isChosen = property.code === chosen.code;
        const folds = hasParts(property);
        return (
          <View key={property.code} style={styles.column}>
            {button(property, isChosen, () => props.onProperty(property), folds)}
            {folds && isChosen
              ? parts.map((part) => button(part, part.code === chosen.child, () => props.onPart(part)))
              : null}
          </View>
        );
      })}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', flexWrap: 'wrap' },
  column: { gap: 5 },
  button: {
    minHeight: 40,
    borderRadius: 2,
    paddingHorizontal: 2,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: color.colorBgGray,
  },
  name: {
    flexShrink: 1,
    fontSize: 14,
    textAlign: 'center',
    color: color.textFive,
    ...web({ textWrap: 'balance' }),
  },
  fold: { width: 12, height: 12 },
});
