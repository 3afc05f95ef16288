import { BasePage } from '@app/components/base';
import { DividerLine } from '@app/components/formRow';
import { BackKey } from '@app/components/kit/backKey';
import { FlatList } from '@app/components/kit/FlatList';
import { Image } from '@app/components/kit/Image';
import { EmptyDataView } from '@app/components/lists';
import {
  answerWithChoice,
  cantCancelList,
  chooseAllNum,
  chooseList,
  convertToUser,
  isLabel,
  isOrganization,
  isPerson,
  keyOf,
  type PersonEntry,
} from '@app/services/personSelection';
import { appStyles, color } from '@app/services/theme';
import { nameOf } from '@app/services/tools/plainName';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { EntryCell, kindOf } from '../../EntryCell';

interface SelectedParams {
  /** Handed over by its openers; the page does without. */
  isMore?: boolean;
  fromPageScene?: string;
  canSelectedGroup?: boolean;
  fromInputName?: string;
  editIndex?: unknown;
  /** The picker counts anew and draws its marks. */
  callback?: () => void;
}

type Row = { title: string } | { entry: PersonEntry; isFirst: boolean };

const LABELS = '已选标签';
const CONTACTS = '已选联系人';

/** What the screen shows, by section; a person who must stay chosen comes last. */
function sectionsOf(): Array<[title: string, entries: PersonEntry[]]> {
  const fixed = [...cantCancelList().values()];
  const chosen = [...chooseList()].filter(([key]) => !cantCancelList().has(key)).map(([, entry]) => entry);
  const sections: Array<[string, PersonEntry[]]> = [
    [LABELS, chosen.filter(isLabel)],
    [CONTACTS, [...chosen.filter(isOrganization), ...chosen.filter(isPerson), ...fixed]],
  ];
  return sections.filter(([, entries]) => entries.length);
}

/** Everything that is chosen in the picker: to look through, trim and confirm. */
export class SelectedPage extends BasePage<
  'addressBookControl',
  SelectedParams,
  { folded: readonly string[] }
> {
  state = { folded: [] as readonly string[] };

  private reloadCurrentData = () => {
    this.forceUpdate();
    this.props.callback?.();
  };

  private leave = () => {
    this.props.callback?.();
    this.router.jumpPop();
  };

  private open = (rowData: PersonEntry) =>
    this.router.jumpToPage('affiliatedOrganization', { rowData, reloadList: this.reloadCurrentData });

  private _onDeletes = async (entry: PersonEntry) => {
    if (entry.deleteEnable === false) return;
    if (await this.confirmed(`确定删除该${kindOf(entry)}`, { title: nameOf(entry) })) {
      chooseList().delete(keyOf(entry));
      this.forceUpdate();
    }
  };

  private fileChangeToMembers = () => {
    const { canSelectedGroup, fromPageScene, fromInputName, editIndex } = this.props;
    return this.busily(async () => {
      const chosen = [...chooseList().values()];
      const isDone = canSelectedGroup || chosen.every(isPerson);
      const choosenData = isDone ? chosen : await convertToUser(chosen);
      if (!this.life.isOver) answerWithChoice(fromPageScene, { fromInputName, choosenData, editIndex });
    });
  };

  private fold(title: string) {
    this.setState(({ folded }) => ({
      folded: folded.includes(title) ? folded.filter((each) => each !== title) : [...folded, title],
    }));
  }

  private renderSection(title: string) {
    const isFolded = this.state.folded.includes(title);
    const arrow = isFolded ? this.Images.addressBook_arrowUp : this.Images.addressBook_arrowDown;
    return (
      <TouchableOpacity
        role="button"
        aria-expanded={!isFolded}
        style={styles.section}
        onPress={() => this.fold(title)}
      >
        <Text style={styles.groupTitle}>{title}</Text>
        <Image source={arrow.source} style={styles.arrow} />
      </TouchableOpacity>
    );
  }

  private renderRow = ({ item: row }: { item: Row }) => {
    if ('title' in row) return this.renderSection(row.title);
    const { entry, isFirst } = row;
    return (
      <TouchableOpacity
        role="button"
        style={styles.ground}
        onPress={isPerson(entry) ? undefined : () => this.open(entry)}
        onLongPress={() => this._onDeletes(entry)}
      >
        {!isFirst && <DividerLine style={styles.line} />}
        <EntryCell entry={entry} hasCount />
      </TouchableOpacity>
    );
  };

  render() {
    const { folded } = this.state;
    const sections = sectionsOf();
    const rows = sections.flatMap(([title, entries]): Row[] => [
      { title },
      ...(folded.includes(title) ? [] : entries.map((entry, at) => ({ entry, isFirst: !at }))),
    ]);
    return (
      <View style={this.styles.containerView}>
        {this.renderNavBar({
          title: '已选人员',
          leftButton: this.renderLeftButton({ onPress: this.leave }),
        })}
        <FlatList
          style={styles.fill}
          data={rows}
          renderItem={this.renderRow}
          usualRowHeight={70}
          ListEmptyComponent={<EmptyDataView style={styles.empty} />}
        />
        {sections.length > 0 && (
          <View style={styles.bar}>
            <View style={styles.part}>
              <Text style={styles.link}>{`已选（${chooseAllNum()}）`}</Text>
            </View>
            <TouchableOpacity
              role="button"
              style={[styles.part, styles.filled]}
              onPress={this.fileChangeToMembers}
            >
              <Text style={styles.buttonText}>确定</Text>
            </TouchableOpacity>
          </View>
        )}
        <BackKey onPress={this.leave} />
        {this.renderWaterMark()}
        {this.renderLoading()}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  section: { height: 40, paddingHorizontal: 16, flexDirection: 'row', alignItems: 'center' },
  arrow: { width: 16, height: 16, resizeMode: 'contain' },
  line: { marginLeft: 16 },
  bar: {
    height: 50,
    flexDirection: 'row',
    backgroundColor: color.container,
    borderTopWidth: appStyles.cssSize.minSize,
    borderTopColor: color.divider,
  },
  part: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  empty: { marginTop: 80 },
  groupTitle: { flex: 1, fontSize: 14, color: color.textLevel },
  ground: { backgroundColor: color.container },
  link: { fontSize: 15, color: color.primary },
  filled: { backgroundColor: color.primary },
  buttonText: { fontSize: 15, color: color.textPureWhite },
});
