import { Images } from '@app/components/images';
import { Image } from '@app/components/kit/Image';
import type { MapPlace } from '@app/services/map';
import { color } from '@app/services/theme';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';

interface PlaceRowProps {
  place: MapPlace;
  /** Absent where a tap ends the choice. */
  isChosen?: boolean;
  onPress: () => void;
}

export function PlaceRow({ place, isChosen, onPress }: PlaceRowProps) {
  return (
    <TouchableOpacity role="button" aria-pressed={isChosen} style={styles.row} onPress={onPress}>
      <View style={styles.texts}>
        <Text numberOfLines={1} style={styles.name}>
          {place.name || place.address}
        </Text>
        <Text numberOfLines={1} style={styles.address}>
          {place.address}
        </Text>
      </View>
      {isChosen && <Image source={Images.ic_map_selected.source} style={styles.tick} />}
    </TouchableOpacity>
  );
}

const styles = StyleSheet.create({
  row: {
    minHeight: 60,
    marginLeft: 16,
    paddingRight: 16,
    paddingVertical: 8,
    flexDirection: 'row',
    alignItems: 'center',
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: color.divider,
  },
  texts: { flex: 1, gap: 2 },
  name: { fontSize: 15, lineHeight: 22, color: color.textPrimary },
  address: { fontSize: 12, lineHeight: 18, color: color.textSecondary },
  tick: { width: 20, height: 20, marginLeft: 12 },
});
