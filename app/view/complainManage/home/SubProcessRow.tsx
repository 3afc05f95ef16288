/*
 * Draws one sub-process of a complaint as a row with its person, state, task description and two
 * dates. The row keeps no state of its own: everything comes from the props, and a tap hands the
 * same process object back to the parent. The buttons depend on the state number, which also picks
 * the state text.
 */
import { DividerLine } from '@app/components/formRow';
import { color } from '@app/services/theme';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import type { ComplaintSubProcess } from '../complaints';

/**
 * Equals the first index in the list of stateOf, so the buttons stand exactly on rows that read
 * 进行中.
 */
const RUNNING = 0;

/**
 * Keeps the first ten characters, so '2024-05-06 10:20:00' becomes '2024-05-06'. A missing time
 * gives an empty text.
 */
const dayOf = (time?: string) => (time ?? '').slice(0, 10);

function stateOf({ state, finishTime }: ComplaintSubProcess) {
  const day = finishTime ? `(${dayOf(finishTime)})` : '';
  // The state is the index here, so the order of the texts matters. State 1 finished on 2024-05-06
  // reads 已完成(2024-05-06), without a finish time just 已完成, and a state outside 0 to 2 shows
  // nothing.
  return ['进行中', `已完成${day}`, `已作废/关闭${day}`][state] ?? '';
}

interface SubProcessRowProps {
  process: ComplaintSubProcess;
  taskDesc: string | number;
  onCancel: (process: ComplaintSubProcess) => void;
  onUrge: (process: ComplaintSubProcess) => void;
}

/** What one person does for a complaint. */
export function SubProcessRow({ process, taskDesc, onCancel, onUrge }: SubProcessRowProps) {
  // Called as a plain function and not used as a component, since a component type created on each
  // render would be mounted anew each time.
  const button = (label: string, onPress: typeof onUrge) => (
    <TouchableOpacity role="button" hitSlop={6} style={styles.button} onPress={() => onPress(process)}>
      <Text style={styles.buttonText}>{label}</Text>
    </TouchableOpacity>
  );
  return (
    <View style={styles.ground}>
      <DividerLine />
      <View style={styles.row}>
        <View style={styles.pair}>
          <Text style={styles.name}>{process.assignPersonnelName}</Text>
          <Text numberOfLines={1} style={[styles.text, styles.state]}>
            {stateOf(process)}
          </Text>
        </View>
        <Text style={styles.text}>{taskDesc}</Text>
        <View style={styles.pair}>
          <Text style={styles.text}>{`发送时间:${dayOf(process.startTime)}`}</Text>
          <Text style={styles.text}>{`处理期限:${dayOf(process.assignCompletionTime)}`}</Text>
        </View>
        {process.state === RUNNING && (
          <View style={styles.buttons}>
            {button('作废', onCancel)}
            {button('催办', onUrge)}
          </View>
        )}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { paddingHorizontal: 16, paddingVertical: 10 },
  pair: { flexDirection: 'row', justifyContent: 'space-between', gap: 12 },
  name: { flexShrink: 1, fontSize: 15, lineHeight: 24, color: color.textPrimary },
  state: { flexShrink: 0 },
  text: { fontSize: 13, lineHeight: 22, color: color.textSecondary },
  buttons: { flexDirection: 'row', justifyContent: 'flex-end', gap: 12, marginTop: 6 },
  button: {
    minWidth: 64,
    minHeight: 30,
    borderWidth: 1,
    borderRadius: 15,
    alignItems: 'center',
    justifyContent: 'center',
    borderColor: color.primary,
  },
  buttonText: { fontSize: 13, color: color.primary },
  ground: { backgroundColor: color.container },
});
