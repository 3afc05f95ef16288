import { useBasicApi } from '@app/components/base';
import { DividerLine } from '@app/components/formRow';
import { Image } from '@app/components/kit/Image';
import type { ReactNode } from 'react';
import { StyleSheet, TouchableOpacity, View } from 'react-native';

interface PersonLineProps {
  onAdd: () => void;
  onRemove: () => void;
  /** The fields for the name. */
  children: ReactNode;
}

/** Somebody from outside, with buttons for one more and one less. */
export function PersonLine({ onAdd, onRemove, children }: PersonLineProps) {
  const { Images } = useBasicApi();
  const buttons = [
    ['添加外部人员', Images.Rule_ContactAddd, onAdd],
    ['删除外部人员', Images.Rule_ContactAdd, onRemove],
  ] as const;
  return (
    <>
      <View style={styles.row}>
        {children}
        {buttons.map(([label, { source }, onPress]) => (
          <TouchableOpacity
            key={label}
            role="button"
            aria-label={label}
            hitSlop={7}
            style={styles.button}
            onPress={onPress}
          >
            <Image source={source} style={styles.icon} />
          </TouchableOpacity>
        ))}
      </View>
      <DividerLine />
    </>
  );
}

const styles = StyleSheet.create({
  row: { minHeight: 44, paddingHorizontal: 16, flexDirection: 'row', alignItems: 'center' },
  button: { marginLeft: 14 },
  icon: { width: 22, height: 22 },
});
