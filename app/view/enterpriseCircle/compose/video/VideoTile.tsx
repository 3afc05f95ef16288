import { Images } from '@app/components/images';
import { Image } from '@app/components/kit/Image';
import type { VideoEntry } from '@app/services/diskUpload';
import { host } from '@app/services/native/host';
import { StyleSheet, TouchableOpacity, View } from 'react-native';
import { DeleteMark } from '../Chosen';

interface VideoTileProps {
  video: VideoEntry;
  open: () => void;
  remove: () => void;
}

/** The video that a post will have. */
export function VideoTile({ video, open, remove }: VideoTileProps) {
  const { VideoView } = host.views;
  return (
    <View style={styles.tile}>
      <TouchableOpacity role="button" aria-label="播放视频" style={styles.whole} onPress={open}>
        <VideoView
          paused
          source={{ uri: video.url }}
          poster={video.img}
          resizeMode="cover"
          style={StyleSheet.absoluteFill}
        />
        <Image source={Images.kvz_circle_player.source} style={styles.player} />
      </TouchableOpacity>
      <View style={styles.delete}>
        <DeleteMark label="删除视频" onPress={remove} />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  tile: { width: 200, height: 250, marginTop: 10 },
  whole: { flex: 1, alignItems: 'center', justifyContent: 'center', overflow: 'hidden', borderRadius: 4 },
  player: { width: 50, height: 50 },
  delete: { position: 'absolute', top: 4, right: 4 },
});
