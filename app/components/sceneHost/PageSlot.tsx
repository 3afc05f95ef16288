import { eventBus } from '@app/services/events';
import { problemOfPage } from '@app/services/lateView';
import { host } from '@app/services/native/host';
import { paletteOf } from '@app/services/router/sceneLook';
import { NOT_LOADED } from '@app/services/sceneRouter';
import type { RouteNode, SceneEntry } from '@app/services/sceneRouter/types';
import { color } from '@app/services/theme';
import { PureComponent } from 'react';
import { ActivityIndicator, StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { RouteKey } from '../kit/coverage';
import { loadedPage, loadPage } from './pages';

interface Props {
  route: RouteNode;
  scene: SceneEntry;
  /** On another one the page is drawn anew: it may say "昨天". */
  day: string;
  /** Absent at the root of the stack. */
  onBack?: () => void;
}

interface State {
  problem?: string;
}

/** What a page gets whoever opens it. */
const common = ['name', 'moduleName', 'title', 'vcData'];
const hasSubject = (params: object = {}) =>
  Object.entries(params).some(([key, value]) => value != null && !common.includes(key));

/** A page's own bar does it; what stands in its place has none. */
const signStatusBar = (view: unknown) => {
  if (view) host.StatusBar.setBarStyle(paletteOf().navBarType);
};

/** Room of one scene: its page, or what stands there while the page's code loads or after it failed. */
export class PageSlot extends PureComponent<Props, State> {
  state: State = {};

  static getDerivedStateFromError(error: unknown): State {
    return { problem: problemOfPage(error) };
  }

  componentDidCatch() {
    eventBus.emit('pageFailed', this.props.route.key);
  }

  componentDidMount() {
    if (!loadedPage(this.props.scene.component)) this.load();
  }

  private load = async () => {
    try {
      await loadPage(this.props.scene.component);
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
    const { route, scene, onBack } = this.props;
    const isMissing = scene.needsSubject && !hasSubject(route.params);
    const problem = isMissing ? '没有可显示的内容，请从列表中打开' : this.state.problem;
    const Page = loadedPage(scene.component);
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
      <View ref={signStatusBar} style={[styles.centre, styles.ground]}>
        <Text style={styles.note}>{problem}</Text>
        <View style={styles.buttons}>
          {onBack && button('返回', onBack)}
          {!isMissing && button('重试', this.retry)}
        </View>
      </View>
    );
  }
}

const styles = StyleSheet.create({
  centre: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  // As the status bar above it.
  ground: { backgroundColor: color.container },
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
