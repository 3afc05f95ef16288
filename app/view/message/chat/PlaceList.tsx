import { Images } from '@app/components/images';
import { Image } from '@app/components/kit/Image';
import { color } from '@app/services/theme';
import { ScrollView, StyleSheet, Text, TouchableOpacity } from 'react-native';

/** As the search of the map answers it. */
export interface Place {
  name?: string;
  selected?: boolean;
  [field: string]: any;
}

interface PlaceListProps {
  places: Place[];
  selectIndex: number;
  onSelect: (index: number) => void;
}

export function PlaceList({ places, selectIndex, onSelect }: PlaceListProps) {
  return (
    <ScrollView style={styles.page}>
      {places.map(({ name }, index) => (
        <TouchableOpacity
          // The same name may stand at two addresses.
          key={`${index}${name}`}
          role="button"
          aria-pressed={index === selectIndex}
          style={[styles.row, index < places.length - 1 && styles.bottomLine]}
          onPress={() => onSelect(index)}
        >
          <Text numberOfLines={1} style={styles.name}>
            {name}
          </Text>
          {index === selectIndex && <Image source={Images.z8.source} style={styles.check} />}
        </TouchableOpacity>
      ))}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  row: { height: 44, flexDirection: 'row', alignItems: 'center', marginLeft: 10 },
  name: { width: '90%', fontSize: 15, color: color.textPrimary },
  check: { width: 20, height: 20 },
  page: { flex: 1, backgroundColor: color.container },
  bottomLine: { borderBottomWidth: 1, borderBottomColor: color.colorBgGray },
});
