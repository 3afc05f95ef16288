/*
 * Offers the figures of the data card in a sheet, split into those added and those left. It keeps
 * no state: each drag, removal or addition builds a complete new list of keys, which goes to the
 * parent and into personal storage. The new list then comes back as a prop and the split is made
 * afresh.
 */
import { BasePage } from '@app/components/base';
import { Image } from '@app/components/kit/Image';
import { globals } from '@app/services/globals';
import { color } from '@app/services/theme';
import { ScrollView, StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { inOrder } from './choice';
import { EditorRows } from './EditorRows';
import { Sheet } from './Sheet';

interface DataCardItem {
  name: string;
  key: string;
}

interface Props {
  visible: boolean;
  setVisible: (visible: boolean) => void;
  cardKeys: string[];
  allDataCard: DataCardItem[];
  /**
   * Gets the whole new list, not just the key that changed.
   */
  updateCardKey: (keys: string[]) => void;
}

/** Choice and order of the figures on the data card. */
export class DataCardEditor extends BasePage<'main', Props> {
  /**
   * The storage key must be the one that DataCard reads at mount. A failed write is ignored, so
   * the choice then holds only as long as that card is mounted.
   */
  private save(keys: string[]) {
    this.props.updateCardKey(keys);
    globals.storageUtil.setPersonalValue('savedCardKeys', keys).catch(() => {});
  }

  /**
   * An added figure goes to the end: with a shown, a tap on b saves a, b.
   */
  private renderOffer = ({ name, key }: DataCardItem) => (
    <TouchableOpacity
      key={key}
      role="button"
      accessibilityLabel={`添加${name}`}
      style={styles.offer}
      onPress={() => this.save([...this.props.cardKeys, key])}
    >
      <Image source={this.Images.kvzWork_scadd.source} style={styles.icon} />
      <Text style={styles.text}>{name}</Text>
    </TouchableOpacity>
  );

  render() {
    const { visible, setVisible, cardKeys, allDataCard } = this.props;
    // Goes through cardKeys first to keep the user's order, and drops keys that no card has: b, x,
    // a gives the cards b and a. The objects are those of allDataCard itself, so they stay the
    // same between renders, as EditorRows needs for finding its rows by item.
    const added = cardKeys.flatMap((key) => allDataCard.filter((card) => card.key === key));
    // These keep the order of allDataCard, whatever order the user gave the added ones.
    const others = allDataCard.filter(({ key }) => !cardKeys.includes(key));
    return (
      <Sheet title="数据卡片管理" visible={visible} onClose={() => setVisible(false)}>
        <ScrollView>
          <Text style={styles.heading}>已添加卡片</Text>
          <EditorRows
            data={added}
            rowStyle={styles.row}
            onOrder={(order) => this.save(inOrder(added, order).map(({ key }) => key))}
            onRemove={({ key }) => this.save(cardKeys.filter((each) => each !== key))}
          />
          <Text style={styles.heading}>未添加卡片</Text>
          {others.map(this.renderOffer)}
          {others.length === 0 && (
            <View style={styles.none}>
              <Text style={styles.quiet}>没有需要添加的卡片了</Text>
            </View>
          )}
        </ScrollView>
      </Sheet>
    );
  }
}

const styles = StyleSheet.create({
  heading: { paddingHorizontal: 16, paddingTop: 12, paddingBottom: 6, fontSize: 13, color: color.textLevel },
  row: { marginLeft: 9 },
  offer: { height: 48, marginLeft: 9, flexDirection: 'row', alignItems: 'center' },
  icon: { width: 20, height: 20, marginHorizontal: 14 },
  none: { height: 400, alignItems: 'center', justifyContent: 'center' },
  text: { fontSize: 15, color: color.textPrimary },
  quiet: { color: color.textSecondary },
});
