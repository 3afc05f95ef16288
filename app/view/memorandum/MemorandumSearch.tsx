import { BasePage } from '@app/components/base';
import { FlatList } from '@app/components/kit/FlatList';
import { SearchBar } from '@app/components/searchBar';
import { View } from 'react-native';
import { NoteRow } from './NoteRow';
import { holdsText, type MemorandumNote } from './notes';

const WINDOW = 10;

interface State {
  searchText: string;
  data: readonly MemorandumNote[];
}

/** Finds notes by a word. Each press of the search looks through further ones. */
export class MemorandumSearch extends BasePage<'memorandum', {}, State> {
  state: State = { searchText: '', data: [] };
  private pageIndex = 0;

  private type = (searchText: string) => {
    this.life.forget('search');
    this.pageIndex = 0;
    this.setState({ searchText, data: [] });
  };

  private search = () => {
    const { searchText } = this.state;
    this.fetch<MemorandumNote[]>({
      url: this.apis.getMemorandum,
      body: { pageIndex: this.pageIndex, pageSize: WINDOW, key: encodeURIComponent(searchText) },
      kind: 'search',
      loading: true,
      take: (found) => {
        if (!found?.length) return this.toast('没有更多了');
        this.pageIndex += WINDOW;
        const matching = found.filter((note) => holdsText(note, searchText));
        this.setState(({ data }) => ({ data: [...data, ...matching] }));
      },
    });
  };

  private refresh = () => {
    if (!this.life.isOver) this.setState({ data: [] }, this.searchAnew);
  };
  private searchAnew = () => {
    this.pageIndex = 0;
    this.search();
  };

  private open = (note: MemorandumNote) =>
    this.router.jumpToPage('memorandumDetail', {
      ...note,
      memorandumTitle: note.title,
      refresh: this.refresh,
    });

  render() {
    return (
      <View style={this.styles.containerView}>
        <SearchBar
          isTop
          autoFocus
          placeholder="请输入搜索内容"
          value={this.state.searchText}
          onChangeText={this.type}
          onSearch={this.search}
        />
        <FlatList
          data={this.state.data}
          keyExtractor={({ code }) => code}
          renderItem={({ item }) => <NoteRow note={item} onPress={this.open} />}
        />
        {this.renderLoading()}
      </View>
    );
  }
}
