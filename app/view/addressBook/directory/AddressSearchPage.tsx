import { ContactRow } from '@app/components/addressBook/ContactRow';
import { PersonSearchPage } from '@app/components/addressBook/PersonSearchPage';
import { tracked } from '@app/components/base';
import type { PersonEntry } from '@app/services/personSelection';
import type { VoiceCommand } from '@app/services/sceneRouter/types';
import { trackEventNames } from '@app/services/strings';

interface SearchParams {
  /** What is searched for at once. */
  canshu?: string;
  vcData?: VoiceCommand;
}

/** Finds colleagues by name or number. */
class AddressSearch extends PersonSearchPage<'tabAddressBook', SearchParams> {
  protected firstWord() {
    return this.scene.vcData?.assistantParam?.data?.keyword?.normValue || this.props.canshu || '';
  }
  protected renderPerson(person: PersonEntry) {
    return <ContactRow rowData={person} />;
  }
}

export const AddressSearchPage = tracked(trackEventNames.Track_AddressBookSearchPage, AddressSearch);
