import { Images } from '@app/components/images';
import { host } from '@app/services/native/host';
import { appStyles } from '@app/services/theme';
import { StyleSheet, Text, View } from 'react-native';

interface CellProps {
  imgUrl?: string;
  title?: string;
}

/** The file service makes pictures smaller on the way. */
const sized = (url: string) => (url.includes('FileDownService/down/file') ? `${url},w_750,h_750` : url);

export function AvatarTitleCell({ imgUrl = '', title }: CellProps) {
  const { AutoRotateImageView } = host.views;
  const portrait = Images.ic_def_portrait.source;
  return (
    <View style={styles.cell}>
      <AutoRotateImageView
        enableAutoRotate
        source={imgUrl ? { uri: sized(imgUrl) } : portrait}
        defaultSource={portrait}
        resizeMode="cover"
        style={styles.picture}
      />
      <Text numberOfLines={1} style={[styles.title, { color: appStyles.color.textPrimary }]}>
        {title}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  cell: {
    flex: 1,
    minHeight: 64,
    paddingHorizontal: 16,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
  },
  picture: { width: 44, height: 44, borderRadius: 6, overflow: 'hidden' },
  title: { flex: 1, fontSize: 15 },
});
