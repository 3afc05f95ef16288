import { BasePage } from '@app/components/base';
import { color } from '@app/services/theme';
import { words } from '@app/services/tools/words';
import { View } from 'react-native';
import type { TaskMessages } from '../../tasks';
import { CommentPages } from './CommentPages';

interface State {
  shown: number;
  counts?: Partial<Pick<TaskMessages, 'allCount' | 'commentCount'>>;
  /** How often each tab was emptied. */
  rounds: [number, number];
}

/** What was said about a task and what happened to it: all of that, or the comments alone. */
export class TaskCommentList extends BasePage<'', { taskCode: string }, State> {
  state: State = { shown: 0, rounds: [0, 0] };
  private pages: Array<CommentPages | null> = [];

  /** The hidden tab loads when it is next shown. */
  refreshListData = () => {
    const { shown } = this.state;
    this.pages[shown]?.reload();
    this.setState(({ rounds: [all, comments] }) => ({
      rounds: shown ? [all + 1, comments] : [all, comments + 1],
    }));
  };

  /** Those on the screen. */
  get rows() {
    return this.pages[this.state.shown]?.rows ?? [];
  }

  private renderTab = (type: 0 | 1, tabLabel: string) => (
    <View key={`${type}.${this.state.rounds[type]}`} tabLabel={tabLabel} style={{ flex: 1 }}>
      <CommentPages
        ref={(pages) => {
          this.pages[type] = pages;
        }}
        taskCode={this.props.taskCode}
        type={type}
        onCounts={(counts) => this.setState({ counts })}
      />
    </View>
  );

  render() {
    const { counts } = this.state;
    return (
      <View style={{ height: this.windowHeight * 0.6, backgroundColor: color.container }}>
        {this.renderScrollableTabView(
          [
            this.renderTab(0, counts ? words`全部${counts.allCount}` : '全部 0'),
            this.renderTab(1, counts ? words`评论${counts.commentCount}` : '评论 0'),
          ],
          { onChangeTab: ({ i }) => this.setState({ shown: i }) },
        )}
      </View>
    );
  }
}
