import { Images } from '@app/components/images';
import { Image } from '@app/components/kit/Image';
import { host } from '@app/services/native/host';
import { color } from '@app/services/theme';
import { memo, useRef } from 'react';
import {
  type KeyboardTypeOptions,
  type StyleProp,
  StyleSheet,
  Text,
  TextInput,
  type TextStyle,
  TouchableOpacity,
  View,
} from 'react-native';
import { ContactLine } from '../ContactLine';

interface LineInputProps {
  label: string;
  placeholder: string;
  value: string;
  keyboardType?: KeyboardTypeOptions;
  onChange: (text: string) => void;
  style?: StyleProp<TextStyle>;
}

export const LineInput = ({ label, placeholder, value, keyboardType, onChange, style }: LineInputProps) => (
  <TextInput
    aria-label={label}
    placeholder={placeholder}
    placeholderTextColor={color.colorPlaceholder}
    value={value}
    keyboardType={keyboardType}
    returnKeyType="done"
    onChangeText={onChange}
    onSubmitEditing={() => host.Keyboard.dismiss()}
    style={[styles.input, style]}
  />
);

interface ValueInputsProps {
  label: string;
  /** What one of the values is called. */
  noun: string;
  values: readonly string[];
  keyboardType: KeyboardTypeOptions;
  onChange: (values: string[]) => void;
  onAdd: () => void;
}

/** Any number of values of one kind, each in an input of its own. */
export const ValueInputs = memo(function ValueInputs(props: ValueInputsProps) {
  const { label, noun, values, keyboardType, onChange, onAdd } = props;
  // Two values can be the same: each input is known by a number of its own, and goes with its value.
  const inputs = useRef({ keys: [] as number[], last: 0 }).current;
  while (inputs.keys.length < values.length) inputs.keys.push(++inputs.last);
  inputs.keys.length = values.length;
  const remove = (at: number) => {
    inputs.keys.splice(at, 1);
    onChange(values.filter((_, place) => place !== at));
  };
  return (
    <ContactLine label={label}>
      {values.map((value, at) => (
        <View key={inputs.keys[at]} style={styles.entry}>
          <TouchableOpacity
            role="button"
            aria-label={`删除${label}${at + 1}`}
            hitSlop={{ left: 8, right: 4 }}
            style={styles.remove}
            onPress={() => remove(at)}
          >
            <Image source={Images.Dcontact_dele.source} style={styles.icon} />
          </TouchableOpacity>
          <LineInput
            label={`${label}${at + 1}`}
            placeholder={`请输入${noun}`}
            value={value}
            keyboardType={keyboardType}
            onChange={(text) => onChange(values.map((each, place) => (place === at ? text : each)))}
            style={styles.fill}
          />
        </View>
      ))}
      <TouchableOpacity role="button" style={styles.add} onPress={onAdd}>
        <Text style={styles.addText}>{`添加${noun}`}</Text>
      </TouchableOpacity>
    </ContactLine>
  );
});

const styles = StyleSheet.create({
  input: { height: 50, fontSize: 15, color: color.textPrimary },
  fill: { flex: 1, minWidth: 0 },
  entry: { flexDirection: 'row', alignItems: 'center' },
  remove: { width: 32, height: 50, justifyContent: 'center' },
  icon: { width: 20, height: 20 },
  add: { height: 50, alignSelf: 'flex-start', justifyContent: 'center' },
  addText: { fontSize: 15, color: color.primary },
});
