import { DividerLine } from '@app/components/formRow';
import { Images } from '@app/components/images';
import { Image } from '@app/components/kit/Image';
import { points, web } from '@app/components/kit/web';
import { color } from '@app/services/theme';
import type { ReactNode } from 'react';
import { Dimensions, StyleSheet, Text, TextInput, TouchableOpacity, View } from 'react-native';
import { clearNoNum } from './meter';

export const SectionTitle = ({ children }: { children: string }) => (
  <Text style={styles.section}>{children}</Text>
);

interface RowProps {
  title: string;
  isLast?: boolean;
  children?: ReactNode;
}

const Row = ({ title, isLast, hasColumn, children }: RowProps & { hasColumn?: boolean }) => (
  <View style={styles.ground}>
    <View style={styles.row}>
      <Text style={[styles.title, hasColumn && styles.column]}>{title}</Text>
      {children}
    </View>
    {!isLast && <DividerLine style={styles.line} />}
  </View>
);

interface FactRowProps extends RowProps {
  value?: string;
  textAlign?: 'left' | 'right';
}

export const FactRow = ({ value = '', textAlign, ...row }: FactRowProps) => (
  <Row {...row} hasColumn={textAlign !== 'right'}>
    <Text style={[styles.value, { textAlign }]}>{value}</Text>
  </Row>
);

interface SelectRowProps extends RowProps {
  value?: string;
  /** Absent: within something that takes the press. */
  onPress?: () => void;
}

export function SelectRow({ value = '', onPress, ...row }: SelectRowProps) {
  const content = (
    <Row {...row}>
      <Text style={[styles.value, styles.atEnd]}>{value}</Text>
      <Image source={Images.arowr.source} style={styles.arrow} />
    </Row>
  );
  if (!onPress) return content;
  return (
    <TouchableOpacity role="button" aria-label={row.title} onPress={onPress}>
      {content}
    </TouchableOpacity>
  );
}

interface InputRowProps extends RowProps {
  value: string;
  placeholder: string;
  unit?: string;
  isNumber?: boolean;
  onChange: (value: string) => void;
}

export const InputRow = ({ value, placeholder, unit, isNumber, onChange, ...row }: InputRowProps) => (
  <Row {...row}>
    <TextInput
      value={value}
      placeholder={placeholder}
      placeholderTextColor={color.colorPlaceholder}
      aria-label={row.title}
      inputMode={isNumber ? 'decimal' : 'text'}
      onChangeText={onChange}
      style={styles.input}
    />
    {unit !== undefined && <Text style={styles.unit}>{unit}</Text>}
  </Row>
);

export const MeterRow = ({ onChange, ...row }: Omit<InputRowProps, 'placeholder' | 'isNumber'>) => (
  <InputRow {...row} placeholder="0.000" isNumber onChange={(typed) => onChange(clearNoNum(typed))} />
);

const answers = [
  { label: '是', isYes: true },
  { label: '否', isYes: false },
];

export function YesNoRow({
  value,
  onChange,
  ...row
}: RowProps & { value: boolean; onChange: (value: boolean) => void }) {
  return (
    <Row {...row}>
      <View style={styles.value} />
      <View role="radiogroup" aria-label={row.title} style={styles.choice}>
        {answers.map(({ label, isYes }) => {
          const isChosen = isYes === value;
          return (
            <TouchableOpacity
              key={label}
              role="radio"
              aria-checked={isChosen}
              style={[styles.answer, isChosen && styles.filled]}
              onPress={() => onChange(isYes)}
            >
              <Text style={{ fontSize: 14, color: isChosen ? '#ffffff' : color.textPrimary }}>{label}</Text>
            </TouchableOpacity>
          );
        })}
      </View>
    </Row>
  );
}

/** A signature in the form of the pad that it was drawn on. */
export function SignatureBox({ address }: { address: string }) {
  if (!address) return null;
  const { width, height } = Dimensions.get('window');
  const shown = width - 52;
  return (
    <View style={styles.signature}>
      <View style={styles.frame}>
        <Image
          source={{ uri: address }}
          resizeMode="contain"
          accessibilityLabel="业主签字"
          style={{ width: shown, maxHeight: 178, height: (shown * (width - 80)) / (height - 40) }}
        />
      </View>
    </View>
  );
}

interface FooterProps {
  first: string;
  isReady: boolean;
  onFirst: () => void;
  onSave: () => void;
  onSubmit: () => void;
}

export function Footer({ first, isReady, onFirst, onSave, onSubmit }: FooterProps) {
  const button = (
    label: string,
    flex: number,
    onPress: () => void,
    backgroundColor = color.colorBlueMain,
  ) => (
    <TouchableOpacity role="button" style={[styles.button, { flex, backgroundColor }]} onPress={onPress}>
      <Text style={styles.buttonText}>{label}</Text>
    </TouchableOpacity>
  );
  return (
    <View style={styles.footer}>
      {button(first, 2, onFirst)}
      {button('保存', 1, onSave)}
      {button('提交', 1, onSubmit, isReady ? color.colorBlueMain : color.colorBorderGray)}
    </View>
  );
}

const styles = StyleSheet.create({
  section: { paddingHorizontal: 16, paddingVertical: 15, fontSize: 14, color: color.textSecondary },
  row: { minHeight: 44, paddingHorizontal: 16, flexDirection: 'row', alignItems: 'center' },
  line: { marginHorizontal: 16 },
  title: { fontSize: 15, lineHeight: 22, marginRight: 20, color: color.textPrimary },
  // Titles have six characters at most: the values begin below each other.
  column: web({ minWidth: points(90) }),
  value: { flex: 1, paddingVertical: 8, fontSize: 15, lineHeight: 22, color: color.textPrimary },
  arrow: { width: 16, height: 16, marginLeft: 6 },
  input: { flex: 1, minWidth: 0, height: 44, fontSize: 15, textAlign: 'right', color: color.textPrimary },
  unit: { minWidth: 44, marginLeft: 8, fontSize: 14, color: color.textSecondary },
  choice: {
    width: 100,
    minHeight: 30,
    borderWidth: 1,
    borderRadius: 15,
    overflow: 'hidden',
    flexDirection: 'row',
    borderColor: color.primary,
  },
  answer: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  signature: { paddingHorizontal: 16, paddingBottom: 12, backgroundColor: color.container },
  frame: {
    height: 200,
    borderWidth: 1,
    borderRadius: 4,
    padding: 10,
    alignItems: 'center',
    justifyContent: 'center',
    borderColor: color.divider,
  },
  footer: { flexDirection: 'row', gap: 1 },
  button: { minHeight: 49, alignItems: 'center', justifyContent: 'center' },
  buttonText: { fontSize: 15, color: '#ffffff' },
  ground: { backgroundColor: color.container },
  atEnd: { textAlign: 'right' },
  filled: { backgroundColor: color.primary },
});
