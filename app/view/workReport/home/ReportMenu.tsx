import { DividerLine } from '@app/components/formRow';
import { PopupPage } from '@app/components/kit/PopupPage';
import { color } from '@app/services/theme';
import { type Ref, useImperativeHandle, useRef } from 'react';
import { Dimensions, StyleSheet, Text, TouchableOpacity, View } from 'react-native';

interface ReportMenuProps {
  onForward: () => void;
  onRemove: () => void;
  ref?: Ref<Pick<PopupPage, 'show' | 'dismiss'>>;
}

/** What can be done with a report, from the lower edge. */
export function ReportMenu({ onForward, onRemove, ref }: ReportMenuProps) {
  const popup = useRef<PopupPage>(null);
  useImperativeHandle(ref, () => ({
    show: () => popup.current?.show(),
    dismiss: () => popup.current?.dismiss(),
  }));
  const entry = (text: string, onPress: () => void) => (
    <TouchableOpacity role="button" style={styles.entry} onPress={onPress}>
      <Text style={styles.entryText}>{text}</Text>
    </TouchableOpacity>
  );
  return (
    <PopupPage
      ref={popup}
      animateType="bottomup"
      width={Dimensions.get('window').width - 32}
      height={200}
      style={styles.sheet}
    >
      <View style={styles.block}>
        {entry('转发该汇报', onForward)}
        <DividerLine />
        {entry('删除该汇报 ', onRemove)}
      </View>
      <View style={styles.block}>{entry('取消', () => popup.current?.dismiss())}</View>
    </PopupPage>
  );
}

const styles = StyleSheet.create({
  sheet: { alignSelf: 'center', backgroundColor: 'transparent' },
  block: { marginBottom: 10, borderRadius: 12, overflow: 'hidden', backgroundColor: color.container },
  entry: { minHeight: 56, alignItems: 'center', justifyContent: 'center' },
  entryText: { fontSize: 17, color: color.primary },
});
