/*
 * Collects the people from outside who join a trip, with a reason for trips abroad or with costs
 * for others. The whole form is one `Outsiders` state, filled from `theLastData`, and the rows
 * change it through `rename`, `_addUser` and `_deleteUser`. `_submit` checks it, turns it into an
 * `ExternalTravellerInfo` for the callback and leaves the page. `KeptEntries` is given the same
 * state and can put kept entries back into it.
 */
import { BasePage } from '@app/components/base';
import { type Kept, KeptEntries } from '@app/components/form/KeptEntries';
import { draftOf } from '@app/services/storage/draft';
import { color } from '@app/services/theme';
import { tidyName } from '@app/services/tools/plainName';
import { ScrollView, StyleSheet, Text, TextInput, View } from 'react-native';
import { AmountRow } from '../../parts/AmountRow';
import { CountedText } from '../../parts/CountedText';
import type { ExternalTraveller, ExternalTravellerInfo } from '../records';
import { PersonLine } from '../staff/PersonLine';
import {
  type AmountField,
  amountFields,
  amountLabels,
  amountsFrom,
  infoFrom,
  newOutsider,
  type Outsiders,
  outsidersFrom,
  problemOf,
  tidyAmount,
} from './outsiders';

interface Params {
  /** People from outside need a reason there, and costs elsewhere. */
  overseas?: boolean;
  theLastData?: ExternalTravellerInfo;
  callback?: (info: ExternalTravellerInfo) => void;
}

/**
 * The 50th person can still be added; a press on add after that shows a message and changes
 * nothing.
 */
const MOST_PEOPLE = 50;

/** Who comes along from outside, and why or at what cost. */
export class ExternalInformationPage extends BasePage<'travelApplication', Params, Outsiders> {
  /**
   * Read once when the page is created; from then on the state is what counts.
   */
  state = outsidersFrom(this.props.theLastData);
  private isOverseas = this.props.overseas === true;
  /**
   * Both kinds of trip use this one draft; `of` in `render` says which kind the entries belong to.
   */
  private draft = draftOf<Kept<Outsiders>>('externalTravellers');

  /**
   * Finds the person by object and not by name, so two people with the same name stay apart. The
   * copy keeps its `code`, which is the key of the row.
   */
  private rename(person: ExternalTraveller, text: string) {
    this.setState(({ userList }) => ({
      userList: userList.map((each) => (each === person ? { ...each, name: tidyName(text) } : each)),
    }));
  }

  private _addUser(person: ExternalTraveller) {
    const { userList } = this.state;
    if (userList.length >= MOST_PEOPLE) return this.toast(`人数不能超过${MOST_PEOPLE}`);
    // Puts the new row right below the one whose button was pressed: adding at A in A, B gives A,
    // new, B.
    this.setState({ userList: userList.toSpliced(userList.indexOf(person) + 1, 0, newOutsider()) });
  }

  private _deleteUser(person: ExternalTraveller) {
    const { userList } = this.state;
    // The last row is blanked and not removed, so there is still a field to type in.
    if (userList.length === 1) return this.rename(person, '');
    this.setState({ userList: userList.filter((each) => each !== person) });
  }

  private _submit = async () => {
    const { callback } = this.props;
    // Rows without a name do not count as people. If there is no name at all, the user has to
    // confirm, and the caller then gets an empty list with blank amounts, which clears what was
    // entered earlier.
    if (!this.state.userList.some(({ name }) => name)) {
      if (!(await this.confirmed('确定不添加外部出行人员？', { title: '提示' }))) return;
      this.router.jumpPop();
      return callback?.({ userList: [], ...amountsFrom(() => '') });
    }
    // Runs once somebody is named. A problem is shown as text and the page stays open with its
    // entries.
    const problem = problemOf(this.state, this.isOverseas);
    if (problem) return this.toast(problem);
    // Takes the same flag as the check above, so that check and result follow the same kind of
    // trip.
    callback?.(infoFrom(this.state, this.isOverseas));
    this.router.jumpPop();
  };

  /**
   * Keyed by `code`, because a key made of the name would change with each letter and remount the
   * field, which would lose the focus.
   */
  private renderPerson = (person: ExternalTraveller) => (
    <PersonLine
      key={person.code}
      onAdd={() => this._addUser(person)}
      onRemove={() => this._deleteUser(person)}
    >
      <Text style={styles.text}>姓名</Text>
      <TextInput
        aria-label="姓名"
        style={styles.name}
        placeholder="请输入姓名"
        placeholderTextColor={color.colorPlaceholder}
        value={person.name}
        onChangeText={(text) => this.rename(person, text)}
        returnKeyType="done"
      />
    </PersonLine>
  );

  /**
   * Kept as a field so that `CountedText`, which is memoised, gets the same function each time and
   * is not drawn again while names are typed.
   */
  private changeReason = (reasonContent: string) => this.setState({ reasonContent });

  private renderReason() {
    return (
      <View style={{ marginTop: 10 }}>
        <CountedText
          title="外部人员受邀理由"
          value={this.state.reasonContent}
          placeholder="(必填)请描述出差原因"
          blurOnSubmit
          onChangeText={this.changeReason}
        />
      </View>
    );
  }

  /**
   * The text is stored as `tidyAmount` returns it, so the field shows the tidied form. The other
   * amounts are copied from the latest state, as `setState` replaces `amounts` as a whole.
   */
  private renderAmount = (field: AmountField) => (
    <AmountRow
      key={field}
      title={amountLabels[field]}
      sign="￥"
      value={this.state.amounts[field]}
      onChangeText={(typed) =>
        this.setState(({ amounts }) => ({ amounts: { ...amounts, [field]: tidyAmount(typed) } }))
      }
    />
  );

  private renderCosts() {
    return (
      <>
        <Text style={styles.heading}>
          外部出行人员费用
          <Text style={styles.note}>（若无出行费用请填写0）</Text>
        </Text>
        {amountFields.map(this.renderAmount)}
      </>
    );
  }

  render() {
    const { userList } = this.state;
    // Reason or costs appear with the first name. Taking the names away hides them but leaves
    // their values in the state, so they are back when somebody is named again.
    const hasPeople = userList.some(({ name }) => name);
    return (
      <View style={this.styles.containerView}>
        {this.renderNavBar({
          title: '外部出行人员信息',
          rightButton: this.renderRightButton({ title: '保存', onPress: this._submit }),
        })}
        <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={{ paddingBottom: 40 }}>
          <View style={styles.ground}>{userList.map(this.renderPerson)}</View>
          {hasPeople && (this.isOverseas ? this.renderReason() : this.renderCosts())}
        </ScrollView>
        <KeptEntries<Outsiders>
          draft={this.draft}
          of={this.isOverseas ? 'overseas' : 'domestic'}
          entries={this.state}
          onRestore={(kept) => this.setState(kept)}
          isSending={() => false}
        />
      </View>
    );
  }
}

const styles = StyleSheet.create({
  name: { flex: 1, minWidth: 0, height: 44, paddingHorizontal: 12, fontSize: 14, color: color.textPrimary },
  heading: { paddingHorizontal: 16, paddingVertical: 12, fontSize: 15, color: color.textPrimary },
  text: { fontSize: 14, color: color.textPrimary },
  note: { fontSize: 12, color: color.textSecondary },
  ground: { backgroundColor: color.container },
});
