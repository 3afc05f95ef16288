import { color } from '@app/services/theme';
import { type ReactNode, type Ref, useRef } from 'react';
import { Dimensions, StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { Images } from '../images';
import { Image } from './Image';
import { PopupPage } from './PopupPage';

interface TitledSheetProps {
  ref?: Ref<PopupPage>;
  title?: string;
  /** Two thirds of the page unless stated. */
  height?: number;
  /** With it "确定" stands in place of the close button. */
  onConfirm?: () => void;
  /** Takes the place of closing when the close button is pressed. */
  onClose?: () => void;
  onClosed?: () => void;
  children?: ReactNode;
}

/** A choice from the lower edge that leaves a third of the page in sight. */
export function TitledSheet(props: TitledSheetProps) {
  const { ref, title, height, onConfirm, onClose, onClosed, children } = props;
  const popup = useRef<PopupPage>(null);
  const keep = (view: PopupPage | null) => {
    popup.current = view;
    if (typeof ref === 'function') ref(view);
    else if (ref) ref.current = view;
  };
  const corner = [styles.corner, { width: onConfirm ? 62 : 44 }];
  return (
    <PopupPage
      ref={keep}
      animateType="bottomup"
      height={height ?? (Dimensions.get('window').height * 2) / 3}
      dismissCallBack={onClosed}
    >
      <View style={styles.header}>
        <View style={corner} />
        <Text style={styles.title}>{title}</Text>
        {onConfirm ? (
          <TouchableOpacity role="button" style={corner} onPress={onConfirm}>
            <Text style={styles.buttonText}>确定</Text>
          </TouchableOpacity>
        ) : (
          <TouchableOpacity
            role="button"
            aria-label="关闭"
            style={corner}
            onPress={onClose ?? (() => popup.current?.dismiss())}
          >
            <Image source={Images.ic_delete.del_close} style={styles.icon} />
          </TouchableOpacity>
        )}
      </View>
      {children}
    </PopupPage>
  );
}

const styles = StyleSheet.create({
  header: { height: 48, flexDirection: 'row', alignItems: 'center' },
  corner: { height: 48, alignItems: 'center', justifyContent: 'center' },
  title: { flex: 1, fontSize: 16, fontWeight: '500', textAlign: 'center', color: color.textPrimary },
  icon: { width: 20, height: 20 },
  buttonText: { fontSize: 15, color: color.primary },
});
