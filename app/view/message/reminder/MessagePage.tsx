/*
 * Shows a row of buttons with unread counts above the list of system reminders. The counts are
 * fetched into the state, and each button finds its own there by the field name in the table. A
 * button opens its scene with a callback that fetches the counts again, so the opened list can
 * bring them up to date. The time from mount to unmount is tracked as a duration.
 */
import { globals } from '@app/services/globals';
import { host } from '@app/services/native/host';
import { trackEventNames } from '@app/services/strings';
import { color } from '@app/services/theme';
import { StyleSheet, View } from 'react-native';
import { MessageListPage, type MessageListParams } from '../lists/MessageListPage';
import { openPushSettings } from '../openMessageSettings';
import type { NoReadSummary } from '../records';
import { ReminderButton } from './ReminderButton';
import { reminderLists } from './ReminderListPage';
import { SystemMessageReminder } from './SystemMessageReminder';

/**
 * Title and callback name come from reminderLists, which the opened pages use too. The literal
 * types kept by `as const` let unread index the state and icon index the images.
 */
const buttons = [
  { icon: 'reminder', scene: 'signReminder', unread: 'signinNoReadCount', list: reminderLists.signIn },
  {
    icon: 'meeting_remind',
    scene: 'meetingReminder',
    unread: 'meetingNoReadCount',
    list: reminderLists.meeting,
  },
  {
    icon: 'conference_remind',
    scene: 'conferenceMessageReminder',
    unread: 'conferenceNoReadCount',
    list: reminderLists.conference,
  },
  {
    icon: 'conference_planManage',
    scene: 'planManageReminder',
    unread: 'planNoReadCount',
    list: reminderLists.plan,
  },
] as const;

/** All reminders: a button for each class, and those of the system below. */
export class MessagePage extends MessageListPage<'message', MessageListParams, NoReadSummary> {
  state: NoReadSummary = {};
  private stay?: string;
  /** The same element each time: new counts leave the list as it is. */
  private systemReminders = <SystemMessageReminder />;

  componentDidMount() {
    super.componentDidMount();
    // Kept because componentWillUnmount needs it to end this same duration.
    this.stay = host.Tracking.beginDuration(trackEventNames.Track_MessagePage);
  }

  componentWillUnmount() {
    host.Tracking.endDuration(this.stay);
  }

  protected load() {
    this.fetch<NoReadSummary>({
      url: this.apis.getNoReadMessage,
      body: { userCode: globals.userInfo?.id },
      isBare: true,
      // An empty answer changes nothing. setState merges, so a count absent from the summary keeps
      // its last value.
      take: (summary) => summary && this.setState(summary),
      // Stays silent: the buttons go on showing the counts they have.
      failed: () => {},
    });
  }

  private renderButton = ({ icon, scene, unread, list }: (typeof buttons)[number]) => {
    const { title, counted } = list;
    const count = this.state[unread] ?? 0;
    // The computed key is the name under which the opened page looks for its callback. For
    // meetings it is deltemeetingNoReadCount, which countsChanged in ReminderListPage calls.
    const open = () => this.router.jumpToPage(scene, { title, count, [counted]: () => this.load() });
    return (
      <ReminderButton
        key={scene}
        icon={this.Images[icon].source}
        title={title}
        count={count}
        onPress={open}
      />
    );
  };

  render() {
    return (
      <View style={this.styles.containerView}>
        {this.renderNavBar({
          title: '消息',
          leftButton: this.renderLeftButton({ onPress: this.goBack }),
          rightButton: this.renderRightButton({
            title: '推送设置',
            tintColor: color.primary,
            onPress: openPushSettings,
          }),
        })}
        <View style={styles.buttons}>{buttons.map(this.renderButton)}</View>
        {this.systemReminders}
        {this.renderLoading()}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  buttons: { flexDirection: 'row', marginBottom: 10, backgroundColor: color.container },
});
