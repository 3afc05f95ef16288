import { Images } from '@app/components/images';
import { Carousel } from '@app/components/kit/Carousel';
import { Image } from '@app/components/kit/Image';
import { host } from '@app/services/native/host';
import { color } from '@app/services/theme';
import { Component, createRef } from 'react';
import { type StyleProp, StyleSheet, TouchableOpacity, View, type ViewStyle } from 'react-native';
import { _onJumpAd } from './bannerTargets';
import { dimmedByNight } from './nightPictures';
import type { BannerRecord } from './workData';

export interface OperationBannerProps {
  workAdData: BannerRecord[];
  height?: number;
  style?: StyleProp<ViewStyle>;
  loading?: { show(): void; hide(): void };
  messageRefresh?: () => void;
  /** A picture of the server is there. */
  onPicture?: () => void;
}

const TURN = 5000;
/** The pictures behind the first one wait until the page has its contents. */
const START = 1500;

/** The picture on show, once more behind all of them while they turn. */
class Background extends Component<object, { backgroundImage?: string }> {
  state: { backgroundImage?: string } = {};

  show = (backgroundImage?: string) =>
    new Promise<void>((resolve) => {
      if (backgroundImage === this.state.backgroundImage) return resolve();
      this.setState({ backgroundImage }, resolve);
    });

  render() {
    const { backgroundImage } = this.state;
    const Picture = host.views.AutoRotateImageView;
    return backgroundImage ? (
      <Picture source={{ uri: backgroundImage }} resizeMode="cover" style={StyleSheet.absoluteFill} />
    ) : null;
  }
}

/** Pictures that turn by themselves; a tap opens what a picture stands for. */
export class OperationBanner extends Component<
  OperationBannerProps,
  { isTurning: boolean; isShown: boolean }
> {
  state = { isTurning: false, isShown: !this.props.onPicture };
  private start?: ReturnType<typeof setTimeout>;
  private background = createRef<Background>();

  componentDidMount() {
    this.start = setTimeout(this.turn, START);
  }

  componentWillUnmount() {
    clearTimeout(this.start);
  }

  private turn = () => this.state.isTurning || this.setState({ isTurning: true });

  /** A picture comes into sight with the texts over it, which it turns light. */
  private show = () => {
    if (!this.state.isShown) this.setState({ isShown: true });
    this.props.onPicture?.();
  };

  private follow = (page: number) => this.background.current?.show(this.props.workAdData[page]?.images);

  private renderPicture = (record: BannerRecord, at: number) => {
    const { loading, messageRefresh } = this.props;
    const Picture = host.views.AutoRotateImageView;
    return (
      <TouchableOpacity
        key={at}
        role="button"
        accessibilityLabel={record.title}
        activeOpacity={0.9}
        disabled={!record.link && !record.newLink}
        style={{ flex: 1 }}
        onPress={() => _onJumpAd(record, { loading, messageRefresh })}
      >
        <Picture
          source={at === 0 || this.state.isTurning ? { uri: record.images } : undefined}
          defaultSource={Images.iconDefaultForAd.source}
          resizeMode="cover"
          onLoad={this.show}
          style={[styles.picture, !this.state.isShown && { opacity: 0 }]}
        />
      </TouchableOpacity>
    );
  };

  render() {
    const { workAdData, height = 70, style } = this.props;
    if (workAdData.length === 0) return <View />;
    return (
      <View
        onTouchStart={this.turn}
        style={[{ height, backgroundColor: color.container, overflow: 'hidden' }, dimmedByNight, style]}
      >
        <Background ref={this.background} />
        {!this.state.isShown && (
          <Image source={Images.iconDefaultForAd.source} style={StyleSheet.absoluteFill} />
        )}
        <Carousel loop autoplay={TURN} dots={false} background={this.follow} style={StyleSheet.absoluteFill}>
          {workAdData.map(this.renderPicture)}
        </Carousel>
      </View>
    );
  }
}

const styles = StyleSheet.create({ picture: { width: '100%', height: '100%' } });
