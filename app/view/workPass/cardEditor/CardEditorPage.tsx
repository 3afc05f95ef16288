/*
 * Lets the user add, remove and reorder cards, with the chosen ones listed above those left out.
 * Adding and removing run a rule over both lists and put the result in the state, while a drag
 * only records an order of keys that is applied whenever the chosen list is read for storing,
 * changing or handing over. Outside preset mode a change is stored at once. In preset mode nothing
 * is written here, and the lists reach the opener only through the callback at unmount.
 */
import { BasePage } from '@app/components/base';
import { pictureNamed } from '@app/components/images';
import { Image } from '@app/components/kit/Image';
import { MainButton } from '@app/components/widgets/MainButton';
import {
  type BuiltInCard,
  type CardEntry,
  type CardLists,
  isServerCard,
} from '@app/components/workbench/workCards';
import { cardChoice } from '@app/services/appMenus';
import { eventBus } from '@app/services/events';
import { globals } from '@app/services/globals';
import { color } from '@app/services/theme';
import { words } from '@app/services/tools/words';
import { ScrollView, StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { addCard, inOrder, removeCard } from './choice';
import { EditorRows } from './EditorRows';

interface Params extends CardLists {
  /** Handed over by its openers; the page does without. */
  apis?: object;
  basementData?: unknown;
  /** The cards of a workbench that is entered for the first time: nothing holds before the user confirms. */
  isPreset?: boolean;
  /**
   * Runs when the page unmounts, however the user leaves it. The button that sets confirm is drawn
   * only in preset mode, so an opener must read confirm there before it takes the lists as
   * accepted.
   */
  callback?: (result: EditorState) => void;
}

interface EditorState extends CardLists {
  confirm: boolean;
}

/** The user's choice and order of the cards on the work tab. */
export class CardEditorPage extends BasePage<'main', Params, EditorState> {
  /**
   * The lists are taken from the props once, at construction; later changes of the props do not
   * reach the page.
   */
  state: EditorState = {
    chosenData: this.props.chosenData ?? [],
    excludedData: this.props.excludedData ?? [],
    confirm: false,
  };
  /**
   * Keys from the last drag, or undefined while chosenData already stands in the right order. It
   * lives outside the state, so a drag does not render the page again and chosenData itself keeps
   * its earlier order until the next add or remove.
   */
  private order?: string[];

  /**
   * Passes the list through shown, because after a drag the state alone would hand back the old
   * order.
   */
  componentWillUnmount() {
    this.props.callback?.({ ...this.state, chosenData: this.shown() });
  }

  private shown = () => inOrder(this.state.chosenData, this.order);

  /**
   * The write is not awaited, so the screen never waits for it. The two lists are named one by
   * one, which keeps any other field of the argument out of the stored value.
   */
  private store(lists: CardLists) {
    void cardChoice.write(globals.userInfo?.workPlatformID ?? '', 'user', {
      chosenData: lists.chosenData,
      excludedData: lists.excludedData,
    });
  }

  /**
   * The keys must be set before shown is called, since shown reads them to build the list that is
   * stored.
   */
  private reorder = (keys: string[]) => {
    this.order = keys;
    if (!this.props.isPreset) this.store({ chosenData: this.shown(), excludedData: this.state.excludedData });
  };

  /**
   * The rule gets the list in its dragged order, so that order becomes part of the new chosenData.
   * Only then may the keys be cleared: cleared earlier, the drag would be lost; kept, they would
   * be applied to a list that has gained or lost a card.
   */
  private change(rule: typeof addCard, card: CardEntry) {
    const lists = rule({ chosenData: this.shown(), excludedData: this.state.excludedData }, card);
    this.order = undefined;
    this.setState(lists);
    if (this.props.isPreset) return;
    eventBus.emit('updateCards', lists);
    this.store(lists);
  }

  /**
   * Leaving waits for the setState callback, because componentWillUnmount reads confirm from the
   * state. Popping straight away could report false.
   */
  private confirm = () => this.setState({ confirm: true }, () => this.router.jumpPop());

  private renderTile = (card: CardEntry, at: number) => {
    const width = this.windowWidth;
    const add = () => this.change(addCard, card);
    if (!isServerCard(card)) {
      const { image, proportion, name } = card as BuiltInCard;
      // The picture fills the window but for 20 points, and proportion is height divided by width.
      // In a window 375 wide, a proportion of 0.4 gives 355 by 142.
      const size = { width: width - 20, height: (width - 20) * Number(proportion) };
      return (
        <TouchableOpacity
          key={at}
          role="button"
          accessibilityLabel={words`添加${name}`}
          style={styles.tile}
          onPress={add}
        >
          <Image source={pictureNamed(image)!} resizeMode="contain" style={size} />
        </TouchableOpacity>
      );
    }
    // A server card without this info has no picture address, so it gets no tile although it stays
    // in excludedData.
    if (!card.otherCardInfo) return null;
    // The 48 points are the tile's side margins and padding, 2 × 8 + 2 × 16. The height keeps a
    // ratio of 654 to 237: a window 375 wide gives 327 by 118.5.
    const size = { width: width - 48, height: ((width - 48) * 237) / 654 };
    return (
      <TouchableOpacity
        key={at}
        role="button"
        accessibilityLabel={words`添加${card.name}`}
        style={[styles.tile, styles.serverTile]}
        onPress={add}
      >
        <Text style={styles.link}>添加卡片</Text>
        <Text style={styles.tileName}>{card.name}</Text>
        <Image source={{ uri: card.otherCardInfo.imageUrlPath }} style={size} />
      </TouchableOpacity>
    );
  };

  private renderHeading = (title: string) => <Text style={styles.heading}>{title}</Text>;

  render() {
    const { isPreset } = this.props;
    const { chosenData, excludedData } = this.state;
    return (
      <View style={styles.page}>
        {this.renderNavBar({ title: isPreset ? '卡片预设' : '卡片管理' })}
        <ScrollView contentContainerStyle={styles.content}>
          {isPreset && (
            <Text style={styles.hint}>请预先设置您的工作台卡片，后续可到工作台自定义卡片处继续修改</Text>
          )}
          {this.renderHeading('已添加卡片')}
          <EditorRows
            data={chosenData}
            onOrder={this.reorder}
            onRemove={(card) => this.change(removeCard, card)}
          />
          {this.renderHeading('未添加卡片')}
          {excludedData.map(this.renderTile)}
          {excludedData.length === 0 && (
            <View style={styles.none}>
              <Text style={styles.quiet}>没有需要添加的卡片了</Text>
            </View>
          )}
        </ScrollView>
        {isPreset && <MainButton isBar title="确定设置" onPress={this.confirm} />}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  content: { paddingBottom: 24 },
  hint: { paddingHorizontal: 16, paddingTop: 12, fontSize: 13, lineHeight: 20, color: color.textLevel },
  heading: { paddingHorizontal: 16, paddingTop: 16, paddingBottom: 8, fontSize: 14, color: color.textLevel },
  tile: { alignSelf: 'center', marginBottom: 12, borderRadius: 8, overflow: 'hidden' },
  serverTile: { padding: 16, marginHorizontal: 8, backgroundColor: color.container },
  tileName: { marginVertical: 8, fontSize: 16, fontWeight: '600', color: color.textPrimary },
  none: { height: 400, alignItems: 'center', justifyContent: 'center' },
  link: { fontSize: 14, color: color.primary },
  page: { flex: 1, backgroundColor: color.background },
  quiet: { color: color.textSecondary },
});
