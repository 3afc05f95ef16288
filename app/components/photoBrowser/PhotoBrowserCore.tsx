/*
 * Draws a picture browser on a black ground: a pager with one picture at a time or a grid of them
 * all, under a shared top bar. The parent owns the photos and the index, so each turn goes out
 * through `onTurn` and must come back as a new `index` for the count, the caption and the foot to
 * follow. Taps and downward drags reported by the pager set the flags that decide what lies over
 * the picture. Drawing a picture far enough down leaves by the same `onBack` as the bar's arrow.
 */
import { Image } from '@app/components/kit/Image';
import { globals } from '@app/services/globals';
import { Platform } from '@app/services/native/host';
import { Component, type ReactNode } from 'react';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { Images } from '../images';
import { web } from '../kit/web';
import { PhotoGrid } from './PhotoGrid';
import { PhotoPager } from './PhotoPager';
import { PhotoView } from './PhotoView';
import { addressOf, type PhotoRecord } from './photos';
import { PictureLoader } from './pictureLoader';

interface PhotoBrowserCoreProps {
  photos: PhotoRecord[];
  index: number;
  onTurn: (index: number) => void;
  onBack: () => void;
  /** False: the bar comes with the first tap. */
  controlsDisplayed?: boolean;
  enableGrid?: boolean;
  /** Button for the picture on the screen. */
  topRight?: ReactNode;
  onTopRight?: () => void;
  /** Stands under the picture at this place, instead of its caption. */
  renderFoot?: (index: number) => ReactNode;
  /** With it pictures can be selected in the grid. */
  onSelected?: (photos: PhotoRecord[]) => void;
}

interface State {
  hasBar: boolean;
  hasGrid: boolean;
  /** Nothing lies over a picture that is drawn down. */
  isDrawnDown: boolean;
  /**
   * Holds the record objects themselves, so an equal copy of a selected record does not count as
   * selected.
   */
  selected: ReadonlySet<PhotoRecord>;
}

/** Pictures on the whole screen, one at a time, under a bar that a tap shows and hides. */
export class PhotoBrowserCore extends Component<PhotoBrowserCoreProps, State> {
  /**
   * Properties are read here only once: a later change of `controlsDisplayed` or of a record's
   * `selected` does not reach the state.
   */
  state: State = {
    hasBar: this.props.controlsDisplayed ?? true,
    hasGrid: false,
    isDrawnDown: false,
    selected: new Set(this.props.photos.filter(({ selected }) => selected)),
  };
  /**
   * One loader serves all the views of this browser and is released when it unmounts.
   */
  private loader = new PictureLoader();

  componentWillUnmount() {
    this.loader.release();
  }

  /**
   * The pager asks only for the current place and its neighbours that exist, so `at` lies within
   * `photos`.
   */
  private renderPhoto = (at: number) => (
    <PhotoView address={addressOf(this.props.photos[at])} loader={this.loader} />
  );

  /**
   * Works on a copy, as the set in state must not change in place. `delete` returns false for a
   * photo that was not selected, and only then is it added.
   */
  private toggle = (photo: PhotoRecord) => {
    const selected = new Set(this.state.selected);
    if (!selected.delete(photo)) selected.add(photo);
    this.setState({ selected });
  };

  /**
   * The pager is not rendered while the grid is open, so it mounts anew and starts at the index
   * the parent passes by then.
   */
  private open = (index: number) => {
    this.setState({ hasGrid: false });
    this.props.onTurn(index);
  };

  /**
   * Without `onSelected` the selection stays undefined and the grid draws no marks.
   */
  private renderGrid() {
    const { photos, onSelected } = this.props;
    const { selected } = this.state;
    const selection = onSelected && {
      has: (photo: PhotoRecord) => selected.has(photo),
      toggle: this.toggle,
    };
    return <PhotoGrid photos={photos} onOpen={this.open} selection={selection} />;
  }

  /**
   * The right end of the bar has two uses: over a picture the parent's own button, left out when
   * `topRight` is empty or false, and in the grid the button that hands over the selection.
   */
  private renderRight() {
    const { photos, topRight, onTopRight, onSelected } = this.props;
    if (!this.state.hasGrid) {
      return photos.length && topRight ? (
        <TouchableOpacity role="button" aria-label="删除" style={styles.right} onPress={onTopRight}>
          {topRight}
        </TouchableOpacity>
      ) : null;
    }
    // Filtering `photos` keeps their order and drops selected records no longer among them: with
    // a, b, c shown and c marked before a, the result is a, c. With nothing marked it is an empty
    // array.
    const confirm = () => onSelected?.(photos.filter((photo) => this.state.selected.has(photo)));
    return onSelected ? (
      <TouchableOpacity role="button" style={styles.right} onPress={confirm}>
        <Text style={styles.text}>完成</Text>
      </TouchableOpacity>
    ) : null;
  }

  /**
   * Drawing down hides the bar without touching the flag that taps switch, so a picture that
   * springs back has its bar again if it had one before.
   */
  private hasBar = () => this.state.hasBar && !this.state.isDrawnDown;

  private renderBar(inset: number) {
    const { enableGrid, onBack } = this.props;
    const { hasGrid } = this.state;
    // The grid needs the bar for its way back, whatever the taps chose. A hidden bar stays mounted
    // so that its opacity can fade, and lets touches through meanwhile.
    const isShown = this.hasBar() || hasGrid;
    // From the grid the arrow returns to the picture first; only from there does it leave the
    // browser.
    const back = hasGrid ? () => this.setState({ hasGrid: false }) : onBack;
    return (
      <View
        pointerEvents={isShown ? 'auto' : 'none'}
        style={[
          styles.bar,
          { height: BAR + inset, paddingTop: inset, opacity: isShown ? 1 : 0 },
          web({ transition: 'opacity 200ms' }),
        ]}
      >
        <TouchableOpacity role="button" aria-label="返回" onPress={back}>
          <Image source={Images.icon_navBtn.nav_back.source} style={styles.arrow} />
        </TouchableOpacity>
        <View style={{ flex: 1 }} />
        {enableGrid && !hasGrid && (
          <TouchableOpacity
            role="button"
            aria-label="全部图片"
            style={styles.grid}
            onPress={() => this.setState({ hasGrid: true })}
          >
            <svg width="20" height="20" viewBox="0 0 20 20" fill="#ffffff">
              <path d="M1 1h7.500v7.500H1zM11.500 1H19v7.500h-7.500zM1 11.500h7.500V19H1zM11.500 11.500H19V19h-7.500z" />
            </svg>
          </TouchableOpacity>
        )}
        {this.renderRight()}
      </View>
    );
  }

  render() {
    const { photos, index, onTurn, onBack, renderFoot } = this.props;
    const { hasGrid, isDrawnDown } = this.state;
    // Added to the bar's height and to the grid's top padding alike: with a status bar of 47 both
    // come to 91.
    const inset = Platform.OS === 'ios' ? globals.statusBarHeight : 0;
    const caption = photos[index]?.caption;
    return (
      <View style={styles.ground}>
        {!photos.length && <Text style={[styles.text, styles.empty]}>暂无图片</Text>}
        {photos.length && !hasGrid ? (
          <PhotoPager
            count={photos.length}
            index={index}
            renderPhoto={this.renderPhoto}
            onTurn={onTurn}
            onTap={() => this.setState(({ hasBar }) => ({ hasBar: !hasBar }))}
            onDrawDown={(isDown) => this.setState({ isDrawnDown: isDown })}
            onPutAway={onBack}
          />
        ) : null}
        {hasGrid && <View style={{ flex: 1, paddingTop: BAR + inset }}>{this.renderGrid()}</View>}
        {this.renderBar(inset)}
        {photos.length > 1 && !hasGrid && !isDrawnDown && (
          <View style={[styles.count, { top: inset }]}>
            <Text style={[styles.text, styles.pill]}>
              {index + 1} / {photos.length}
            </Text>
          </View>
        )}
        {renderFoot && photos.length && this.hasBar() && !hasGrid ? (
          <View style={styles.foot}>{renderFoot(index)}</View>
        ) : null}
        {caption && !renderFoot && this.hasBar() && !hasGrid ? (
          <Text style={[styles.text, styles.foot, styles.caption]}>{caption}</Text>
        ) : null}
      </View>
    );
  }
}

/**
 * Shared by the bar, the count and the grid's padding, which have to agree.
 */
const BAR = 44;
const styles = StyleSheet.create({
  ground: { flex: 1, backgroundColor: '#000000' },
  bar: {
    position: 'absolute',
    top: 0,
    left: 0,
    right: 0,
    flexDirection: 'row',
    alignItems: 'center',
    backgroundColor: 'rgba(0,0,0,0.5)',
  },
  arrow: { width: 44, height: 44, tintColor: '#ffffff' },
  grid: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
  right: { minWidth: 40, height: 44, paddingRight: 8, alignItems: 'flex-end', justifyContent: 'center' },
  text: { fontSize: 15, lineHeight: 22, color: '#ffffff' },
  empty: { margin: 'auto' },
  count: {
    position: 'absolute',
    left: 60,
    right: 60,
    height: BAR,
    alignItems: 'center',
    justifyContent: 'center',
    pointerEvents: 'none',
  },
  pill: { paddingHorizontal: 12, borderRadius: 12, backgroundColor: 'rgba(0,0,0,0.4)' },
  foot: { position: 'absolute', left: 0, right: 0, bottom: 0 },
  caption: { padding: 16, backgroundColor: 'rgba(0,0,0,0.5)', pointerEvents: 'none' },
});
