/*
 * Lets the user choose and order channels in two grids, the selected ones above and the others
 * below. The server's answer fills both once, and from then on `remove` and `add` move a channel
 * by changing the two grids through their refs, not through the state. `handOver` reads the upper
 * grid, gives the result to the opener and posts it. It runs when editing ends and again when the
 * page goes away.
 */
import { SortableSudokuGrid, type SudokuCell } from '@app/components/appGrid';
import { BasePage } from '@app/components/base';
import { afterInteractions } from '@app/components/kit/afterInteractions';
import { Image } from '@app/components/kit/Image';
import { web } from '@app/components/kit/web';
import { ask } from '@app/services/request/ask';
import { appStyles, color } from '@app/services/theme';
import { createRef, type ReactNode } from 'react';
import { ScrollView, StyleSheet, Text, TouchableOpacity, View } from 'react-native';

export interface InfoChannel {
  /** Identity. */
  code: string;
  /** Kind of the channel's list. */
  keys: string;
  name: string;
  /**
   * Ascending place as the server sends it. On saving, the index in the grid takes over, counted
   * from 0.
   */
  sort: number;
}

interface InformationEditParams {
  setTabs?: (channels: InfoChannel[]) => void;
}

interface InformationEditState {
  /** Undefined until the server has answered. From then on the grids keep the lists. */
  channels?: { selected: InfoChannel[]; others: InfoChannel[] };
  editing: boolean;
}

/**
 * Bound for `remove`: four channels can become three, but with three only the toast appears.
 */
const FEWEST = 3;
const COLUMNS = 4;
const ROW = 70;
const MARGIN = 16;

/**
 * Sorts a copy, because `sort` works in place and would reorder the received array. The sort
 * values 3, 1, 2 become 1, 2, 3, equal ones keep their order, and a missing list becomes an empty
 * one.
 */
const bySort = (channels: InfoChannel[] = []) => [...channels].sort((one, other) => one.sort - other.sort);

/** Which channels the information tab shows, and in which order. */
export class InformationEditPage extends BasePage<'common', InformationEditParams, InformationEditState> {
  state: InformationEditState = { editing: false };
  private selected = createRef<SortableSudokuGrid<InfoChannel>>();
  private others = createRef<SortableSudokuGrid<InfoChannel>>();

  componentDidMount() {
    // Waits for running interactions, so that drawing the answer does not disturb the transition
    // to this page. `cancel` is for a page that ends before that.
    this.life.endsWith(afterInteractions(() => this.load()).cancel);
  }

  /**
   * React calls this on the page before it takes down the children, so the grid's ref is still set
   * and its order can be read. It catches edits that were never finished with the button.
   */
  componentWillUnmount() {
    this.handOver();
  }

  private load() {
    this.fetch<{ selectedChannel?: InfoChannel[]; recommendedChannel?: InfoChannel[] }>({
      url: this.apis.getListForAPP,
      loading: true,
      // An answer of undefined still sets `channels`, with two empty lists, so the grids appear.
      take: ({ selectedChannel, recommendedChannel } = {}) =>
        this.setState({
          channels: { selected: bySort(selectedChannel), others: bySort(recommendedChannel) },
        }),
    });
  }

  private handOver() {
    const channels = this.selected.current?.getSortedDataSource();
    // Before the server's answer there is no grid, and then nothing is handed over. Leaving the
    // page early thus cannot replace the saved choice with an empty one.
    if (!channels?.length) return;
    this.props.setTabs?.(channels);
    // The order in the grid becomes the new `sort`: channels c, a, b are sent with 0, 1, 2,
    // whatever numbers they had before.
    const body = channels.map(({ code }, sort) => ({ code, sort }));
    // Nothing waits for this post, and the page may be gone when it ends. The empty `catch` keeps
    // a failure from becoming an unhandled rejection.
    ask({ url: this.apis.collectionChannel, by: 'post', body }).catch(() => {});
  }

  private toggle = () => {
    const { channels, editing } = this.state;
    // Without channels there are no grids to edit, so the button has no effect until the answer is
    // here.
    if (!channels) return;
    this.setState({ editing: !editing });
    // `editing` is still the value from before the switch, so this runs when editing ends and not
    // when it begins.
    if (editing) this.handOver();
  };

  private remove(channel: InfoChannel, { props: { index } }: SudokuCell<InfoChannel>) {
    const selected = this.selected.current!;
    // The grid has to be asked for the length: `channels` in the state still holds the lists as
    // they were loaded.
    if (selected.getSortedDataSource().length <= FEWEST) return this.toast('最少显示三个频道');
    selected.removeCell({ cellIndex: index });
    this.others.current!.addCell({ data: channel });
  }

  /**
   * Works outside the edit mode too and has no upper bound. A channel added that way is handed
   * over when the page goes away, if not earlier.
   */
  private add(channel: InfoChannel, { props: { index } }: SudokuCell<InfoChannel>) {
    this.others.current!.removeCell({ cellIndex: index });
    this.selected.current!.addCell({ data: channel });
  }

  private get isNarrow() {
    return this.windowWidth <= 320;
  }

  private renderName = (name: string) => (
    <Text numberOfLines={2} style={[styles.name, { fontSize: this.isNarrow ? 11 : 12 }]}>
      {name}
    </Text>
  );

  /**
   * Each box is 2 narrower than its column: a window 375 wide gives (375 - 2 * 16) / 4 - 2 =
   * 83.75.
   */
  private get box() {
    return [styles.box, { width: (this.windowWidth - 2 * MARGIN) / COLUMNS - 2 }];
  }

  /**
   * Outside the edit mode the border changes its colour and not its width, so the names do not
   * shift when editing begins.
   */
  private renderSelected = (channel: InfoChannel, cell: SudokuCell<InfoChannel>) => {
    const { editing } = this.state;
    return (
      <View style={styles.cell}>
        <View style={[this.box, { borderColor: editing ? color.colorTabLine : color.colorBorderWhite }]}>
          {this.renderName(channel.name)}
          {editing ? (
            <TouchableOpacity
              role="button"
              accessibilityLabel={`移除${channel.name}`}
              style={styles.remove}
              onPress={() => this.remove(channel, cell)}
            >
              <Image source={this.Images.icon_remove.source} style={styles.removeIcon} />
            </TouchableOpacity>
          ) : null}
        </View>
      </View>
    );
  };

  private renderOther = (channel: InfoChannel, cell: SudokuCell<InfoChannel>) => {
    const size = this.isNarrow ? 10 : 12;
    return (
      <View style={styles.cell}>
        <TouchableOpacity
          role="button"
          accessibilityLabel={`添加${channel.name}`}
          style={[this.box, styles.outline]}
          onPress={() => this.add(channel, cell)}
        >
          <Image
            source={this.Images.icon_information_add.source}
            style={{ width: size, height: size, marginRight: 2 }}
          />
          {this.renderName(channel.name)}
        </TouchableOpacity>
      </View>
    );
  };

  /**
   * A hint of false or undefined leaves the text empty, so a caller can pass a condition directly.
   */
  private renderHeader(title: string, hint?: ReactNode) {
    return (
      <View style={styles.header}>
        <View style={styles.bar} />
        <Text style={styles.title}>{title}</Text>
        <Text style={styles.note}>{hint}</Text>
      </View>
    );
  }

  private renderChannels({ selected, others }: NonNullable<InformationEditState['channels']>) {
    const { editing } = this.state;
    // The same measures for both grids keep a channel's size when it moves between them. The least
    // height keeps room for a grid with few channels: 187.5 in a window 375 wide, more than two
    // rows of 70.
    const shared = {
      columnCount: COLUMNS,
      rowWidth: this.windowWidth - 2 * MARGIN,
      rowHeight: ROW,
      containerStyle: [styles.grid, { minHeight: this.windowWidth / 2 }],
    };
    return (
      <ScrollView style={{ flex: 1 }}>
        {this.renderHeader('已选频道', editing && '拖拽可以排序')}
        <SortableSudokuGrid
          {...shared}
          ref={this.selected}
          dataSource={selected}
          sortable={editing}
          renderCell={this.renderSelected}
        />
        {this.renderHeader('全部频道')}
        <SortableSudokuGrid {...shared} ref={this.others} dataSource={others} renderCell={this.renderOther} />
      </ScrollView>
    );
  }

  render() {
    const { channels, editing } = this.state;
    return (
      <View style={appStyles.containerView}>
        {this.renderNavBar({
          title: '全部频道',
          rightButton: this.renderRightButton({ title: editing ? '完成' : '编辑', onPress: this.toggle }),
        })}
        {channels ? this.renderChannels(channels) : null}
        {this.renderLoading()}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  header: { height: 44, paddingHorizontal: MARGIN, flexDirection: 'row', alignItems: 'center' },
  bar: { width: 3, height: 14, borderRadius: 2, marginRight: 8, backgroundColor: color.primary },
  title: { flex: 1, fontSize: 15, fontWeight: '600', color: color.textPrimary },
  grid: { paddingHorizontal: MARGIN, backgroundColor: color.container },
  cell: { alignItems: 'center' },
  box: {
    minHeight: 35,
    borderRadius: 2,
    borderWidth: 0.5,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: color.colorBgGray,
  },
  name: { flexShrink: 1, textAlign: 'center', color: color.textPrimary, ...web({ textWrap: 'balance' }) },
  /** Larger than its mark, for a thumb. */
  remove: { position: 'absolute', top: -7, right: -1, width: 28, height: 28, alignItems: 'flex-end' },
  removeIcon: { width: 15, height: 15 },
  outline: { borderColor: color.colorTabLine },
  note: { fontSize: 12, color: color.textSecondary },
});
