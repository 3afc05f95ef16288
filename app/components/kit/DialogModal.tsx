import { appStyles, color } from '@app/services/theme';
import type { ReactNode } from 'react';
import {
  type StyleProp,
  StyleSheet,
  Text,
  type TextStyle,
  TouchableHighlight,
  TouchableOpacity,
  View,
} from 'react-native';
import { CORNER, Overlay } from './overlay';

export interface DialogButton {
  text: string;
  onPress?: () => void;
  /** "cancel" is drawn quieter, "destructive" in red; a record is laid over the label. */
  style?: 'default' | 'cancel' | 'destructive' | StyleProp<TextStyle>;
}

interface DialogModalProps {
  visible: boolean;
  title?: string;
  /** What a screen reader says when it opens; absent: the title. */
  label?: string;
  /** Buttons in their order: up to two stand side by side, more are stacked. */
  footer?: DialogButton[];
  /** Asked by a tap outside, the close mark and the back key. */
  onClose?: () => void;
  /** A tap outside asks to close. */
  maskClosable?: boolean;
  /** Shows a close mark in the corner. */
  closable?: boolean;
  /** Slides up from the lower edge instead. */
  popup?: boolean;
  onClosed?: () => void;
  children?: ReactNode;
}

/** Of two buttons side by side the first is the quiet one. */
function labelStyle(style: DialogButton['style'], quiet: boolean): StyleProp<TextStyle> {
  if (style === 'cancel' || (quiet && typeof style !== 'string')) {
    return [{ color: color.textFive }, typeof style === 'object' && style];
  }
  if (style === 'destructive') return { color: color.colorAlertButton };
  return [{ color: color.primary, fontWeight: '500' }, typeof style === 'object' && style];
}

/** Framed dialog with a title, a body and buttons. */
export function DialogModal(props: DialogModalProps) {
  const {
    visible,
    title,
    label = title,
    footer = [],
    onClose,
    maskClosable,
    closable,
    popup,
    onClosed,
    children,
  } = props;
  const hairline = appStyles.cssSize.minSize;
  const sideBySide = footer.length === 2;
  return (
    <Overlay
      open={visible}
      animation={popup ? 'bottomup' : 'popup'}
      backdropColor="rgba(0,0,0,0.5)"
      onBackdropPress={maskClosable ? onClose : undefined}
      onBack={() => onClose?.()}
      onClosed={onClosed}
      label={label}
    >
      <View style={[styles.box, popup ? styles.sheet : styles.dialog]}>
        {title ? (
          <Text numberOfLines={3} style={styles.title}>
            {title}
          </Text>
        ) : null}
        {closable ? (
          <TouchableOpacity accessibilityLabel="关闭" style={styles.close} onPress={onClose}>
            <Text style={styles.closeText}>×</Text>
          </TouchableOpacity>
        ) : null}
        {children ? (
          <View style={[styles.body, !title && styles.alone]}>{children}</View>
        ) : (
          <View style={styles.gap} />
        )}
        {footer.length ? (
          <View style={[sideBySide && styles.row, styles.line, { borderTopWidth: hairline }]}>
            {footer.map((button, at) => (
              <TouchableHighlight
                key={at}
                role="button"
                underlayColor={color.background}
                onPress={button.onPress}
                style={[
                  styles.button,
                  sideBySide && { flex: 1 },
                  at > 0 && (sideBySide ? { borderLeftWidth: hairline } : { borderTopWidth: hairline }),
                ]}
              >
                <Text
                  numberOfLines={1}
                  style={[styles.label, labelStyle(button.style, sideBySide && at === 0)]}
                >
                  {button.text}
                </Text>
              </TouchableHighlight>
            ))}
          </View>
        ) : null}
      </View>
    </Overlay>
  );
}

const styles = StyleSheet.create({
  box: { overflow: 'hidden', flexShrink: 1, backgroundColor: color.container },
  dialog: { width: '78%', maxWidth: 320, marginVertical: 40, borderRadius: CORNER },
  sheet: { width: '100%', borderTopLeftRadius: CORNER, borderTopRightRadius: CORNER },
  title: {
    paddingTop: 22,
    paddingHorizontal: 20,
    fontSize: 17,
    lineHeight: 24,
    fontWeight: '600',
    textAlign: 'center',
    color: color.textPrimary,
  },
  close: { position: 'absolute', top: 6, right: 6, padding: 8 },
  body: { paddingTop: 8, paddingBottom: 22, paddingHorizontal: 20, flexShrink: 1 },
  alone: { paddingTop: 26 },
  gap: { height: 18 },
  row: { flexDirection: 'row' },
  button: { height: 50, justifyContent: 'center', paddingHorizontal: 8, borderColor: color.divider },
  label: { fontSize: 17, textAlign: 'center' },
  closeText: { fontSize: 22, lineHeight: 24, color: color.textSecondary },
  line: { borderColor: color.divider },
});
