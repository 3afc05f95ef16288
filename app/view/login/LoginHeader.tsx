import { Images } from '@app/components/images';
import { Image } from '@app/components/kit/Image';
import { globals } from '@app/services/globals';
import { Dimensions, StyleSheet, Text, View } from 'react-native';

export const headerHeight = () => Dimensions.get('window').width * 0.568;

/** Sky with the app's mark; its ground is there before the picture. */
export function LoginHeader() {
  const isDay = globals.styleModel === 1;
  const { width } = Dimensions.get('window');
  const height = headerHeight();
  return (
    <View style={{ height, backgroundColor: isDay ? '#5aaeff' : '#1c2940' }}>
      <Image
        {...(isDay ? Images.kvzLogin_bg : Images.kvzLogin_bg_h)}
        resizeMode="cover"
        style={StyleSheet.absoluteFill}
      />
      <Image
        {...(isDay ? Images.kvzLogin_huxin : Images.kvzLogin_huxin_h)}
        resizeMode="stretch"
        style={[styles.edge, { height: width * 0.133 }]}
      />
      <View style={styles.middle}>
        <Image {...Images.kvzLogin_logo} accessibilityLabel="岚峰移动办公" style={styles.logo} />
        <Text style={styles.slogan}>移动办公 快捷高效</Text>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  edge: { position: 'absolute', left: 0, right: 0, bottom: 0 },
  middle: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  logo: {
    width: 80,
    height: 80,
    borderRadius: 20,
    shadowColor: '#0b3b78',
    shadowOpacity: 0.25,
    shadowRadius: 12,
    shadowOffset: { width: 0, height: 4 },
  },
  slogan: {
    marginTop: 10,
    fontSize: 15,
    letterSpacing: 2,
    color: '#ffffff',
    textShadowColor: 'rgba(11,59,120,0.35)',
    textShadowRadius: 4,
    textShadowOffset: { width: 0, height: 1 },
  },
});
