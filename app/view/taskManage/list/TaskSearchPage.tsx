import { BasePage } from '@app/components/base';
import { SearchBar } from '@app/components/searchBar';
import { stringsOf } from '@app/services/strings';
import { View } from 'react-native';
import { failureText, type TaskRecord } from '../tasks';
import { pageAsked, type TaskPages, withPage } from './pages';
import { TaskList } from './TaskList';

/** Finds the user's tasks by their words and by who takes part. */
export class TaskSearchPage extends BasePage<'taskManage', {}, TaskPages & { keyWord: string }> {
  state = { keyWord: '', rows: [] as readonly TaskRecord[], isAllLoaded: true, isLoading: false };

  private search = (page?: number, size?: number) => {
    const asked = pageAsked(page, size);
    this.setState({ isLoading: true });
    this.fetch<TaskRecord[] | null>({
      url: this.apis.tsakSearch,
      body: { ...asked, searchText: this.state.keyWord },
      loading: true,
      take: (found) => this.setState(({ rows }) => withPage(rows, found, asked)),
      failed: (text, refusal) => {
        this.setState({ isLoading: false });
        this.toast(failureText(text, refusal));
      },
    });
  };

  render() {
    const { keyWord, rows, isAllLoaded, isLoading } = this.state;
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
          loading={isLoading}
          onRefresh={this.search}
        />
        {this.renderLoading()}
      </View>
    );
  }
}
