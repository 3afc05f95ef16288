import { Images } from '@app/components/images';
import { Image } from '@app/components/kit/Image';
import { globals } from '@app/services/globals';
import { host } from '@app/services/native/host';
import { color } from '@app/services/theme';
import { StyleSheet, Text, TextInput, TouchableOpacity, View } from 'react-native';

interface NewCombinationProps {
  isAdd: boolean;
  name: string;
  onToggle: () => void;
  onName: (name: string) => void;
}

/** Whether the choices are to be kept, and under which name. */
export function NewCombination({ isAdd, name, onToggle, onName }: NewCombinationProps) {
  const { addCommonGroup, inputGroupName } = globals.strings.MeetingRoom;
  return (
    <View style={styles.ground}>
      <TouchableOpacity role="checkbox" aria-checked={isAdd} style={styles.row} onPress={onToggle}>
        <Text style={styles.title}>{addCommonGroup}</Text>
        <Image source={(isAdd ? Images.ic_addSelected : Images.ic_addSelect).source} style={styles.mark} />
      </TouchableOpacity>
      {isAdd && (
        <TextInput
          value={name}
          placeholder={inputGroupName}
          placeholderTextColor={color.colorPlaceholder}
          returnKeyType="done"
          onChangeText={onName}
          onSubmitEditing={() => host.Keyboard.dismiss()}
          style={styles.input}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { minHeight: 44, paddingHorizontal: 16, flexDirection: 'row', alignItems: 'center', gap: 8 },
  title: { flex: 1, fontSize: 15, color: color.textPrimary },
  mark: { width: 20, height: 20 },
  input: {
    minHeight: 40,
    marginHorizontal: 16,
    marginBottom: 10,
    paddingHorizontal: 10,
    fontSize: 15,
    borderRadius: 4,
    borderWidth: StyleSheet.hairlineWidth,
    color: color.textPrimary,
    borderColor: color.divider,
  },
  ground: { backgroundColor: color.container },
});
