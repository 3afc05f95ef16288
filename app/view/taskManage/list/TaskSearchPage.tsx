import { BasePage } from '@app/components/base';
import { SearchBar } from '@app/components/searchBar';
import { stringsOf } from '@app/services/strings';
import { View } from 'react-native';
import { failText, type TaskRecord } from '../tasks';
import { noPages, pageAsked, type TaskPages, withPage } from './pages';
import { TaskList } from './TaskList';

/** Finds the user's tasks by their words and by who takes part. */
export class TaskSearchPage extends BasePage<'taskManage', {}, TaskPages & { keyWord: string }> {
  state = { ...noPages, isAllLoaded: true, keyWord: '' };
  /** What the rows were found by; what is typed after it counts with the next search. */
  private searched?: string;

  componentDidMount() {
    this.hear('refreshTask', () => {
      if (this.searched !== undefined) this.search(1, this.state.rows.length);
    });
  }

  private search = (page?: number, size?: number) => {
    const asked = pageAsked(page, size);
    if (!page) this.searched = this.state.keyWord;
    this.setState({ isLoading: true });
    this.fetch<TaskRecord[]>({
      url: this.apis.tsakSearch,
      body: { ...asked, searchText: this.searched },
      kind: 'tasks',
      loading: true,
      take: (found) => this.setState(({ rows }) => withPage(rows, found, asked)),
      failText,
      failed: (text) => {
        this.setState({ isLoading: false });
        this.toast(text);
      },
    });
  };

  render() {
    const { keyWord, rows, isAllLoaded, isLoading, nextPage } = this.state;
    return (
      <View style={this.styles.containerView}>
        <SearchBar
          isTop
          autoFocus
          placeholder="请输入任务名或参与人"
          btnContent={stringsOf('addressBook').abSearchButton}
          value={keyWord}
          onChangeText={(text) => this.setState({ keyWord: text })}
          onSearch={() => this.search()}
        />
        <TaskList
          tabIndex=""
          dataSource={rows}
          isAllLoaded={isAllLoaded}
          nextPage={nextPage}
          loading={isLoading}
          onRefresh={this.search}
        />
        {this.renderLoading()}
      </View>
    );
  }
}
