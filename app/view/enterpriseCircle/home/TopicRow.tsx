import { scaled } from '@app/components/addressBook/Avatar';
import { BaseComponent } from '@app/components/base';
import { Image } from '@app/components/kit/Image';
import { color } from '@app/services/theme';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { photoPage, pictureOf } from '../post/media';
import type { CircleTopic } from '../records';

interface TopicRowProps {
  item: CircleTopic;
  /** "资讯" within the information tab. */
  type?: string;
  refreshCallback?: () => void;
}

/** A topic in a list. */
export class TopicRow extends BaseComponent<TopicRowProps> {
  private open = () => {
    const { item: data, type: typeStr, refreshCallback } = this.props;
    this.router.jumpToPage('topicDetails', { data, typeStr, refreshCallback });
  };

  private openPicture = () =>
    this.router.jumpToPage('seePhotoBrowser', photoPage([this.props.item.img ?? '']));

  render() {
    const { title, desc, img = '' } = this.props.item;
    return (
      <TouchableOpacity style={styles.row} onPress={this.open}>
        <TouchableOpacity role="button" aria-label="查看图片" onPress={this.openPicture}>
          <Image
            source={{ uri: scaled(pictureOf(img)) }}
            defaultSource={this.config.iconDefaultForRow}
            style={styles.picture}
          />
        </TouchableOpacity>
        <View style={styles.text}>
          <Text numberOfLines={1} style={styles.title}>{`#${title ?? ''}#`}</Text>
          <Text numberOfLines={3} style={styles.desc}>
            {desc}
          </Text>
        </View>
      </TouchableOpacity>
    );
  }
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    minHeight: 110,
    paddingVertical: 10,
    marginBottom: 8,
    paddingHorizontal: 10,
    backgroundColor: color.container,
  },
  picture: { width: 120, height: 90, borderRadius: 4, overflow: 'hidden' },
  text: { flex: 1, marginLeft: 10 },
  title: { fontSize: 15, lineHeight: 22, fontWeight: '600', color: color.textPrimary },
  desc: { marginTop: 4, fontSize: 14, lineHeight: 20, color: color.textSecondary },
});
