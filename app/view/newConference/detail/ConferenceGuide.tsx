import { BaseComponent } from '@app/components/base';
import { Carousel } from '@app/components/kit/Carousel';
import { Image } from '@app/components/kit/Image';
import { PullScrollView, type ScrollEvent } from '@app/components/kit/PullScrollView';
import { globals } from '@app/services/globals';
import { color } from '@app/services/theme';
import { StyleSheet, View } from 'react-native';
import type { ConferenceDetail, MaterialItem } from '../conference';
import { ConferenceFacts } from './ConferenceFacts';
import { ConferenceTabs } from './ConferenceTabs';

interface ConferenceGuideProps {
  details: ConferenceDetail;
  onMaterial: (material: MaterialItem) => void;
}

interface State {
  /** Of what is visible: the tabs are as high, so that they fill it once the page is scrolled to its end. */
  height: number;
  /** The tabs have reached the top: from now on their lists scroll. */
  isAtTabs: boolean;
}

/** Pictures and facts of a conference, and below them its tabs, which take the whole page when it is pushed up. */
export class ConferenceGuide extends BaseComponent<ConferenceGuideProps, State> {
  state: State = { height: this.windowHeight - globals.navHeight, isAtTabs: false };

  private scrolled = ({ nativeEvent }: ScrollEvent) => {
    const { contentOffset, contentSize, layoutMeasurement } = nativeEvent;
    const isAtTabs = contentOffset.y + layoutMeasurement.height >= contentSize.height - 1;
    if (isAtTabs !== this.state.isAtTabs) this.setState({ isAtTabs });
  };

  render() {
    const { details, onMaterial } = this.props;
    const images = details.images ?? [];
    return (
      <PullScrollView
        style={{ flex: 1 }}
        onScroll={this.scrolled}
        onLayout={({ nativeEvent }) => this.setState({ height: nativeEvent.layout.height })}
      >
        {images.length > 0 && (
          <Carousel
            key={images.length}
            autoplay={2000}
            dotsStyle={{ bottom: 10 }}
            dotStyle={styles.dot}
            activeDotStyle={styles.activeDot}
            style={styles.pictures}
          >
            {images.map((uri, at) => (
              <Image key={at} source={{ uri }} style={styles.picture} />
            ))}
          </Carousel>
        )}
        <ConferenceFacts details={details} />
        <View style={{ height: this.state.height }}>
          <ConferenceTabs details={details} onMaterial={onMaterial} scrollEnabled={this.state.isAtTabs} />
        </View>
      </PullScrollView>
    );
  }
}

const styles = StyleSheet.create({
  pictures: { width: '100%', aspectRatio: 16 / 9 },
  picture: { width: '100%', height: '100%' },
  dot: { width: 4, height: 4, borderRadius: 2, backgroundColor: color.colorTabLine },
  activeDot: { width: 8, backgroundColor: color.primary },
});
