import { PersonSearchPage } from '@app/components/addressBook/PersonSearchPage';
import {
  answerWithChoice,
  cantCancelList,
  chooseList,
  type PersonEntry,
  type PersonPickerRequest,
  refusalOf,
} from '@app/services/personSelection';
import { isMarked } from '../marks';
import { PickerContactRow } from '../rows';

interface SearchSelectParams
  extends Pick<PersonPickerRequest, 'isMore' | 'choosenData' | 'selectShareUsers' | 'isEmail'> {
  /** The picker counts anew. */
  searchSelect?: (chosen: PersonEntry[]) => void;
  fromPageScene?: string;
  fromInputName?: string;
  editIndex?: unknown;
}

/** Finds a colleague for the person picker. */
export class SearchSelectPage extends PersonSearchPage<'addressBookControl', SearchSelectParams> {
  private asked: SearchSelectParams = this.props;
  protected findsAll = true;

  protected leave = () => {
    this.asked.searchSelect?.([]);
    this.router.jumpPop();
  };

  private onClickUser = (person: PersonEntry) => {
    const { isMore, searchSelect, fromPageScene, fromInputName, editIndex } = this.asked;
    const refusal = refusalOf(person, { ...this.asked, choosenData: [...cantCancelList().values()] });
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
      parentID: found.parentID,
      name: name || displayName,
      displayName: displayName || name,
      phone: phone || mobile,
      email: email || internetEmail,
      department: departmentName || fullPath,
    };
    return (
      <PickerContactRow
        rowData={person}
        isMarked={isMarked(person)}
        isMore={this.asked.isMore}
        onClick={this.onClickUser}
      />
    );
  }
}
