import { NotFetched } from '@app/services/lateView';
import { host } from '@app/services/native/host';
import { NOT_LOADED } from '@app/services/sceneRouter';
import type { PageLoader, RouteNode } from '@app/services/sceneRouter/types';
import { color } from '@app/services/theme';
import { PureComponent } from 'react';
import { ActivityIndicator, StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { RouteKey } from '../kit/coverage';
import { loadedPage, loadPage } from './pages';

interface Props {
  route: RouteNode;
  loader: PageLoader;
  /** Absent at the root of the stack. */
  onBack?: () => void;
}

interface State {
  problem?: string;
}

/** Room of one scene: its page, or what stands there while the page's code loads or after it failed. */
export class PageSlot extends PureComponent<Props, State> {
  state: State = {};

  static getDerivedStateFromError(error: unknown): State {
    return { problem: error instanceof NotFetched ? NOT_LOADED : '页面出错了，请重试' };
  }

  componentDidMount() {
    if (!loadedPage(this.props.loader)) this.load();
  }

  private load = async () => {
    try {
      await loadPage(this.props.loader);
      this.setState({ problem: undefined });
      this.forceUpdate();
    } catch (error) {
      reportError(error);
      this.setState({ problem: NOT_LOADED });
    }
  };

  private retry = async () => {
    // What was typed is kept.
    if (!(await host.renewApp?.())) await this.load();
  };

  render() {
    const { route, loader, onBack } = this.props;
    const { problem } = this.state;
    const Page = loadedPage(loader);
    if (Page && !problem) {
      return (
        <RouteKey value={route.key}>
          <Page name={route.routeName} {...route.params} />
        </RouteKey>
      );
    }
    if (!problem) {
      return (
        <View style={styles.centre}>
          <ActivityIndicator color={color.primary} />
        </View>
      );
    }
    const button = (title: string, onPress: () => void) => (
      <TouchableOpacity style={styles.button} onPress={onPress}>
        <Text style={styles.buttonText}>{title}</Text>
      </TouchableOpacity>
    );
    return (
      <View style={styles.centre}>
        <Text style={styles.note}>{problem}</Text>
        <View style={styles.buttons}>
          {onBack && button('返回', onBack)}
          {button('重试', this.retry)}
        </View>
      </View>
    );
  }
}

const styles = StyleSheet.create({
  centre: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  buttons: { flexDirection: 'row', gap: 16, marginTop: 24 },
  button: {
    width: 90,
    height: 32,
    borderWidth: 0.5,
    borderRadius: 3,
    alignItems: 'center',
    justifyContent: 'center',
    borderColor: color.primary,
  },
  buttonText: { fontSize: 14, color: color.primary },
  note: { fontSize: 14, color: color.textSecondary },
});
