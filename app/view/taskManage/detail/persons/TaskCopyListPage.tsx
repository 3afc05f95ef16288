import { type Colleague, ContactRow } from '@app/components/addressBook/ContactRow';
import { BasePage } from '@app/components/base';
import { View } from 'react-native';

/** Who gets a copy of a task. */
export class TaskCopyListPage extends BasePage<'taskManage', { taskCode: string }, { persons: Colleague[] }> {
  state = { persons: [] as Colleague[] };

  componentDidMount() {
    this.listView?.startHeaderRefreshing();
  }

  private load = () => {
    const { RefreshState } = this;
    this.fetch<Colleague[]>({
      url: `${this.apis.getCopyPerson}${encodeURIComponent(this.props.taskCode)}`,
      take: (persons) => {
        this.setState({ persons: persons ?? [] });
        this.listView?.endRefreshing(RefreshState.NoMoreData);
      },
      failed: () =>
        this.listView?.endRefreshing(
          this.state.persons.length ? RefreshState.NoMoreData : RefreshState.Error,
        ),
    });
  };

  render() {
    return (
      <View style={this.styles.containerView}>
        {this.renderNavBar({ title: '抄送人' })}
        {this.renderFlatList<Colleague>({
          data: this.state.persons,
          renderItem: ({ item }) => <ContactRow rowData={item} />,
          onHeaderRefresh: this.load,
          errorMessage: '暂无数据',
          errorText: '系统正在开小差，请稍候再试',
          hideFooter: true,
        })}
      </View>
    );
  }
}
