import { Images, pictureNamed } from '@app/components/images';
import { Image } from '@app/components/kit/Image';
import { lessMotion } from '@app/components/kit/lessMotion';
import { web } from '@app/components/kit/web';
import { color } from '@app/services/theme';
import { StyleSheet, Text, View } from 'react-native';
import type { LevelInfo } from './levels';

/** The user's badge and points, and the way to the next level. */
export function LevelHead({ image, total, jifen_start, jifen_end, left = 0 }: Partial<LevelInfo>) {
  const mark = Math.max(0, left);
  const moving = !lessMotion() && slide;
  return (
    <View style={styles.head}>
      <Image source={pictureNamed(image ?? '') ?? Images.today_qingtong.source} style={styles.badge} />
      <Text style={styles.total}>{`我的积分: ${total ?? ''}`}</Text>
      <View style={styles.track}>
        <View style={[styles.fill, { width: mark }, moving]} />
        <View style={[styles.mark, { transform: [{ translateX: mark }] }, moving]} />
      </View>
      <View style={styles.ends}>
        <Text style={styles.end}>{jifen_start}</Text>
        <Text style={styles.end}>{jifen_end}</Text>
      </View>
    </View>
  );
}

const slide = web({ transitionProperty: 'width, transform', transitionDuration: '400ms' });

const MARK = 14;
const TRACK = 3;

const styles = StyleSheet.create({
  head: { alignItems: 'center', paddingHorizontal: 15, paddingTop: 20 },
  badge: { width: 96, height: 96, resizeMode: 'contain' },
  total: { marginTop: 8, fontSize: 16, lineHeight: 24, fontWeight: 'bold', color: color.textPrimary },
  track: {
    alignSelf: 'stretch',
    height: TRACK,
    marginTop: 20,
    borderRadius: TRACK / 2,
    backgroundColor: color.colorBgTransparentGray,
  },
  fill: { height: TRACK, borderRadius: TRACK / 2, backgroundColor: color.primary },
  mark: {
    position: 'absolute',
    left: 0,
    top: (TRACK - MARK) / 2,
    width: MARK,
    height: MARK,
    borderRadius: MARK / 2,
    borderWidth: 3,
    borderColor: color.textPureWhite,
    backgroundColor: color.primary,
    ...web({ boxShadow: '0 1px 4px rgba(0, 64, 128, 0.35)' }),
  },
  ends: { alignSelf: 'stretch', flexDirection: 'row', justifyContent: 'space-between', marginTop: 10 },
  end: { minHeight: 16, fontSize: 12, lineHeight: 16, color: color.textSecondary },
});
