import { dial } from '@app/components/addressBook/reach';
import { DividerLine } from '@app/components/formRow';
import { rowStyle } from '@app/components/kit/rowStyle';
import { Switch } from '@app/components/kit/Switch';
import { appStyles } from '@app/services/theme';
import type { ReactNode } from 'react';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';

/** Rows that belong together; `isAbove`: one of them opens a list over the next ones. */
export const Block = ({ children, isAbove }: { children: ReactNode; isAbove?: boolean }) => (
  <View style={[styles.block, isAbove && { zIndex: 1 }, { backgroundColor: appStyles.color.container }]}>
    {children}
  </View>
);

/** Between two rows. */
export const RowLine = () => <DividerLine style={styles.line} />;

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
  const { color } = appStyles;
  const content = (
    <>
      <Text style={[styles.title, { color: color.textSecondary }]}>{title}</Text>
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
      {showBorder && <RowLine />}
    </View>
  );
}

interface SecrecyProps {
  value?: boolean;
  /** Absent: to read. A tap on the chosen answer takes it back. */
  onChange?: (isSecret: boolean | undefined) => void;
}

/** Whether a meeting is secret. */
export function IskeepSecret({ value, onChange }: SecrecyProps) {
  const { color } = appStyles;
  const answer = (text: string, own: boolean) => {
    const isOn = value === own;
    return (
      <TouchableOpacity
        role="radio"
        aria-checked={isOn}
        disabled={!onChange}
        style={[styles.answer, isOn && { backgroundColor: color.primary }]}
        onPress={() => onChange?.(isOn ? undefined : own)}
      >
        <Text style={{ fontSize: 13, color: isOn ? color.textPureWhite : color.primary }}>{text}</Text>
      </TouchableOpacity>
    );
  };
  return (
    <View style={styles.row}>
      <Text style={[styles.question, { color: onChange ? color.textPrimary : color.textSecondary }]}>
        是否涉密
      </Text>
      <View role="radiogroup" style={[styles.answers, { borderColor: color.primary }]}>
        {answer('涉密', true)}
        {value === undefined && <View style={[styles.between, { backgroundColor: color.primary }]} />}
        {answer('不涉密', false)}
      </View>
    </View>
  );
}

interface SwitchLineProps {
  title: string;
  hint?: string;
  value: boolean;
  onChange: (isOn: boolean) => void;
}

export function SwitchLine({ title, hint, value, onChange }: SwitchLineProps) {
  const { color } = appStyles;
  return (
    <View style={styles.row}>
      <Text style={[styles.question, styles.bold, { color: color.textPrimary }]}>
        {`${title} `}
        {hint ? <Text style={[styles.hint, { color: color.textSecondary }]}>{hint}</Text> : null}
      </Text>
      <Switch label={title} value={value} color={color.primary} onValueChange={onChange} />
    </View>
  );
}

interface ChipsProps<T> {
  items: readonly T[];
  nameOf: (item: T) => string;
  isOn: (item: T) => boolean;
  onPress: (item: T) => void;
}

/** Names to tap. */
export function Chips<T>({ items, nameOf, isOn, onPress }: ChipsProps<T>) {
  const { color } = appStyles;
  if (!items.length) return null;
  return (
    <View style={styles.chips}>
      {items.map((item, at) => (
        <TouchableOpacity
          key={at}
          role="button"
          aria-pressed={isOn(item)}
          style={[
            styles.chip,
            { borderColor: color.primary },
            isOn(item) && { backgroundColor: color.primary },
          ]}
          onPress={() => onPress(item)}
        >
          <Text
            numberOfLines={1}
            style={{ fontSize: 13, color: isOn(item) ? color.textPureWhite : color.primary }}
          >
            {nameOf(item)}
          </Text>
        </TouchableOpacity>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  block: { marginTop: 10 },
  row: {
    ...rowStyle,
  },
  // What is known begins where the fields of the form do.
  title: { width: 66, marginRight: 29, fontSize: 14, lineHeight: 20 },
  value: { flex: 1, minWidth: 0, fontSize: 14, lineHeight: 20, overflowWrap: 'anywhere' } as object,
  line: { marginLeft: 16 },
  question: { flex: 1, fontSize: 14, lineHeight: 20 },
  bold: { fontSize: 15, fontWeight: 'bold' },
  hint: { fontSize: 12, fontWeight: 'normal' },
  answers: { flexDirection: 'row', borderWidth: 1, borderRadius: 4, overflow: 'hidden' },
  answer: { width: 64, height: 28, alignItems: 'center', justifyContent: 'center' },
  between: { width: 1 },
  chips: { paddingHorizontal: 16, paddingBottom: 12, flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  chip: {
    maxWidth: '100%',
    height: 30,
    paddingHorizontal: 12,
    borderWidth: 1,
    borderRadius: 4,
    justifyContent: 'center',
  },
});
