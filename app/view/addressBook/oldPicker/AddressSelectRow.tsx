import { GroupTitleRow } from '@app/components/addressBook/GroupTitleRow';
import { DividerLine } from '@app/components/formRow';
import { isOrganization, type PersonEntry } from '@app/services/personSelection';
import { color } from '@app/services/theme';
import { nameOf } from '@app/services/tools/plainName';
import { memo, type ReactNode } from 'react';
import { StyleSheet, TouchableOpacity, View } from 'react-native';
import { CheckMark } from '../picker/rows';

interface RowProps {
  item: PersonEntry;
  isChosen: boolean;
  /** Organisations are chosen as a whole. */
  canSelectedGroup?: boolean;
  onToggle: (item: PersonEntry) => void;
  onOpen?: (item: PersonEntry) => void;
  /** How a person is shown. */
  children?: ReactNode;
}

export const AddressSelectRow = memo(function AddressSelectRow(props: RowProps) {
  const { item, isChosen, canSelectedGroup, onToggle, onOpen, children } = props;
  const name = nameOf(item);
  const toggle = () => onToggle(item);
  const box = (
    <TouchableOpacity
      role="checkbox"
      aria-checked={isChosen}
      aria-label={name}
      style={styles.box}
      onPress={toggle}
    >
      <CheckMark isMarked={isChosen} />
    </TouchableOpacity>
  );
  return (
    <View style={styles.ground}>
      {isOrganization(item) ? (
        <View style={styles.row}>
          {canSelectedGroup && box}
          <TouchableOpacity
            role="button"
            disabled={!onOpen}
            style={{ flex: 1 }}
            onPress={() => onOpen?.(item)}
          >
            <GroupTitleRow title={name} />
          </TouchableOpacity>
        </View>
      ) : (
        <TouchableOpacity
          role="checkbox"
          aria-checked={isChosen}
          style={[styles.row, styles.person]}
          onPress={toggle}
        >
          <CheckMark isMarked={isChosen} />
          {children}
        </TouchableOpacity>
      )}
      <DividerLine />
    </View>
  );
});

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  person: { paddingLeft: 16 },
  box: { paddingLeft: 16, paddingVertical: 16 },
  ground: { backgroundColor: color.container },
});
