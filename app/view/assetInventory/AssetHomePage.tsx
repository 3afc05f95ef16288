/*
 * Shows what the user has and has not counted as two paged lists, reached through one request for
 * the user's tasks. Mounting loads the tasks; their arrival runs show(0), which sets the segment
 * and reloads the list at that index, provided there is at least one task. The event
 * refreshListLeft runs the same step, so a count accepted on another page leads back to a fresh
 * list of counted assets. The segment number ties things together: it is the index into the two
 * lists, picks the title of the opened asset and keys the list's view.
 */
import { BasePage, tracked } from '@app/components/base';
import { DividerLine } from '@app/components/formRow';
import { Image } from '@app/components/kit/Image';
import { SegmentedControl } from '@app/components/kit/SegmentedControl';
import { RefreshState } from '@app/components/lists';
import { MainButton } from '@app/components/widgets/MainButton';
import { globals } from '@app/services/globals';
import { trackEventNames } from '@app/services/strings';
import { color } from '@app/services/theme';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import type { AssetListItem, StockTakingTask } from './assets';

const PAGE_SIZE = 10;

interface ListPart {
  list?: AssetListItem[];
  total?: number;
}
type ListReply = Partial<Record<'checkedData' | 'notCheckData', ListPart | null>> | null;

interface State {
  /** The shown segment: counted, or still to be counted. */
  segment: 0 | 1;
}

/** The user's stock-taking: what is counted, what is not, and the ways to go on. */
class AssetHome extends BasePage<'assetInventory', {}, State> {
  state: State = { segment: 0 };

  private tasks = this.loaded<StockTakingTask[]>({
    url: () => this.apis.GetDataByUser,
    by: 'post',
    body: () => ({ userCode: globals.userInfo?.id }),
    // An empty answer becomes an empty array, which lets addSurplus tell a user without tasks from
    // tasks that could not be loaded.
    read: (tasks) => tasks ?? [],
    arrived: () => this.show(0),
    failText: '盘点任务加载失败',
  });
  /**
   * The order matters: index 0 is the counted list and index 1 the uncounted one, matching the
   * segment numbers.
   */
  private lists = [this.assetsOf('checkedData', 1), this.assetsOf('notCheckData', 2)];

  /**
   * The two arguments belong together: listType goes out with the request, and part names the
   * field of the reply that is read.
   */
  private assetsOf(part: 'checkedData' | 'notCheckData', listType: number) {
    return this.pagedRows<AssetListItem, ListReply>({
      url: () => this.apis.GetInventoryLIst,
      by: 'post',
      body: ({ pageIndex, pageSize }) => ({
        userCode: globals.userInfo?.id,
        pageIndex,
        pageSize,
        listType,
      }),
      pageSize: PAGE_SIZE,
      rowsOf: (data) => data?.[part]?.list,
      // True once the pages fetched so far cover the total. With a total of 25, page 2 still has
      // more to come (25 > 20), and page 3 is the last (25 > 30 fails). A missing total counts as
      // 0 and ends the list at the first page.
      isLast: (data, _, { pageIndex }) => !((data?.[part]?.total ?? 0) > PAGE_SIZE * pageIndex),
      failsWith: RefreshState.Error,
    });
  }

  componentDidMount() {
    this.hear('refreshListLeft', () => this.show(0));
    this.tasks.load();
  }

  /**
   * The reload waits for the state to be set, so the list is already the shown one when it starts.
   * Pass only 0 or 1: the state turns other numbers into 1, but the lists are indexed with the
   * number as given.
   */
  private show = (segment: number) =>
    this.setState({ segment: segment === 0 ? 0 : 1 }, () => {
      if (this.tasks.data?.length) this.lists[segment].reload();
    });

  private scan = () => this.router.jumpToPage('aIScanCode');

  private addSurplus = () => {
    const { data: tasks } = this.tasks;
    if (!tasks) this.toast('无法获取到你是否有盘盈任务');
    else if (!tasks.length) this.toast('盘盈资产仅盘点人可添加');
    else this.router.jumpToPage('aIEdit', { taskPD: tasks });
  };

  /**
   * The asset's page cannot tell which list it was opened from, so the title says it.
   */
  private open({ code }: AssetListItem) {
    const title = this.state.segment === 0 ? '已盘-资产信息' : '未盘-资产信息';
    this.router.jumpToPage('aIInfo', { title, code });
  }

  private renderAsset = ({ item }: { item: AssetListItem }) => {
    return (
      <TouchableOpacity style={styles.ground} onPress={() => this.open(item)}>
        <View style={styles.asset}>
          <View style={{ flex: 1 }}>
            <Text style={styles.name}>{item.name}</Text>
            {!!item.location && (
              <Text numberOfLines={1} style={styles.location}>
                {item.location}
              </Text>
            )}
          </View>
          <Image source={this.Images.ic_right_arrow.source} style={styles.arrow} />
        </View>
        <DividerLine style={{ marginLeft: 16 }} />
      </TouchableOpacity>
    );
  };

  /**
   * The key on the list's view makes React mount a new list for each segment, so scroll position
   * and other view state do not carry over from one to the other.
   */
  render() {
    const { segment } = this.state;
    // Without tasks, neither the segments nor a list appear; the two buttons stay.
    const hasTasks = !!this.tasks.data?.length;
    return (
      <View style={this.styles.containerView}>
        {this.renderNavBar({ title: '资产盘点' })}
        <View style={styles.ground}>
          <View style={styles.buttons}>
            <MainButton title="资产扫码" style={{ flex: 1 }} onPress={this.scan} />
            <MainButton title="添加盘盈资产" style={{ flex: 1 }} onPress={this.addSurplus} />
          </View>
          {hasTasks && (
            <SegmentedControl
              values={['已盘', '未盘']}
              selectedIndex={segment}
              onChange={this.show}
              style={styles.segments}
            />
          )}
        </View>
        {this.tasks.render(
          () =>
            hasTasks && (
              <View key={segment} style={{ flex: 1 }}>
                {this.renderFlatList<AssetListItem>({
                  ...this.lists[segment].list,
                  renderItem: this.renderAsset,
                  usualRowHeight: 67,
                })}
              </View>
            ),
        )}
        {this.renderLoading()}
      </View>
    );
  }
}

export const AssetHomePage = tracked(trackEventNames.Track_AssetInventory, AssetHome);

const styles = StyleSheet.create({
  buttons: { flexDirection: 'row', gap: 12, padding: 16 },
  segments: { marginHorizontal: 16, marginBottom: 12 },
  asset: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: 66,
    paddingHorizontal: 16,
    paddingVertical: 10,
  },
  name: { fontSize: 15, lineHeight: 22, color: color.textPrimary },
  location: { marginTop: 2, fontSize: 12, lineHeight: 18, color: color.textSecondary },
  arrow: { width: 17, height: 17, marginLeft: 12, resizeMode: 'contain' },
  ground: { backgroundColor: color.container },
});
