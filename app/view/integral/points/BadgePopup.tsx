import { Images, pictureNamed } from '@app/components/images';
import { Image } from '@app/components/kit/Image';
import { lessMotion } from '@app/components/kit/lessMotion';
import { Overlay } from '@app/components/kit/overlay';
import { color } from '@app/services/theme';
import { useEffect, useRef } from 'react';
import { Dimensions, StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { levelNameOf } from './levels';

const LASTS = 3500;

interface BadgePopupProps {
  isOpen: boolean;
  /** Of the level that was reached. */
  image: string;
  onClose: () => void;
}

/** A new badge, with a light turning behind it. It goes by itself. */
export function BadgePopup({ isOpen, image, onClose }: BadgePopupProps) {
  const close = useRef(onClose);
  close.current = onClose;
  useEffect(() => {
    if (!isOpen) return;
    const timer = setTimeout(() => close.current(), LASTS);
    return () => clearTimeout(timer);
  }, [isOpen]);
  const width = Math.min(Dimensions.get('window').width, Dimensions.get('window').height * 0.7);
  const light = { width: width * 0.98, height: width * 0.98 };
  const badge = { width: width * 0.52, height: width * 0.52 };
  return (
    <Overlay open={isOpen} animation="none" fill backdropColor="#000000cc" onBack={onClose}>
      <View style={styles.page}>
        <Text style={styles.text}>{`恭喜你获得${levelNameOf(image)}徽章`}</Text>
        <View style={[styles.middle, light]}>
          <View style={[styles.light, !lessMotion() && styles.turning]}>
            <Image source={Images.scatteredLight.source} style={styles.whole} />
          </View>
          <Image source={pictureNamed(image) ?? Images.today_zhaunshi.source} style={badge} />
        </View>
        <TouchableOpacity role="button" aria-label="关闭" hitSlop={12} onPress={onClose}>
          <Image source={Images.today_cancel.source} style={styles.close} />
        </TouchableOpacity>
      </View>
    </Overlay>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  text: { fontSize: 20, lineHeight: 28, fontWeight: 'bold', color: color.textPureWhite },
  middle: { alignItems: 'center', justifyContent: 'center' },
  light: { position: 'absolute', top: 0, left: 0, width: '100%', height: '100%' },
  whole: { width: '100%', height: '100%' },
  // Once around while it is there.
  turning: {
    willChange: 'transform',
    animationKeyframes: { from: { transform: 'rotate(0deg)' }, to: { transform: 'rotate(360deg)' } },
    animationDuration: '3000ms',
    animationTimingFunction: 'linear',
  },
  close: { width: 40, height: 40 },
});
