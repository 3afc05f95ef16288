import { Images } from '@app/components/images';
import { Image } from '@app/components/kit/Image';
import type { PopupPage } from '@app/components/kit/PopupPage';
import { rowStyle } from '@app/components/kit/rowStyle';
import { TitledSheet } from '@app/components/kit/TitledSheet';
import { color } from '@app/services/theme';
import type { Ref } from 'react';
import { ScrollView, StyleSheet, Text, TouchableOpacity } from 'react-native';

export interface Speciality {
  name: string;
  code: string;
  isChecked: boolean;
}

interface PopupProps {
  ref: Ref<PopupPage>;
  defaultValue: readonly Speciality[];
  /** A tick was tapped. */
  callback: (at: number) => void;
  /** The ticks count. */
  changeValue: () => void;
}

/** The specialities that have to do with a report. */
export function SpecialityPopup({ ref, defaultValue, callback, changeValue }: PopupProps) {
  return (
    <TitledSheet ref={ref} title="涉及专业" onConfirm={changeValue}>
      <ScrollView>
        {defaultValue.map(({ name, code, isChecked }, at) => (
          <TouchableOpacity
            key={code}
            role="checkbox"
            aria-checked={isChecked}
            style={[styles.row, styles.outline]}
            onPress={() => callback(at)}
          >
            <Image
              source={(isChecked ? Images.checkBox_major : Images.unCheckBox_major).source}
              style={{ width: 20, height: 20 }}
            />
            <Text style={styles.name}>{name}</Text>
          </TouchableOpacity>
        ))}
      </ScrollView>
    </TitledSheet>
  );
}

const styles = StyleSheet.create({
  row: {
    ...rowStyle,
    gap: 10,
    borderBottomWidth: StyleSheet.hairlineWidth,
  },
  name: { flex: 1, fontSize: 15, lineHeight: 22, color: color.textPrimary },
  outline: { borderBottomColor: color.divider },
});
