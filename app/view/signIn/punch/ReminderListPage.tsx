import { BasePage } from '@app/components/base';
import { DividerLine } from '@app/components/formRow';
import { Image } from '@app/components/kit/Image';
import { Switch } from '@app/components/kit/Switch';
import { eventBus } from '@app/services/events';
import { tellCalendars } from '@app/services/events/calendars';
import { color } from '@app/services/theme';
import { isRecord } from '@app/services/tools/isRecord';
import { words } from '@app/services/tools/words';
import { ScrollView, StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { punchLocationService } from '../quickPunch';
import { countWeek, type PunchReminder } from './reminders';

const failed = '请求失败，请重试';

/** Reminders to clock in, and whether the app may clock in by itself. */
export class ReminderListPage extends BasePage<'signIn'> {
  /** At the beginning and at the end of work. */
  private speed = this.loaded<readonly boolean[], { isEnable?: boolean; offWorkIsOn?: boolean }>({
    url: () => this.apis.getPunchSetting,
    read: (setting) => [!!setting?.isEnable, !!setting?.offWorkIsOn],
    failed: () => void this.toast(failed),
  });
  private reminders = this.loaded<readonly PunchReminder[]>({
    url: () => this.apis.GetUserPunchRemindSetting,
    read: (reminders = []) => reminders.filter(isRecord),
    // The button for another try stands for the whole page.
    arrived: () => this.speed.data || this.speed.isAsking || this.speed.load(),
    errorText: '获取失败，请重试',
  });
  private isPunchIn = false;

  componentDidMount() {
    this.speed.load();
    this.reminders.load();
  }

  private explain(content: string) {
    const { alertSpeedTitle: title, sure: confirm } = this.strings.Sign;
    this.renderDialog({ title, content, confirm, confirmFun: () => {} });
  }

  private _onChangePunch = (Flag: 0 | 1) => {
    const { data: speed } = this.speed;
    // Nobody knows yet what a press would change.
    if (!speed) return this.speed.load();
    const IsEnable = !speed[Flag];
    void this.submit({
      url: this.apis.savePunchSetting,
      by: 'post',
      body: { IsEnable, Flag },
      done: () => {
        this.speed.fill(speed.with(Flag, IsEnable));
        if (IsEnable) this.isPunchIn = false;
        if (this.isPunchIn) return;
        this.isPunchIn = true;
        void punchLocationService.getLocation('punch', (reply) => {
          if (reply?.isRedirect) eventBus.emit('punchCard', reply);
        });
      },
      failed: () => this.toast(failed),
    });
  };

  private _onSwicth(reminder: PunchReminder) {
    // It would not be sent, and stay as if it were.
    if (this.life.isBusy) return;
    const changed = { ...reminder, isEnable: !reminder.isEnable };
    const show = (shown: PunchReminder, hidden: PunchReminder) =>
      this.reminders.fill(this.reminders.data?.map((each) => (each === hidden ? shown : each)));
    show(changed, reminder);
    void this.submit({
      url: this.apis.SaveUserPunchRemindSetting,
      by: 'post',
      body: [changed],
      accepted: () => tellCalendars(),
      done: this.reminders.load,
      failed: () => {
        show(reminder, changed);
        this.toast(failed);
      },
    });
  }

  private renderSpeed(Flag: 0 | 1, title: string, explanation: string) {
    return (
      <View style={styles.row}>
        <TouchableOpacity role="button" style={styles.name} onPress={() => this.explain(explanation)}>
          <Text style={styles.text}>{title}</Text>
          <Image source={this.Images.ic_speedPunchAlert.source} style={styles.icon} />
        </TouchableOpacity>
        <Switch
          label={title}
          value={!!this.speed.data?.[Flag]}
          color={color.primary}
          onValueChange={() => this._onChangePunch(Flag)}
        />
      </View>
    );
  }

  private renderReminder = (data: PunchReminder, at: number) => {
    return (
      <View key={at}>
        {at > 0 && <DividerLine style={styles.line} />}
        <View style={styles.row}>
          <TouchableOpacity
            role="button"
            style={styles.reminder}
            onPress={() => this.router.jumpToPage('alertSetting', { data, refresh: this.reminders.load })}
          >
            <Text style={styles.time}>{data.remindTime}</Text>
            <Text style={styles.note}>{countWeek(data)}</Text>
          </TouchableOpacity>
          <Switch
            label={words`${data.remindTime} ${countWeek(data)}`}
            value={data.isEnable}
            color={color.primary}
            onValueChange={() => this._onSwicth(data)}
          />
        </View>
      </View>
    );
  };

  private renderReminders = (reminders: readonly PunchReminder[]) =>
    reminders.length > 0 && (
      <>
        <Text role="heading" aria-level={2} style={styles.heading}>
          {this.strings.Sign.alertSetting}
        </Text>
        <View style={styles.ground}>{reminders.map(this.renderReminder)}</View>
      </>
    );

  render() {
    const { alertSetting, alertSpeedPunch, alertSpeedPunch_off } = this.strings.Sign;
    return (
      <View style={this.styles.containerView}>
        {this.renderNavBar({ title: alertSetting })}
        <ScrollView style={{ flex: 1 }}>
          <View style={styles.ground}>
            {this.renderSpeed(0, '上班极速打卡', alertSpeedPunch)}
            <DividerLine style={styles.line} />
            {this.renderSpeed(1, '下班极速打卡', alertSpeedPunch_off)}
          </View>
          {this.reminders.render(this.renderReminders)}
        </ScrollView>
        {this.renderLoading()}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  row: { minHeight: 50, paddingHorizontal: 16, flexDirection: 'row', alignItems: 'center' },
  name: { flex: 1, height: 50, flexDirection: 'row', alignItems: 'center', gap: 6 },
  icon: { width: 16, height: 16 },
  line: { marginLeft: 16 },
  heading: { paddingHorizontal: 16, fontSize: 14, lineHeight: 40, color: color.textLevel },
  reminder: { flex: 1, paddingVertical: 10 },
  time: { fontSize: 26, lineHeight: 34, color: color.textPrimary },
  text: { fontSize: 15, color: color.textPrimary },
  note: { fontSize: 13, color: color.textSecondary },
  ground: { backgroundColor: color.container },
});
