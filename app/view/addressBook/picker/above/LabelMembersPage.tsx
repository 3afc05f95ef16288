import { BasePage } from '@app/components/base';
import { DividerLine } from '@app/components/formRow';
import { BackKey } from '@app/components/kit/backKey';
import { FlatList } from '@app/components/kit/FlatList';
import { EmptyDataView } from '@app/components/lists';
import {
  answerWithChoice,
  cantCancelList,
  chooseList,
  keyOf,
  overLimit,
  type PersonalLabel,
  type PersonEntry,
  ruleAgainst,
} from '@app/services/personSelection';
import { appStyles } from '@app/services/theme';
import { StyleSheet, TouchableOpacity, View } from 'react-native';
import { CheckMark, PickerPersonCell } from '../rows';

interface LabelMembersParams {
  data: PersonalLabel;
  list: PersonEntry[];
  /** The label is chosen as a whole. */
  selected?: boolean;
  isMore?: boolean;
  fromPageScene?: string;
  fromInputName?: string;
  editIndex?: unknown;
  selectShareUsers?: boolean;
  /** Told once on the way back: the label alone when all of it is chosen, else the chosen members and the label. */
  callbackLabel?: (chosen: PersonEntry[] | PersonalLabel, label?: PersonalLabel) => void;
}

/** The members of a label, to choose some of them or all. */
export class LabelMembersPage extends BasePage<
  'addressBookControl',
  LabelMembersParams,
  { marked: ReadonlySet<string> }
> {
  private members = this.props.list ?? [];
  state = {
    marked: new Set(
      this.members.map(keyOf).filter((key) => this.props.selected || chooseList().has(key)),
    ) as ReadonlySet<string>,
  };

  /** What is marked here joins the selection only on the way back, in place of the label, and counts already. */
  private tooMany(person: PersonEntry) {
    const { marked } = this.state;
    const rest = new Map(chooseList());
    rest.delete(this.props.data.code);
    for (const member of this.members) if (!marked.has(keyOf(member))) rest.delete(keyOf(member));
    const beside = this.members.filter((member) => marked.has(keyOf(member)) && !rest.has(keyOf(member)));
    return overLimit([...beside, person], rest);
  }

  private tap = (member: PersonEntry) => {
    const { selected, isMore, selectShareUsers, fromPageScene, fromInputName, editIndex } = this.props;
    const { marked } = this.state;
    const key = keyOf(member);
    const choosenData = selected ? [] : [...cantCancelList().values()];
    const isMarked = marked.has(key);
    const person: PersonEntry = { ...member, objectType: 'Users' };
    const refusal =
      ruleAgainst(person, { selectShareUsers, choosenData }) ?? (isMarked ? undefined : this.tooMany(person));
    if (refusal) return this.toast(refusal);
    if (!isMore) return answerWithChoice(fromPageScene, { fromInputName, choosenData: [person], editIndex });
    const next = new Set(marked);
    if (!next.delete(key)) next.add(key);
    this.setState({ marked: next });
  };

  private leave = () => {
    const { data: label, callbackLabel } = this.props;
    const { marked } = this.state;
    const { members } = this;
    const chosen = members.filter((member) => marked.has(keyOf(member)));
    if (chosen.length === members.length) {
      chooseList().set(label.code, label);
      callbackLabel?.(label);
    } else {
      chooseList().delete(label.code);
      for (const member of members) {
        const key = keyOf(member);
        if (!marked.has(key)) chooseList().delete(key);
        else if (!chooseList().has(key)) chooseList().set(key, { ...member, objectType: 'Users' });
      }
      callbackLabel?.(chosen, label);
    }
    this.router.jumpPop();
  };

  private renderMember = ({ item }: { item: PersonEntry }) => {
    const isMarked = this.state.marked.has(keyOf(item));
    return (
      <TouchableOpacity
        role="checkbox"
        aria-checked={isMarked}
        style={{ backgroundColor: appStyles.color.container }}
        onPress={() => this.tap(item)}
      >
        <View style={styles.row}>
          <CheckMark isMarked={isMarked} />
          <PickerPersonCell rowData={item} />
        </View>
        <DividerLine style={styles.line} />
      </TouchableOpacity>
    );
  };

  render() {
    return (
      <View style={this.styles.containerView}>
        {this.renderNavBar({
          title: '标签成员',
          leftButton: this.renderLeftButton({ onPress: this.leave }),
        })}
        <FlatList
          data={this.members}
          renderItem={this.renderMember}
          usualRowHeight={70}
          ListEmptyComponent={<EmptyDataView style={styles.empty} />}
        />
        <BackKey onPress={this.leave} />
        {this.renderWaterMark()}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  row: { height: 70, paddingLeft: 16, flexDirection: 'row', alignItems: 'center' },
  line: { marginLeft: 50 },
  empty: { marginTop: 80 },
});
