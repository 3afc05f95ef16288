import { Image } from '@app/components/kit/Image';
import { globals } from '@app/services/globals';
import { host, Platform } from '@app/services/native/host';
import { appStyles, color } from '@app/services/theme';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { BasePage } from '../base';
import { Modal } from '../kit/Modal';
import { PhotoBrowserCore } from './PhotoBrowserCore';
import { type PhotoList, type PhotoRecord, withoutPhoto } from './photos';

interface PhotoBrowserParams {
  allData?: PhotoRecord[];
  /** The picture that is shown first. */
  initialIndex?: number;
  /** True: part of a screen, opened with `show`. */
  modal?: boolean;
  /** False: nothing can be deleted. */
  editable?: boolean;
  /** False: the bar comes with the first tap. */
  controlsDisplayed?: boolean;
  enableGrid?: boolean;
  /** Pictures can be selected in the grid. */
  displaySelectionButtons?: boolean;
  /** Called on leaving. */
  onBack?: (photos: PhotoRecord[], deleted: PhotoRecord[]) => void;
  /** The picture that is about to be deleted (true), or the selected ones (false). */
  onTopRight?: (photo: PhotoRecord | PhotoRecord[], isDelete: boolean) => void;
  /** Stands under the picture at this place, instead of its caption. */
  renderFoot?: (index: number) => ReactNode;
}

interface State extends PhotoList {
  /** What `show` said beyond the properties. */
  extra: Partial<PhotoBrowserParams>;
  isShowing: boolean;
}

const SCENE = 'seePhotoBrowser';
const deleteImage = { uri: '/images/hotTalk/ic_delete_photo.png' };
const placeIn = (photos: PhotoRecord[] = [], index = 0) => Math.max(0, Math.min(index, photos.length - 1));
const STATUS_BAR_MS = 500;

function bringStatusBar() {
  if (Platform.OS !== 'android') return;
  setTimeout(() => {
    // The sign-in screen has none, and neither has another picture that was opened meanwhile.
    if (![SCENE, 'login'].includes(globals.myActions.currentScene)) host.StatusBar.setHidden(false, 'fade');
  }, STATUS_BAR_MS);
}

/** Full-screen pictures: a scene of its own, or a modal of a screen. */
export class PhotoBrowserPage extends BasePage<'common', PhotoBrowserParams, State> {
  state: State = {
    allData: this.props.allData ?? [],
    deletedData: [],
    index: placeIn(this.props.allData, this.props.initialIndex),
    extra: {},
    isShowing: false,
  };
  private hasLeft = false;
  private isPage = this.props.modal !== true;

  componentDidMount() {
    if (this.isPage && Platform.OS === 'android') host.StatusBar.setHidden(true, 'fade');
  }

  componentWillUnmount() {
    // The phone's back key closes the page without `leave`.
    if (this.isPage && !this.hasLeft) bringStatusBar();
  }

  show(index = 0, photos?: PhotoRecord[], extra: Partial<PhotoBrowserParams> = {}) {
    const { DeviceName } = host.AppDeviceInfo;
    if (Platform.OS === 'android' || /Redmi|xiaomi/.test(DeviceName)) {
      const allData = photos ?? this.state.allData;
      return this.router.jumpToPage(SCENE, {
        ...this.props,
        allData,
        initialIndex: index,
        ...extra,
        modal: false,
      });
    }
    this.setState(({ allData }) => ({
      extra,
      allData: photos ?? allData,
      index: placeIn(photos ?? allData, index),
      isShowing: true,
    }));
  }

  dismiss = () => this.setState({ isShowing: false });

  private leave = () => {
    if (this.isPage && this.hasLeft) return;
    this.hasLeft = true;
    const { allData, deletedData } = this.state;
    this.props.onBack?.(allData, deletedData);
    if (!this.isPage) return this.dismiss();
    this.router.jumpPop();
    bringStatusBar();
  };

  private deletePhoto = () => {
    const { allData, index } = this.state;
    this.props.onTopRight?.(allData[index], true);
    const left = withoutPhoto(this.state);
    this.setState(left, () => {
      if (!left.allData.length) this.leave();
    });
  };

  private select = (photos: PhotoRecord[]) => {
    if (photos.length) this.props.onTopRight?.(photos, false);
  };

  private renderBrowser() {
    const { allData, index, extra } = this.state;
    const { editable, controlsDisplayed, enableGrid, displaySelectionButtons } = { ...this.props, ...extra };
    const { kDefine } = appStyles;
    const isNotched = kDefine.IsIphoneX || host.AppDeviceInfo.Model === 'iPhone X';
    return (
      <View style={{ flex: 1 }}>
        {isNotched && <View style={styles.notch} />}
        <PhotoBrowserCore
          photos={allData}
          index={index}
          onTurn={(next) => this.setState({ index: next })}
          onBack={this.leave}
          controlsDisplayed={controlsDisplayed}
          enableGrid={enableGrid}
          topRight={editable !== false && <Image source={deleteImage} style={{ width: 24, height: 24 }} />}
          onTopRight={this.deletePhoto}
          onSelected={displaySelectionButtons ? this.select : undefined}
          renderFoot={this.props.renderFoot}
        />
      </View>
    );
  }

  render() {
    if (this.isPage) return this.renderBrowser();
    return (
      <Modal visible={this.state.isShowing} animationType="fade" onRequestClose={this.leave}>
        {this.renderBrowser()}
      </Modal>
    );
  }
}

const styles = StyleSheet.create({
  notch: { height: 10, backgroundColor: color.colorBgBlack },
});
