import { pictureFile } from '@app/components/images';
import { Image } from '@app/components/kit/Image';
import { tapOnly } from '@app/components/kit/overlay';
import { color } from '@app/services/theme';
import {
  assignmentText,
  deadlineColor,
  deadlineText,
  priorityLabel,
  type TaskRecord,
} from '@app/view/taskManage';
import { StyleSheet, Text, TouchableWithoutFeedback, View } from 'react-native';
import { CardFrame } from './CardFrame';
import { ListCard } from './CardPage';
import { CardRow, Line, rowStyles, WaitingRows } from './CardRows';

const nothing = () => {};

/** The user's first tasks that are not done. */
export class TaskCard extends ListCard<TaskRecord> {
  reloadsOn = ['onRefreshTaskList', 'refreshTask', 'Global_VodOrorRefresh'] as const;

  load() {
    this.ask(this.apis.getTaskList, { type: 0, pageIndex: 1, pageSize: 2 }, this.take);
  }

  private renderDeadline({ deadline, childTaskCount, completeChildTaskCount = 0 }: TaskRecord) {
    if (!deadline) return null;
    return (
      <View style={[rowStyles.line, styles.under]}>
        <Text style={[styles.small, styles.spaced, { color: deadlineColor(deadline) }]}>
          {deadlineText(deadline)}
        </Text>
        {childTaskCount ? (
          <>
            <Text style={[styles.small, styles.parted]}>|</Text>
            <Image source={this.Images.task_shape.source} style={styles.subtasks} />
            <Text style={[styles.small, styles.faint]}>
              {completeChildTaskCount}/{childTaskCount}
            </Text>
          </>
        ) : null}
      </View>
    );
  }

  private renderTask = (task: TaskRecord) => {
    const { code, titleContent, priority, parentCode, parentTitle } = task;
    const label = priorityLabel(priority);
    const detail = parentCode ? 'tMChildTaskDetail' : 'tMDetailPage';
    return (
      <CardRow key={code} onPress={this.opener(detail, { canJumpToList: true, data: task, tabIndex: 0 })}>
        <View style={rowStyles.line}>
          {/* Ticked in the task itself: here it only says that the task is open, and opens nothing by mistake. */}
          <TouchableWithoutFeedback {...tapOnly} onPress={nothing}>
            <View aria-hidden style={styles.box} />
          </TouchableWithoutFeedback>
          <Text
            allowFontScaling={false}
            style={[styles.label, { color: label.color, backgroundColor: label.ground }]}
          >
            {label.text}
          </Text>
          <Text numberOfLines={1} style={[rowStyles.main, styles.plain]}>
            {titleContent}
          </Text>
          <Text numberOfLines={1} style={[rowStyles.end, styles.from]}>
            {assignmentText(task)}
          </Text>
        </View>
        {this.renderDeadline(task)}
        {parentCode && parentTitle ? (
          <View style={styles.under}>
            <Line end={<Image source={pictureFile('taskManage/rightGrayArrow.png')} style={styles.arrow} />}>
              {`属于任务：${parentTitle}`}
            </Line>
          </View>
        ) : null}
      </CardRow>
    );
  };

  render() {
    return (
      <CardFrame
        title="任务管理"
        onMore={this.opener('scheduleView_Task', { typePage: 1 })}
        action={{ title: '新建任务', onPress: this.opener('tMEditPage', { tabIndex: 0 }) }}
      >
        {this.state.data?.map(this.renderTask) ?? <WaitingRows />}
      </CardFrame>
    );
  }
}

const styles = StyleSheet.create({
  box: {
    width: 16,
    height: 16,
    marginRight: 8,
    borderWidth: 1,
    borderRadius: 3,
    borderColor: color.taskManageBorder,
  },
  label: {
    width: 18,
    height: 18,
    marginRight: 8,
    borderRadius: 3,
    fontSize: 11,
    lineHeight: 18,
    textAlign: 'center',
    overflow: 'hidden',
  },
  from: { maxWidth: 110, color: color.textLevel },
  // In line with the title.
  under: { paddingLeft: 50 },
  small: { fontSize: 12 },
  spaced: { whiteSpace: 'pre' },
  parted: { marginHorizontal: 8, color: color.textSecondary },
  subtasks: { width: 12, height: 12, marginRight: 4 },
  arrow: { width: 12, height: 12, marginLeft: 8 },
  faint: { color: color.textLevel },
  plain: { color: color.textPrimary },
});
