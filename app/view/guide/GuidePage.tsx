import { BasePage } from '@app/components/base';
import { afterInteractions } from '@app/components/kit/afterInteractions';
import { Carousel } from '@app/components/kit/Carousel';
import { Image } from '@app/components/kit/Image';
import { config } from '@app/services/config';
import { globals } from '@app/services/globals';
import { host } from '@app/services/native/host';
import { color } from '@app/services/theme';
import { Dimensions, type ImageSourcePropType, StyleSheet, TouchableOpacity, View } from 'react-native';

interface GuideState {
  imageSources: ImageSourcePropType[];
  /** The last page is shown. */
  showButton: boolean;
}

const picture = (name: string) => ({ uri: `/images/guide/${name}.jpg` });

/** Pictures to swipe through, which lead to the sign-in. */
export class GuidePage extends BasePage<'login', {}, GuideState> {
  state: GuideState = {
    imageSources: ['kvz_guide1', 'kvz_guide2', 'kvz_guide3', 'kvz_guide4'].map(picture),
    showButton: false,
  };

  componentDidMount() {
    host.StatusBar.setHidden(true);
    afterInteractions(() => host.SplashScreen.hide());
  }

  componentWillUnmount() {
    globals.valueNotFirstLaunch = true;
  }

  private onPageChange = (page: number) =>
    this.setState(({ imageSources }) => ({ showButton: page === imageSources.length - 1 }));

  private enter = () => {
    this.router.jumpToPage('login');
    const record = { version: config.Version, hasShowGuide: false, hasShowJobGuide: true };
    globals.storageUtil.setKeyValue('kvzShowGuide', record).catch(() => {});
  };

  render() {
    const { imageSources, showButton } = this.state;
    const { width, height } = Dimensions.get('window');
    return (
      <View style={{ flex: 1 }}>
        <Carousel
          loop={false}
          dotsStyle={styles.dots}
          dotStyle={styles.dot}
          activeDotStyle={styles.activeDot}
          onPageChange={this.onPageChange}
          style={{ flex: 1 }}
        >
          {imageSources.map((source, at) => (
            <Image
              key={at}
              source={source}
              accessibilityLabel={`宣传图${at + 1}`}
              resizeMode="cover"
              style={{ width, height }}
            />
          ))}
        </Carousel>
        {showButton && (
          <TouchableOpacity role="button" accessibilityLabel="进入" style={styles.enter} onPress={this.enter}>
            <Image source={picture('tiaoguo')} style={styles.enterPicture} />
          </TouchableOpacity>
        )}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  dots: { bottom: 0, height: 30, alignItems: 'center' },
  dot: {
    width: 6,
    height: 6,
    borderRadius: 3,
    marginLeft: 7,
    marginRight: 0,
    backgroundColor: color.colorBgLightGray,
  },
  enter: { position: 'absolute', left: 10, right: 10, bottom: 40, alignItems: 'center' },
  enterPicture: { width: 220, height: 79.64 },
  activeDot: { width: 6, backgroundColor: color.primary },
});
