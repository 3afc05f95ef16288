/*
 * Draws a sheet at the lower edge with a header row, and puts whatever children it is given
 * beneath. It holds no state: `visible` comes from the owner, and each button only calls back, so
 * the sheet stays open until the owner changes that prop. The cancel button, a tap on the backdrop
 * and the back key all end in `onDismiss`, while `onOk` is reached by the confirmation button
 * alone.
 */
import { appStyles, color } from '@app/services/theme';
import type { ReactNode } from 'react';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { CORNER, Overlay } from './overlay';

interface PickerSheetProps {
  visible: boolean;
  title?: ReactNode;
  okText?: string;
  onOk(): void;
  onDismiss(): void;
  children: ReactNode;
}

/** Frame of the modal pickers: cancel, title and confirmation over the wheels. */
export function PickerSheet(props: PickerSheetProps) {
  const { visible, title, okText = '确定', onOk, onDismiss, children } = props;
  const action = (text: string, onPress: () => void, textColor: string) => (
    <TouchableOpacity role="button" onPress={onPress} style={styles.action}>
      <Text style={{ fontSize: 16, color: textColor }}>{text}</Text>
    </TouchableOpacity>
  );
  // Only a plain string can name the overlay; a title made of elements is still drawn in the
  // header but gives no `label`.
  return (
    <Overlay
      open={visible}
      animation="bottomup"
      backdropColor="rgba(0,0,0,0.5)"
      onBackdropPress={onDismiss}
      onBack={onDismiss}
      label={typeof title === 'string' ? title : undefined}
    >
      <View style={styles.sheet}>
        <View style={styles.header}>
          {action('取消', onDismiss, color.textFive)}
          <Text numberOfLines={1} style={styles.title}>
            {title}
          </Text>
          {action(okText, onOk, color.primary)}
        </View>
        {children}
      </View>
    </Overlay>
  );
}

/**
 * `overflow` clips the children to the rounded upper corners. The title takes the width that the
 * two buttons leave, so a longer `okText` shifts its middle to the left.
 */
const styles = StyleSheet.create({
  sheet: {
    width: '100%',
    borderTopLeftRadius: CORNER,
    borderTopRightRadius: CORNER,
    overflow: 'hidden',
    paddingBottom: 12,
    backgroundColor: color.container,
  },
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    height: 50,
    borderColor: color.divider,
    borderBottomWidth: appStyles.cssSize.minSize,
  },
  action: { height: 50, paddingHorizontal: 18, justifyContent: 'center' },
  title: { flex: 1, fontSize: 16, fontWeight: '500', textAlign: 'center', color: color.textPrimary },
});
