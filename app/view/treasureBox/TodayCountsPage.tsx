/*
 * Asks two services for three counts and draws one row per count, each with a link to the page
 * where that work is done. load runs on mount and again on updateCommonPageData, and both requests
 * go through count, which notes in the shared set answered which of them have come back. Leaving
 * by a link empties the set and hides the rows, so they stay hidden until both have answered
 * again.
 */
import { BasePage } from '@app/components/base';
import { color } from '@app/services/theme';
import { StyleSheet, Text, View } from 'react-native';

interface Counts {
  unCompletedTaskNum: number;
  unreadCount: number;
  taskCount: number;
}

const rows: Array<{ label: string; scene: string; count: keyof Counts }> = [
  { label: '待办', scene: 'process', count: 'unCompletedTaskNum' },
  { label: '邮件', scene: 'email', count: 'unreadCount' },
  { label: '任务', scene: 'taskManage', count: 'taskCount' },
];

/** How many approvals, mails and tasks are still open today. */
export class TodayCountsPage extends BasePage<'common', {}, Counts & { shown: boolean }> {
  state = { unCompletedTaskNum: 0, unreadCount: 0, taskCount: 0, shown: false };
  private answered = new Set<string>();

  componentDidMount() {
    this.hear('updateCommonPageData', this.load);
    this.load();
  }

  private load = () => {
    this.count<Pick<Counts, 'unCompletedTaskNum'>>(this.apis.getCount, (data) =>
      this.setState({ unCompletedTaskNum: data?.unCompletedTaskNum ?? 0 }),
    );
    // One reply carries both numbers; a field that it lacks counts as 0, whereas a failed request
    // leaves the earlier number standing.
    this.count<Omit<Counts, 'unCompletedTaskNum'>>(this.apis.GetLabelCount, (data) =>
      this.setState({ unreadCount: data?.unreadCount ?? 0, taskCount: data?.taskCount ?? 0 }),
    );
  };

  /** The page shows when both answers are there, whatever they were. */
  private count<T>(url: string, take: (counts?: T) => void) {
    const answered = () => {
      this.answered.add(url);
      // A set of addresses and not a counter: the same request answering twice still counts as
      // one. The limit rests on load asking two addresses, so a third request needs it raised.
      if (this.answered.size > 1) this.setState({ shown: true });
    };
    this.fetch<T>({
      url,
      loading: true,
      take: (counts) => {
        take(counts);
        answered();
      },
      failed: answered,
    });
  }

  private open(scene: string) {
    // When the jump gives back a falsy value the rows stay as they are.
    if (!this.router.jumpToPage(scene)) return;
    // Without this the first answer of the next load would show the rows with the other request's
    // old number.
    this.answered.clear();
    this.setState({ shown: false });
  }

  private renderRow = ({ label, scene, count }: (typeof rows)[number]) => {
    return (
      <Text key={scene} style={styles.row}>
        未处理
        <Text accessibilityRole="link" style={styles.accent} onPress={() => this.open(scene)}>
          {` ${label} `}
        </Text>
        {this.state[count]}条
      </Text>
    );
  };

  render() {
    return (
      <View style={styles.page}>
        {this.renderNavBar({ title: '' })}
        {this.state.shown && (
          <View style={styles.content}>
            <Text style={styles.heading}>今日</Text>
            {rows.map(this.renderRow)}
          </View>
        )}
        {this.renderLoading()}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  content: { marginLeft: 30 },
  heading: { marginTop: 40, marginBottom: 24, fontSize: 17, fontWeight: 'bold', color: color.textPrimary },
  row: { marginBottom: 16, fontSize: 17, fontWeight: 'bold', color: color.textPrimary },
  accent: { color: color.primary },
  page: { flex: 1, backgroundColor: color.colorBgWhite },
});
