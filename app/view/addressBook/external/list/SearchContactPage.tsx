import { SearchBar } from '@app/components/searchBar';
import { View } from 'react-native';
import { ContactPages } from './ContactPages';

/** Finds external contacts by name. */
export class SearchContactPage extends ContactPages<{}, { text: string }> {
  state = { text: '' };
  private hasSearched = false;

  componentDidMount() {
    this.hear('refreshContact', () => this.hasSearched && this.found.reload());
  }

  protected wanted() {
    this.hasSearched = true;
    return { name: this.state.text };
  }

  render() {
    return (
      <View style={this.styles.containerView}>
        <SearchBar
          isTop
          autoFocus
          placeholder="请输入联系人名字"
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
