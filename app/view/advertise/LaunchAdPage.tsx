/*
 * Shows a picture or video at launch and emits AdvertiseViewShouldHide when it may go. After
 * mounting it waits for the answer of launchAdvert; onReply leaves at once or puts the advert into
 * the state, and the loaded advert starts the countdown. The countdown's end, the skip button, a
 * failed load and the end of a video all meet in leave. That method neither stops timers nor
 * removes the page, so the notice can come more than once, and the timers run until they are
 * cleared or the page unmounts.
 */
import { PlainPage } from '@app/components/base/PlainPage';
import { afterInteractions, type Deferred } from '@app/components/kit/afterInteractions';
import { Image } from '@app/components/kit/Image';
import { config } from '@app/services/config';
import { eventBus } from '@app/services/events';
import { globals } from '@app/services/globals';
import { host, Platform } from '@app/services/native/host';
import type { TransportEnvelope } from '@app/services/request/types';
import { ColorData, color } from '@app/services/theme';
import { Dimensions, StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { launchAdvert } from './launchAdvert';

/** The page waits no longer for an answer, or for a picture or video to load. */
const PATIENCE = 5000;
/**
 * The button counts 4, 3, 2, 1, 0, and the page leaves one second after the 0: five seconds in
 * all.
 */
const TICKS = 4;

interface LaunchAdState {
  count: number;
  imgAdvertise: string;
  videoAdvertise: string | null;
  linkAdvertise: string;
  showSkipBtn: boolean;
  imageLoaded: boolean;
  /**
   * Decides what is drawn: when the answer brings both, the video goes before the picture.
   */
  videoShow: boolean;
  /** The button of a video waits until the video has loaded. */
  skipType: boolean;
}

/** Shows the launch advert, when there is one, and says when it may go. The router host decides where to. */
export class LaunchAdPage extends PlainPage<'login', {}, LaunchAdState> {
  state: LaunchAdState = {
    count: 0,
    imgAdvertise: '',
    videoAdvertise: null,
    linkAdvertise: '',
    showSkipBtn: false,
    imageLoaded: false,
    videoShow: false,
    skipType: true,
  };
  private idle?: Deferred;
  /**
   * An answer can arrive after the page has gone; onReply looks here first.
   */
  private unmounted = false;
  /**
   * Whether the notice went out at least once; unmounting makes up for it if not.
   */
  private saidSo = false;
  private answerLimit?: ReturnType<typeof setTimeout>;
  /**
   * An interval, so leave is repeated every five seconds until loading or unmounting clears it.
   */
  private loadLimit?: ReturnType<typeof setInterval>;
  private countdown?: ReturnType<typeof setInterval>;
  private videoPause?: ReturnType<typeof setTimeout>;

  componentDidMount() {
    // A failure to store this is swallowed, so that it cannot hold up the advert.
    globals.storageUtil.setKeyValue('appLaunched', JSON.stringify({ appLaunched: true })).catch(() => {});
    this.idle = afterInteractions(() => {
      // Set before the question is asked, and counted from here, not from mounting. An answer in
      // time clears it in onReply.
      this.answerLimit = setTimeout(this.leave, PATIENCE);
      void launchAdvert().then(this.onReply);
    });
  }

  componentWillUnmount() {
    this.unmounted = true;
    // A refused session opens the sign-in over the advert; without the notice the host would never lock the app.
    if (!this.saidSo) this.leave();
    // Any of these may never have been set; the clear functions ignore undefined.
    this.idle?.cancel();
    clearTimeout(this.answerLimit);
    clearTimeout(this.videoPause);
    clearInterval(this.loadLimit);
    clearInterval(this.countdown);
  }

  private leave = () => {
    // Set before the emit: if a listener removes the page at once, componentWillUnmount must not
    // send the notice a second time.
    this.saidSo = true;
    host.SplashScreen.hide();
    eventBus.emit('AdvertiseViewShouldHide');
  };

  private onReply = (reply: TransportEnvelope | null) => {
    // Going on would start an interval that nobody clears any more.
    if (this.unmounted) return;
    clearTimeout(this.answerLimit);
    // Number() lets true, 1 and '1' pass alike. A missing reply or a state of false gives an empty
    // object, so even a refusal that carries images shows nothing.
    const { images, video, link } = (Number(reply?.message?.state) === 1 && reply!.message.data) || {};
    if (!images && !video) return this.leave();
    this.setState({
      imgAdvertise: images || '',
      linkAdvertise: link || '',
      videoAdvertise: video || null,
      videoShow: Boolean(video),
      showSkipBtn: true,
    });
    // The picture or video gets five seconds of its own, whatever the answer took.
    this.loadLimit = setInterval(this.leave, PATIENCE);
  };

  private onImageLoaded = () => {
    // A second load event must not begin the countdown's second anew.
    if (this.state.imageLoaded) return;
    clearInterval(this.loadLimit);
    host.SplashScreen.hide();
    this.setState({ imageLoaded: true, showSkipBtn: true, skipType: false });
    this.startCountdown();
  };

  private onVideoLoaded = () => {
    clearInterval(this.loadLimit);
    this.setState({ skipType: false });
    // The button appears at once, but the splash screen and the count wait another second.
    this.videoPause = setTimeout(() => {
      host.SplashScreen.hide();
      this.startCountdown();
    }, 1000);
  };

  private startCountdown() {
    // At most one countdown may run, or the count would rise twice a second.
    clearInterval(this.countdown);
    this.countdown = setInterval(() => {
      // The first four ticks raise the count to 4; the fifth finds it there, stops and leaves.
      if (this.state.count < TICKS) return this.setState(({ count }) => ({ count: count + 1 }));
      clearInterval(this.countdown);
      this.leave();
    }, 1000);
  }

  private renderAdvert() {
    const { imgAdvertise, videoAdvertise, videoShow } = this.state;
    const { width, height } = Dimensions.get('window');
    if (videoShow) {
      const { VideoView } = host.views;
      return (
        <VideoView
          source={{ uri: videoAdvertise! }}
          resizeMode="stretch"
          style={{ width, height }}
          onLoad={this.onVideoLoaded}
          onEnd={this.leave}
          onError={this.leave}
        />
      );
    }
    if (!imgAdvertise) return null;
    const picture = { source: { uri: imgAdvertise }, onLoad: this.onImageLoaded, onError: this.leave };
    // For a window that is nearly square or wide, the picture keeps a narrow column in the middle
    // on black: at 900 by 900 the ratio is 1, and the column is 900 / 1.8 = 500 wide.
    if (height / width < 1.2) {
      return (
        <View style={styles.wide}>
          <Image {...picture} resizeMode="center" style={{ width: height / 1.8, height }} />
        </View>
      );
    }
    return <Image {...picture} style={{ width, height: pictureHeight(width, height) }} />;
  }

  private renderSkip() {
    // The link only changes the wording and width of the button; a tap leaves either way.
    const { count, linkAdvertise, showSkipBtn } = this.state;
    const left = TICKS - count;
    return (
      <View style={StyleSheet.absoluteFill}>
        {showSkipBtn && (
          <TouchableOpacity
            role="button"
            style={[styles.skip, { width: linkAdvertise ? 80 : 60 }]}
            onPress={this.leave}
          >
            <View style={styles.skipGround} />
            <Text numberOfLines={1} style={styles.skipText}>
              {linkAdvertise ? `点击跳过${left}` : `跳过 ${left}`}
            </Text>
          </TouchableOpacity>
        )}
      </View>
    );
  }

  render() {
    const { videoShow, skipType } = this.state;
    return (
      <View style={styles.page}>
        {this.renderNavBar({ hideBar: true, statusBar: { hidden: true } })}
        {this.renderAdvert()}
        {(!videoShow || !skipType) && this.renderSkip()}
      </View>
    );
  }
}

/** On a tall phone the picture also lies behind the system's own bar. */
function pictureHeight(width: number, height: number) {
  // A window of 400 by 800 has the ratio 2 and gets the extra height: 844 on iOS. Elsewhere a
  // navBarHeight of 130 at a pixel ratio of 3 adds 43.3, rounded up to 44.
  if (height / width <= 1.8) return height;
  const { navBarHeight } = config.OtherConfig;
  return height + (Platform.OS === 'ios' ? 44 : Math.ceil(navBarHeight / host.profile.pixelRatio));
}

/**
 * The half transparent ground of the button is a view of its own, because opacity on the button
 * would fade its text too.
 */
const styles = StyleSheet.create({
  wide: { flex: 1, alignItems: 'center', backgroundColor: '#000000' },
  skip: {
    position: 'absolute',
    top: 40,
    right: 20,
    padding: 7,
    borderRadius: 5,
    overflow: 'hidden',
  },
  skipGround: {
    ...StyleSheet.absoluteFillObject,
    opacity: 0.5,
    backgroundColor: ColorData.DAYDATA.colorBlackText,
  },
  skipText: { fontSize: 12, textAlign: 'center', color: '#ffffff' },
  page: { flex: 1, overflow: 'hidden', backgroundColor: color.colorBgGray },
});
