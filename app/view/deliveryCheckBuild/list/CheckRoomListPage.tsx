import { BasePage, tracked } from '@app/components/base';
import { InspectionKinds } from '@app/components/inspection/InspectionKinds';
import { afterInteractions } from '@app/components/kit/afterInteractions';
import { Image } from '@app/components/kit/Image';
import { MainButton } from '@app/components/widgets/MainButton';
import { globals } from '@app/services/globals';
import { sql } from '@app/services/sqlite/sql';
import { trackEventNames } from '@app/services/strings/trackEventNames';
import { color } from '@app/services/theme';
import { createRef } from 'react';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import type { Mode } from '../store/records';
import { newestTree, readTree, type TreeName, treeNames } from '../store/trees';
import { type Choice, filterOf, noChoice, type ProjectNode } from './filter';
import { TaskFilterModal } from './TaskFilterModal';
import { type Busily, UnitList, type UnitTab } from './UnitList';
import type { UnitEntry } from './UnitRow';

const tabs: { tab: UnitTab; label: string; action?: string }[] = [
  { tab: 'open', label: '未验收', action: '全部下载' },
  { tab: 'saved', label: '待上传', action: '全部上传' },
  { tab: 'done', label: '已完成' },
];
const headers = ['预测楼号', '实测楼号', '验收类型'];
const TREE = 'selectDataDeliver';

interface ListState {
  mode: Mode;
  tab: number;
  /** The part of the filter whose panel is open. */
  opened?: number;
  choice: Choice;
  /** What the lists are filtered by. */
  confirmed?: Choice;
  trees: Partial<Record<Mode, readonly ProjectNode[]>>;
  toDo?: readonly UnitEntry[];
}

/** Units that are handed over: first inspections and rechecks. */
class ListPage extends BasePage<'deliveryCheckBuild', {}, ListState> {
  state: ListState = { mode: 0, tab: 0, choice: noChoice, trees: {} };
  private lists = tabs.map(() => createRef<UnitList>());
  private opening = sql.hold();
  /** Trees that neither came nor are on the phone. */
  private missing = new Set<TreeName>();

  componentDidMount() {
    // Whoever opens the database tells why it could not be opened.
    this.opening.catch(this.log);
    // For the forms: the list comes first.
    afterInteractions(() => treeNames.forEach(this.refreshTree));
    globals.storageUtil.getPersonalValue<ListState['trees']>(TREE).then(
      (stored) => !this.life.isOver && this.setState(({ trees }) => ({ trees: { ...stored, ...trees } })),
      () => {},
    );
    this.fetchTree(0);
  }

  /** Another window may want it now. */
  componentWillUnmount() {
    this.opening.then(sql.letGo, () => {});
  }

  /** Without a network the one on the phone does. */
  private refreshTree = (name: TreeName) => {
    this.missing.delete(name);
    const newest = newestTree(name);
    const failed = async () => {
      if (await readTree(name)) return;
      this.missing.add(name);
      this.toast(newest.failText);
    };
    this.fetch({ ...newest, failed });
  };

  private fetchTree(mode: Mode) {
    this.fetch<ProjectNode[]>({
      url: this.apis.filterDataApi,
      kind: `tree${mode}`,
      body: { type: mode, userId: globals.userInfo?.id ?? '' },
      take: (tree) =>
        this.setState(({ trees }) => {
          const next = { ...trees, [mode]: tree ?? [] };
          globals.storageUtil.setPersonalValue(TREE, next).catch(this.log);
          return { trees: next };
        }),
      // The projects of the last visit will do.
      failed: () => {},
    });
  }

  private changeMode = (at: number) => {
    const mode = at as Mode;
    if (mode === this.state.mode) return;
    this.setState({ mode, choice: noChoice, confirmed: undefined, opened: undefined, toDo: undefined });
    this.fetchTree(mode);
  };

  private changeTab = ({ i }: { i: number }) => {
    if (i === this.state.tab) return;
    this.setState({ tab: i, choice: noChoice, confirmed: undefined, opened: undefined });
    this.lists[i].current?.loadAnew();
  };

  private setToDo = (toDo?: readonly UnitEntry[]) => this.setState({ toDo });

  private run: Busily = (task, loading, failed) => {
    const run = async () => {
      await task();
      // Where units are taken along to, there may be no network for them.
      this.missing.forEach(this.refreshTree);
    };
    void this.busily(run, { loading, failed });
  };

  /** A panel that is closed without its button leaves the filter as it was. */
  private turnPanel = (at: number) =>
    this.setState(({ opened, choice, confirmed = noChoice }) =>
      opened === at ? { opened: undefined, choice: confirmed } : { opened: at, choice },
    );

  private renderHeader() {
    const { choice, opened } = this.state;
    const isSet = [choice.places[0].length, choice.places[1].length, choice.types.length];
    return (
      <View style={styles.header}>
        {headers.map((title, at) => {
          const isChecked = opened === at || isSet[at] > 0;
          const icon = isChecked ? this.Images.filterChecked_icon : this.Images.filterUncheck_icon;
          return (
            <TouchableOpacity
              key={title}
              role="button"
              aria-expanded={opened === at}
              style={styles.filter}
              onPress={() => this.turnPanel(at)}
            >
              <Text style={{ fontSize: 14, color: isChecked ? color.primary : color.textPrimary }}>
                {title}
              </Text>
              <Image source={icon.source} style={styles.icon} />
            </TouchableOpacity>
          );
        })}
      </View>
    );
  }

  render() {
    const { mode, tab, choice, confirmed, opened, trees, toDo } = this.state;
    const { action } = tabs[tab];
    const filter = confirmed && filterOf(confirmed);
    return (
      <View style={this.styles.containerView}>
        {this.renderNavBar({
          title: <InspectionKinds selected={mode} width={150} onChange={this.changeMode} />,
          rightButton: this.renderRightButton({
            images: [
              {
                source: this.Images.icon_navBtn.nav_search,
                label: '搜索',
                onPress: () => this.router.jumpToPage('searchResultList', { selectedType: mode }),
              },
            ],
          }),
        })}
        <View style={{ flex: 1 }}>
          {this.renderScrollableTabView(
            tabs.map((each, at) => (
              <View key={each.tab} tabLabel={each.label} style={styles.page}>
                <UnitList
                  key={`${mode}${JSON.stringify(filter)}`}
                  ref={this.lists[at]}
                  tab={each.tab}
                  mode={mode}
                  filterParam={filter}
                  busily={this.run}
                  toDo={toDo}
                  onToDo={this.setToDo}
                />
              </View>
            )),
            { onChangeTab: this.changeTab },
          )}
          {this.renderHeader()}
          {opened !== undefined && (
            <TaskFilterModal
              tree={trees[mode] ?? []}
              index={opened}
              choice={choice}
              onChange={(next) => this.setState({ choice: next })}
              onConfirm={() => this.setState({ confirmed: choice, opened: undefined })}
            />
          )}
        </View>
        {action && (
          <MainButton
            isBar
            title={action}
            style={{ minHeight: BAR }}
            onPress={() => this.lists[tab].current?.forAll()}
          />
        )}
        {this.renderLoading()}
      </View>
    );
  }
}

export const CheckRoomListPage = tracked(trackEventNames.Track_CheckRoom, ListPage);

const BAR = 44;
const styles = StyleSheet.create({
  page: { flex: 1, paddingTop: BAR },
  // It stands still while the pages under the tabs are turned.
  header: {
    position: 'absolute',
    top: BAR,
    left: 0,
    right: 0,
    height: BAR,
    flexDirection: 'row',
    borderBottomWidth: StyleSheet.hairlineWidth,
    backgroundColor: color.container,
    borderBottomColor: color.divider,
  },
  filter: { flex: 1, flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 4 },
  icon: { width: 12, height: 12 },
});
