/*
 * Fetches the topics of the manual on mount and lays them out as cards, three to a row; a tap
 * opens the topic's HTML in the scene htmlViewContainer. items holds the request and its result:
 * load starts it, read turns the reply into a list, and its render hands that list to renderItems.
 * Other modules get ManualList as wrapped by tracked.
 */
import { BasePage, tracked } from '@app/components/base';
import { Image } from '@app/components/kit/Image';
import { EmptyDataView } from '@app/components/lists';
import { trackEventNames } from '@app/services/strings';
import { color } from '@app/services/theme';
import { ScrollView, StyleSheet, Text, TouchableOpacity, View } from 'react-native';

interface ManualItem {
  name: string;
  /** Address of its picture. */
  icon?: string;
  /** HTML. */
  content?: string;
}

/** As wide as the screen, and no wider. */
const fitting =
  "<header><meta name='viewport' content='width=device-width, initial-scale=1.0, maximum-scale=1.0, minimum-scale=1.0, user-scalable=no'><style>img{max-width:100%}</style></header>";

/** What the group has written about the app, by topic. */
class ManualList extends BasePage<'userManual'> {
  private items = this.loaded<readonly ManualItem[], { data?: ManualItem[] }>({
    url: () => `${this.comApis.getManualList}?pageSize=100`,
    // A reply without data becomes an empty list, which renderItems shows as the empty view and
    // not as a failure.
    read: (found) => found?.data ?? [],
  });

  componentDidMount() {
    this.items.load();
  }

  /**
   * The header goes first so that its viewport and image limit apply to the content; a topic
   * without content opens with the header alone.
   */
  private open = ({ name, content = '' }: ManualItem) =>
    this.router.jumpToPage('htmlViewContainer', { title: name, data: fitting + content });

  private renderItem = (item: ManualItem, at: number) => {
    // 80 is the grid's padding, 2 x 10, and the side margins of three cards, 6 x 10. At 360 a card
    // is about 93 wide and at least 124 high; larger margins without a larger 80 would push the
    // third card into the next row.
    const width = (this.windowWidth - 80) / 3;
    const side = this.utils.switchScaleSize(60);
    return (
      <TouchableOpacity
        key={`${item.name}${at}`}
        role="button"
        style={[styles.card, { width, minHeight: (width * 4) / 3 }]}
        onPress={() => this.open(item)}
      >
        <Image source={{ uri: item.icon }} style={{ width: side, height: side, margin: 15 }} />
        <Text numberOfLines={2} style={styles.name}>
          {item.name}
        </Text>
      </TouchableOpacity>
    );
  };

  private renderItems = (items: readonly ManualItem[]) =>
    items.length ? (
      <ScrollView style={{ flex: 1 }} contentContainerStyle={styles.grid}>
        {items.map(this.renderItem)}
      </ScrollView>
    ) : (
      <EmptyDataView message="暂无数据" />
    );

  render() {
    return (
      <View style={this.styles.containerView}>
        {this.renderNavBar({ title: '使用手册' })}
        {this.items.render(this.renderItems)}
        {this.renderLoading()}
      </View>
    );
  }
}

export const UserManualPage = tracked(trackEventNames.Track_HandBook, ManualList);

const styles = StyleSheet.create({
  grid: { flexDirection: 'row', flexWrap: 'wrap', paddingHorizontal: 10 },
  card: {
    marginTop: 10,
    marginBottom: 12,
    marginHorizontal: 10,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 10,
    backgroundColor: color.container,
  },
  // As far from the edge as the picture.
  name: {
    maxWidth: '100%',
    marginBottom: 15,
    paddingHorizontal: 6,
    fontSize: 13,
    lineHeight: 18,
    textAlign: 'center',
    textWrap: 'balance',
    color: color.textPrimary,
  },
});
