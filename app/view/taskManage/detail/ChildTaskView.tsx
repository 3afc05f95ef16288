import { DividerLine } from '@app/components/formRow';
import { pictureFile } from '@app/components/images';
import { Image } from '@app/components/kit/Image';
import { color } from '@app/services/theme';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { PriorityBadge } from '../PriorityBadge';
import type { TaskRecord } from '../tasks';
import { markOfChild, mayTurnChild, worksOn } from './rules';
import { dateFormat, dateFormatColor } from './taskDateFormat';

interface ChildTaskViewProps {
  task: TaskRecord;
  onClickForChlidTask: (code: string) => void;
  onClickForAddChlidTask: () => void;
  /** The mark of a child that the user may change was pressed. */
  onMark: (child: TaskRecord) => void;
}

function ChildRow({
  task,
  child,
  onClickForChlidTask,
  onMark,
}: Omit<ChildTaskViewProps, 'onClickForAddChlidTask'> & { child: TaskRecord }) {
  const { priority, titleContent, completionState, executorName, deadline } = child;
  const isGivenUp = task.completionState === 1 && !completionState;
  return (
    <TouchableOpacity style={styles.row} onPress={() => onClickForChlidTask(child.code)}>
      <TouchableOpacity
        role="checkbox"
        aria-checked={completionState === 1}
        aria-disabled={!mayTurnChild(task, child)}
        aria-label={titleContent}
        style={styles.mark}
        onPress={() => mayTurnChild(task, child) && onMark(child)}
      >
        <Image
          source={pictureFile(`taskManage/${markOfChild(task, child)}.png`)}
          style={styles.markPicture}
        />
      </TouchableOpacity>
      <View style={styles.text}>
        <View style={styles.line}>
          <PriorityBadge priority={priority} />
          <Text numberOfLines={1} style={[styles.name, isGivenUp && styles.givenUp]}>
            {titleContent}
          </Text>
          {executorName ? (
            <Text numberOfLines={1} style={[styles.small, styles.executor]}>
              {`${executorName}执行`}
            </Text>
          ) : null}
        </View>
        {deadline ? (
          <Text
            style={[
              styles.small,
              { color: completionState ? color.textSecondary : dateFormatColor(deadline) },
            ]}
          >
            {`${dateFormat(deadline)}截止`}
          </Text>
        ) : null}
      </View>
    </TouchableOpacity>
  );
}

/** The tasks that a task was split into. */
export function ChildTaskView({ task, onClickForAddChlidTask, ...row }: ChildTaskViewProps) {
  const { childCount = 0, childList, completionState } = task;
  return (
    <View style={styles.ground}>
      <View style={styles.title}>
        <Image source={pictureFile('taskManage/combinedShape.png')} style={styles.shape} />
        <Text style={styles.titleText}>{`${childCount}个子任务`}</Text>
      </View>
      {childList?.map((child) => (
        <View key={child.code}>
          <DividerLine style={styles.divider} />
          <ChildRow task={task} child={child} {...row} />
        </View>
      ))}
      {worksOn(task) && (
        <TouchableOpacity
          role="button"
          disabled={completionState === 1}
          style={[styles.add, completionState ? styles.addOff : styles.addOn]}
          onPress={onClickForAddChlidTask}
        >
          <Text style={{ fontSize: 15, color: completionState ? color.textSecondary : color.primary }}>
            添加子任务
          </Text>
        </TouchableOpacity>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  title: { minHeight: 48, paddingHorizontal: 16, flexDirection: 'row', alignItems: 'center' },
  shape: { width: 16, height: 16, marginRight: 8 },
  divider: { marginLeft: 48 },
  row: { flexDirection: 'row', paddingRight: 16 },
  // The whole left edge is the mark's: a finger that misses it must not open the task.
  mark: { width: 48, paddingTop: 15, alignItems: 'center' },
  markPicture: { width: 18, height: 18 },
  text: { flex: 1, minWidth: 0, paddingVertical: 13, gap: 6 },
  line: { flexDirection: 'row', alignItems: 'center' },
  name: { flex: 1, fontSize: 15, lineHeight: 22, color: color.textPrimary },
  givenUp: { textDecorationLine: 'line-through' },
  small: { fontSize: 12, lineHeight: 18 },
  executor: { maxWidth: 110, marginLeft: 10, color: color.textSecondary },
  add: {
    minHeight: 40,
    margin: 16,
    marginTop: 8,
    borderWidth: 1,
    borderRadius: 4,
    alignItems: 'center',
    justifyContent: 'center',
  },
  ground: { backgroundColor: color.container },
  titleText: { fontSize: 15, color: color.textPrimary },
  addOff: { borderColor: color.background, backgroundColor: color.background },
  addOn: { borderColor: color.primary },
});
