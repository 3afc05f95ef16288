import { BasePage } from '@app/components/base';
import { afterInteractions } from '@app/components/kit/afterInteractions';
import { SearchBar } from '@app/components/searchBar';
import { AddressBookControlApi } from '@app/services/api/AddressBookControlApi';
import { host } from '@app/services/native/host';
import type { PersonEntry } from '@app/services/personSelection';
import { addressBook as texts } from '@app/services/strings/addressBook';
import type { ReactNode } from 'react';
import { View } from 'react-native';
import { SearchHistoryBoard } from './SearchHistoryBoard';
import { readHistory, recordWord, storeHistory } from './searchHistory';

interface SearchState {
  keyWord: string;
  /** The words on the board, which is shown while there are some; undefined: it is put away. */
  historyListData?: readonly string[];
}

/** Finds colleagues by name or number, and remembers what was searched for. */
export abstract class PersonSearchPage<M extends string, P> extends BasePage<M, P, SearchState> {
  state: SearchState = { keyWord: this.firstWord() };

  protected found = this.pagedRows<PersonEntry>({
    url: () => AddressBookControlApi.contactsSearch,
    pageSize: 15,
    failsWith: 'Error',
    wanted: () => {
      const { keyWord } = this.state;
      if (keyWord) void recordWord(keyWord);
      return { searchContent: encodeURIComponent(keyWord) };
    },
    rowsOf: (data) => data?.queryResult,
  });

  protected abstract renderPerson(person: PersonEntry): ReactNode;

  /** What is searched for at once. */
  protected firstWord() {
    return '';
  }
  /** The button beside the field searches for nothing, too. */
  protected findsAll = false;
  protected leave = () => this.router.jumpPop();

  componentDidMount() {
    // Whoever types while the page slides in searches when they are ready.
    const isSearching = !!this.state.keyWord;
    const opening = afterInteractions(() => {
      if (isSearching) this.found.reload();
      else void this.showBoard();
    });
    this.life.endsWith(opening.cancel);
  }

  private async showBoard() {
    const board = await readHistory();
    if (!this.life.isOver && !this.state.keyWord) this.setState({ historyListData: board });
  }

  private type = (keyWord: string) =>
    this.setState({ keyWord }, () => {
      if (!keyWord) void this.showBoard();
    });

  private search = () => {
    host.Keyboard.dismiss();
    this.setState({ historyListData: undefined }, this.found.restart);
  };

  private searchAgain = (keyWord: string) => this.setState({ keyWord }, this.search);

  private changeHistory = (board: readonly string[]) => {
    this.setState({ historyListData: board });
    void storeHistory(board);
  };

  private renderRow = ({ item }: { item: PersonEntry }) => <>{this.renderPerson(item)}</>;

  render() {
    const { keyWord, historyListData } = this.state;
    return (
      <View style={this.styles.containerView}>
        <SearchBar
          isTop
          autoFocus
          placeholder={texts.abSearchPlaceholder}
          btnContent={texts.abSearchButton}
          value={keyWord}
          onChangeText={this.type}
          onSearch={this.search}
          btnClick={this.findsAll ? this.search : undefined}
          back={this.leave}
        />
        <View style={{ flex: 1 }}>
          {this.renderFlatList<PersonEntry>({
            ...this.found.list,
            renderItem: this.renderRow,
            usualRowHeight: 70,
            keyboardShouldPersistTaps: 'handled',
          })}
          {historyListData?.length ? (
            <SearchHistoryBoard
              words={historyListData}
              onSearch={this.searchAgain}
              onChange={this.changeHistory}
            />
          ) : null}
        </View>
        {this.renderWaterMark()}
      </View>
    );
  }
}
