import { DividerLine } from '@app/components/formRow';
import { Images } from '@app/components/images';
import { Image } from '@app/components/kit/Image';
import type { PopupPage } from '@app/components/kit/PopupPage';
import { TitledSheet } from '@app/components/kit/TitledSheet';
import { appStyles } from '@app/services/theme';
import type { Ref } from 'react';
import { ScrollView, StyleSheet, Text, TouchableOpacity } from 'react-native';

/** What somebody does in a project. */
export interface ProfessionLineRole {
  code: string;
  professionalLineRoleName: string;
  [field: string]: unknown;
}

interface ProfessionLinePopupProps {
  ref?: Ref<PopupPage>;
  data: readonly ProfessionLineRole[];
  defaultSelect?: ProfessionLineRole | null;
  selectCallback: (role: ProfessionLineRole) => void;
}

export function ProfessionLinePopup({ ref, data, defaultSelect, selectCallback }: ProfessionLinePopupProps) {
  return (
    <TitledSheet ref={ref} title="选择专业线">
      <DividerLine />
      <ScrollView role="radiogroup">
        {data.map((role) => {
          const isChosen = role.code === defaultSelect?.code;
          return (
            <TouchableOpacity
              key={role.code}
              role="radio"
              aria-checked={isChosen}
              style={styles.row}
              onPress={() => selectCallback(role)}
            >
              <Text style={[styles.name, { color: appStyles.color.textPrimary }]}>
                {role.professionalLineRoleName}
              </Text>
              <Image
                source={(isChosen ? Images.Rule_travelSelected : Images.Rule_travelSelect).source}
                style={styles.mark}
              />
            </TouchableOpacity>
          );
        })}
      </ScrollView>
    </TitledSheet>
  );
}

const styles = StyleSheet.create({
  row: { minHeight: 44, paddingHorizontal: 16, flexDirection: 'row', alignItems: 'center', gap: 12 },
  name: { flex: 1, fontSize: 14, lineHeight: 20 },
  mark: { width: 20, height: 20 },
});
