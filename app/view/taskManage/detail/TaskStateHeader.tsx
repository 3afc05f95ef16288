import { type PictureSource, pictureFile } from '@app/components/images';
import { Image } from '@app/components/kit/Image';
import { color } from '@app/services/theme';
import { words } from '@app/services/tools/words';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { PriorityBadge } from '../PriorityBadge';
import type { TaskRecord } from '../tasks';
import { isClosed } from './rules';
import { dateFormat } from './taskDateFormat';

interface TaskStateHeaderProps {
  task: TaskRecord;
  onChangeTaskStatus: () => void;
  /** Of a child task. */
  goToMainTask?: () => void;
}

interface Look {
  ground: string;
  ink: string;
  text: string;
  picture?: PictureSource;
}

/** What the mark says. That of a child task whose main task is done no longer looks like a button. */
function lookOf(task: TaskRecord): Look {
  const isDone = task.completionState === 1;
  if (!isClosed(task)) {
    const look = { ground: color.primary, ink: color.container };
    return isDone
      ? { ...look, text: '已完成', picture: pictureFile('taskManage/done_white.png') }
      : { ...look, text: '点击完成任务' };
  }
  return isDone
    ? {
        ground: color.container,
        ink: color.primary,
        text: '已完成',
        picture: pictureFile('taskManage/done.png'),
      }
    : { ground: color.background, ink: color.textPrimary, text: '未完成' };
}

/** What a task is about and how far it is, under the mark that finishes it. */
export function TaskStateHeader({ task, onChangeTaskStatus, goToMainTask }: TaskStateHeaderProps) {
  const { ground, ink, text, picture } = lookOf(task);
  const { priority, titleContent, childCount, childCompleteCount, creatorName, createTime, parentTitle } =
    task;
  const isGivenUp = isClosed(task) && !task.completionState;
  return (
    <View style={styles.header}>
      <TouchableOpacity
        role="button"
        style={[styles.mark, { backgroundColor: ground }]}
        onPress={onChangeTaskStatus}
      >
        {picture && <Image source={picture} style={styles.tick} />}
        <Text style={[styles.state, { color: ink }]}>{text}</Text>
      </TouchableOpacity>
      <View style={styles.line}>
        <View style={styles.badge}>
          <PriorityBadge priority={priority} />
        </View>
        <Text selectable style={[styles.name, isGivenUp && styles.givenUp]}>
          {titleContent}
          {childCount ? words`（${childCompleteCount}/${childCount}）` : ''}
        </Text>
      </View>
      <Text style={styles.small}>{words`${creatorName}指派 | ${dateFormat(createTime)}`}</Text>
      {goToMainTask && parentTitle ? (
        <TouchableOpacity role="link" hitSlop={10} style={styles.line} onPress={goToMainTask}>
          <Text numberOfLines={1} style={[styles.small, styles.parent]}>
            {`属于任务：${parentTitle}`}
          </Text>
          <Image source={pictureFile('taskManage/taskNameRight.png')} style={styles.arrow} />
        </TouchableOpacity>
      ) : null}
    </View>
  );
}

const styles = StyleSheet.create({
  header: {
    paddingHorizontal: 16,
    paddingVertical: 20,
    alignItems: 'center',
    gap: 10,
    backgroundColor: color.container,
  },
  mark: {
    minWidth: 112,
    height: 84,
    marginBottom: 4,
    paddingHorizontal: 12,
    borderRadius: 12,
    alignItems: 'center',
    justifyContent: 'center',
    gap: 4,
  },
  tick: { width: 28, height: 28 },
  state: { fontSize: 15, lineHeight: 22 },
  line: { maxWidth: '100%', flexDirection: 'row' },
  badge: { paddingTop: 3 },
  name: { flexShrink: 1, fontSize: 17, lineHeight: 24, fontWeight: '500', color: color.textPrimary },
  givenUp: { textDecorationLine: 'line-through' },
  small: { fontSize: 13, lineHeight: 18, color: color.textSecondary },
  parent: { flexShrink: 1 },
  arrow: { width: 12, height: 12, marginTop: 3, marginLeft: 4 },
});
