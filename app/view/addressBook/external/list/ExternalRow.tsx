import { Images } from '@app/components/images';
import { Image } from '@app/components/kit/Image';
import { appStyles } from '@app/services/theme';
import type { RefObject } from 'react';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import type { ContactRow } from '../contacts';
import type { ContactReach } from './ContactReach';

interface ExternalRowProps {
  contact: ContactRow;
  reach: RefObject<ContactReach | null>;
  onOpen: (contact: ContactRow) => void;
  /** Room for the letters at the edge of the list. */
  edge?: number;
}

/** A contact with buttons to mail and to call. */
export function ExternalRow({ contact, reach, onOpen, edge = 6 }: ExternalRowProps) {
  const { color } = appStyles;
  const { name, company } = contact;
  return (
    <TouchableOpacity
      style={[styles.row, { paddingRight: edge, backgroundColor: color.container }]}
      onPress={() => onOpen(contact)}
    >
      <View style={styles.texts}>
        <Text numberOfLines={1} style={[styles.name, { color: color.textPrimary }]}>
          {name}
        </Text>
        {company ? (
          <Text numberOfLines={1} style={[styles.company, { color: color.textSecondary }]}>
            {company}
          </Text>
        ) : null}
      </View>
      <TouchableOpacity
        role="button"
        aria-label={`给${name}发邮件`}
        style={styles.button}
        onPress={() => reach.current?.mail(contact)}
      >
        <Image source={Images.ic_email.source} style={styles.icon} />
      </TouchableOpacity>
      <TouchableOpacity
        role="button"
        aria-label={`给${name}打电话`}
        style={styles.button}
        onPress={() => reach.current?.call(contact)}
      >
        <Image source={Images.ic_call.source} style={styles.icon} />
      </TouchableOpacity>
    </TouchableOpacity>
  );
}

const styles = StyleSheet.create({
  row: { height: 60, paddingLeft: 16, flexDirection: 'row', alignItems: 'center' },
  texts: { flex: 1, minWidth: 0, gap: 3 },
  name: { fontSize: 16, lineHeight: 22 },
  company: { fontSize: 12, lineHeight: 17 },
  button: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
  icon: { width: 24, height: 24 },
});
