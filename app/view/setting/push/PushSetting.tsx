/*
 * Lets the user switch push messages on and off, set the time of three of them and clear the
 * message history. The list of modules and two of the times are loaded separately; the third time
 * comes with the list. PushPage does the switching, reading the list through modules and writing
 * it back through show, so settings holds the one copy that is drawn. Switches and times change on
 * screen before the server has answered, and go back if it refuses.
 */
import { tracked } from '@app/components/base';
import { ValueRow } from '@app/components/form';
import { PickerField, SwitchRow } from '@app/components/formRow';
import { Image } from '@app/components/kit/Image';
import type { Loaded } from '@app/components/records/Loaded';
import { MarketingDailyReportApi } from '@app/services/api/MarketingDailyReportApi';
import { eventBus } from '@app/services/events';
import { globals } from '@app/services/globals';
import { trackEventNames } from '@app/services/strings';
import { color } from '@app/services/theme';
import { ScrollView, StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { RowGroup } from '../RowGroup';
import { fetchModules, groupsOf, isOn, type PushModuleSetting } from './modules';
import { PushPage } from './PushPage';
import {
  columnsOf,
  dayIn,
  firstTimes,
  halfHourOf,
  isTimed,
  type PushTime,
  pickedOf,
  savingOf,
  type TimedModule,
  textOf,
  timeIn,
  timeOf,
} from './pushTimes';

/** Of what the user is told, and when. */
class PushSettingPage extends PushPage<{}> {
  /**
   * Each time loads on its own, so one that fails leaves the others and the switches usable.
   */
  private times: Record<TimedModule, Loaded<PushTime, any>> = {
    usageStatistics: this.loaded<PushTime, { dayOfWeek?: number; remindTime?: string }>({
      url: () => this.apis.getUserUsageStatisticsRemindSetting,
      loading: false,
      read: ({ dayOfWeek, remindTime } = {}) => {
        const [day, time] = [dayIn(dayOfWeek), timeIn(remindTime)];
        // Day and time count as a pair: if either is missing, both come from firstTimes. An answer
        // with a day but no time therefore does not keep its day.
        return day && time ? { day, time } : firstTimes.usageStatistics;
      },
    }),
    marketingDailyReport: this.loaded<PushTime, { pushTime?: string }>({
      url: () => MarketingDailyReportApi.getPushTime,
      body: () => ({ userid: globals.userInfo?.id }),
      loading: false,
      // The first time stands in for an answer without a usable time. A request that fails leaves
      // no time at all, and the row offers to ask again.
      read: (data) => ({ time: timeIn(data?.pushTime) ?? firstTimes.marketingDailyReport.time }),
    }),
    // It comes with its module.
    projectDaily: this.loaded<PushTime>({ known: firstTimes.projectDaily }),
  };

  private settings = this.loaded<readonly PushModuleSetting[]>({
    from: fetchModules,
    // The picker's half hours decide what is shown: a report at "08:45" appears as "08:30". An
    // empty or impossible time gives undefined, and the time known from the start stays.
    arrived: (modules) => {
      const report = modules.find(({ pushModule }) => pushModule === 'projectDaily');
      const time = halfHourOf(report?.startTimeInterval);
      if (time) this.times.projectDaily.fill({ time });
    },
  });

  /**
   * The three requests start together; none waits for another.
   */
  componentDidMount() {
    this.times.usageStatistics.load();
    this.times.marketingDailyReport.load();
    this.settings.load();
  }

  protected get modules() {
    // Empty until the list has come, so callers need no check of their own.
    return this.settings.data ?? [];
  }

  protected show(modules: readonly PushModuleSetting[]) {
    this.settings.fill(modules);
  }

  /** One that the server does not take goes back. */
  private setTime(key: TimedModule, next: PushTime, id: PushModuleSetting['id']) {
    // The former time must be read before fill replaces it, or there would be nothing to go back
    // to.
    const time = this.times[key];
    const former = time.data;
    // One save at a time for each key. A second choice meanwhile is dropped; otherwise its former
    // time could be one that the server has yet to accept.
    if (this.life.isBusyWith(key)) return;
    time.fill(next);
    void this.submit({
      ...savingOf(key, next, id),
      work: key,
      done: () => key !== 'usageStatistics' && this.toast('推送时间设置成功'),
      // The server's own Message is preferred to the general text, and is shown after the row has
      // gone back.
      failed: (text, { body }) => {
        time.fill(former);
        this.toast(body?.Message ?? text);
      },
    });
  }

  /**
   * Just the capital modules travel, as text.
   */
  private openCapital = () =>
    this.router.jumpToPage('CapitalPushSetting', {
      capitalPushType: JSON.stringify(groupsOf(this.modules).capital),
      // The other page calls this after its saves have ended, when this page may be gone too; then
      // nothing is read.
      callBack: () => this.life.isOver || this.settings.refresh(),
    });

  private clearMessages = async () => {
    // Without a yes nothing is sent.
    if (!(await this.confirmed('确定要清空历史记录吗?', { title: '温馨提醒' }))) return;
    void this.submit({
      url: this.apis.clearAllMsgHistory,
      by: 'get',
      body: { type: 2 },
      accepted: () => eventBus.emit('RefreshMessage'),
      done: () => this.toast('清除成功'),
      failed: () => this.toast('清除失败，请重试'),
    });
  };

  private renderModule = (module: PushModuleSetting) => {
    const { id, pushModule } = module;
    // A time row appears just under a module that has a time and is switched on. Others get the
    // bare switch.
    if (!isTimed(pushModule) || !isOn(module)) return this.renderSwitch(module);
    return (
      <View key={id}>
        {this.renderSwitch(module)}
        {this.renderTime(pushModule, id)}
      </View>
    );
  };

  private renderTime(key: TimedModule, id: PushModuleSetting['id']) {
    // Three cases: a time opens the picker, a problem is shown as text that loads again when
    // pressed, and neither means that the time is still on its way. load is handed on without its
    // object, so it must not depend on being called as a method.
    const { data: time, problem, load } = this.times[key];
    const row = { isRight: true, hasArrow: true, label: '推送时间' };
    if (!time) return <ValueRow {...row} placeholder={problem} isLoading={!problem} onPress={load} />;
    return (
      <PickerField
        title="推送时间"
        fontSize={20}
        cascade={false}
        data={columnsOf(time)}
        value={pickedOf(time)}
        onOk={(picked) => this.setTime(key, timeOf(picked), id)}
      >
        <ValueRow {...row} text={textOf(time)} />
      </PickerField>
    );
  }

  private renderGroups = (modules: readonly PushModuleSetting[]) => {
    const { master, system, reminders, capital } = groupsOf(modules);
    // One capital module that is on makes the common switch stand on. With one of four on,
    // pressing it therefore switches all four off, and pressing it again switches all four on.
    const hasCapital = capital.some(isOn);
    // isOn(undefined) is false, so a list without the master shows its switch off and disabled,
    // with the groups hidden. Switching the master off hides the groups too, but sends just the
    // master: the others keep their own values.
    return (
      <>
        <RowGroup>
          <SwitchRow
            title="允许消息推送"
            checked={isOn(master)}
            disabled={!master}
            onCallBack={(isOn) => master && this.switchTo([master], isOn)}
          />
        </RowGroup>
        {isOn(master) && (
          <>
            <View style={styles.note}>
              <Image source={this.Images.calendar_icon.source} style={styles.icon} />
              <Text style={styles.noteText}>我们可以为您提供以下类型的通知推送服务</Text>
            </View>
            <RowGroup>{system.map(this.renderModule)}</RowGroup>
            <RowGroup>{reminders.map(this.renderModule)}</RowGroup>
            <RowGroup>
              <SwitchRow
                title="项目主线"
                checked={hasCapital}
                disabled={!capital.length}
                onCallBack={(isOn) => this.switchTo(capital, isOn)}
              />
              {hasCapital && <ValueRow isRight hasArrow label="设置" onPress={this.openCapital} />}
            </RowGroup>
          </>
        )}
      </>
    );
  };

  render() {
    // The clear button waits until the list has come or failed, and stays usable after a failure.
    // Comparing with undefined lets an empty problem text count as a failure too.
    const { data, problem } = this.settings;
    return (
      <View style={this.styles.containerView}>
        {this.renderNavBar({ title: this.scene.title })}
        <ScrollView style={{ flex: 1 }} contentContainerStyle={{ flexGrow: 1 }}>
          {this.settings.render(this.renderGroups)}
          {(data || problem !== undefined) && (
            <TouchableOpacity role="button" style={styles.button} onPress={this.clearMessages}>
              <Text style={styles.clear}>清空全部消息</Text>
            </TouchableOpacity>
          )}
        </ScrollView>
        {this.renderLoading()}
      </View>
    );
  }
}

export const PushSetting = tracked(trackEventNames.Track_PushSetting, PushSettingPage);

const styles = StyleSheet.create({
  note: { paddingHorizontal: 16, paddingTop: 14, flexDirection: 'row', alignItems: 'center', gap: 6 },
  icon: { width: 16, height: 16, resizeMode: 'contain' },
  noteText: { flex: 1, fontSize: 12, lineHeight: 18, color: color.textSecondary },
  button: {
    minHeight: 48,
    marginVertical: 10,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: color.container,
  },
  clear: { fontSize: 15, color: color.colorAlertButton },
});
