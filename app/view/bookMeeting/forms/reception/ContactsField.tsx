/*
 * Shows the chosen contacts as chips below a header whose icon opens the picker. It holds no
 * state: the list comes in as `value`, and a removal hands a new list to onChange.
 */
import { Images } from '@app/components/images';
import { Image } from '@app/components/kit/Image';
import { appStyles } from '@app/services/theme';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { Block, Chips } from '../rows';
import type { Contact } from './reception';

interface ContactsFieldProps {
  value: readonly Contact[];
  /**
   * Returns nothing; what was picked shows up here only once the owner passes a new `value`.
   */
  selectContacts: () => void;
  onChange: (contacts: Contact[]) => void;
}

/** Whom the visitors turn to. A tap on a name takes it out again. */
export function ContactsField({ value, selectContacts, onChange }: ContactsFieldProps) {
  const { color } = appStyles;
  // A chip is removed by object identity, so another entry with the same id would stay. filter
  // builds a new array and leaves the readonly `value` untouched.
  return (
    <Block>
      <View style={styles.header}>
        <Text style={[styles.title, { color: color.textPrimary }]}>
          联系人<Text style={{ color: color.primary }}> *</Text>
        </Text>
        <TouchableOpacity role="button" aria-label="选择联系人" hitSlop={10} onPress={selectContacts}>
          <Image source={Images.RMR_selectPerson.source} style={styles.icon} />
        </TouchableOpacity>
      </View>
      <Chips
        items={value}
        nameOf={({ displayName }) => displayName}
        isOn={() => false}
        onPress={(contact) => onChange(value.filter((each) => each !== contact))}
      />
    </Block>
  );
}

const styles = StyleSheet.create({
  header: { minHeight: 44, paddingHorizontal: 16, flexDirection: 'row', alignItems: 'center' },
  title: { flex: 1, fontSize: 14 },
  icon: { width: 20, height: 20 },
});
