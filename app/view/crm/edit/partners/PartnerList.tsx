/*
 * Loads projects or companies of one type in a single request and narrows them on the phone as the
 * user types. The answer is kept whole in `all`, while `items` holds the rows that are drawn;
 * `narrow` fills the second from the first. The typed word lives in the state, so it also applies
 * to an answer that comes later. A press hands the item to `onChoose` and leaves the page.
 */
import { BasePage } from '@app/components/base';
import { SearchField } from '@app/components/kit/SearchField';
import { globals } from '@app/services/globals';
import { color } from '@app/services/theme';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';

/** A project, a partner or an investor. */
export interface ProjectOrPartnerItem {
  code: string;
  name: string;
  address?: string;
  creatorName?: string;
  /** Of a company: what it is to the group. */
  type?: number;
}

interface PartnerListProps {
  tabLabel?: string;
  /** 1 projects, 2 partners, 3 investors. */
  type: number;
  placeholder: string;
  /** What a typed word is looked for in. */
  textsOf: (item: ProjectOrPartnerItem) => string[];
  onChoose: (item: ProjectOrPartnerItem) => void;
}

/** All projects or companies of one sort that the user knows; what is typed narrows them down. */
export class PartnerList extends BasePage<'crm', PartnerListProps, { word: string }> {
  state = { word: '' };
  /**
   * Not replaced by a search, so deleting the word brings everything back without a request.
   */
  private all: readonly ProjectOrPartnerItem[] = [];

  private items = this.pagedRows<ProjectOrPartnerItem>({
    url: () => this.apis.urlForQueryProjectOrPartner,
    body: () => ({ logOnName: globals.userInfo?.logonName, type: this.props.type }),
    // One answer holds everything, so no further page is asked for.
    isLast: () => true,
    loading: true,
    failed: ({ isTold, message }) => isTold && this.toast(message),
    // A word typed during the loading could not be applied then; it is now.
    arrived: (_, items) => {
      this.all = items;
      if (this.state.word) this.narrow(this.state.word);
    },
  });

  componentDidMount() {
    this.items.reload();
  }

  /** The user has come back to this tab: there may be something by now. */
  shown() {
    // An empty list may mean a failed request, nothing found or one still running; a filled one is
    // not loaded again.
    if (!this.all.length) this.items.reload();
  }

  private narrow = (word: string) => {
    const { textsOf } = this.props;
    // Set before the early return, so the field keeps what is typed and `arrived` finds the word.
    this.setState({ word });
    // They are still on their way.
    if (!this.all.length) return;
    // One matching text is enough: 解放东路 finds a company by its address. Upper and lower case are
    // told apart.
    this.items.fill(
      word ? this.all.filter((item) => textsOf(item).some((text) => text.includes(word))) : this.all,
    );
  };

  private choose(item: ProjectOrPartnerItem) {
    // The choice is handed over first, while this page is still open.
    this.props.onChoose(item);
    this.router.jumpPop();
  }

  private renderItem = ({ item }: { item: ProjectOrPartnerItem }) => (
    <TouchableOpacity style={styles.row} onPress={() => this.choose(item)}>
      <View style={styles.words}>
        <Text style={styles.name}>{item.name}</Text>
        {item.address ? (
          <Text numberOfLines={1} style={styles.address}>
            {item.address}
          </Text>
        ) : null}
      </View>
      <Text numberOfLines={1} style={styles.creator}>
        {item.creatorName}
      </Text>
    </TouchableOpacity>
  );

  render() {
    return (
      <View style={styles.page}>
        <View style={styles.search}>
          <SearchField
            value={this.state.word}
            placeholder={this.props.placeholder}
            onChangeText={this.narrow}
          />
        </View>
        {this.renderFlatList<ProjectOrPartnerItem>({
          ...this.items.list,
          renderItem: this.renderItem,
          // Items with an empty code would share a key, so their position serves instead.
          keyExtractor: ({ code }, at) => code || at,
          usualRowHeight: 77,
          keyboardShouldPersistTaps: 'handled',
        })}
        {this.renderLoading()}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: color.container },
  search: { padding: 16 },
  row: {
    minHeight: 76,
    padding: 16,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderColor: color.divider,
  },
  words: { flex: 1, minWidth: 0, gap: 6 },
  name: { fontSize: 14, lineHeight: 20, color: color.textPrimary },
  address: { fontSize: 12, lineHeight: 17, color: color.textSecondary },
  creator: { maxWidth: '30%', fontSize: 12, color: color.textPrimary },
});
