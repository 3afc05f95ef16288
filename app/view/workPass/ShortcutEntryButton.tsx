import { BasePage } from '@app/components/base';
import { appear } from '@app/components/kit/appear';
import { Image } from '@app/components/kit/Image';
import { attachPan, type Pan } from '@app/components/kit/pan';
import { elementOf, web } from '@app/components/kit/web';
import { eventBus, type Subscription } from '@app/services/events';
import { globals } from '@app/services/globals';
import { Platform } from '@app/services/native/host';
import { services } from '@app/services/registry';
import { appStyles, byMode, color } from '@app/services/theme';
import { type CSSProperties, createRef } from 'react';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { offeredEntries, type ShortcutEntry } from './shortcutEntries';
import { CIRCLE, clamp, foldedBox, grabAt, type Side, sideAt, unfoldedBox } from './shortcutLayout';

interface ShortcutEntryButtonProps {
  quickentry: Array<{ name: string }>;
}

interface ShortcutEntryButtonState {
  side: Side;
  y: number;
  /** While the button follows the finger. */
  x?: number;
  unfolded: boolean;
  hide: boolean;
  /** What the next change of place is; without it there is none to be seen. */
  motion?: 'dock' | 'fold';
}

const FOLD = 300;
/** A touch that has not become a drag by then unfolds the panel. */
const PRESS = 500;
const DRAG = 5;

/** Button at the edge of the work tab that unfolds to a few quick entries. */
export class ShortcutEntryButton extends BasePage<
  'main',
  ShortcutEntryButtonProps,
  ShortcutEntryButtonState
> {
  state: ShortcutEntryButtonState = {
    side: 'right',
    y: globals.shortcutEntranceHeight,
    unfolded: false,
    hide: false,
  };
  private box = createRef<View>();
  private cleanUp: Array<() => void> = [];
  private subscription?: Subscription;
  private press?: ReturnType<typeof setTimeout>;
  private held = { x: 0, y: 0 };
  /** While the panel opens or closes. */
  private turning?: ReturnType<typeof setTimeout>;

  componentDidMount() {
    this.subscription = eventBus.addListener('windowHeightChanged', () =>
      this.setState(({ y }) => ({ y: Math.min(y, this.lowest), motion: undefined })),
    );
    const box = elementOf(this.box.current)!;
    const touch = () => {
      clearTimeout(this.press);
      if (!this.state.unfolded) this.press = setTimeout(() => this.unfold(), PRESS);
    };
    box.addEventListener('pointerdown', touch);
    this.cleanUp = [
      () => box.removeEventListener('pointerdown', touch),
      attachPan(box, () => !this.state.unfolded && { start: this.grab, move: this.follow, end: this.dock }),
    ];
  }

  componentWillUnmount() {
    clearTimeout(this.press);
    clearTimeout(this.turning);
    this.subscription?.remove();
    for (const undo of this.cleanUp) undo();
  }

  private get highest() {
    if (Platform.OS === 'android') return globals.statusBarHeight;
    return appStyles.kDefine.IsIphoneX ? 34 : 20;
  }

  /** Above the bar of the tabs. */
  private get lowest() {
    const margin = appStyles.kDefine.IsIphoneX ? 10 : 0;
    return globals.windowHeight - 52 - services.utils.switchScaleSize(136) - margin;
  }

  private grab = ({ x, y }: Pan) => {
    const { side, y: top } = this.state;
    this.held = { x: grabAt(x, side, this.windowWidth), y: y - top };
  };

  private follow = ({ x, y, dx, dy }: Pan) => {
    if (this.state.x === undefined && Math.abs(dx) + Math.abs(dy) <= DRAG) return;
    clearTimeout(this.press);
    this.setState({
      x: clamp(x - this.held.x, 0, this.windowWidth - CIRCLE),
      y: clamp(y - this.held.y, this.highest, this.lowest),
      motion: undefined,
    });
  };

  private dock = ({ x }: Pan) => {
    if (this.state.x === undefined) return;
    this.setState({ x: undefined, side: sideAt(x - this.held.x, this.windowWidth), motion: 'dock' });
  };

  private turn(unfolded: boolean) {
    if (this.turning) return;
    this.setState({ unfolded, motion: 'fold' });
    this.turning = setTimeout(() => {
      this.turning = undefined;
      this.setState({ motion: undefined });
    }, FOLD);
  }

  unfold() {
    this.turn(true);
  }

  fold(immediate?: boolean) {
    if (!immediate) return this.turn(false);
    clearTimeout(this.press);
    clearTimeout(this.turning);
    this.turning = undefined;
    this.setState({ unfolded: false, motion: undefined });
  }

  show() {
    this.setState({ hide: false });
  }

  hide() {
    this.setState({ hide: true });
  }

  private renderEntry = (entry: ShortcutEntry, at: number) => {
    const open = () => {
      entry.open();
      this.fold(true);
    };
    return (
      <TouchableOpacity key={entry.name} role="button" style={styles.entry} onPress={open}>
        <Image source={this.Images[entry.image].source} style={styles.icon} />
        <Text numberOfLines={1} style={styles.text}>
          {entry.name}
        </Text>
        {at > 0 && <View style={[styles.line, styles.hairline]} />}
      </TouchableOpacity>
    );
  };

  render() {
    const { side, x, y, unfolded, hide, motion } = this.state;
    const { quickentry } = this.props;
    const isOpen = unfolded || motion === 'fold';
    const screen = this.windowWidth;
    const folded = foldedBox(side, y, screen);
    const place = unfolded ? unfoldedBox(side, y, screen, quickentry.length, this.lowest) : folded;
    const moving = x === undefined ? place : { ...folded, left: x, width: CIRCLE };
    return (
      <View style={[StyleSheet.absoluteFill, styles.layer, hide && { display: 'none' }]}>
        {isOpen && <div style={ground} onPointerDown={() => this.fold()} />}
        <View
          ref={this.box}
          accessibilityLabel="快捷入口"
          style={[
            styles.box,
            moving,
            { borderRadius: unfolded ? 10 : 25, backgroundColor: color.colorBgWhite },
            motion && motions[motion],
          ]}
        >
          <Image
            source={this.Images.shortcut_entry.source}
            style={[
              styles.mark,
              side === 'left' && x === undefined ? { right: 12.5 } : { left: 12.5 },
              unfolded && { opacity: 0 },
            ]}
          />
          {isOpen && (
            <View style={[styles.entries, styles[side], !unfolded && { opacity: 0 }]}>
              {offeredEntries(quickentry.map(({ name }) => name)).map(this.renderEntry)}
            </View>
          )}
        </View>
      </View>
    );
  }
}

/** Stays until the panel is closed: the touch that closes it must not press what lies below. */
const ground: CSSProperties = { position: 'absolute', inset: 0, pointerEvents: 'auto' };

const motions = {
  dock: web({ transition: 'left 100ms, top 100ms, width 200ms' }),
  fold: web({ transition: `all ${FOLD}ms ease-in-out` }),
};

const styles = StyleSheet.create({
  layer: { pointerEvents: 'box-none' },
  box: {
    position: 'absolute',
    overflow: 'hidden',
    pointerEvents: 'auto',
    ...web({
      touchAction: 'none',
      // Where no shadow is seen, a ring parts it from the page.
      boxShadow: byMode(
        '0 1px 6px rgba(51,51,51,0.32)',
        '0 0 0 1px rgba(255,255,255,0.34), 0 0 14px 2px rgba(0,0,0,0.9)',
      ),
    }),
  },
  mark: { position: 'absolute', top: 12.5, width: 25, height: 25 },
  // The texts come when there is room for them.
  entries: {
    flex: 1,
    animationKeyframes: appear,
    animationDuration: `${FOLD}ms`,
    animationTimingFunction: 'cubic-bezier(0.9, 0, 1, 0.5)',
  },
  left: { marginLeft: 50, paddingLeft: 25 },
  right: { marginRight: 65, paddingLeft: 10 },
  entry: { flex: 1, flexDirection: 'row', alignItems: 'center' },
  icon: { width: 25, height: 25, marginRight: 10 },
  line: { position: 'absolute', top: 0, right: 0, width: 105 },
  text: { fontSize: 14, color: color.textPrimary },
  hairline: { height: appStyles.cssSize.minSize, backgroundColor: color.divider },
});
