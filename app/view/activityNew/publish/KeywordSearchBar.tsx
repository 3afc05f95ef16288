import { Images } from '@app/components/images';
import { Image } from '@app/components/kit/Image';
import { SearchInput } from '@app/components/kit/SearchInput';
import { host } from '@app/services/native/host';
import { appStyles, color } from '@app/services/theme';
import { useState } from 'react';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';

interface KeywordSearchBarProps {
  placeholderText: string;
  /** The user looks for this. */
  onClick: (keyWord: string) => void;
}

/** A word to search for; an empty one is not searched. */
export function KeywordSearchBar({ placeholderText, onClick }: KeywordSearchBarProps) {
  const [keyWord, setKeyWord] = useState('');
  const search = () => {
    host.Keyboard.dismiss();
    if (keyWord) onClick(keyWord);
  };
  return (
    <View style={styles.bar}>
      <View style={styles.field}>
        <Image source={Images.icon_searchGray.source} style={styles.icon} />
        <SearchInput
          value={keyWord}
          placeholder={placeholderText}
          placeholderTextColor={color.textSecondary}
          returnKeyType="search"
          onChangeText={setKeyWord}
          onSubmitEditing={search}
          style={styles.input}
        />
      </View>
      <TouchableOpacity role="button" style={styles.button} onPress={search}>
        <Text style={styles.search}>搜索</Text>
      </TouchableOpacity>
    </View>
  );
}

const styles = StyleSheet.create({
  bar: {
    height: 46,
    paddingLeft: 16,
    flexDirection: 'row',
    alignItems: 'center',
    backgroundColor: color.container,
    borderBottomWidth: appStyles.cssSize.minSize,
    borderBottomColor: color.divider,
  },
  field: {
    flex: 1,
    height: 32,
    paddingHorizontal: 10,
    borderRadius: 16,
    flexDirection: 'row',
    alignItems: 'center',
    backgroundColor: color.colorBgGray,
  },
  icon: { width: 16, height: 16, marginRight: 6 },
  input: { flex: 1, minWidth: 0, height: 32, fontSize: 14, color: color.textPrimary },
  button: { height: 46, paddingHorizontal: 16, justifyContent: 'center' },
  search: { fontSize: 15, color: color.primary },
});
