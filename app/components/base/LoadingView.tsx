import { globals } from '@app/services/globals';
import { Platform } from '@app/services/native/host';
import { Component } from 'react';
import { StyleSheet, View } from 'react-native';
import { appear } from '../kit/appear';
import { LoadingBox } from '../kit/LoadingBox';

const DELAYED_HIDE = 1000;

interface LoadingViewProps {
  /** What the user has entered is on its way and must not change. Otherwise taps go through to the page. */
  isSending?: () => boolean;
}

/** The spinner of a screen. It leaves the navigation bar free, so that the way back stays open. */
export class LoadingView extends Component<LoadingViewProps, { text: string | null; isAside: boolean }> {
  state: { text: string | null; isAside: boolean } = { text: null, isAside: false };
  isShown = false;
  private pending = new Set<ReturnType<typeof setTimeout>>();

  show(_isToast = false, text = '加载中...') {
    this.setState({ text }, () => {
      this.isShown = true;
    });
  }

  /** A call that comes before the spinner is up takes effect a second later. */
  hide() {
    if (this.isShown) return this.clear();
    const timer = setTimeout(() => {
      this.pending.delete(timer);
      this.clear();
    }, DELAYED_HIDE);
    this.pending.add(timer);
  }

  /** While the user is asked something, nobody waits for the server. */
  stepAside(isAside: boolean) {
    this.setState({ isAside });
  }

  private clear() {
    this.isShown = false;
    this.setState({ text: null });
  }

  componentWillUnmount() {
    for (const timer of this.pending) clearTimeout(timer);
  }

  render() {
    const { text, isAside } = this.state;
    if (text === null || isAside) return <View />;
    const top = globals.navBarHeight + (Platform.OS === 'ios' ? 20 : globals.statusBarHeight);
    const pointerEvents = this.props.isSending?.() ? 'auto' : 'none';
    return (
      <View style={[styles.layer, { top, pointerEvents }]}>
        <LoadingBox text={text} />
      </View>
    );
  }
}

const styles = StyleSheet.create({
  layer: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: 0,
    alignItems: 'center',
    justifyContent: 'center',
    // A wait that nobody notices shows no box.
    animationKeyframes: appear,
    animationDuration: '150ms',
    animationDelay: '300ms',
    animationFillMode: 'backwards',
  },
});
