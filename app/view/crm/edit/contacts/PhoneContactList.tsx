/*
 * Lists contacts of the phone, grouped by letter, and announces a tapped one as 'personData' on
 * the event bus. There is no callback prop, so whoever wants the choice has to listen for that
 * event; the list itself does not close anything.
 */
import { EmptyDataView } from '@app/components/lists';
import { eventBus } from '@app/services/events';
import type { PhoneContact } from '@app/services/native/types';
import { color } from '@app/services/theme';
import { useMemo } from 'react';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { ClientLetterList } from '../../ClientLetterList';
import { CustomerInitial } from '../../CustomerRow';
import { contactGroups, pickedContact } from './phoneContacts';

/** A contact with the letter that it stands under. */
export type LetteredContact = PhoneContact & { letter: string };

/**
 * The row is drawn from the same picked value that the tap sends, so the listener gets the name
 * and number that were seen.
 */
function renderContact(contact: LetteredContact) {
  const picked = pickedContact(contact);
  return (
    <TouchableOpacity role="button" style={styles.row} onPress={() => eventBus.emit('personData', picked)}>
      <CustomerInitial customer={picked} />
      <View style={styles.words}>
        <Text numberOfLines={1} style={styles.name}>
          {picked.name}
        </Text>
        <Text numberOfLines={1} style={styles.number}>
          {picked.phoneNumber}
        </Text>
      </View>
    </TouchableOpacity>
  );
}

/** Contacts of the phone under their letters. */
export function PhoneContactList({ allClient }: { allClient: readonly LetteredContact[] }) {
  // Grouping is repeated only when another array is passed in, so a list changed in place would
  // not be regrouped. The hook stands above the early return because hooks must run on every
  // render.
  const groups = useMemo(() => contactGroups(allClient), [allClient]);
  if (!allClient.length) return <EmptyDataView />;
  return (
    <ClientLetterList
      groups={groups}
      renderRow={renderContact}
      keyOf={({ recordID }) => recordID}
      usualRowHeight={60}
    />
  );
}

/**
 * The row's minimum height of 60 matches the usualRowHeight given to the list; change both
 * together.
 */
const styles = StyleSheet.create({
  row: { minHeight: 60, paddingHorizontal: 16, flexDirection: 'row', alignItems: 'center', gap: 12 },
  words: { flex: 1, minWidth: 0, gap: 2 },
  name: { fontSize: 16, lineHeight: 22, color: color.textPrimary },
  number: { fontSize: 13, lineHeight: 18, color: color.textSecondary },
});
