import { Images } from '@app/components/images';
import { Image } from '@app/components/kit/Image';
import { color } from '@app/services/theme';
import type { StyleProp, ViewStyle } from 'react-native';
import { StyleSheet, View } from 'react-native';
import { cardStyles } from './cards/CardFrame';
import { WaitingRows } from './cards/CardRows';
import { dimmedByNight } from './nightPictures';

/** The parts of the work tab on the first start of a phone, each as high as what will take its place. */
export const WaitingBanner = ({ style }: { style: StyleProp<ViewStyle> }) => (
  <View style={[style, dimmedByNight]}>
    <Image source={Images.iconDefaultForAd.source} style={StyleSheet.absoluteFill} />
  </View>
);

export const WaitingAdvert = ({ style }: { style: StyleProp<ViewStyle> }) => (
  <View style={[style, styles.ground]} />
);

export const WaitingCards = () =>
  [0, 1].map((at) => (
    <View key={at} style={[cardStyles.panel, styles.card]}>
      <WaitingRows rows={4} height={50} />
    </View>
  ));

const styles = StyleSheet.create({
  card: { paddingHorizontal: 16, paddingVertical: 8, backgroundColor: color.container },
  ground: { backgroundColor: color.container },
});
