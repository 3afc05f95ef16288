/*
 * Lists the records of one complaint under a tab for each kind, driven by tables that name the
 * field of the answer, the lines to print and the scene to open. Mounting, changing tabs and
 * pulling down all go through load, which asks for the shown tab and replaces every list with the
 * answer. All tabs share one refresh state. The commercial page is the same class with another
 * table, address and line style.
 */
import { BasePage } from '@app/components/base';
import { DividerLine } from '@app/components/formRow';
import { ScrollableTabView } from '@app/components/kit/ScrollableTabView';
import { PullRefreshList, REFRESH_STATE } from '@app/components/lists/PullRefreshList';
import { color } from '@app/services/theme';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { type ComplaintListItem, fieldOf, keysOf } from '../complaints';

type Entry = Record<string, any>;

interface Kind {
  label: string;
  /** Its list in the answer. */
  list: string;
  /** Lines of "label field" pairs, two of them side by side. */
  lines: readonly string[];
  /** What a tap opens. */
  scene?: string;
  /** Lines between the records from edge to edge. */
  hasWideLines?: boolean;
}

/**
 * Words are split at single spaces, so a label or field must not contain one. Four words make two
 * pairs in one line, two words make one pair.
 */
const talks = ['沟通对象姓名 customerName 联系方式 phone', '沟通人员 communicator 沟通时间 createTime'];
const advice = ['意见提出人 proposer 意见填写时间 createTime', '填写意见 content'];

/**
 * The order counts twice: it is the order of the tabs, and the position plus one is sent as the
 * type of the request. Moving an entry changes what the server is asked for.
 */
const residential: Kind[] = [
  {
    label: '沟通记录',
    list: 'communicationRecord',
    lines: talks,
    scene: 'communicationRecord',
    hasWideLines: true,
  },
  {
    label: '工程实施',
    list: 'projectImplementRecord',
    lines: [
      '施工方 constructor',
      '供货方 supplier',
      '历时工时(天) duration',
      '预计施工总成本 expectedTotalCost',
      '实际施工总成本 practicalTotalCost',
    ],
    scene: 'projectRecord',
  },
  { label: '征询专业意见', list: 'professionAdviceRecord', lines: advice, scene: 'consultAdviceRecord' },
  {
    label: '投诉升级',
    list: 'complaintUpgradeRecord',
    lines: ['经办人 agent 投诉升级时间 createTime', '事件摘要 content'],
    scene: 'compliantUpdateRecord',
  },
];

/**
 * Follows the same position rule as the residential table. The last kind has no scene, so its
 * records can't be tapped.
 */
const commercial: Kind[] = [
  {
    label: '沟通记录',
    list: 'communicationRecordCollection',
    lines: talks,
    scene: 'communicationCommercial',
  },
  {
    label: '服务执行',
    list: 'serviceExecRecordCollection',
    lines: ['服务执行人 executive 投诉人签字 sign', '执行日期 execTime', '执行结果 execResult'],
    scene: 'serviceRecordCommercial',
  },
  {
    label: '征询专业意见',
    list: 'professionAdviceRecordConllection',
    lines: advice,
    scene: 'consultAdviceCommercial',
  },
  {
    label: '自动升级',
    list: 'overdueRecordCollection',
    lines: [
      '人员 noticeUser 自动升级时限 upgradeTime',
      '管理职级 noticeRole',
      '通知时间 noticeTime 说明时间 explainTime',
      '情况说明 explain',
    ],
  },
];

interface RecordListState {
  /**
   * Keyed by the `list` name of a kind. A kind that is absent or null counts as empty.
   */
  lists: Readonly<Record<string, readonly Entry[] | null | undefined>>;
  refreshState: number;
}

/** What was written down while a complaint was handled, by kind. */
export class RecordListPage extends BasePage<'complainManage', { data: ComplaintListItem }, RecordListState> {
  state: RecordListState = { lists: {}, refreshState: REFRESH_STATE.Ready };
  /**
   * Subclasses replace this field. Their initialisers run after those of this class, so it must be
   * read later, as load and render do, and not in another initialiser here.
   */
  protected kinds = residential;
  /** Also below the last record. */
  protected endsWithLine = true;
  protected url: string = this.apis.recordList;
  /**
   * Index of the tab on show. It stays out of state because only requests and their failures read
   * it, so a change needs no render by itself.
   */
  private shown = 0;

  componentDidMount() {
    this.load();
  }

  private rowsOf({ list }: Kind) {
    return this.state.lists[list] ?? [];
  }

  /** One answer can bring all kinds. */
  private load = () => {
    // The complaint's keys go along with the type, which counts from 1: the first tab sends 1, the
    // fourth 4.
    const { Code, ...keys } = keysOf(this.props.data);
    this.setState({ refreshState: REFRESH_STATE.HeaderRefreshing });
    this.fetch<RecordListState['lists']>({
      url: this.url,
      kind: 'records',
      body: { type: this.shown + 1, ...keys, Code },
      // Replaces the whole map and merges nothing, so a kind that this answer lacks becomes empty
      // even if it had rows before.
      take: (lists) => this.setState({ lists: lists ?? {}, refreshState: REFRESH_STATE.Idle }),
      failed: (text) => {
        // Looks at the tab shown when the failure arrives, which may differ from the one the
        // request was made for.
        const isEmpty = !this.rowsOf(this.kinds[this.shown]).length;
        // Rows already there stay visible and the reason appears as a toast. With no rows the list
        // itself shows the failure.
        if (!isEmpty) this.toast(text);
        this.setState({ refreshState: isEmpty ? REFRESH_STATE.Failure : REFRESH_STATE.Idle });
      },
    });
  };

  /**
   * Each visit asks the server again, even for a tab that has rows; these stay on screen until the
   * answer comes.
   */
  private changeTab = ({ i }: { i: number }) => {
    this.shown = i;
    this.load();
  };

  /**
   * Empty, null and 0 fields are all printed as '--'.
   */
  private renderPair(entry: Entry, [label, field]: readonly string[], isCut: boolean) {
    return (
      <View key={field} style={styles.pair}>
        <Text style={[styles.text, styles.quiet]}>{`${label}:`}</Text>
        <Text numberOfLines={isCut ? 1 : undefined} style={[styles.text, styles.value]}>
          {String(fieldOf(entry, field) || '--')}
        </Text>
      </View>
    );
  }

  private renderEntry = ({ scene, lines }: Kind, entry: Entry) => {
    const content = lines.map((line) => {
      const words = line.split(' ');
      // '经办人 agent 投诉升级时间 createTime' has four words and gives two pairs side by side; '事件摘要
      // content' gives one pair over the full width.
      const pairs = words.length > 2 ? [words.slice(0, 2), words.slice(2)] : [words];
      // A pair alone in its line is cut to one line of text, except `explain`, which is shown in
      // full. Pairs side by side wrap instead.
      return (
        <View key={line} style={styles.line}>
          {pairs.map((pair) => this.renderPair(entry, pair, pairs.length === 1 && pair[1] !== 'explain'))}
        </View>
      );
    });
    if (!scene) return <View style={styles.row}>{content}</View>;
    // The detail page needs both: the code picks the record, and the complaint supplies the other
    // keys of its request.
    const open = () => this.router.jumpToPage(scene, { code: entry.code, data: this.props.data });
    return (
      <TouchableOpacity role="button" style={styles.row} onPress={open}>
        {content}
      </TouchableOpacity>
    );
  };

  private renderKind = (kind: Kind) => {
    const rows = this.rowsOf(kind);
    const { refreshState } = this.state;
    // The footer that says everything is loaded belongs only under rows that are there and
    // settled. An empty list keeps Idle, and loading or failure pass through unchanged.
    const isWhole = refreshState === REFRESH_STATE.Idle && rows.length > 0;
    return (
      <View key={kind.list} tabLabel={kind.label} style={{ flex: 1 }}>
        <PullRefreshList
          data={rows}
          keyExtractor={({ code }: Entry, at) => code ?? at}
          renderItem={({ item, index }: { item: Entry; index: number }) => (
            <View style={styles.ground}>
              {this.renderEntry(kind, item)}
              {(this.endsWithLine || index < rows.length - 1) && (
                <DividerLine style={!kind.hasWideLines && styles.divider} />
              )}
            </View>
          )}
          refreshState={isWhole ? REFRESH_STATE.NoMoreData : refreshState}
          ListFooterComponent
          footerNoMoreDataText="已加载全部数据"
          onHeaderRefresh={this.load}
        />
      </View>
    );
  };

  render() {
    return (
      <View style={this.styles.containerView}>
        {this.renderNavBar({ title: this.strings.CMRecord })}
        <ScrollableTabView
          onChangeTab={this.changeTab}
          tabBarTextStyle={{ fontSize: 13 }}
          tabBarTabStyle={styles.tab}
          tabBarActiveTextColor={color.primary}
          tabBarInactiveTextColor={color.textSecondary}
        >
          {this.kinds.map(this.renderKind)}
        </ScrollableTabView>
      </View>
    );
  }
}

/**
 * Inherits loading, tabs and drawing; only the three fields differ.
 */
export class CommercialRecordListPage extends RecordListPage {
  protected kinds = commercial;
  /**
   * Leaves out the line under the last record, so three records have two lines between them.
   */
  protected endsWithLine = false;
  protected url = this.apis.getCommercialRecord;
}

const styles = StyleSheet.create({
  // On a narrow phone the longest text needs all of it.
  tab: { paddingHorizontal: 0 },
  row: { paddingHorizontal: 16, paddingVertical: 10 },
  line: { flexDirection: 'row', gap: 8 },
  pair: { flex: 1, flexDirection: 'row' },
  text: { fontSize: 13, lineHeight: 24 },
  value: { flex: 1, color: color.textPrimary },
  divider: { marginHorizontal: 16 },
  quiet: { color: color.textSecondary },
  ground: { backgroundColor: color.container },
});
