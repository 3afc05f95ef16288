import { scaled } from '@app/components/addressBook/Avatar';
import { Image } from '@app/components/kit/Image';
import { config } from '@app/services/config';
import { color } from '@app/services/theme';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { pictureOf } from '../post/media';
import type { CircleTopic } from '../records';

interface TopicDetailsHeadProps {
  topic: CircleTopic;
  openPicture: (key: string) => void;
}

/** What a topic is about, above its posts. */
export const TopicDetailsHead = ({ topic, openPicture }: TopicDetailsHeadProps) => {
  const { title = '', desc, img = '' } = topic;
  return (
    <View style={styles.head}>
      <Text numberOfLines={1} style={styles.title}>{`#${title}#`}</Text>
      {!!desc && <Text style={styles.desc}>{desc}</Text>}
      <TouchableOpacity
        role="button"
        aria-label="查看图片"
        style={styles.picture}
        onPress={() => openPicture(img)}
      >
        <Image
          source={{ uri: scaled(pictureOf(img)) }}
          defaultSource={config.iconDefaultForBanner}
          style={styles.whole}
        />
      </TouchableOpacity>
    </View>
  );
};

const styles = StyleSheet.create({
  head: { marginBottom: 8, paddingVertical: 14, paddingHorizontal: 15, backgroundColor: color.container },
  title: { fontSize: 15, lineHeight: 22, fontWeight: 'bold', color: color.textPrimary },
  desc: { marginTop: 4, fontSize: 14, lineHeight: 25, color: color.textSecondary },
  picture: { marginTop: 10, aspectRatio: 1 / 0.56, overflow: 'hidden', borderRadius: 4 },
  whole: { width: '100%', height: '100%' },
});
