import { appStyles, color } from '@app/services/theme';
import type { ReactNode, Ref } from 'react';
import { StyleSheet, Text, TextInput, type TextInputProps, View } from 'react-native';

interface FieldRowProps extends TextInputProps {
  label: string;
  /** In place of an input. */
  text?: string;
  /** At the right end. */
  children?: ReactNode;
  ref?: Ref<TextInput>;
}

export function FieldRow({ label, text, children, ref, ...input }: FieldRowProps) {
  return (
    <View style={styles.row}>
      <Text style={styles.label}>{label}</Text>
      {text === undefined ? (
        <TextInput
          ref={ref}
          accessibilityLabel={label.trim()}
          autoCapitalize="none"
          autoCorrect={false}
          placeholderTextColor={color.colorPlaceholder}
          {...input}
          style={[styles.value, styles.input]}
        />
      ) : (
        <Text numberOfLines={1} style={styles.value}>
          {text}
        </Text>
      )}
      {children}
    </View>
  );
}

/** Rows with lines between them. */
export function FieldGroup({ children }: { children: ReactNode[] }) {
  return (
    <View style={styles.group}>
      {children.map((row, at) => (
        <View key={at} style={at > 0 && styles.line}>
          {row}
        </View>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  group: { marginTop: 10, paddingLeft: 16, backgroundColor: color.container },
  row: { minHeight: 50, paddingRight: 16, flexDirection: 'row', alignItems: 'center', gap: 8 },
  label: { width: 92, paddingVertical: 6, flexShrink: 0, fontSize: 15, color: color.textPrimary },
  value: { flex: 1, minWidth: 90, fontSize: 15, color: color.textPrimary },
  input: { height: 49 },
  line: { borderTopWidth: appStyles.cssSize.minSize, borderTopColor: color.divider },
});
