import { Images } from '@app/components/images';
import { Image } from '@app/components/kit/Image';
import { host } from '@app/services/native/host';
import { appStyles } from '@app/services/theme';
import { useState } from 'react';
import { StyleSheet, Text, TextInput, TouchableOpacity, View } from 'react-native';

interface CopiesRowProps {
  value: number;
  onChange: (value: number) => void;
}

/** How many copies are stamped: at least one. */
export function CopiesRow({ value, onChange }: CopiesRowProps) {
  const [isEmpty, setEmpty] = useState(false);
  const { color } = appStyles;
  const set = (typed: string) => {
    const digits = typed.replace(/\D/g, '');
    setEmpty(!digits);
    onChange(Math.max(1, Number(digits)));
  };
  const button = (label: string, source: typeof Images.add_major.source, by: number) => (
    <TouchableOpacity role="button" aria-label={label} hitSlop={8} onPress={() => set(String(value + by))}>
      <Image source={source} style={{ width: 22, height: 22 }} />
    </TouchableOpacity>
  );
  return (
    <View style={[styles.row, { backgroundColor: color.container }]}>
      <Text style={[styles.label, { color: color.textPrimary }]}>
        用印份数<Text style={{ fontSize: 16, color: color.primary }}> *</Text>
      </Text>
      {button('减少', Images.reduce_major.source, -1)}
      <TextInput
        aria-label="用印份数"
        keyboardType="numeric"
        maxLength={6}
        value={isEmpty ? '' : String(value)}
        style={[styles.count, { color: color.textPrimary }]}
        onChangeText={set}
        onBlur={() => setEmpty(false)}
        onSubmitEditing={() => host.Keyboard.dismiss()}
      />
      {button('增加', Images.add_major.source, 1)}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { minHeight: 48, paddingHorizontal: 16, flexDirection: 'row', alignItems: 'center' },
  label: { flex: 1, fontSize: 14, lineHeight: 20 },
  count: { width: 64, fontSize: 15, textAlign: 'center' },
});
