import { Images } from '@app/components/images';
import { Image } from '@app/components/kit/Image';
import { points, web } from '@app/components/kit/web';
import { color } from '@app/services/theme';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { dateFormat } from '../detail/taskDateFormat';
import { PriorityBadge } from '../PriorityBadge';
import type { TaskRecord, TaskTab } from '../tasks';
import { assignmentText, deadlineColor } from '../taskTexts';
import { markOf } from './marks';

interface TaskRowProps {
  task: TaskRecord;
  tab: TaskTab;
  /** Its mark was pressed, and the server has not answered yet. */
  isTurning: boolean;
  onPress: () => void;
  onMark: () => void;
}

function Deadline({ task, tab }: Pick<TaskRowProps, 'task' | 'tab'>) {
  const { deadline, completionState } = task;
  if (!deadline) return null;
  const isPast = tab === 1 || tab === 4 || completionState === 1;
  return (
    <Text style={[styles.small, { color: isPast ? color.textSecondary : deadlineColor(deadline) }]}>
      {`${dateFormat(deadline)} 截止`}
    </Text>
  );
}

function ChildCounts({ task }: Pick<TaskRowProps, 'task'>) {
  const { deadline, childTaskCount, completeChildTaskCount = 0 } = task;
  if (!childTaskCount) return null;
  return (
    <>
      {deadline ? <Text style={[styles.small, styles.parted]}>|</Text> : null}
      <Image source={Images.task_shape.source} style={styles.shape} />
      <Text style={styles.small}>{`${completeChildTaskCount}/${childTaskCount}`}</Text>
    </>
  );
}

/** One task of a list, with the mark that finishes it. */
export function TaskRow({ task, tab, isTurning, onPress, onMark }: TaskRowProps) {
  const { titleContent, priority, deadline, childTaskCount, parentCode, parentTitle } = task;
  const { picture } = markOf(tab, task);
  const isDone = picture.startsWith('task_compelet');
  const turned = isDone ? Images.task_unDoneStatu : Images.task_compelet;
  return (
    <TouchableOpacity style={styles.row} onPress={onPress}>
      <TouchableOpacity
        role="checkbox"
        aria-checked={isDone !== isTurning}
        aria-label={titleContent}
        style={styles.mark}
        onPress={onMark}
      >
        <Image source={(isTurning ? turned : Images[picture]).source} style={styles.markPicture} />
      </TouchableOpacity>
      <View style={styles.text}>
        <View style={styles.line}>
          <PriorityBadge priority={priority} />
          <Text numberOfLines={1} style={styles.title}>
            {titleContent}
          </Text>
          <Text numberOfLines={1} style={[styles.small, styles.from]}>
            {assignmentText(task)}
          </Text>
        </View>
        {deadline || childTaskCount ? (
          <View style={styles.line}>
            <Deadline task={task} tab={tab} />
            <ChildCounts task={task} />
          </View>
        ) : null}
        {parentCode && parentTitle ? (
          <View style={styles.line}>
            <Text numberOfLines={1} style={[styles.small, styles.parent, styles.quiet]}>
              {`属于任务：${parentTitle}`}
            </Text>
            <Image source={Images.ic_arrow.arr_right_line} style={styles.arrow} />
          </View>
        ) : null}
      </View>
    </TouchableOpacity>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', paddingRight: 16, backgroundColor: color.container },
  // The whole left edge is the mark's: a finger that misses it must not open the task. It stands beside the title, which
  // grows with the text size.
  mark: { ...web({ paddingTop: `calc(${points(11)} + 4px)` }), width: 48, alignItems: 'center' },
  markPicture: { width: 18, height: 18 },
  text: { flex: 1, minWidth: 0, paddingVertical: 13, gap: 6 },
  line: { flexDirection: 'row', alignItems: 'center' },
  title: { flex: 1, fontSize: 15, lineHeight: 22, color: color.textPrimary },
  small: { fontSize: 12, lineHeight: 18, color: color.textSecondary },
  from: { maxWidth: 110, marginLeft: 10 },
  parted: { marginHorizontal: 8, color: color.divider },
  shape: { width: 12, height: 12, marginRight: 4 },
  parent: { flexShrink: 1, ...web({ minWidth: 0 }) },
  arrow: { width: 12, height: 12, marginLeft: 4 },
  quiet: { color: color.textSecondary },
});
