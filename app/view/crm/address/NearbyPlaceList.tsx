import { BaseComponent } from '@app/components/base';
import { FlatList } from '@app/components/kit/FlatList';
import { eventBus } from '@app/services/events';
import type { MapPlace } from '@app/services/map';
import type { GeoPoint } from '@app/services/native/types';
import { color } from '@app/services/theme';
import { createRef } from 'react';
import { StyleSheet, Text, TouchableOpacity } from 'react-native';
import { PlaceRow } from './PlaceRow';
import { isNear, placesAround, pointOf, withFirst } from './places';

interface NearbyPlaceListProps {
  /** The middle of the map, a new record for each move; absent until there is one. */
  center?: GeoPoint;
  /** Moves the map to a place that was tapped. */
  onMove: (point: GeoPoint) => void;
}

interface State {
  places: readonly MapPlace[];
  chosen: number;
  isRefreshing: boolean;
  message: string;
}

/** Milliseconds; then the search counts as failed. */
const LONGEST = 20_000;
const failed = '查询失败，请重试';

/** The places around the middle of the map. The first one is chosen until another is tapped. */
export class NearbyPlaceList extends BaseComponent<NearbyPlaceListProps, State> {
  state: State = { places: [], chosen: 0, isRefreshing: true, message: '' };
  private list = createRef<FlatList<MapPlace>>();
  private center?: GeoPoint;
  /** What the user has chosen, on the map's way there: the next answer begins with it. */
  private first?: MapPlace;
  private running?: AbortController;
  private searching?: Promise<void>;
  /** The last page that arrived; none while the first one is on its way, has failed or is empty. */
  private page?: number;
  /** Why there is no page. */
  private problem = failed;
  private isLoadingMore = false;

  componentDidMount() {
    this.hear('refreshData', (place) => {
      // The approval centre tells of its flows by the same name.
      if ('taskID' in place) return;
      this.first = place;
      const point = pointOf(place) ?? this.center;
      if (point) this.search(point);
    });
  }

  componentDidUpdate({ center }: NearbyPlaceListProps) {
    if (this.props.center && this.props.center !== center) this.search(this.props.center);
  }

  componentWillUnmount() {
    this.stop();
  }

  private stop() {
    this.running?.abort();
    this.running = undefined;
  }

  /** Undefined when another search has taken its place. */
  private async ask(center: GeoPoint, page: number) {
    this.stop();
    const running = new AbortController();
    this.running = running;
    const timer = setTimeout(() => running.abort(), LONGEST);
    try {
      const places = await placesAround(center, page, running.signal);
      return this.running === running ? places : undefined;
    } catch (error) {
      if (this.running === running) throw error;
    } finally {
      clearTimeout(timer);
    }
  }

  private search = (center: GeoPoint) => {
    const searching = this.load(center).finally(() => {
      if (this.searching === searching) this.searching = undefined;
    });
    this.searching = searching;
  };

  /**
   * Waits for the place in the middle of the map, unless the user has named it, and asks again after a failure. Gives
   * the reason when there is none.
   */
  async settled() {
    if (!this.first && !this.searching && this.page === undefined) this.again();
    while (this.searching && !this.first) await this.searching;
    return this.first || this.page !== undefined ? undefined : this.problem;
  }

  private async load(center: GeoPoint) {
    this.center = center;
    this.page = undefined;
    this.isLoadingMore = false;
    // The map was drawn elsewhere since.
    const point = this.first && pointOf(this.first);
    if (point && !isNear(point, center)) this.first = undefined;
    this.setState({ isRefreshing: true });
    try {
      const found = await this.ask(center, 0);
      if (found) this.show(found);
    } catch {
      this.problem = failed;
      this.setState({ isRefreshing: false, message: failed });
    }
  }

  private show(found: readonly MapPlace[]) {
    this.setState({ isRefreshing: false, message: found.length ? '' : '无结果' });
    this.problem = '暂无此地址';
    if (!found.length) return this.setState({ places: [] });
    this.page = 0;
    const places = withFirst(found, this.first);
    this.first = undefined;
    this.setState({ places });
    this.choose(0, places);
    this.list.current?.scrollToOffset({ offset: 0, animated: false });
  }

  private again = () => {
    if (this.center) this.search(this.center);
  };

  private more = async () => {
    const { center, page, isLoadingMore } = this;
    if (!center || page === undefined || isLoadingMore) return;
    this.isLoadingMore = true;
    try {
      const found = await this.ask(center, page + 1);
      if (!found) return;
      if (found.length) {
        this.page = page + 1;
        this.setState(({ places }) => ({ places: [...places, ...found], message: '' }));
      }
      this.isLoadingMore = false;
    } catch {
      this.isLoadingMore = false;
    }
  };

  private choose(chosen: number, places = this.state.places) {
    this.setState({ chosen });
    eventBus.emit('storageData', places[chosen]);
  }

  private tap = (place: MapPlace, at: number) => {
    this.choose(at);
    const point = pointOf(place);
    if (!point) return this.toast('暂无此地址');
    this.first = place;
    this.props.onMove(point);
  };

  render() {
    const { places, chosen, isRefreshing, message } = this.state;
    return (
      <FlatList
        ref={this.list}
        data={places}
        renderItem={({ item, index }) => (
          <PlaceRow place={item} isChosen={index === chosen} onPress={() => this.tap(item, index)} />
        )}
        keyExtractor={({ uid, name, address }) => uid ?? `${name}${address}`}
        usualRowHeight={60}
        refreshing={isRefreshing}
        onRefresh={this.again}
        onEndReachedThreshold={0.1}
        onEndReached={this.more}
        ListHeaderComponent={
          message ? (
            <TouchableOpacity role="button" onPress={this.again}>
              <Text style={styles.message}>{message}</Text>
            </TouchableOpacity>
          ) : null
        }
      />
    );
  }
}

const styles = StyleSheet.create({
  message: { padding: 16, fontSize: 14, lineHeight: 20, textAlign: 'center', color: color.textSecondary },
});
