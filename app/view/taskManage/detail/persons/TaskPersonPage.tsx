import { ContactRow } from '@app/components/addressBook/ContactRow';
import { BasePage } from '@app/components/base';
import { FlatList } from '@app/components/kit/FlatList';
import { View } from 'react-native';

interface TaskPerson {
  /** User id. */
  code: string;
  name: string;
  position?: string;
  phone?: string;
  email?: string;
}

/** The persons that its opener hands over, to call and to mail. */
export class TaskPersonPage extends BasePage<'taskManage', { personData?: TaskPerson[]; title?: string }> {
  render() {
    const { personData, title } = this.props;
    return (
      <View style={this.styles.containerView}>
        {this.renderNavBar({ title: title || '执行人 / 抄送人' })}
        <FlatList
          data={personData}
          renderItem={({ item: { code, name, position, phone, email } }) => (
            <ContactRow rowData={{ id: code, displayName: name, phone, email }} department={position ?? ''} />
          )}
        />
      </View>
    );
  }
}
