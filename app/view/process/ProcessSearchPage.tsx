/*
 * Searches four flow lists at once by a word and shows the first hits of each in a group, or opens
 * a pasted flow link in the web view. The answer is turned into groups, which are the rows of the
 * paged list; later changes patch a record inside its group, while a handled flow starts the
 * search again. A group with more hits than are shown leads to the page that lists them all. A
 * word spoken as a voice command is searched for as soon as the page mounts.
 */
import { BasePage, tracked } from '@app/components/base';
import { Image } from '@app/components/kit/Image';
import { SearchBar } from '@app/components/searchBar';
import type { VoiceCommand } from '@app/services/sceneRouter/types';
import { trackEventNames } from '@app/services/strings';
import { color } from '@app/services/theme';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { FlowRow } from './FlowRow';
import { hearChanges, withChange } from './flowChanges';
import { isFlowLink } from './flowLink';
import type { FlowLists, FlowRecord, FlowType } from './flowRecords';
import { flowTabs } from './flowRecords';

interface Group {
  flowType: FlowType;
  label: string;
  /** All hits; the first of them are `data`. */
  count: number;
  data: readonly FlowRecord[];
}

type Found = Partial<Record<string, { count?: number; data?: FlowRecord[] | null } | null>>;

/**
 * The position is the flow type and must match the order of flowTabs. The list at index 4 has no
 * label and is not searched.
 */
const labels = ['待办', '传阅', '流转中', '已办结'];
/** So many rows of a group are shown here. */
const FIRST = 2;

const groupsOf = (found: Found | null) =>
  labels.map((label, at): Group => {
    // A list that is missing or null in the answer becomes a group with no rows and a count of 0.
    const { count, data } = found?.[flowTabs[at].type] ?? {};
    return { flowType: at as FlowType, label, count: count ?? 0, data: data ?? [] };
  });

/** Finds flows by a word in their titles, or opens the link of one. */
class ProcessSearch extends BasePage<'common', { vcData?: VoiceCommand }, { keyWord: string }> {
  state = { keyWord: this.scene.vcData?.assistantParam?.data?.keyword?.normValue ?? '' };

  private groups = this.pagedRows<Group, Found>({
    url: () =>
      `${this.apis.urlForProcessCenterSearch}?count=${FIRST}&keyword=${encodeURIComponent(this.state.keyWord)}`,
    body: () => ({}),
    // Groups without hits are dropped, so a position among the rows is no flow type: hits in lists
    // 0 and 2 give rows 0 and 1. That is why each group carries its flowType.
    rowsOf: (found) => groupsOf(found).filter(({ data }) => data.length),
    // One answer brings all groups, so there is no second page to ask for.
    isLast: () => true,
  });

  componentDidMount() {
    // Only the group of the changed list is copied; the others keep their identity.
    hearChanges(this.life, (flowType, taskID, fields) =>
      this.groups.change((groups) =>
        groups.map((group) =>
          group.flowType === flowType ? { ...group, data: withChange(group.data, taskID, fields) } : group,
        ),
      ),
    );
    // Asking again, rather than removing the row, also renews the count and lets a hit not shown
    // so far move up.
    this.hear('flowHandled', this.refresh);
    if (this.state.keyWord) this.groups.reload();
  }

  private refresh = () => {
    if (this.state.keyWord) this.groups.list.onHeaderRefresh();
    // Pulled down before a word was typed: there is nothing to look for.
    else this.groups.fill(this.groups.rows);
  };

  private _SearchKeyword = () => {
    const { keyWord } = this.state;
    // Text containing http is treated as a link and is not searched for. If it is no flow link,
    // the toast ends the matter.
    if (!keyWord.includes('http')) return this.groups.restart();
    if (!isFlowLink(keyWord)) return this.toast('请输入正确的待办链接');
    this.router.jumpToPage('webViewContainer', { title: '流程详情', url: keyWord.trim(), isLink: true });
  };

  /**
   * Offered only above FIRST hits: with 2 everything is already on show, with 3 the button
   * appears.
   */
  private openMore = ({ label, flowType }: Group) =>
    this.router.jumpToPage('searchMoreList', {
      keyWord: this.state.keyWord,
      text: label,
      category: flowTabs[flowType].type,
      searchText: `查看更多${label}`,
    });

  private renderGroup = ({ item: group }: { item: Group }) => {
    // Rows get the loaded records of every group, not just their own, each under the prop name
    // that flowTabs gives. A list without hits stays unset.
    const lists: FlowLists = {};
    for (const { flowType, data } of this.groups.rows) lists[flowTabs[flowType].data] = data;
    return (
      <View style={styles.group}>
        <Text role="heading" aria-level={2} style={styles.title}>
          {group.label}
        </Text>
        {group.data.map((data, index) => (
          <FlowRow
            key={data.taskID}
            {...lists}
            index={index}
            title={data.taskTitle}
            time={data.deliverTime}
            flowType={group.flowType}
            data={data}
          />
        ))}
        {group.count > FIRST && (
          <TouchableOpacity role="button" style={styles.more} onPress={() => this.openMore(group)}>
            <Image source={this.Images.searchItem.source} style={styles.glass} />
            <Text style={styles.link}>{`查看更多${group.label}`}</Text>
          </TouchableOpacity>
        )}
      </View>
    );
  };

  render() {
    return (
      <View style={this.styles.containerView}>
        <SearchBar
          isTop
          placeholder="请输入流程关键字"
          value={this.state.keyWord}
          onChangeText={(keyWord) => this.setState({ keyWord })}
          onSearch={this._SearchKeyword}
        />
        {this.renderFlatList<Group>({
          ...this.groups.list,
          onHeaderRefresh: this.refresh,
          renderItem: this.renderGroup,
          usualRowHeight: 200,
          hideFooter: true,
        })}
      </View>
    );
  }
}

export const ProcessSearchPage = tracked(trackEventNames.Track_JobSearchList, ProcessSearch);

const styles = StyleSheet.create({
  group: { marginBottom: 10, backgroundColor: color.container },
  title: { paddingLeft: 26, fontSize: 14, lineHeight: 50, fontWeight: 'bold', color: color.textPrimary },
  more: { height: 50, flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 6 },
  glass: { width: 14, height: 14 },
  link: { fontSize: 14, color: color.primary },
});
