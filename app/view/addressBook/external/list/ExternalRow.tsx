import { ReachButtons } from '@app/components/addressBook/ReachButtons';
import { color } from '@app/services/theme';
import type { RefObject } from 'react';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import type { ListedContact } from '../contacts';
import type { ContactReach } from './ContactReach';

interface ExternalRowProps {
  contact: ListedContact;
  reach: RefObject<ContactReach | null>;
  onOpen: (contact: ListedContact) => void;
  /** Room for the letters at the edge of the list. */
  edge?: number;
}

/** A contact with buttons to mail and to call. */
export function ExternalRow({ contact, reach, onOpen, edge = 6 }: ExternalRowProps) {
  const { name, company } = contact;
  return (
    <TouchableOpacity style={[styles.row, { paddingRight: edge }]} onPress={() => onOpen(contact)}>
      <View style={styles.texts}>
        <Text numberOfLines={1} style={styles.name}>
          {name}
        </Text>
        {company ? (
          <Text numberOfLines={1} style={styles.company}>
            {company}
          </Text>
        ) : null}
      </View>
      <ReachButtons
        name={name}
        onMail={() => reach.current?.mail(contact)}
        onCall={() => reach.current?.call(contact)}
      />
    </TouchableOpacity>
  );
}

const styles = StyleSheet.create({
  row: {
    height: 60,
    paddingLeft: 16,
    flexDirection: 'row',
    alignItems: 'center',
    backgroundColor: color.container,
  },
  texts: { flex: 1, minWidth: 0, gap: 3 },
  name: { fontSize: 16, lineHeight: 22, color: color.textPrimary },
  company: { fontSize: 12, lineHeight: 17, color: color.textSecondary },
});
