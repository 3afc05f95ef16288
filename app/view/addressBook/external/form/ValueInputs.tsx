import { Line } from '@app/components/form';
import { Images } from '@app/components/images';
import { Image } from '@app/components/kit/Image';
import { host } from '@app/services/native/host';
import { services } from '@app/services/registry';
import { color } from '@app/services/theme';
import { useRef } from 'react';
import { type KeyboardTypeOptions, StyleSheet, Text, TextInput, TouchableOpacity, View } from 'react-native';

interface ValueInputsProps {
  label: string;
  /** What one of the values is called. */
  noun: string;
  values: readonly string[];
  keyboardType: KeyboardTypeOptions;
  /** The last one has to do before there is another. */
  problemOf: (value: string) => string | undefined;
  onChange: (values: string[]) => void;
}

/** Any number of values of one kind, each in an input of its own. */
export function ValueInputs({ label, noun, values, keyboardType, problemOf, onChange }: ValueInputsProps) {
  // Two values can be the same: each input is known by a number of its own, and goes with its value.
  const inputs = useRef({ keys: [] as number[], last: 0 }).current;
  while (inputs.keys.length < values.length) inputs.keys.push(++inputs.last);
  inputs.keys.length = values.length;
  const remove = (at: number) => {
    inputs.keys.splice(at, 1);
    onChange(values.filter((_, place) => place !== at));
  };
  const add = () => {
    const last = values.at(-1);
    const problem = last && problemOf(last);
    if (problem) services.utils.showMessage(problem);
    else if (last !== '') onChange([...values, '']);
  };
  return (
    <Line label={label}>
      <View style={styles.fill}>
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
            <TextInput
              aria-label={`${label}${at + 1}`}
              placeholder={`请输入${noun}`}
              placeholderTextColor={color.colorPlaceholder}
              value={value}
              keyboardType={keyboardType}
              returnKeyType="done"
              style={[styles.fill, styles.input]}
              onChangeText={(text) => onChange(values.map((each, place) => (place === at ? text : each)))}
              onSubmitEditing={() => host.Keyboard.dismiss()}
            />
          </View>
        ))}
        <TouchableOpacity role="button" style={styles.add} onPress={add}>
          <Text style={styles.addText}>{`添加${noun}`}</Text>
        </TouchableOpacity>
      </View>
    </Line>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1, minWidth: 0 },
  entry: { flexDirection: 'row', alignItems: 'center' },
  remove: { width: 32, height: 44, justifyContent: 'center' },
  icon: { width: 20, height: 20 },
  input: { height: 44, fontSize: 14, color: color.textPrimary },
  add: { height: 36, alignSelf: 'flex-start', justifyContent: 'center' },
  addText: { fontSize: 14, color: color.primary },
});
