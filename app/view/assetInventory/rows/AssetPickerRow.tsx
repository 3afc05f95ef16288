import { PickerField } from '@app/components/formRow';
import { Images } from '@app/components/images';
import { Image } from '@app/components/kit/Image';
import { appStyles } from '@app/services/theme';
import { StyleSheet, Text, View } from 'react-native';
import type { Choice } from '../assets';
import { RowFrame, type RowProps } from './RowFrame';

interface AssetPickerRowProps<V> extends RowProps {
  data: readonly Choice<V>[];
  value?: V;
  /** In place of the chosen name. */
  showValue?: string;
  placeholder?: string;
  disable?: boolean;
  onChange: (value: V) => void;
}

/** Form row with one choice of several. */
export function AssetPickerRow<V extends string | number>(props: AssetPickerRowProps<V>) {
  const { data, value, placeholder = '请选择', disable, onChange, ...row } = props;
  const { color } = appStyles;
  const shown = props.showValue ?? data.find((choice) => choice.value === value)?.label;
  const line = (
    <RowFrame {...row}>
      <View style={styles.value}>
        <Text style={[styles.text, { color: shown && !disable ? color.primary : color.colorGrayText }]}>
          {shown || placeholder}
        </Text>
        <Image source={Images.ic_right_arrow.source} style={styles.arrow} />
      </View>
    </RowFrame>
  );
  if (disable || !data.length) return line;
  return (
    <PickerField
      data={[...data]}
      cols={1}
      title=""
      value={value === undefined ? undefined : [value]}
      onOk={([chosen]) => onChange(chosen as V)}
    >
      {line}
    </PickerField>
  );
}

const styles = StyleSheet.create({
  value: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'flex-end',
    paddingVertical: 12,
  },
  text: { flexShrink: 1, fontSize: 14, lineHeight: 20 },
  arrow: { width: 17, height: 17, resizeMode: 'contain' },
});
