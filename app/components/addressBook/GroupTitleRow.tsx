import { Images } from '@app/components/images';
import { color } from '@app/services/theme';
import { StyleSheet, Text, View } from 'react-native';
import { Image } from '../kit/Image';

/** Name of an organisation, or of another group, behind the picture of one. */
export const GroupTitleRow = ({ title }: { title: string }) => (
  <View style={styles.row}>
    <Image source={Images.ic_group.source} style={styles.picture} />
    <Text numberOfLines={1} style={styles.title}>
      {title}
    </Text>
  </View>
);

const styles = StyleSheet.create({
  row: { flex: 1, minHeight: 54, paddingHorizontal: 16, flexDirection: 'row', alignItems: 'center', gap: 12 },
  picture: { width: 22, height: 22 },
  title: { flex: 1, fontSize: 15, color: color.textPrimary },
});
