import { scaled } from '@app/components/addressBook/Avatar';
import { Images } from '@app/components/images';
import { host } from '@app/services/native/host';
import { color } from '@app/services/theme';
import { StyleSheet, Text, View } from 'react-native';

interface CellProps {
  imgUrl?: string;
  title?: string;
}

export function AvatarTitleCell({ imgUrl = '', title }: CellProps) {
  const { AutoRotateImageView } = host.views;
  const portrait = Images.ic_def_portrait.source;
  return (
    <View style={styles.cell}>
      <AutoRotateImageView
        enableAutoRotate
        source={imgUrl ? { uri: scaled(imgUrl) } : portrait}
        defaultSource={portrait}
        resizeMode="cover"
        style={styles.picture}
      />
      <Text numberOfLines={1} style={styles.title}>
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
  title: { flex: 1, fontSize: 15, color: color.textPrimary },
});
