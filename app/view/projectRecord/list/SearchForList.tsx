import { BasePage } from '@app/components/base';
import { RefreshState } from '@app/components/lists';
import { SearchBar } from '@app/components/searchBar';
import { View } from 'react-native';
import { filingPages, type ProjectFiling, startOf } from '../filings';
import { ProjectFilingRow } from './ProjectFilingRow';

/** Finds filings by a word. */
export class SearchForList extends BasePage<'projectRecord', {}, { keyword: string }> {
  state = { keyword: '' };

  private found = this.pagedRows<Partial<ProjectFiling>>({
    ...filingPages,
    url: () => this.apis.getProjesctList,
    body: (page) => ({ keyword: '', ...startOf(page) }),
    wanted: () => ({ keyword: encodeURIComponent(this.state.keyword) }),
    failsWith: RefreshState.Error,
  });

  private refresh = () => {
    if (this.state.keyword.trim()) return this.found.list.onHeaderRefresh();
    this.toast('请输入关键字');
    this.found.fill(this.found.rows);
  };

  private open = ({ establishmentRecordCode: code }: Partial<ProjectFiling>) =>
    this.router.jumpToPage('projectFormEditor', { title: '项目报备单', code });

  render() {
    return (
      <View style={this.styles.containerView}>
        <SearchBar
          isTop
          autoFocus
          placeholder="请输入关键字"
          value={this.state.keyword}
          onChangeText={(keyword) => this.setState({ keyword })}
          onSearch={this.found.restart}
        />
        {this.renderFlatList({
          ...this.found.list,
          onHeaderRefresh: this.refresh,
          renderItem: ({ item }) => <ProjectFilingRow filing={item} onPress={() => this.open(item)} />,
          usualRowHeight: 69,
        })}
      </View>
    );
  }
}
