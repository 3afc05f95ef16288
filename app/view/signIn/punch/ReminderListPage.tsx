import { BasePage } from '@app/components/base';
import { DividerLine } from '@app/components/formRow';
import { Image } from '@app/components/kit/Image';
import { Switch } from '@app/components/kit/Switch';
import { eventBus } from '@app/services/events';
import { tellCalendars } from '@app/services/events/calendars';
import { color } from '@app/services/theme';
import { words } from '@app/services/tools/words';
import { ScrollView, StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { punchLocationService } from '../quickPunch';
import { countWeek, type PunchReminder } from './reminders';

interface State {
  data: readonly PunchReminder[];
  /** At the beginning and at the end of work. */
  speed: readonly [boolean, boolean];
}

const failed = '请求失败，请重试';

/** Reminders to clock in, and whether the app may clock in by itself. */
export class ReminderListPage extends BasePage<'signIn', {}, State> {
  state: State = { data: [], speed: [false, false] };
  private isPunchIn = false;

  componentDidMount() {
    this.fetch<{ isEnable?: boolean; offWorkIsOn?: boolean } | null>({
      url: this.apis.getPunchSetting,
      take: (speed) => this.setState({ speed: [!!speed?.isEnable, !!speed?.offWorkIsOn] }),
      failed: () => this.toast(failed),
    });
    this.load();
  }

  private load(isChanged = false) {
    this.fetch<PunchReminder[]>({
      url: this.apis.GetUserPunchRemindSetting,
      loading: true,
      take: (data) => {
        this.setState({ data: data ?? [] });
        if (isChanged) tellCalendars();
      },
      failed: () => this.toast('获取失败，请重试'),
    });
  }

  private explain(content: string) {
    const { alertSpeedTitle: title, sure: confirm } = this.strings.Sign;
    this.renderDialog({ title, content, confirm, confirmFun: () => {} });
  }

  private _onChangePunch = (Flag: 0 | 1) => {
    const IsEnable = !this.state.speed[Flag];
    void this.submit({
      url: this.apis.savePunchSetting,
      body: { IsEnable, Flag },
      done: () => {
        this.setState(({ speed: [on, off] }) => ({ speed: Flag ? [on, IsEnable] : [IsEnable, off] }));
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
      this.setState(({ data }) => ({ data: data.map((each) => (each === hidden ? shown : each)) }));
    show(changed, reminder);
    void this.submit({
      url: this.apis.SaveUserPunchRemindSetting,
      body: [changed],
      done: () => this.load(true),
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
          value={this.state.speed[Flag]}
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
            onPress={() => this.router.jumpToPage('alertSetting', { data, refresh: () => this.load(true) })}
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

  render() {
    const { data } = this.state;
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
          {data.length > 0 && (
            <Text role="heading" aria-level={2} style={styles.heading}>
              {alertSetting}
            </Text>
          )}
          <View style={styles.ground}>{data.map(this.renderReminder)}</View>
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
