/*
 * Lists the reminders of the system class under a small head of its own, so that it can sit inside
 * another page. The moduleType of a reminder selects its title and kind of row, and a tap hands it
 * on to openMessageTarget. Paging, reading, deleting and clearing are inherited from ReminderList.
 * The event refreshSystemMessage makes it load again.
 */
import { DividerLine } from '@app/components/formRow';
import { color } from '@app/services/theme';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import type { MessageListParams } from '../lists/MessageListPage';
import { openMessageTarget } from '../openMessageTarget';
import { type MessageRecord, messageClasses } from '../records';
import { ReminderList } from './ReminderList';
import { ReminderDetailRow, ReminderPlainRow } from './rows';

interface SystemReminderParams extends MessageListParams {
  /** Receives the number of rows after each further page. */
  setSMN?: (count: number) => void;
}

/** Types that lead to a screen. */
const titles: Record<string, string> = {
  Vote: '投票问卷',
  Task: '催办',
  TimeManage: '时间管理',
  TaskManage: '任务管理',
  ResearchData: '客研',
  Activity: '活动',
  WorkReport: '工作汇报',
  ScheduleManage: '日程提醒',
  SysMsgPush: '平台消息',
  Feedback: '意见反馈',
  SalesDaily: '销售日报',
};

/** What the other features remind of; the hub shows it under its buttons. */
export class SystemMessageReminder extends ReminderList<SystemReminderParams> {
  protected type = messageClasses.system;

  componentDidMount() {
    super.componentDidMount();
    this.hear('refreshSystemMessage', this.loadAgain);
  }

  protected pageAdded(count: number) {
    // The parameter is optional: MessagePage passes none, and the count is then dropped.
    (this.props as SystemReminderParams).setSMN?.(count);
  }

  protected openTarget(reminder: MessageRecord) {
    const { loading } = this;
    openMessageTarget(reminder, { from: 'reminders', loading });
  }

  protected renderHead(clear?: () => void) {
    return (
      <>
        <View style={styles.head}>
          <Text style={styles.text}>系统消息</Text>
          {clear && (
            <TouchableOpacity role="button" style={styles.clear} onPress={clear}>
              <Text style={styles.clearText}>全部清空</Text>
            </TouchableOpacity>
          )}
        </View>
        <DividerLine />
      </>
    );
  }

  protected renderReminder(reminder: MessageRecord, index: number) {
    const { moduleType = '', meetingCode, createTimeStr: createTime, messageContent: content } = reminder;
    const callbackDelete = () => this.remove(reminder);
    const row = { index, createTime, content, callbackDelete };
    // hasOwn keeps inherited names such as toString from passing as a type. An unknown or missing
    // type gets a plain row without a callback, so it cannot be opened from here.
    if (!Object.hasOwn(titles, moduleType)) return <ReminderPlainRow {...row} title="系统消息" disable />;
    // TaskManage without a meetingCode gets the plain row, with a meetingCode the detailed one, as
    // Vote does in either case. Both kinds are handed the callback.
    const Row = moduleType === 'TaskManage' && !meetingCode ? ReminderPlainRow : ReminderDetailRow;
    const open = () => this.openReminder(reminder);
    return <Row {...row} title={titles[moduleType]} itemData={reminder} callback={open} />;
  }
}

/**
 * The head has no padding on the right because the clear button brings its own 16. With its full
 * height of 40, the area to touch reaches the edge.
 */
const styles = StyleSheet.create({
  head: {
    height: 40,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingLeft: 16,
    backgroundColor: color.container,
  },
  clear: { height: 40, justifyContent: 'center', paddingHorizontal: 16 },
  text: { fontSize: 14, color: color.textPrimary },
  clearText: { fontSize: 14, color: color.addressBookText1 },
});
