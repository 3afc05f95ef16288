/*
 * Lets the user walk down a tree of places and hands the city at its end to the parent. `show`
 * keeps the request and loads the top level; each press goes to `pick`, which either reports the
 * city and closes, or adds the node to `levels` and loads what lies below it. `back` takes an
 * earlier list out of `levels` without asking the server. `show` has to run before any pick,
 * because `asked` is set there.
 */
import { BaseComponent } from '@app/components/base';
import { DividerLine } from '@app/components/formRow';
import type { PopupPage } from '@app/components/kit/PopupPage';
import { TitledSheet } from '@app/components/kit/TitledSheet';
import { TravelApplicationApi } from '@app/services/api/TravelApplicationApi';
import { color } from '@app/services/theme';
import { createRef } from 'react';
import { ActivityIndicator, ScrollView, StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import type { TripCity } from '../trip/trips';

/** Which side of which trip a city is picked for. */
export interface CityRequest {
  tripKey: string;
  side: 'startCity' | 'endCity';
  /** The city on the other side. */
  other: TripCity;
}

interface TravelCityPopupProps {
  isOverseas?: boolean;
  onChangeCity: (city: TripCity, request: CityRequest) => void;
}

interface State {
  /** What was chosen so far, each with the list that it stood in. */
  levels: { node: TripCity; list: TripCity[] }[];
  /** The level that is shown. */
  at: number;
  /**
   * The nodes of the level `at`. The spinner appears while this is empty and a request runs.
   */
  list: TripCity[];
  isLoading: boolean;
}

/**
 * Names must be equal and not empty; codes count just where `other` has one. `{ cnName: '杭州市' }`
 * matches a node of that name with any code, and an empty `other` matches nothing.
 */
const isSame = (node: TripCity, other: TripCity) =>
  !!other.cnName && other.cnName === node.cnName && (!other.code || other.code === node.code);

/** Picks a city, level by level. */
export class TravelCityPopup extends BaseComponent<TravelCityPopupProps, State> {
  state: State = { levels: [], at: 0, list: [], isLoading: false };
  private popup = createRef<PopupPage>();
  private scroller = createRef<ScrollView>();
  private asked?: CityRequest;

  show(request: CityRequest) {
    this.asked = request;
    // The top level of before stands there until it has come anew.
    this.setState(({ levels, list, at }) => ({ levels: [], at: 0, list: at ? levels[0].list : list }));
    // If this fails, the spinner ends without a message and the list from before stays.
    this.load(null, () => {});
    this.popup.current?.show();
  }

  hide = () => this.popup.current?.dismiss();

  /**
   * Abroad the parent node itself is posted, at home its code goes as `parentID`. The top level
   * has no parent and is asked for with the string 'null' in both cases.
   */
  private load(parent: TripCity | null, failed: () => void) {
    const { urlForTravelCity, urlForOverseasTravelCity } = TravelApplicationApi;
    this.setState({ isLoading: true });
    this.fetch<TripCity[]>({
      ...(this.props.isOverseas
        ? { url: urlForOverseasTravelCity, by: 'post', body: parent ?? 'null' }
        : { url: urlForTravelCity, body: { parentID: parent?.code ?? 'null' } }),
      kind: 'cities',
      // An answer without a list becomes an empty one, as `render` maps over it.
      take: (list) => this.setState({ list: list ?? [], isLoading: false }),
      failed: () => {
        this.setState({ isLoading: false });
        failed();
      },
    });
  }

  private pick(node: TripCity) {
    const { isOverseas, onChangeCity } = this.props;
    const before = this.state;
    // `standby` tells whether a node ends the search: 'COST' abroad, 'City' at home. Any other
    // value opens the next level.
    if (node.standby === (isOverseas ? 'COST' : 'City')) {
      // Checked at home alone; the sheet stays open so that another city can be picked.
      if (!isOverseas && isSame(node, this.asked!.other))
        return this.toast('出发城市和到达城市不能为同一城市');
      onChangeCity(node, this.asked!);
      return this.hide();
    }
    // All levels share this scroll view, so the next list would otherwise open at the old offset.
    this.scroller.current?.scrollTo({ y: 0, animated: false });
    // Cuts off what was chosen below the shown level. With 亚洲 and 日本 chosen and `at` back at 0,
    // picking another continent leaves that one node and sets `at` to 1.
    const levels = [...before.levels.slice(0, before.at), { node, list: before.list }];
    this.setState({ levels, at: levels.length, list: [] });
    // On failure the level from before the press returns, so the same node can be pressed again.
    // `isLoading` is set apart because `before` may have been taken during a request.
    this.load(node, () => {
      this.toast('城市获取出现小问题');
      this.setState({ ...before, isLoading: false });
    });
  }

  private back(at: number) {
    // Drops a request still under way, so that its late answer cannot replace the list restored
    // below.
    this.life.forget('cities');
    // `levels` stays whole, so the tabs of deeper choices remain until another node is picked.
    this.setState(({ levels }) => ({ at, list: levels[at].list, isLoading: false }));
  }

  private renderTabs() {
    const { levels, at } = this.state;
    // The tab 请选择 stands after the choices as long as the last of them has no `parentID`, or
    // nothing is chosen yet.
    const last = levels.at(-1)?.node;
    const tint = (isCurrent: boolean) => ({ color: isCurrent ? color.primary : color.colorPlaceholder });
    return (
      <View>
        <ScrollView horizontal showsHorizontalScrollIndicator={false} contentContainerStyle={styles.tabs}>
          {levels.map(({ node }, level) => (
            <TouchableOpacity key={level} role="button" style={styles.tab} onPress={() => this.back(level)}>
              <Text style={[styles.text, tint(level === at)]}>
                {node.cnName}
                {!node.parentID && '/'}
              </Text>
            </TouchableOpacity>
          ))}
          {!last?.parentID && (
            <View style={styles.tab}>
              <Text style={[styles.text, tint(at === levels.length)]}>请选择</Text>
            </View>
          )}
        </ScrollView>
        <DividerLine />
      </View>
    );
  }

  render() {
    const { list, isLoading } = this.state;
    return (
      <TitledSheet ref={this.popup} title={this.config.TravelApplication.selectCity}>
        {this.renderTabs()}
        <ScrollView ref={this.scroller} style={{ flex: 1 }}>
          {list.map((node) => (
            <TouchableOpacity key={node.code} role="button" onPress={() => this.pick(node)}>
              <Text style={[styles.text, styles.name]}>{node.cnName}</Text>
              <DividerLine style={{ marginLeft: 16 }} />
            </TouchableOpacity>
          ))}
        </ScrollView>
        {isLoading && !list.length && (
          <ActivityIndicator style={styles.loading} color={color.textSecondary} />
        )}
      </TitledSheet>
    );
  }
}

const styles = StyleSheet.create({
  tabs: { paddingHorizontal: 10 },
  tab: { minHeight: 40, paddingHorizontal: 6, justifyContent: 'center' },
  text: { fontSize: 14, lineHeight: 20 },
  name: { paddingHorizontal: 16, paddingVertical: 10, color: color.textPrimary },
  loading: { position: 'absolute', top: 140, left: 0, right: 0 },
});
