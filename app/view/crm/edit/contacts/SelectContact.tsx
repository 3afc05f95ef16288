/*
 * Lets the user search the phone's contacts and hands the chosen one to whoever opened the page.
 * On mount it settles the permission, reads the contacts and keeps them with their letters in
 * `all`; `narrow` derives `shown` from that and the typed word. The choice comes back as the
 * 'personData' event, which calls `setData` and leaves the page.
 */
import { BasePage } from '@app/components/base';
import { SearchField } from '@app/components/kit/SearchField';
import { host } from '@app/services/native/host';
import { color } from '@app/services/theme';
import { StyleSheet, View } from 'react-native';
import { firstLettersOf } from './firstLetter';
import { type LetteredContact, PhoneContactList } from './PhoneContactList';
import { mayReadContacts, type PickedContact, phoneName } from './phoneContacts';

interface SelectContactParams {
  title?: string;
  /** Gets the contact that was chosen. */
  setData?: (contact: PickedContact) => void;
}

interface State {
  word: string;
  /** Absent until the phone has answered. */
  all?: readonly LetteredContact[];
  shown: readonly LetteredContact[];
}

/** One contact of the phone, with a number. */
export class SelectContact extends BasePage<'crm', SelectContactParams, State> {
  state: State = { word: '', shown: [] };

  componentDidMount() {
    this.hear('personData', (contact) => {
      this.props.setData?.(contact);
      this.router.jumpPop();
    });
    void this.busily(async () => {
      // A refusal and a failed read both end as an empty list, so `all` is set and the list is
      // drawn either way.
      const contacts = (await mayReadContacts()) ? await host.Contacts.getAll().catch(() => []) : [];
      const letters = await firstLettersOf(contacts.map(phoneName));
      const all = contacts.map((contact, at) => ({ ...contact, letter: letters[at] || '#' }));
      // The user may have left during the waits. `narrow` runs after `all` is in the state, with
      // the word typed meanwhile.
      if (!this.life.isOver) this.setState({ all }, () => this.narrow(this.state.word));
    });
  }

  /**
   * Matches any part of the joined name, so 阳静 finds 欧阳静; an empty word brings everyone back.
   */
  private narrow = (word: string) =>
    this.setState(({ all = [] }) => ({
      word,
      shown: word ? all.filter((contact) => phoneName(contact).includes(word)) : all,
    }));

  render() {
    const { word, all, shown } = this.state;
    return (
      <View style={this.styles.containerView}>
        {this.renderNavBar({ title: this.props.title })}
        <View style={styles.search}>
          <SearchField value={word} placeholder="联系人" returnKeyType="done" onChangeText={this.narrow} />
        </View>
        <View style={styles.list}>{all && <PhoneContactList allClient={shown} />}</View>
        {this.renderLoading()}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  search: { paddingHorizontal: 16, paddingVertical: 8, backgroundColor: color.container },
  list: { flex: 1, backgroundColor: color.container },
});
