/*
 * Lists matters with their approvers in a sheet and narrows the list while the user types. The
 * parent holds the sheet through `ref` and supplies the entries; a tap hands the whole entry to
 * `onPick`, and closing the sheet afterwards is left to the parent. The filter runs over the full
 * `entries` at each drawing, so there is no filtered copy that would have to follow new props.
 */
import { FlatList } from '@app/components/kit/FlatList';
import type { PopupPage } from '@app/components/kit/PopupPage';
import { SearchField } from '@app/components/kit/SearchField';
import { TitledSheet } from '@app/components/kit/TitledSheet';
import { host } from '@app/services/native/host';
import { color } from '@app/services/theme';
import { type Ref, useState } from 'react';
import { Dimensions, StyleSheet, Text, TouchableOpacity, View } from 'react-native';

export interface CommonApprovalEntry {
  /**
   * The filter has a default for a name that is undefined, so such an entry does not make
   * `includes` throw.
   */
  matterName: string;
  /**
   * Serves as the key of the row, so two entries in one list must not share it.
   */
  matterCode: string;
  approvalUserName: string;
}

interface SheetProps {
  ref: Ref<PopupPage>;
  entries: readonly CommonApprovalEntry[];
  onPick: (entry: CommonApprovalEntry) => void;
}

/** Finds who usually approves a matter. What was searched for stays for the next time. */
export function CommonApprovalSheet({ ref, entries, onPick }: SheetProps) {
  // The text is looked for anywhere in the matter's name, exactly as typed: 合同 finds 采购合同审批, while
  // a small "a" does not find a capital "A".
  const [searchText, setSearchText] = useState('');
  return (
    <TitledSheet
      ref={ref}
      title="常用审批"
      height={Math.floor(Dimensions.get('window').height * 0.65)}
      onClosed={() => host.Keyboard.dismiss()}
    >
      <SearchField
        placeholder="请输入搜索事项名称"
        value={searchText}
        style={{ marginHorizontal: 16 }}
        onChangeText={setSearchText}
      />
      <View style={styles.row}>
        <Text style={styles.note}>审批事项名称</Text>
        <Text style={styles.rowText}>审批人</Text>
      </View>
      <FlatList
        style={{ flex: 1 }}
        keyboardShouldPersistTaps="handled"
        usualRowHeight={44}
        data={entries.filter(({ matterName = '' }) => matterName.includes(searchText))}
        keyExtractor={({ matterCode }) => matterCode}
        renderItem={({ item: entry }) => (
          <TouchableOpacity role="button" style={styles.row} onPress={() => onPick(entry)}>
            <Text style={styles.matter}>{entry.matterName}</Text>
            <Text numberOfLines={1} style={styles.persons}>
              {entry.approvalUserName}
            </Text>
          </TouchableOpacity>
        )}
      />
    </TitledSheet>
  );
}

const styles = StyleSheet.create({
  row: {
    minHeight: 44,
    marginHorizontal: 16,
    paddingVertical: 8,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: color.divider,
  },
  matter: { flex: 1, fontSize: 15, lineHeight: 22, fontWeight: 'bold', color: color.textPrimary },
  persons: { flex: 1, fontSize: 14, lineHeight: 20, textAlign: 'right', color: color.textSecondary },
  note: { flex: 1, fontSize: 13, color: color.textSecondary },
  rowText: { fontSize: 13, color: color.textSecondary },
});
