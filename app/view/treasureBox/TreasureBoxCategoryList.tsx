/*
 * Fetches the links of one category, groups them with sectionsOf and draws them as an alphabet
 * list whose rows open a web page. Loading and time keeping are separate: load runs on mount
 * whether or not the category is selected, and the owner can call it again through a ref, while
 * selected starts and ends the recorded stay. stay holds the handle of the running measurement and
 * is undefined between stays.
 */
import { BasePage } from '@app/components/base';
import { EmptyDataView } from '@app/components/lists';
import { type AlphabetSection, AlphabetSectionList } from '@app/components/widgets/AlphabetSectionList';
import { apiTableIndex } from '@app/services/api';
import { host } from '@app/services/native/host';
import { color } from '@app/services/theme';
import { Dimensions, StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { type Link, type LinkSection, sectionsOf, shortTitle, type TreasureBoxLink } from './links';

interface Props {
  boxCode: string;
  categoryCode: string;
  /** Label of the category, under which the stay is recorded. */
  categoryName: string;
  selected: boolean;
}

/** The links of a category by letter. */
export class TreasureBoxCategoryList extends BasePage<'main', Props, { sections: LinkSection[] }> {
  state: { sections: LinkSection[] } = { sections: [] };
  private stay?: string;

  componentDidMount() {
    if (this.props.selected) this.beginStay();
    this.load();
  }

  componentDidUpdate({ selected }: Props) {
    // Updates also come from the list's own setState, as when links arrive; without this guard
    // each of them would begin another stay and lose the handle of the running one.
    if (this.props.selected === selected) return;
    if (this.props.selected) this.beginStay();
    else this.endStay();
  }

  componentWillUnmount() {
    // Ends the stay of a category that is still selected; for the others stay is already undefined
    // and nothing is sent.
    this.endStay();
  }

  private beginStay() {
    this.stay = host.Tracking.beginDuration(this.props.categoryName);
  }

  private endStay() {
    if (this.stay) host.Tracking.endDuration(this.stay);
    // Cleared so that a list that is deselected and then unmounted does not end the same stay
    // twice.
    this.stay = undefined;
  }

  /** A failure or an empty reply leaves the links as they are. */
  load = () =>
    this.fetch<{ pageData?: TreasureBoxLink[] }>({
      url: apiTableIndex.MainApi.getWebUrlList,
      body: { treasureBoxCode: this.props.boxCode, categoryCode: this.props.categoryCode, pageSize: 2000 },
      take: (data) => {
        const links = data?.pageData;
        if (links?.length) this.setState({ sections: sectionsOf(links) });
      },
      failed: () => {},
    });

  /**
   * The row has the full name, cut by its width to one line; the title of the opened page is cut
   * by count, so 11 signs become the first 9 and "...".
   */
  private renderLink = ({ item }: { item: Link }) => {
    return (
      <TouchableOpacity
        style={styles.row}
        onPress={() =>
          this.router.jumpToPage('webViewContainer', {
            title: shortTitle(item.name),
            url: item.url,
            webView: true,
          })
        }
      >
        <Text numberOfLines={1} style={styles.buttonText}>
          {item.name}
        </Text>
      </TouchableOpacity>
    );
  };

  private renderLetter = ({ section }: { section: AlphabetSection<Link> }) => {
    return (
      <View style={styles.letter}>
        <Text style={styles.note}>{section.pinYin}</Text>
      </View>
    );
  };

  render() {
    const { width, height } = Dimensions.get('window');
    return (
      <AlphabetSectionList<Link>
        sectionData={this.state.sections}
        renderItem={this.renderLink}
        renderSectionHeader={this.renderLetter}
        sectionHeight={30}
        itemHeight={60}
        width={width - 20}
        callbackRefresh={this.load}
        emptyView={<EmptyDataView style={{ width, height: height - 64 }} />}
      />
    );
  }
}

/**
 * row and letter must keep the heights 60 and 30, which render passes on as itemHeight and
 * sectionHeight.
 */
const styles = StyleSheet.create({
  row: {
    height: 60,
    justifyContent: 'center',
    paddingLeft: 16,
    paddingRight: 36,
    borderBottomWidth: StyleSheet.hairlineWidth,
    backgroundColor: color.container,
    borderBottomColor: color.divider,
  },
  letter: { height: 30, justifyContent: 'center', paddingLeft: 16, backgroundColor: color.background },
  buttonText: { fontSize: 17, color: color.textPrimary },
  note: { fontSize: 14, color: color.textSecondary },
});
