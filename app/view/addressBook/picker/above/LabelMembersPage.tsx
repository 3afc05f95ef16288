import { BasePage } from '@app/components/base';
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
  takeOut,
} from '@app/services/personSelection';
import { View } from 'react-native';
import { PickerContactRow } from '../rows';

interface LabelMembersParams {
  /** Handed over by its openers; the page does without. */
  isLastSelected?: readonly PersonEntry[];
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

  private onClickUsers = (member: PersonEntry) => {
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

  private leftButtonClick = () => {
    const { data: label, callbackLabel } = this.props;
    const { marked } = this.state;
    const { members } = this;
    const chosen = members.filter((member) => marked.has(keyOf(member)));
    const isWhole = chosen.length === members.length;
    for (const member of members) if (!marked.has(keyOf(member))) takeOut(member);
    for (const member of chosen) {
      const known = chooseList().get(keyOf(member));
      // As members of the label they are not counted beside it when it is chosen as a whole.
      if (known || !isWhole)
        chooseList().set(keyOf(member), { ...member, objectType: 'Users', ...known, parentID: label.code });
    }
    if (isWhole) {
      chooseList().set(label.code, label);
      callbackLabel?.(label);
    } else {
      chooseList().delete(label.code);
      callbackLabel?.(chosen, label);
    }
    this.router.jumpPop();
  };

  private renderMember = ({ item }: { item: PersonEntry }) => (
    <PickerContactRow
      rowData={item}
      isMarked={this.state.marked.has(keyOf(item))}
      isMore={this.props.isMore}
      onClick={this.onClickUsers}
    />
  );

  render() {
    return (
      <View style={this.styles.containerView}>
        {this.renderNavBar({
          title: '标签成员',
          leftButton: this.renderLeftButton({ onPress: this.leftButtonClick }),
        })}
        <FlatList
          data={this.members}
          renderItem={this.renderMember}
          usualRowHeight={70}
          ListEmptyComponent={<EmptyDataView style={{ marginTop: 80 }} />}
        />
        <BackKey onPress={this.leftButtonClick} />
        {this.renderWaterMark()}
      </View>
    );
  }
}
