import { SearchField } from '@app/components/kit/SearchField';
import { color } from '@app/services/theme';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

interface TaskFilterBarProps {
  searchValue?: string;
  /** The text counts when it is confirmed or empty, not with each letter. */
  isButtonSearch?: boolean;
  onSearchValueChange: (text: string) => void;
}

/** Narrows a list of tasks down. */
export function TaskFilterBar({
  searchValue = '',
  isButtonSearch,
  onSearchValueChange: tell,
}: TaskFilterBarProps) {
  const [text, setText] = useState(searchValue);
  const [former, setFormer] = useState(searchValue);
  if (searchValue !== former) {
    setFormer(searchValue);
    setText(searchValue);
  }
  return (
    <View style={styles.bar}>
      <SearchField
        value={text}
        placeholder="请输入筛选关键词"
        maxLength={15}
        style={styles.field}
        onChangeText={(typed) => {
          setText(typed);
          if (!isButtonSearch || !typed) tell(typed);
        }}
        onSubmitEditing={() => isButtonSearch && text && tell(text)}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  bar: {
    height: 56,
    justifyContent: 'center',
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: color.divider,
    backgroundColor: color.container,
  },
  field: { height: 36, marginHorizontal: 16 },
});
