import { Images } from '@app/components/images';
import { Carousel } from '@app/components/kit/Carousel';
import { Image } from '@app/components/kit/Image';
import type { PagerHandle } from '@app/components/kit/Pager';
import { config } from '@app/services/config';
import { color } from '@app/services/theme';
import { memo, useRef, useState } from 'react';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { type ChannelItem, markOf, pictureAddress } from './channels';

interface NewsBannerProps {
  items: readonly ChannelItem[];
  onPress: (item: ChannelItem) => void;
}

const TURN = 3000;

/** The pictures of the day over the news. They turn by themselves and by their buttons: a swipe changes the channel. */
export const NewsBanner = memo(({ items, onPress }: NewsBannerProps) => {
  const pager = useRef<PagerHandle>(null);
  const [page, setPage] = useState(0);
  const { kvzSwiper_l, kvzSwiper_r, kvzSlash_lan, kvzSlash_bai } = Images;
  const turnBy = (pages: number) => () => pager.current?.turn(pages);
  const renderTurn = (name: string, source: object, pages: number) => (
    <TouchableOpacity
      role="button"
      aria-label={name}
      style={[styles.turn, pages < 0 ? { left: 0 } : { right: 0 }]}
      onPress={turnBy(pages)}
    >
      <Image source={source} style={styles.arrow} />
    </TouchableOpacity>
  );
  return (
    <View style={styles.box}>
      <Carousel
        key={items.length}
        ref={pager}
        locked
        autoplay={TURN}
        dots={false}
        onPageChange={setPage}
        style={StyleSheet.absoluteFill}
      >
        {items.map((item) => (
          <TouchableOpacity
            key={markOf(item)}
            activeOpacity={1}
            style={styles.slide}
            onPress={() => onPress(item)}
          >
            <Image
              source={{ uri: pictureAddress(item.imageUrl) }}
              defaultSource={config.iconDefaultForBanner}
              style={StyleSheet.absoluteFill}
            />
            <Text numberOfLines={1} style={styles.title}>
              {item.title}
            </Text>
          </TouchableOpacity>
        ))}
      </Carousel>
      {items.length > 1 && (
        <>
          {renderTurn('上一张', kvzSwiper_l.source, -1)}
          {renderTurn('下一张', kvzSwiper_r.source, 1)}
          <View style={styles.dots}>
            {items.map((item, at) => (
              <Image
                key={markOf(item)}
                source={(at === page ? kvzSlash_lan : kvzSlash_bai).source}
                style={styles.dot}
              />
            ))}
          </View>
        </>
      )}
    </View>
  );
});

const styles = StyleSheet.create({
  box: { height: 180, marginHorizontal: 10, marginTop: 10, borderRadius: 10, overflow: 'hidden' },
  slide: { flex: 1, justifyContent: 'flex-end' },
  title: {
    paddingHorizontal: 12,
    paddingTop: 8,
    paddingBottom: 18,
    fontSize: 15,
    lineHeight: 20,
    color: color.textPureWhite,
    backgroundColor: 'rgba(0,0,0,0.6)',
  },
  turn: {
    position: 'absolute',
    top: 45,
    width: 44,
    height: 60,
    alignItems: 'center',
    justifyContent: 'center',
  },
  arrow: { width: 24, height: 24, resizeMode: 'contain' },
  dots: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: 7,
    flexDirection: 'row',
    justifyContent: 'center',
    gap: 5,
    pointerEvents: 'none',
  },
  dot: { width: 12, height: 4, resizeMode: 'contain' },
});
