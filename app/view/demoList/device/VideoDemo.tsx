import { BasePage } from '@app/components/base';
import { setting } from '@app/services/config';
import { copyAddress } from '@app/services/native/copyAddress';
import { host } from '@app/services/native/host';
import { appStyles, color } from '@app/services/theme';
import { createRef } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';

/** A video above the content of a scroll view. */
export class VideoDemo extends BasePage<'deliveryCheckRoom'> {
  private scroller = createRef<ScrollView>();
  private clip = setting('sampleVideo') || 'https://media.w3.org/2010/05/sintel/trailer.mp4';

  componentDidMount() {
    this.scrollTo(0, false);
  }

  /** A browser scrolls no further than its content: the video is the beginning of it here. */
  private scrollTo = (screens: number, animated = true) =>
    this.scroller.current?.scrollTo({ y: (screens + 1) * this.windowHeight, animated });

  render() {
    const { VideoView } = host.views;
    const { windowHeight: height } = this;
    return (
      <View style={this.styles.containerView}>
        {this.renderNavBar({
          title: '测试Video',
          leftButton: this.renderLeftButton({ title: '关闭' }),
          rightButton:
            this.clip && this.renderRightButton({ title: '复制地址', onPress: () => copyAddress(this.clip) }),
        })}
        <ScrollView ref={this.scroller} style={{ flex: 1 }}>
          <View style={{ height, paddingTop: appStyles.kDefine.IsIphoneX ? 44 : 0 }}>
            <VideoView source={{ uri: this.clip }} resizeMode="stretch" style={{ flex: 1 }} />
          </View>
          <View style={{ height: 2 * height }}>
            <Text role="button" style={styles.link} onPress={() => this.scrollTo(-1)}>
              点击向下↓滚动
            </Text>
            <Text role="button" style={styles.link} onPress={() => this.scrollTo(2)}>
              点击向上↑滚动
            </Text>
          </View>
          <View style={{ height, backgroundColor: color.container }} />
        </ScrollView>
      </View>
    );
  }
}

const styles = StyleSheet.create({
  link: { marginTop: 100, fontSize: 16, textAlign: 'center', color: color.primary },
});
