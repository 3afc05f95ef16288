import { BasePage } from '@app/components/base';
import { Image } from '@app/components/kit/Image';
import { color } from '@app/services/theme';
import { StyleSheet, Text, TextInput, TouchableOpacity, View } from 'react-native';

/** Form for a search in the chats. The search itself belongs to the phone's chats, which offer none to the app. */
export class SearchChatMessage extends BasePage<'message', {}, { searchText: string }> {
  state = { searchText: '' };

  render() {
    return (
      <View style={styles.page}>
        {this.renderNavBar({ title: '查找聊天记录' })}
        <View style={styles.bar}>
          <View style={styles.field}>
            <Image source={this.Images.ic_search_black.source} style={styles.icon} />
            <TextInput
              value={this.state.searchText}
              placeholder="请输入你要查找的关键字"
              placeholderTextColor={color.textSecondary}
              style={styles.input}
              onChangeText={(searchText) => this.setState({ searchText })}
            />
          </View>
          <TouchableOpacity role="button" style={styles.button}>
            <Text allowFontScaling={false} style={styles.buttonText}>
              搜索
            </Text>
          </TouchableOpacity>
        </View>
      </View>
    );
  }
}

const styles = StyleSheet.create({
  bar: {
    height: 46,
    flexDirection: 'row',
    paddingVertical: 7,
    paddingLeft: 10,
    paddingRight: 10,
    backgroundColor: color.container,
  },
  field: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    marginRight: 8,
    borderRadius: 16,
    backgroundColor: color.colorBgGray,
  },
  icon: { width: 16, height: 16, marginLeft: 10, marginRight: 7 },
  input: { flex: 1, minWidth: 0, height: 32, padding: 0, fontSize: 13, color: color.colorBlackText },
  button: {
    width: 50,
    borderRadius: 3,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: color.colorRedMain,
  },
  page: { flex: 1, backgroundColor: color.colorBgGray },
  buttonText: { fontSize: 13, color: color.container },
});
