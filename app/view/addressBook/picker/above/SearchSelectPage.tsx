import { PersonSearchPage } from '@app/components/addressBook/PersonSearchPage';
import { DividerLine } from '@app/components/formRow';
import {
  answerWithChoice,
  cantCancelList,
  chooseList,
  type PersonEntry,
  type PersonPickerRequest,
  refusalOf,
} from '@app/services/personSelection';
import { appStyles } from '@app/services/theme';
import { StyleSheet, TouchableOpacity, View } from 'react-native';
import { CheckMark, PickerPersonCell } from '../rows';

interface SearchSelectParams
  extends Pick<PersonPickerRequest, 'isMore' | 'choosenData' | 'selectShareUsers'> {
  /** The picker counts anew. */
  searchSelect?: (chosen: PersonEntry[]) => void;
  fromPageScene?: string;
  fromInputName?: string;
  editIndex?: unknown;
}

/** Finds a colleague for the person picker. */
export class SearchSelectPage extends PersonSearchPage<'addressBookControl', SearchSelectParams> {
  private asked: SearchSelectParams = this.props;

  protected leave = () => {
    this.asked.searchSelect?.([]);
    this.router.jumpPop();
  };

  private choose = (person: PersonEntry) => {
    const { isMore, searchSelect, fromPageScene, fromInputName, editIndex, selectShareUsers } = this.asked;
    const choosenData = [...cantCancelList().values()];
    const refusal = refusalOf(person, { selectShareUsers, choosenData });
    if (refusal) return this.toast(refusal);
    if (!isMore) {
      return answerWithChoice(fromPageScene, { fromInputName, choosenData: [person], editIndex });
    }
    if (chooseList().delete(person.id!)) return this.forceUpdate();
    chooseList().set(person.id!, person);
    searchSelect?.([person]);
    this.router.jumpPop();
  };

  protected renderPerson(found: PersonEntry & { mobile?: string; internetEmail?: string }) {
    const { id, name, displayName, phone, mobile, email, internetEmail, departmentName, fullPath } = found;
    const person: PersonEntry = {
      id,
      objectType: 'Users',
      name: name || displayName,
      displayName: displayName || name,
      phone: phone || mobile,
      email: email || internetEmail,
      department: departmentName || fullPath,
    };
    const isMarked = chooseList().has(id!);
    return (
      <TouchableOpacity
        role="checkbox"
        aria-checked={isMarked}
        style={{ backgroundColor: appStyles.color.container }}
        onPress={() => this.choose(person)}
      >
        <View style={styles.row}>
          <CheckMark isMarked={isMarked} />
          <PickerPersonCell rowData={person} />
        </View>
        <DividerLine style={styles.line} />
      </TouchableOpacity>
    );
  }
}

const styles = StyleSheet.create({
  row: { height: 70, paddingLeft: 16, flexDirection: 'row', alignItems: 'center' },
  line: { marginLeft: 50 },
});
