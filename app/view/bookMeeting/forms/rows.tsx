import { dial } from '@app/components/addressBook/reach';
import { Line } from '@app/components/form';
import { DividerLine } from '@app/components/formRow';
import { rowStyle } from '@app/components/kit/rowStyle';
import { Switch } from '@app/components/kit/Switch';
import { points, web } from '@app/components/kit/web';
import { color } from '@app/services/theme';
import type { ReactNode } from 'react';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';

/** Rows that belong together. */
export const Block = ({ children }: { children: ReactNode }) => <View style={styles.block}>{children}</View>;

interface InfoRowProps {
  title: string;
  value?: string;
  /** A tap dials the number. */
  isPhone?: boolean;
  showBorder?: boolean;
  children?: ReactNode;
}

/** A label and what is known, to read. */
export function InfoRow({ title, value, isPhone, showBorder, children }: InfoRowProps) {
  const content = (
    <>
      <Text style={styles.title}>{title}</Text>
      <Text
        selectable={!isPhone}
        style={[styles.value, { color: isPhone ? color.primary : color.textPrimary }]}
      >
        {value}
      </Text>
      {children}
    </>
  );
  return (
    <View>
      {isPhone && value ? (
        <TouchableOpacity role="link" style={styles.row} onPress={() => dial(value)}>
          {content}
        </TouchableOpacity>
      ) : (
        <View style={styles.row}>{content}</View>
      )}
      {showBorder && <DividerLine style={styles.line} />}
    </View>
  );
}

interface SwitchLineProps {
  title: string;
  hint?: string;
  value: boolean;
  onChange: (isOn: boolean) => void;
}

export const SwitchLine = ({ title, hint, value, onChange }: SwitchLineProps) => (
  <Line
    isRight
    label={
      <>
        {`${title} `}
        {hint ? <Text style={styles.hint}>{hint}</Text> : null}
      </>
    }
    style={styles.bold}
  >
    <View style={styles.room} />
    <Switch label={title} value={value} onValueChange={onChange} />
  </Line>
);

const styles = StyleSheet.create({
  block: { marginTop: 10, backgroundColor: color.container },
  row: {
    ...rowStyle,
  },
  // What is known begins where the fields of the form do.
  title: {
    ...web({ width: points(75) }),
    marginRight: 20,
    fontSize: 14,
    lineHeight: 20,
    color: color.textSecondary,
  },
  value: { flex: 1, minWidth: 0, fontSize: 14, lineHeight: 20, overflowWrap: 'anywhere' },
  line: { marginLeft: 16 },
  room: { flex: 1 },
  bold: { fontSize: 15, fontWeight: 'bold' },
  hint: { fontSize: 12, fontWeight: 'normal', color: color.textSecondary },
});
