import { SearchBar } from '@app/components/searchBar';
import { View } from 'react-native';
import { ContactsPage } from '../list/ContactsPage';

/** Contacts by their name, or by that of their newspaper or station. */
export class SearchMedia extends ContactsPage<{ name: string }> {
  state = { name: '' };
  protected wanted = () => ({ SerchKey: this.state.name });

  render() {
    return (
      <View style={this.styles.containerView}>
        <SearchBar
          isTop
          autoFocus
          placeholder="请输入姓名或媒体名称"
          value={this.state.name}
          onChangeText={(name) => this.setState({ name })}
          onSearch={this.contacts.restart}
        />
        {this.renderContacts()}
        {this.renderLoading()}
      </View>
    );
  }
}
