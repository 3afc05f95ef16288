import { Images } from '@app/components/images';
import { Image } from '@app/components/kit/Image';
import { color } from '@app/services/theme';
import { type ReactNode, useState } from 'react';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { dimmedByNight } from '../nightPictures';
import { CardFrame } from './CardFrame';

interface PictureCardProps {
  title: string;
  onMore: () => void;
  /** What the card shows; without it only the title row is there. */
  item?: { picture?: string; caption?: string; onPress: () => void; height: number; more?: ReactNode };
}

/** One thing under a wide picture. */
export function PictureCard({ title, onMore, item }: PictureCardProps) {
  return (
    <CardFrame title={title} onMore={onMore} titleLine={false} style={item && { height: item.height }}>
      {item ? (
        <TouchableOpacity role="button" style={styles.item} onPress={item.onPress}>
          <Cover key={item.picture} picture={item.picture} />
          <View style={styles.caption}>
            <Text numberOfLines={1} style={styles.text}>
              {item.caption}
            </Text>
            {item.more}
          </View>
        </TouchableOpacity>
      ) : null}
    </CardFrame>
  );
}

/** The usual banner stands in for the picture while that is on its way. */
function Cover({ picture }: { picture?: string }) {
  const [isLoaded, setLoaded] = useState(!picture);
  const source = picture ? { uri: picture } : Images.icon_meeting_default.source;
  return (
    <View style={[styles.cover, dimmedByNight]}>
      {isLoaded ? null : <Image source={Images.icon_banner.source} style={StyleSheet.absoluteFill} />}
      <Image source={source} style={StyleSheet.absoluteFill} onLoad={() => setLoaded(true)} />
    </View>
  );
}

const styles = StyleSheet.create({
  // The picture spans the whole card.
  item: { marginHorizontal: -16 },
  cover: { height: 150, overflow: 'hidden' },
  caption: { paddingHorizontal: 16, paddingTop: 10 },
  text: { fontSize: 14, lineHeight: 22, color: color.textPrimary },
});
