import { type Colleague, ContactRow } from '@app/components/addressBook/ContactRow';
import { BasePage } from '@app/components/base';
import { View } from 'react-native';

/** Who gets a copy of a task. */
export class TaskCopyListPage extends BasePage<'taskManage', { taskCode: string }> {
  private persons = this.pagedRows<Colleague>({
    url: () => `${this.apis.getCopyPerson}${encodeURIComponent(this.props.taskCode)}`,
    body: () => ({}),
    isLast: () => true,
  });

  componentDidMount() {
    this.persons.reload();
  }

  render() {
    return (
      <View style={this.styles.containerView}>
        {this.renderNavBar({ title: '抄送人' })}
        {this.renderFlatList<Colleague>({
          ...this.persons.list,
          renderItem: ({ item }) => <ContactRow rowData={item} />,
          errorMessage: '暂无数据',
          errorText: '系统正在开小差，请稍候再试',
          hideFooter: true,
        })}
      </View>
    );
  }
}
