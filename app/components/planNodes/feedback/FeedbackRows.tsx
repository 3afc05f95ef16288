import { Images, pictureFile } from '@app/components/images';
import { AutoGrowTextInput } from '@app/components/kit/AutoGrowTextInput';
import { Image } from '@app/components/kit/Image';
import { color } from '@app/services/theme';
import { useRef } from 'react';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';

const calendar = pictureFile('specialPlanManage/dateSelect.png');
const states = ['进行中', '预计延期', '已完成'];

/** How the node stands: one of three, by its place. */
export const FeedbackStatus = ({ value, onChange }: { value: number; onChange: (value: number) => void }) => (
  <View role="radiogroup" aria-label="状态" style={styles.states}>
    {states.map((name, at) => (
      <TouchableOpacity
        key={name}
        role="radio"
        aria-checked={at === value}
        style={styles.state}
        onPress={() => onChange(at)}
      >
        <Text style={styles.text}>{name}</Text>
        <Image
          source={(at === value ? Images.PM_buttonSelected : Images.PM_buttonUnSelected).source}
          style={styles.tick}
        />
      </TouchableOpacity>
    ))}
  </View>
);

/** What a date field shows. */
export const FormForDateSelect = ({ title, value }: { title: string; value: string }) => (
  <View style={styles.date}>
    <Text style={styles.text}>{title}</Text>
    <Text style={[styles.text, styles.day]}>{value}</Text>
    <Image source={calendar} style={styles.icon} />
  </View>
);

const MOST = 800;
/** Some keyboards send the return key twice. */
const TWICE = 200;

interface FeedbackTextAreaProps {
  label?: string;
  placeholder?: string;
  /** As long as the text is short. */
  minHeight?: number;
  /** Without the count. */
  isPlain?: boolean;
  value: string;
  onchangeText: (text: string) => void;
}

/** The words of a report, with their count. */
export function FeedbackTextArea({
  label = '情况说明',
  placeholder = '请输入情况说明',
  minHeight = 120,
  isPlain,
  value,
  onchangeText,
}: FeedbackTextAreaProps) {
  const returned = useRef(0);
  return (
    <View style={styles.area}>
      <AutoGrowTextInput
        aria-label={label}
        value={value}
        placeholder={placeholder}
        maxLength={MOST}
        style={[styles.input, { minHeight }]}
        onChangeText={onchangeText}
        onKeyPress={(event) => {
          if (event.nativeEvent.key !== 'Enter') return;
          if (event.timeStamp - returned.current < TWICE) event.preventDefault();
          returned.current = event.timeStamp;
        }}
      />
      {!isPlain && <Text style={styles.count}>{`${value.length}/${MOST}`}</Text>}
    </View>
  );
}

const styles = StyleSheet.create({
  states: { flexDirection: 'row' },
  state: { flex: 1, minHeight: 48, flexDirection: 'row', alignItems: 'center', justifyContent: 'center' },
  text: { fontSize: 14, lineHeight: 20, color: color.textPrimary },
  tick: { width: 16, height: 16, marginLeft: 8 },
  date: { minHeight: 48, paddingHorizontal: 16, flexDirection: 'row', alignItems: 'center' },
  day: { flex: 1, textAlign: 'right' },
  icon: { width: 18, height: 18, marginLeft: 8 },
  area: { paddingHorizontal: 16, paddingVertical: 12 },
  input: { fontSize: 14, lineHeight: 20 },
  count: { marginTop: 4, fontSize: 12, lineHeight: 18, textAlign: 'right', color: color.textSecondary },
});
