/*
 * Draws the apps of a work platform in sections, with the frequent ones first. Whenever `data` is
 * replaced, `build` matches it with the stored lists, stores the result and shows it; if that
 * fails, the stored lists are shown as they are. `menuSort` orders the apps within the other
 * categories. It is read from the store once, and later changes come from launches made here or by
 * the `menuSortUpdated` event.
 */
import { AppCell } from '@app/components/appGrid';
import { BasePage } from '@app/components/base';
import { WorkbenchHeader } from '@app/components/workbench';
import {
  type AppMenuCategory,
  type AppMenuItem,
  COMMON_CATEGORY,
  categoryOrder,
  otherCategories,
  recentApps,
} from '@app/services/appMenus';
import { globals } from '@app/services/globals';
import { color } from '@app/services/theme';
import { _GoToWork } from '@app/view/launcher';
import { StyleSheet, View } from 'react-native';
import { openVoiceAssistant } from '../voiceAssistant';
import { AppSection } from './AppSection';
import { byUse, inStoredOrder, stillOffered, topApps, usedLast, withoutFrequent } from './appLists';
import { countLaunch } from './launching';
import { keepLists, readFrequent } from './storedLists';

interface PullDownAppsCardProps {
  /** The categories of the app menus without the recommended one. */
  data?: AppMenuCategory[];
  /** Their work platform; the selected one when absent. */
  platform?: string;
  /** This account has no voice assistant. */
  hideVoice?: boolean;
}

interface PullDownAppsCardState {
  dataSource: AppMenuItem[];
  NetDataSource: AppMenuCategory[];
  /** Keys of the apps opened last; undefined until they are read. */
  menuSort?: string[];
}

/** All apps of the work platform, above the work tab. */
export class PullDownAppsCard extends BasePage<'main', PullDownAppsCardProps, PullDownAppsCardState> {
  state: PullDownAppsCardState = { dataSource: [], NetDataSource: [] };
  private builds = 0;

  componentDidMount() {
    void this.build();
    recentApps.read().then((menuSort) => this.setState({ menuSort }));
    this.hear('menuSortUpdated', (menuSort) => this.setState({ menuSort }));
  }

  componentDidUpdate({ data }: PullDownAppsCardProps) {
    // Compares by identity. A parent that passes a new array at every render causes a build each
    // time, and a change inside the same array goes unnoticed.
    if (data !== this.props.data) void this.build();
  }

  private async build() {
    const { data, platform: code = globals.userInfo?.workPlatformID ?? '' } = this.props;
    // An absent or empty list ends here, so the sections stay as they are and the stored lists are
    // not overwritten.
    if (!data?.length) return;
    this.builds += 1;
    // Own number of this run, compared after the reads. If build 1 is still reading when new data
    // starts build 2, it finds 1 against 2 and stops before it stores or shows the older data.
    const build = this.builds;
    const { scope, stored } = await readFrequent(code);
    const names = await categoryOrder.read(code, 'user');
    // Another list of the work tab came in the meantime.
    if (build !== this.builds) return;
    // Whatever throws while the lists are matched, such as data of an unexpected form, leads to
    // the stored lists below.
    try {
      // An empty stored list is truthy and counts as a choice of the user; `topApps` is only for
      // the case that nothing is stored.
      const dataSource = stored ? stillOffered(stored, data) : topApps(data);
      const rest = withoutFrequent(data, dataSource);
      // Stored without the user's order of categories, which is kept apart and applied for showing
      // only.
      keepLists(code, scope, { frequent: dataSource, rest });
      this.setState({ dataSource, NetDataSource: inStoredOrder(rest, names) });
    } catch {
      if (!stored) return this.toast('vav卡片初始化请求失败');
      this.toast('vav卡片更新请求失败');
      // Has to use the `scope` that came with `stored`, so that both lists belong together.
      const rest = (await otherCategories.read(code, scope)) ?? [];
      // A stored value that is no list may itself be the reason for the failure, so it is checked
      // before `map` gets it; the frequent section is then left out.
      this.setState({
        dataSource: Array.isArray(stored) ? stored : [],
        NetDataSource: inStoredOrder(rest, names),
      });
    }
  }

  /**
   * The second function runs only for a launch that counts as opened, so a rejected one leaves the
   * order of the apps alone.
   */
  private open = (item: AppMenuItem) =>
    countLaunch(
      (status) => _GoToWork(item, status),
      () => {
        const { menuSort } = this.state;
        // Without the keys there is nothing to reorder yet, and an app without a key has no place
        // in the order.
        if (!menuSort || !item.appKey) return;
        this.setState({ menuSort: usedLast(menuSort, item.appKey) });
        void recentApps.add(item.appKey);
      },
    );

  private renderApp = (item: AppMenuItem, index: number) => (
    <AppCell
      key={`${item.code}${index}`}
      type="list"
      data={item}
      appKey={item.appKey}
      index={index}
      backgroundColor="transparent"
      borderColor="transparent"
      onPressBtn={this.open}
    />
  );

  render() {
    const { dataSource, NetDataSource, menuSort } = this.state;
    const { ic_vodOror_voice2, ic_vodOror_scan2 } = this.Images;
    const voice = {
      source: ic_vodOror_voice2.source,
      onPress: openVoiceAssistant,
      accessibilityLabel: '语音助手',
    };
    const scan = {
      source: ic_vodOror_scan2.source,
      onPress: () => this.router.jumpToPage('ScanCodeOCRPage'),
      accessibilityLabel: '扫一扫',
    };
    // With `hideVoice` the first entry of `icons` is false and not left out, so the header has to
    // cope with such an entry.
    return (
      <View style={styles.page}>
        <WorkbenchHeader backgroundOpacity={0} icons={[!this.props.hideVoice && voice, scan]} />
        <View style={{ height: 10 }} />
        <AppSection title={COMMON_CATEGORY} apps={dataSource} renderApp={this.renderApp} />
        {NetDataSource.map(({ categoryName, menus }) => (
          <AppSection
            key={categoryName}
            title={categoryName}
            apps={byUse(menus, menuSort)}
            renderApp={this.renderApp}
          />
        ))}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  page: { backgroundColor: color.background, marginBottom: 100 },
});
