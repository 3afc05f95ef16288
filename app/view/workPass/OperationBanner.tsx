import { Images } from '@app/components/images';
import { Carousel } from '@app/components/kit/Carousel';
import { host } from '@app/services/native/host';
import { appStyles } from '@app/services/theme';
import { Component } from 'react';
import { type StyleProp, StyleSheet, TouchableOpacity, View, type ViewStyle } from 'react-native';
import { openBanner } from './bannerTargets';
import type { BannerRecord } from './workData';

interface OperationBannerProps {
  workAdData: BannerRecord[];
  height?: number;
  style?: StyleProp<ViewStyle>;
  loading?: { show(): void; hide(): void };
  messageRefresh?: () => void;
}

const TURN = 5000;

/** Pictures that turn by themselves; a tap opens what a picture stands for. */
export class OperationBanner extends Component<OperationBannerProps, { backgroundImage?: string }> {
  state: { backgroundImage?: string } = {};

  /** The picture on show also lies behind the others while they turn. */
  private follow = (page: number) =>
    new Promise<void>((resolve) => {
      const backgroundImage = this.props.workAdData[page]?.images;
      if (backgroundImage === this.state.backgroundImage) return resolve();
      this.setState({ backgroundImage }, resolve);
    });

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
        onPress={() => openBanner(record, { loading, messageRefresh })}
      >
        <Picture
          source={{ uri: record.images }}
          defaultSource={Images.iconDefaultForAd.source}
          resizeMode="cover"
          style={styles.picture}
        />
      </TouchableOpacity>
    );
  };

  render() {
    const { workAdData, height = 70, style } = this.props;
    const { backgroundImage } = this.state;
    if (workAdData.length === 0) return <View />;
    const Picture = host.views.AutoRotateImageView;
    return (
      <View style={[{ height, backgroundColor: appStyles.color.container, overflow: 'hidden' }, style]}>
        {backgroundImage ? (
          <Picture source={{ uri: backgroundImage }} resizeMode="cover" style={StyleSheet.absoluteFill} />
        ) : null}
        <Carousel loop autoplay={TURN} dots={false} background={this.follow} style={StyleSheet.absoluteFill}>
          {workAdData.map(this.renderPicture)}
        </Carousel>
      </View>
    );
  }
}

const styles = StyleSheet.create({ picture: { width: '100%', height: '100%' } });
