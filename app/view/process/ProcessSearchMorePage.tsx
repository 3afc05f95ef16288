/*
 * Shows the flows of one category that match a word, ten to a page, under a search bar that can
 * start the search again. The paged rows in flows are the shared state: requests fill them, and
 * events from elsewhere patch or remove single rows. Each row is given the whole loaded list, and
 * when the detail asks for more through catchData, the page loads on or reports the end.
 */
import { BasePage } from '@app/components/base';
import { SearchBar } from '@app/components/searchBar';
import { eventBus } from '@app/services/events';
import { color } from '@app/services/theme';
import { StyleSheet, Text, View } from 'react-native';
import { FlowRow } from './FlowRow';
import { hearChanges, withChange } from './flowChanges';
import { type FlowRecord, type FlowType, flowTabs } from './flowRecords';

interface MoreParams {
  /** Handed over by its openers; the page does without. */
  searchText?: string;
  keyWord?: string;
  /** Name of the group. */
  text?: string;
  /** The server's name of the list. */
  category?: string;
}

/** All flows of one list whose titles hold a word. */
export class ProcessSearchMorePage extends BasePage<'common', MoreParams, { keyWord: string }> {
  state = { keyWord: this.props.keyWord ?? '' };
  /**
   * An unknown category gives -1, which is raised to 0, so the page then behaves like the first
   * list. The request still sends the category as it came.
   */
  private flowType = Math.max(
    0,
    flowTabs.findIndex(({ type }) => type === this.props.category),
  ) as FlowType;

  private flows = this.pagedRows<FlowRecord>({
    url: () => this.apis.urlForProcessCenter,
    pageSize: 10,
    firstPage: 0,
    wanted: () => ({ keyword: encodeURIComponent(this.state.keyWord), type: this.props.category }),
    keyOf: ({ taskID }) => taskID,
    // With dataCount 25, page 1 reaches only 20 and more follows; page 2 reaches 30 and is the
    // last.
    isLast: ({ dataCount }, _, { pageIndex, pageSize }) => (pageIndex + 1) * pageSize >= dataCount,
  });

  componentDidMount() {
    // The flow type is ignored, since the page holds a single list and the taskID picks the row.
    hearChanges(this.life, (_, taskID, fields) =>
      this.flows.change((rows) => withChange(rows, taskID, fields)),
    );
    this.hear('flowHandled', ({ taskID }) =>
      this.flows.change((rows) => rows.filter((row) => row.taskID !== taskID)),
    );
    this.hear('catchData', this.flowsRanOut);
    this.flows.reload();
  }

  /** The flow detail has come to the last flow that it knows of. */
  private flowsRanOut = () => {
    // While pages remain the next one is loaded; after that the list's own event says that nothing
    // follows. List 4 emits nothing.
    if (!this.flows.isComplete) this.flows.more();
    else if (this.flowType !== 4) eventBus.emit(flowTabs[this.flowType].lastEvent, true);
  };

  private renderFlow = ({ item, index }: { item: FlowRecord; index: number }) => (
    <FlowRow
      {...{ [flowTabs[this.flowType].data]: this.flows.rows }}
      index={index}
      title={item.taskTitle}
      time={item.deliverTime}
      flowType={this.flowType}
      data={item}
    />
  );

  render() {
    return (
      <View style={this.styles.containerView}>
        <SearchBar
          isTop
          placeholder="请输入搜索关键字"
          value={this.state.keyWord}
          onChangeText={(keyWord) => this.setState({ keyWord })}
          onSearch={this.flows.restart}
        />
        <Text role="heading" aria-level={2} style={styles.title}>
          {this.props.text}
        </Text>
        {this.renderFlatList<FlowRecord>({
          ...this.flows.list,
          renderItem: this.renderFlow,
          usualRowHeight: 44,
        })}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  title: {
    paddingLeft: 26,
    fontSize: 14,
    lineHeight: 50,
    fontWeight: 'bold',
    color: color.textPrimary,
    backgroundColor: color.container,
  },
});
