import { BasePage } from '@app/components/base';
import { SearchBar } from '@app/components/searchBar';
import { appStyles, color } from '@app/services/theme';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { namesUrl, PAUSE } from '../mediaNames';
import { mediaPages } from '../records';

interface MediaNameListParams {
  callback?: (name: string) => void;
}

/** The name of a newspaper or a station, chosen from those that are known or as it was typed. */
export class MediaNameList extends BasePage<'mediaRelations', MediaNameListParams, { name: string }> {
  state = { name: '' };
  private pause?: ReturnType<typeof setTimeout>;
  private names = this.pagedRows<string>({
    ...mediaPages,
    url: () => namesUrl(this.state.name),
    body: () => ({}),
    isLast: () => true,
    keyOf: (name) => name,
  });

  componentWillUnmount() {
    clearTimeout(this.pause);
  }

  private type = (name: string) => {
    this.setState({ name });
    clearTimeout(this.pause);
    this.pause = setTimeout(this.names.reload, PAUSE);
  };

  private choose = (name: string) => {
    this.props.callback?.(name);
    this.router.jumpPop();
  };

  private renderName = ({ item }: { item: string }) => (
    <TouchableOpacity role="button" style={styles.row} onPress={() => this.choose(item)}>
      <Text numberOfLines={1} style={styles.name}>
        {item}
      </Text>
    </TouchableOpacity>
  );

  render() {
    return (
      <View style={this.styles.containerView}>
        <SearchBar
          isTop
          autoFocus
          placeholder="请输入媒体名称"
          maxLength={20}
          btnContent="确定"
          value={this.state.name}
          onChangeText={this.type}
          onSearch={() => this.choose(this.state.name)}
        />
        {this.renderFlatList<string>({
          ...this.names.list,
          renderItem: this.renderName,
          usualRowHeight: 48,
          errorMessage: '暂无媒体名称',
          keyboardShouldPersistTaps: 'handled',
        })}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  row: {
    minHeight: 48,
    paddingHorizontal: 16,
    justifyContent: 'center',
    borderBottomWidth: appStyles.cssSize.minSize,
    borderColor: color.divider,
    backgroundColor: color.container,
  },
  name: { fontSize: 15, lineHeight: 22, color: color.textPrimary },
});
