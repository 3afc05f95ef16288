/*
 * Shows the frequent apps and the other categories, and turns into an editor for them on the same
 * page. Loading reads the stored lists, asks the server, and then stores and shows both combined;
 * a failed or empty answer falls back to what was stored. `finish` takes the editor's draft into
 * the state, the store and the opener. Opening an app goes through `countLaunch`, and a launch
 * that counts puts the app's key first among the recent ones, which order the apps within each
 * category.
 */
import { AppCell } from '@app/components/appGrid';
import { BasePage } from '@app/components/base';
import { afterInteractions } from '@app/components/kit/afterInteractions';
import { Image } from '@app/components/kit/Image';
import { Sortable } from '@app/components/kit/Sortable';
import {
  type AppMenuCategory,
  type AppMenuItem,
  COMMON_CATEGORY,
  categoryOrder,
  hasApps,
  otherCategories,
  recentApps,
  type StatusCallback,
  withMenus,
} from '@app/services/appMenus';
import { eventBus } from '@app/services/events';
import { globals } from '@app/services/globals';
import { host } from '@app/services/native/host';
import { appStyles, color } from '@app/services/theme';
import { createRef, startTransition } from 'react';
import { ScrollView, StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { AppsEditor } from './AppsEditor';
import {
  type AppLists,
  byUse,
  inStoredOrder,
  rearranged,
  serverApps,
  stillOffered,
  topAppsBySort,
  usedLast,
  withoutFrequent,
} from './appLists';
import { CategoryCard, cardWidth } from './CategoryCard';
import { countLaunch, type Launch, launchByGrid, openApp } from './launching';
import { keepLists, readFrequent, type Scope } from './storedLists';

interface CommonWorkParams {
  /** Handed over by its openers; the page does without. */
  data?: unknown;
  /** Launcher of the opener; without it the app grid of the work tab launches. */
  _GoToWorkDetail?: Launch;
  /** Takes the edited list of frequent apps. */
  fun?: (apps: AppMenuItem[]) => void;
}

interface CommonWorkState extends AppLists {
  loaded: boolean;
  editing: boolean;
  /** Keys of the apps opened last; undefined until they are read. */
  appKeys?: string[];
}

/**
 * The receiver can change such a copy without touching the state. Only plain JSON data survives:
 * fields that are undefined or functions get lost.
 */
const copyOf = <T,>(value: T): T => JSON.parse(JSON.stringify(value));

/** Every app that the user has, and the editor of the frequent ones. */
export class CommonWorkPage extends BasePage<'common', CommonWorkParams, CommonWorkState> {
  state: CommonWorkState = { frequent: [], rest: [], loaded: false, editing: false };
  /**
   * Read once for the page, so that all reads, writes and the request use the same platform.
   */
  private platform = globals.userInfo?.workPlatformID ?? '';
  private editor = createRef<AppsEditor>();

  componentDidMount() {
    void this.load();
    // Runs beside `load`, so either may finish first; until the keys are here, `byUse` gets
    // undefined.
    recentApps.read().then((appKeys) => this.setState({ appKeys }));
    // The wrapper drops what the event carries; `forceUpdate` would take a first argument for its
    // callback.
    const redraw = () => this.forceUpdate();
    this.hear('Refresh_CommonWork', redraw);
    this.hear('Refresh_pelvaromail', redraw);
    this.life.endsWith(host.BackHandler.addEventListener('hardwareBackPress', this.backKey).remove);
  }

  private leave = () => {
    eventBus.emit('refreshCard');
    this.router.jumpPop();
  };

  /** Screens that were opened from here lie above and go first. */
  private backKey = () => {
    // False passes the press on to the handler that was added before this one, true ends it here.
    // The page can therefore stay mounted under others without reacting to their back key.
    if (globals.myActions.currentScene !== 'commonWork') return false;
    this.leave();
    return true;
  };

  private async load() {
    // Both reads come before the request, because its two outcomes need them: `stored` to choose
    // the frequent apps, `names` to order the categories.
    const { scope, stored } = await readFrequent(this.platform);
    const names = await categoryOrder.read(this.platform, 'user');
    this.fetch<AppMenuCategory[]>({
      url: this.apis.getUserAppNew,
      body: {
        versionType: 'newVersion',
        version: this.config.Version || '',
        ...(this.platform && { workbenchCode: this.platform }),
      },
      loading: true,
      take: (found) => {
        // An answer without apps is treated like a failure, so it cannot replace the stored lists
        // with empty ones.
        if (!found || !hasApps(found)) return this.showStored(scope, stored, names);
        const categories = withMenus(found);
        const lists = this.sort(categories, stored);
        // Stored in the server's order of categories. The user's order is kept apart under
        // `categoryOrder` and applied whenever the lists are shown.
        keepLists(this.platform, scope, lists);
        const rest = stored ? inStoredOrder(lists.rest, names) : lists.rest;
        this.setState({ frequent: lists.frequent, rest, loaded: true });
      },
      failed: () => this.showStored(scope, stored, names),
    });
  }

  /**
   * Nothing stored, a stored empty list and a stored list with apps are three different cases. In
   * the last one the user's order stays and only apps that are no longer offered drop out: stored
   * c, p, b with b hidden by now gives c, p. `rest` is derived from the result, so a frequent app
   * is not shown again in its category.
   */
  private sort(categories: AppMenuCategory[], stored?: AppMenuItem[]): AppLists {
    let frequent: AppMenuItem[];
    if (!stored) frequent = topAppsBySort(categories);
    else frequent = stored.length ? stillOffered(stored, categories) : serverApps(categories);
    return { frequent, rest: withoutFrequent(categories, frequent) };
  }

  private async showStored(scope: Scope, stored?: AppMenuItem[], names?: string[]) {
    // Only a missing list ends here; an empty one is truthy and goes on. `loaded` then stays
    // false, which keeps the edit button away.
    if (!stored) return this.toast('vav卡片初始化请求失败');
    this.toast('vav卡片更新请求失败');
    // Read with the `scope` that came with the frequent apps, so that both lists belong together.
    const rest = (await otherCategories.read(this.platform, scope)) ?? [];
    this.setState({ frequent: stored, rest: inStoredOrder(rest, names), loaded: true });
  }

  /**
   * Other words, such as 'resolve' or 'reject', leave the indicator as it is.
   */
  private indicate: StatusCallback = (status) => {
    if (status === 'show') this.loading?.show();
    else if (status === 'dismiss') this.loading?.hide();
  };

  private open = (item: AppMenuItem) => {
    const { _GoToWorkDetail: launch = launchByGrid, fun } = this.props;
    // A launcher that reports no status counts as opened, so the jump to a page of sub-apps counts
    // too.
    countLaunch(
      (status) => {
        // Each word goes two ways: to this page's loading indicator and to `countLaunch`, which
        // decides by it whether the app has opened. Without the second call a launch that was
        // rejected later could not be told apart.
        const tell: StatusCallback = (word) => {
          this.indicate(word);
          status(word);
        };
        openApp(
          item,
          () => launch(item, tell),
          () => this.router.jumpToPage('commonWork', { title: '全部', data: item.dataSourceForMenus, fun }),
        );
      },
      () => this.recordUse(item.appKey),
    );
  };

  private recordUse(appKey?: string) {
    // Before the keys are read there is no list to put this one in front of, and an app without a
    // key cannot be ordered.
    if (!this.state.appKeys || !appKey) return;
    void recentApps.add(appKey);
    // The app that opens goes first, once its page has come: drawn at once, the grid would hold that up.
    afterInteractions(() => {
      // Taken from the state only now and not before the wait, so that keys which arrived in the
      // meantime are not lost.
      const appKeys = usedLast(this.state.appKeys!, appKey);
      // As a transition, the redraw of all reordered cells gives way to more urgent updates.
      startTransition(() => {
        this.setState({ appKeys });
        // The card above the work tab listens to this and takes the new order without reading the
        // store again.
        eventBus.emit('menuSortUpdated', appKeys);
      });
    });
  }

  private edit = () => this.setState({ editing: true });

  private finish = () => {
    // Has to be read while the editor is mounted: `editing: false` removes it and with it the ref.
    const lists = this.editor.current!.lists;
    this.setState({ ...lists, editing: false });
    // Stored as the user's own, whichever scope the lists were read from.
    keepLists(this.platform, 'user', lists);
    const apps = copyOf(lists.frequent);
    // An opener with a callback gets the apps directly; the event is for the case without one, so
    // an edit is reported once.
    if (this.props.fun) this.props.fun(apps);
    else eventBus.emit('refreshMenu', apps);
  };

  /**
   * `names` covers only the cards on screen, and categories without apps have none. `rearranged`
   * moves the named ones around those: with an empty 二 between 一 and 三, the names 三, 一 give 三, 二,
   * 一.
   */
  private keepOrder = (names: string[]) => {
    const rest = rearranged(this.state.rest, names);
    this.setState({ rest });
    // The names of all categories are written, also of those without apps, because `inStoredOrder`
    // ignores an order in which one is missing.
    void categoryOrder.write(
      this.platform,
      'user',
      rest.map(({ categoryName }) => categoryName),
    );
  };

  /**
   * The index in the key separates apps of one list that share a code. The price is that a cell
   * which changes its place is built anew.
   */
  private renderApp = (item: AppMenuItem, at: number) => (
    <AppCell
      key={`${item.code}${at}`}
      type="list"
      data={item}
      appKey={item.appKey}
      cardWidth={cardWidth()}
      onPressBtn={this.open}
      isLongPress
      onLongPress={this.edit}
    />
  );

  private renderSearch() {
    // Handed on so that an app found by the search starts the same way as from here; undefined
    // makes the search page use its own default.
    const { _GoToWorkDetail } = this.props;
    return (
      <TouchableOpacity
        role="button"
        style={styles.search}
        onPress={() => this.router.jumpToPage('searchCommom', { _GoToWorkDetail })}
      >
        <Image source={this.Images.graySearch_icon.source} style={styles.searchIcon} />
        <Text style={styles.note}>搜索应用</Text>
      </TouchableOpacity>
    );
  }

  private renderLists() {
    const { frequent, rest, appKeys } = this.state;
    // Categories without apps are left out of the drawing only. They stay in the state, because
    // the editor can return an app to them and `keepOrder` needs their places.
    const cards = rest.filter(({ menus }) => menus.length);
    return (
      <ScrollView style={{ flex: 1 }} contentContainerStyle={{ paddingBottom: 24 }}>
        {this.renderSearch()}
        {frequent.length ? (
          <CategoryCard title={COMMON_CATEGORY}>{frequent.map(this.renderApp)}</CategoryCard>
        ) : null}
        <Sortable
          data={cards}
          byHandle
          renderRow={({ item: { categoryName, menus } }) => (
            <CategoryCard title={categoryName} movable>
              {byUse(menus, appKeys).map(this.renderApp)}
            </CategoryCard>
          )}
          keyOf={({ categoryName }) => categoryName}
          onRelease={(_, names) => this.keepOrder(names)}
        />
      </ScrollView>
    );
  }

  render() {
    const { loaded, editing, appKeys, frequent, rest } = this.state;
    // Shown only once `loaded` is set. Editing before that would let `finish` store empty lists.
    const button = editing ? { title: '完成', onPress: this.finish } : { title: '编辑', onPress: this.edit };
    return (
      <View style={appStyles.containerView}>
        {this.renderNavBar({
          title: '全部应用',
          leftButton: this.renderLeftButton({ onPress: this.leave }),
          rightButton: loaded ? this.renderRightButton(button) : undefined,
        })}
        {editing ? (
          <AppsEditor ref={this.editor} frequent={frequent} rest={rest} appKeys={appKeys} />
        ) : (
          this.renderLists()
        )}
        {this.renderLoading()}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  search: {
    height: 36,
    marginTop: 10,
    marginHorizontal: 10,
    borderRadius: 18,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: color.container,
  },
  searchIcon: { width: 16, height: 16, marginRight: 6 },
  note: { fontSize: 14, color: color.textSecondary },
});
