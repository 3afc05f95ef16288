import { Component } from 'react';
import { ActivityIndicator, StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { ProgressCircle } from '../kit/ProgressCircle';
import type { PictureLoader } from './pictureLoader';

interface PhotoViewProps {
  address: string;
  loader: PictureLoader;
}

interface State {
  /** What the page can show for the address. */
  display?: string;
  progress?: number;
  isShown?: boolean;
  problem?: 'unreachable' | 'unsupported';
}

/** One picture, whole, with its progress while it loads. */
export class PhotoView extends Component<PhotoViewProps, State> {
  state: State = {};

  componentDidMount() {
    this.load();
  }

  componentDidUpdate({ address }: PhotoViewProps) {
    if (address !== this.props.address) this.load();
  }

  componentWillUnmount() {
    this.put = () => {};
  }

  private put = (state: State) => this.setState(state);

  private load = async () => {
    const { address, loader } = this.props;
    const put = (state: State) => address === this.props.address && this.put(state);
    put({ display: undefined, progress: undefined, isShown: false, problem: undefined });
    try {
      if (!address) throw new Error('no address');
      put({ display: await loader.load(address, (progress) => put({ progress })) });
    } catch {
      put({ problem: 'unreachable' });
    }
  };

  private renderProblem() {
    if (this.state.problem === 'unsupported') {
      return <Text style={styles.text}>请在PC端查看，该功能暂未上线！</Text>;
    }
    return (
      <TouchableOpacity role="button" onPress={this.load} style={styles.retry}>
        <Text style={styles.text}>图片加载失败，点击重试</Text>
      </TouchableOpacity>
    );
  }

  private renderProgress() {
    const { progress } = this.state;
    if (progress === undefined) return <ActivityIndicator size="large" color="#ffffff" />;
    return <ProgressCircle progress={progress} color="#ffffff" unfilledColor="rgba(255,255,255,0.25)" />;
  }

  render() {
    const { display, isShown, problem } = this.state;
    return (
      <>
        {display && !problem ? (
          <img
            src={display}
            alt=""
            draggable={false}
            decoding="async"
            style={{ width: '100%', height: '100%', objectFit: 'contain', opacity: isShown ? 1 : 0 }}
            onLoad={() => this.put({ isShown: true })}
            // What was loaded and is no picture, or a picture of another site that can't be had.
            onError={() => this.put({ problem: /^http/.test(display) ? 'unreachable' : 'unsupported' })}
          />
        ) : null}
        {isShown ? null : (
          <View style={styles.middle}>{problem ? this.renderProblem() : this.renderProgress()}</View>
        )}
      </>
    );
  }
}

const styles = StyleSheet.create({
  middle: { ...StyleSheet.absoluteFillObject, alignItems: 'center', justifyContent: 'center' },
  text: { fontSize: 15, lineHeight: 22, color: '#ffffff', textAlign: 'center' },
  retry: { padding: 16 },
});
