import { Images } from '@app/components/images';
import { Image } from '@app/components/kit/Image';
import { appStyles } from '@app/services/theme';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';

interface RadioRowProps {
  label: string;
  isRequired?: boolean;
  /** The first one stands for true. */
  options: [string, string];
  value: boolean;
  /** Not called by the option that is chosen already. */
  onChange: (value: boolean) => void;
}

export function RadioRow({ label, isRequired, options, value, onChange }: RadioRowProps) {
  const { color } = appStyles;
  return (
    <View role="radiogroup" aria-label={label} style={[styles.row, { backgroundColor: color.container }]}>
      <Text style={[styles.label, { color: color.textPrimary }]}>
        {label}
        {isRequired && <Text style={{ fontSize: 16, color: color.primary }}> *</Text>}
      </Text>
      {options.map((option, at) => {
        const isChosen = value === (at === 0);
        return (
          <TouchableOpacity
            key={option}
            role="radio"
            aria-checked={isChosen}
            style={styles.option}
            onPress={() => isChosen || onChange(!value)}
          >
            <Image
              source={(isChosen ? Images.radioSelected_icon2 : Images.radioUnSelected_icon2).source}
              style={{ width: 18, height: 18 }}
            />
            <Text style={{ fontSize: 14, color: color.textPrimary }}>{option}</Text>
          </TouchableOpacity>
        );
      })}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { minHeight: 44, paddingHorizontal: 16, flexDirection: 'row', alignItems: 'center' },
  label: { flex: 1, fontSize: 14, lineHeight: 20 },
  option: { height: 44, marginLeft: 16, flexDirection: 'row', alignItems: 'center', gap: 6 },
});
