import { BasePage } from '@app/components/base';
import { findPosition, mapLocationFacade } from '@app/services/map';
import type { GeoPoint, MapAnnotation, TavrinMapViewHandle } from '@app/services/native/types';
import { color } from '@app/services/theme';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { type Place, PlaceList } from './PlaceList';

interface LocationParams {
  /** Receives the chosen place, or an empty list when there is none. */
  callback?: (place: Place | []) => void;
  style?: StyleProp<ViewStyle>;
}

interface State {
  zoom: number;
  center: GeoPoint;
  places: Place[];
  selectIndex: number;
}

/** Where the map stands until the phone knows its place. */
const firstCenter = { latitude: 39.92196380763425, longitude: 116.49396011903643 };

/** Picks an office building near the marker of a map. */
export class IMLocation extends BasePage<'message', LocationParams, State> {
  state: State = { zoom: 16, center: firstCenter, places: [], selectIndex: 0 };
  private map?: TavrinMapViewHandle;
  private unmounted = false;
  private latestSearch = 0;
  private userPoint: MapAnnotation = {
    id: 'TEST_userPoint',
    ...firstCenter,
    image: this.Images.start_icon.source,
  };

  componentDidMount() {
    findPosition().then(
      ({ latitude, longitude }) => {
        if (this.unmounted) return;
        this.setState({ center: { latitude, longitude }, zoom: 18 });
        this.moveMarker({ latitude, longitude });
        this.search();
      },
      () => {},
    );
  }

  componentWillUnmount() {
    this.unmounted = true;
  }

  /** The map is there a moment after the page, maybe after the position. It gives its handle at each redraw. */
  private keepMap = (map: TavrinMapViewHandle | null) => {
    const isFirst = !this.map;
    this.map = map ?? this.map;
    if (map && isFirst) map.updatePointAnnotation(this.userPoint);
  };

  private moveMarker = ({ latitude, longitude }: GeoPoint) => {
    this.userPoint = { ...this.userPoint, latitude, longitude };
    this.map?.updatePointAnnotation(this.userPoint);
  };

  /** A failed search leaves the list as it is. */
  private search = async () => {
    this.latestSearch += 1;
    const asked = this.latestSearch;
    const places = await mapLocationFacade.MapSearchService.poiSearchNearBy({
      keyword: '写字楼',
      radius: 100,
      location: this.userPoint,
      pageIndex: 0,
      pageCapacity: 20,
    }).catch(() => undefined);
    if (places && !this.unmounted && asked === this.latestSearch) this.setState({ places, selectIndex: 0 });
  };

  private regionChanged = (region: GeoPoint) => {
    this.moveMarker(region);
    this.search();
  };

  private confirm = () => {
    const { places, selectIndex } = this.state;
    this.router.jumpPop();
    const chosen = places[selectIndex];
    this.props.callback?.(chosen ? { ...chosen, selected: true } : []);
  };

  render() {
    const { TavrinMapView, MapTypes, UserTrackingMode } = mapLocationFacade;
    const { zoom, center, places, selectIndex } = this.state;
    return (
      <View style={[styles.page, this.props.style]}>
        {this.renderNavBar({
          title: '附近',
          rightButton: this.renderRightButton({ title: '确定', onPress: this.confirm }),
        })}
        <TavrinMapView
          ref={this.keepMap}
          style={styles.fill}
          showsUserLocation={false}
          mapType={MapTypes.NORMAL}
          zoomLevel={zoom}
          trafficEnabled={false}
          baiduHeatMapEnabled={false}
          userTrackingMode={UserTrackingMode.ModeNone}
          mapCenter={center}
          draggable
          onRegionChange={this.moveMarker}
          onRegionChangeComplete={this.regionChanged}
        />
        <PlaceList
          places={places}
          selectIndex={selectIndex}
          onSelect={(index) => this.setState({ selectIndex: index })}
        />
      </View>
    );
  }
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: color.container },
  fill: { flex: 1, backgroundColor: color.projectRecordBg },
});
