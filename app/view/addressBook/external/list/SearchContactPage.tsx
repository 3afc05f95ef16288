import { SearchBar } from '@app/components/searchBar';
import { View } from 'react-native';
import { ContactPages } from './ContactPages';

/** Finds external contacts by name. */
export class SearchContactPage extends ContactPages<{}, { text: string }> {
  state = { text: '' };
  private hasSearched = false;
  /** What the rows were searched for: more may have been typed since. */
  private name = '';

  componentDidMount() {
    this.hear('refreshContact', () => this.hasSearched && this.found.reload());
  }

  protected wanted(isFirst: boolean) {
    if (isFirst) this.name = this.state.text;
    this.hasSearched = true;
    return { name: this.name };
  }

  render() {
    return (
      <View style={this.styles.containerView}>
        <SearchBar
          isTop
          autoFocus
          placeholder="请输入联系人名字"
          btnContent="搜索"
          value={this.state.text}
          onChangeText={(text) => this.setState({ text })}
          onSearch={this.found.restart}
        />
        {this.renderFound('暂无数据')}
        {this.renderWaterMark()}
      </View>
    );
  }
}
