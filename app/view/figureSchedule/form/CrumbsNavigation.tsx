import { BasePage } from '@app/components/base';
import { FlatList } from '@app/components/kit/FlatList';
import { PopupPage } from '@app/components/kit/PopupPage';
import { EmptyDataView, NetworkErrorView } from '@app/components/lists';
import { appStyles, color } from '@app/services/theme';
import { createRef } from 'react';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import type { ResourceItem } from '../reports';

/** Where a report belongs. */
export interface Place {
  citySelectedObj: ResourceItem;
  projectSelectedObj: ResourceItem;
  stageAreaSelectedObj: ResourceItem;
}

interface CrumbsNavigationProps {
  onSure?: (place: Place) => void;
}

interface State {
  /** The loaded levels: cities, projects of the chosen city, stage areas of the chosen project. */
  dataSourceArray: readonly (readonly ResourceItem[])[];
  /** The choice of each level, from the city on. */
  chosen: readonly ResourceItem[];
  /** How the last question ended; absent while it is on its way. */
  fetchIsOk?: boolean;
}

/** What a level is asked for by. */
const types = [4, 5, 2];

/** A place for a report, level by level, in a sheet with the way back over it. */
export class CrumbsNavigation extends BasePage<'figureSchedule', CrumbsNavigationProps, State> {
  state: State = { dataSourceArray: [], chosen: [] };
  private sheet = createRef<PopupPage>();

  componentDidMount() {
    this.load([]);
  }

  toggle = () => {
    if (this.sheet.current?.state.open) this.hide();
    else this.show();
  };

  /** What could not be loaded is asked for again. */
  show = () => {
    this.sheet.current?.show();
    if (this.state.fetchIsOk === false) this.load(this.state.chosen);
  };

  hide = () => this.sheet.current?.dismiss();

  /** Asks for the level under the choices. The one before it stays until there is an answer. */
  private load(chosen: readonly ResourceItem[]) {
    const [city, project] = chosen;
    const put = (level: readonly ResourceItem[], fetchIsOk: boolean) =>
      this.setState(({ dataSourceArray }) => ({
        chosen,
        dataSourceArray: [...dataSourceArray.slice(0, chosen.length), level],
        fetchIsOk,
      }));
    this.setState({ fetchIsOk: undefined });
    this.fetch<ResourceItem[]>({
      url: this.apis.getResource,
      by: 'post',
      body: {
        type: types[chosen.length],
        cityCode: city?.code ?? '',
        projectCode: project?.code ?? '',
        stageAreaCode: '',
      },
      kind: 'level',
      take: (level) => put(Array.isArray(level) ? level : [], true),
      failed: () => put([], false),
    });
  }

  private choose = (item: ResourceItem) => {
    const above = this.state.chosen.slice(0, this.state.dataSourceArray.length - 1);
    const chosen = [...above, item];
    if (chosen.length < types.length) return this.load(chosen);
    const [citySelectedObj, projectSelectedObj, stageAreaSelectedObj] = chosen;
    this.setState({ chosen });
    this.hide();
    this.props.onSure?.({ citySelectedObj, projectSelectedObj, stageAreaSelectedObj });
  };

  private backTo(level: number) {
    if (level === types.length - 1) return;
    this.life.forget('level');
    this.setState(({ chosen, dataSourceArray }) => ({
      chosen: chosen.slice(0, level),
      dataSourceArray: dataSourceArray.slice(0, level + 1),
      fetchIsOk: true,
    }));
  }

  private renderCrumbs() {
    const { chosen, dataSourceArray } = this.state;
    return (
      <View style={styles.trail}>
        {chosen.map(({ name }, level) => (
          <TouchableOpacity
            key={level}
            role="button"
            hitSlop={8}
            style={styles.crumb}
            onPress={() => this.backTo(level)}
          >
            <Text numberOfLines={1} style={styles.chosen}>{`${name} /`}</Text>
          </TouchableOpacity>
        ))}
        {chosen.length < Math.max(1, dataSourceArray.length) && <Text style={styles.next}>请选择</Text>}
      </View>
    );
  }

  private renderNothing() {
    const { fetchIsOk } = this.state;
    if (fetchIsOk === undefined) return null;
    if (fetchIsOk) return <EmptyDataView message="无待选项" />;
    return <NetworkErrorView errMessage="查询待选项出现问题" />;
  }

  render() {
    const level = this.state.dataSourceArray.at(-1);
    return (
      <PopupPage ref={this.sheet} animateType="bottomup" height={this.windowHeight / 2} style={styles.sheet}>
        {this.renderCrumbs()}
        <FlatList
          key={this.state.dataSourceArray.length}
          data={level}
          usualRowHeight={40}
          renderItem={({ item }) => (
            <TouchableOpacity role="button" style={styles.row} onPress={() => this.choose(item)}>
              <Text numberOfLines={2} style={styles.name}>
                {item.name}
              </Text>
            </TouchableOpacity>
          )}
          ListEmptyComponent={this.renderNothing()}
          style={styles.list}
        />
      </PopupPage>
    );
  }
}

const styles = StyleSheet.create({
  sheet: { backgroundColor: color.background },
  trail: {
    minHeight: 44,
    paddingHorizontal: 16,
    marginBottom: 1,
    flexDirection: 'row',
    alignItems: 'center',
    backgroundColor: color.container,
  },
  crumb: { flexShrink: 1, marginRight: 8 },
  chosen: { fontSize: 14, color: color.primary },
  next: { flexShrink: 0, fontSize: 14, color: color.textSecondary },
  list: { flex: 1, backgroundColor: color.container },
  row: {
    minHeight: 40,
    marginHorizontal: 16,
    paddingVertical: 8,
    justifyContent: 'center',
    borderBottomWidth: appStyles.cssSize.minSize,
    borderColor: color.divider,
  },
  name: { fontSize: 14, lineHeight: 20, color: color.textPrimary },
});
