import { BasePage } from '@app/components/base';
import { Image } from '@app/components/kit/Image';
import { lessMotion } from '@app/components/kit/lessMotion';
import type { PopupPage } from '@app/components/kit/PopupPage';
import { SearchField } from '@app/components/kit/SearchField';
import { elementOf } from '@app/components/kit/web';
import { findPosition, type MapPlace, mapLocationFacade } from '@app/services/map';
import type { GeoPoint, TavrinMapViewHandle } from '@app/services/native/types';
import { color } from '@app/services/theme';
import { createRef } from 'react';
import { StyleSheet, TouchableOpacity, View } from 'react-native';
import { NearbyPlaceList } from './NearbyPlaceList';
import { PlaceSearchPopup } from './PlaceSearchPopup';
import { pointOf, textOf } from './places';

interface SelectAddressParams {
  title?: string;
  /** Gets the place's name followed by its address. */
  setAddress?: (address: string) => void;
}

interface State {
  text: string;
  found: readonly MapPlace[];
  /** Where the map begins: at the phone, once it is known where that is. */
  start?: GeoPoint;
  center?: GeoPoint;
}

/** Where the map begins when the phone does not know its place. */
const usualStart = { latitude: 39.92196380763425, longitude: 116.49396011903643 };
/** Two presses of the back key within so many milliseconds leave the page. */
const TWICE = 2000;
/** In metres around the user. */
const RADIUS = 100;

/** A place from the map, from the list below it or by its name. */
export class SelectAddress extends BasePage<'crm', SelectAddressParams, State> {
  state: State = { text: '', found: [] };
  private map = createRef<TavrinMapViewHandle>();
  private pin = createRef<View>();
  private popup = createRef<PopupPage>();
  private nearby = createRef<NearbyPlaceList>();
  private chosen?: MapPlace;
  private user?: GeoPoint;
  private searches = 0;
  private lastBack = Number.NEGATIVE_INFINITY;

  componentDidMount() {
    this.hear('storageData', (place) => {
      this.chosen = place;
    });
    this.hear('storageSearchData', this.takeFound);
    const begin = ({ latitude, longitude }: GeoPoint) => {
      this.user ??= { latitude, longitude };
      const start = { latitude, longitude };
      if (!this.life.isOver && !this.state.center) this.setState({ start, center: start });
    };
    findPosition().then(begin, () => begin(usualStart));
  }

  private takeFound = (place: MapPlace) => {
    this.chosen = place;
    this.popup.current?.dismiss();
    const point = pointOf(place);
    if (point) this.moveMap(point);
  };

  private moveMap = (point: GeoPoint) => this.map.current?.zoomToLocs(point);

  private mapMoved = ({ latitude, longitude }: GeoPoint) => {
    const { center } = this.state;
    // A finger has only touched it.
    if (center?.latitude === latitude && center.longitude === longitude) return;
    this.user ??= { latitude, longitude };
    this.setState({ center: { latitude, longitude } });
    const [low, high] = ['none', 'translateY(-20px)'].map((transform) => ({ transform }));
    if (!lessMotion()) elementOf(this.pin.current)?.animate([low, high, low], 500);
  };

  private search = async () => {
    this.searches += 1;
    const asked = this.searches;
    const request = { keyword: this.state.text, location: this.user ?? usualStart, radius: RADIUS };
    try {
      const found = await mapLocationFacade.MapSearchService.poiSearchNearBy(request);
      if (asked !== this.searches || this.life.isOver) return;
      this.setState({ found: found ?? [] });
      this.popup.current?.show();
    } catch {
      if (asked === this.searches && !this.life.isOver) this.toast('未查询到地址');
    }
  };

  private backFromFound = () => {
    const now = Date.now();
    if (now - this.lastBack <= TWICE) this.router.jumpPop();
    else this.popup.current?.dismiss();
    this.lastBack = now;
  };

  private confirm = () =>
    this.busily(async () => {
      const { start, center } = this.state;
      // Whoever has moved the map means what lies there now.
      const problem = center === start ? undefined : await this.nearby.current?.settled();
      if (this.life.isOver) return;
      if (problem) return this.toast(problem);
      // What the form has stays when nothing was chosen here.
      if (this.chosen) this.props.setAddress?.(textOf(this.chosen));
      this.router.jumpPop();
    });

  render() {
    const { TavrinMapView, MapTypes, UserTrackingMode } = mapLocationFacade;
    const { text, found, start, center } = this.state;
    return (
      <View style={this.styles.containerView}>
        {this.renderNavBar({
          title: this.props.title ?? '联系地址',
          leftButton: this.renderLeftButton({ hideArrow: true, title: '取消' }),
          rightButton: this.renderRightButton({ title: '确定', onPress: this.confirm }),
        })}
        <View style={styles.search}>
          <SearchField
            value={text}
            onChangeText={(typed) => this.setState({ text: typed })}
            placeholder="搜索地点"
            onSubmitEditing={this.search}
          />
        </View>
        <View style={styles.half}>
          <TavrinMapView
            ref={this.map}
            style={styles.half}
            gesturesEnabled
            draggable
            showsZoomControl
            showsUserLocation
            mapType={MapTypes.NORMAL}
            zoomLevel={16}
            trafficEnabled={false}
            baiduHeatMapEnabled={false}
            userTrackingMode={UserTrackingMode.ModeNone}
            mapCenter={start}
            onDidChangeUserLocation={({ coords: { latitude, longitude } }) => {
              this.user = { latitude, longitude };
            }}
            onRegionChangeComplete={this.mapMoved}
          />
          <View style={styles.middle}>
            <View ref={this.pin}>
              <Image source={this.Images.locations.source} style={styles.pin} />
            </View>
          </View>
          <TouchableOpacity
            role="button"
            aria-label="我的位置"
            style={styles.me}
            onPress={() => this.user && this.map.current?.zoomToLocs(this.user, true)}
          >
            <Image source={this.Images.mylocation.source} style={styles.meIcon} />
          </TouchableOpacity>
        </View>
        <View style={[styles.half, styles.ground]}>
          <NearbyPlaceList ref={this.nearby} center={center} onMove={this.moveMap} />
        </View>
        <PlaceSearchPopup ref={this.popup} places={found} onBack={this.backFromFound} />
        {this.renderLoading()}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  search: { paddingHorizontal: 16, paddingVertical: 8, backgroundColor: color.container },
  half: { flex: 1 },
  middle: {
    position: 'absolute',
    inset: 0,
    alignItems: 'center',
    justifyContent: 'center',
    pointerEvents: 'none',
  },
  // Its tip stands in the middle.
  pin: { width: 30, height: 36, marginBottom: 32 },
  me: { position: 'absolute', left: 8, bottom: 8 },
  meIcon: { width: 48, height: 48 },
  ground: { backgroundColor: color.container },
});
