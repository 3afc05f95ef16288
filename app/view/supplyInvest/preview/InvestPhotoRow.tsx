import { SelectPhotoControl } from '@app/components/photoPicker';
import { color } from '@app/services/theme';
import { Dimensions, StyleSheet, Text, View } from 'react-native';
import type { InvestPicture } from '../records';

const GAP = 8;
const SIDE = Math.min(96, (Dimensions.get('window').width - 32 - 2 * GAP) / 3);

/** One kind of photographs, to look at. */
export const InvestPhotoRow = ({ title, pictures = [] }: { title: string; pictures?: InvestPicture[] }) => (
  <View style={styles.row}>
    <Text style={styles.title}>{title}</Text>
    {pictures.length > 0 && (
      <SelectPhotoControl
        isReader
        maxCount={pictures.length}
        selectPhoto={pictures.map(({ imgUrl: url }) => ({ url }))}
        selectBoxStyle={styles.picture}
        scrollStyle={styles.pictures}
      />
    )}
  </View>
);

const styles = StyleSheet.create({
  row: { gap: GAP },
  title: { fontSize: 14, lineHeight: 20, color: color.textLevel },
  pictures: { flexWrap: 'nowrap', gap: GAP },
  picture: { width: SIDE, height: SIDE, borderRadius: 4 },
});
