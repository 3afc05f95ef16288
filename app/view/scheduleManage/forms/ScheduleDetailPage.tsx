/*
 * Loads one schedule, shows its facts and lets the user cancel or change it. A colleague's room
 * booking is asked for at another address and turned into the same record, so one renderer serves
 * both. `codes` joins the answer with what the opener passed, and both actions take their
 * identifiers from there. When the change form reports a save under one of these codes, the record
 * is loaded anew.
 */
import { BasePage } from '@app/components/base';
import { Image } from '@app/components/kit/Image';
import { MainButton } from '@app/components/widgets/MainButton';
import { SectionHeader } from '@app/components/widgets/SectionHeader';
import { eventBus } from '@app/services/events';
import { tellCalendars } from '@app/services/events/calendars';
import { ask } from '@app/services/request/ask';
import { appStyles, color } from '@app/services/theme';
import type { ReactNode } from 'react';
import { type ImageSourcePropType, ScrollView, StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import {
  cancelQuestion,
  detailOfAppointment,
  detailQuestion,
  type OutlookEventDetail,
  reminderText,
  type ScheduleDetailRecord,
  type ScheduleItem,
} from '../schedules';

interface ScheduleDetailParams {
  /** The entry that was tapped; messages have none. */
  item?: Partial<ScheduleItem>;
  code?: string;
  isScheduleDetails?: boolean;
  /** From a message or a notification. */
  typeSchedule?: boolean;
}

/** One schedule, to read, change or cancel. */
export class ScheduleDetailPage extends BasePage<'scheduleManage', ScheduleDetailParams> {
  private schedule = this.loaded<ScheduleDetailRecord>({
    // The choice is made each time the question is asked, from the props of that moment.
    from: () =>
      this.isAppointment ? this.askForAppointment() : ask(detailQuestion(this.item, this.props.code)),
    failText: '日程加载失败',
  });

  private get item() {
    return this.props.item ?? {};
  }

  /** A colleague's room booking stands in the colleague's mail calendar only. */
  private get isAppointment() {
    // Besides choosing the question, this hides the bar, so a booking of a colleague can be
    // neither cancelled nor changed here.
    return !!this.item.isOther && this.item.type === 'bookMeeting';
  }

  /** By what the servers know it. The answer may lack what its opener knows, and messages know only a code. */
  private get codes() {
    // The opener's `isOutlook` steps in when the answer leaves it undefined. If the answer has no
    // key and the item has `outlookId` 'S-2010', both `key` and `outlookId` become 'S-2010'. If a
    // message brought just a code and the answer is an Outlook record with key 'S-2007', that key
    // serves as `outlookId` too.
    const { key, scheduleCode, isOutlook = this.item.isOutlook } = this.schedule.data ?? {};
    const outlookId = this.item.outlookId || (isOutlook ? key : undefined);
    return { key: key || outlookId || this.props.code, scheduleCode, isOutlook, outlookId };
  }

  componentDidMount() {
    this.schedule.load();
    // What stands here when the change form has saved must be neither read nor changed again.
    this.hear('_onGetMyScheduleDetails', (change) => {
      const { key, scheduleCode } = this.codes;
      // `updateCode` is tested first because `scheduleCode` may be undefined, and an undefined
      // `updateCode` would then count as a match. Both codes are compared since the form reports
      // `scheduleCode` when there is one and another code otherwise.
      if (change?.updateCode && [key, scheduleCode].includes(change.updateCode)) this.schedule.restart();
    });
  }

  private async askForAppointment() {
    const { creator: shareUserCode, outlookId: outLookCode } = this.item;
    const body = { shareUserCode, outLookCode };
    const event = await ask<OutlookEventDetail>({
      url: this.apis.getOutLookDetail,
      changes: false,
      by: 'post',
      body,
    });
    // An empty answer is passed on as it is, so `detailOfAppointment` can count on an event.
    return event && detailOfAppointment(event);
  }

  private cancel = async () => {
    if (!(await this.confirmed('您确定取消此日程？'))) return;
    // Read after the user has confirmed, so an answer that arrived while the dialog was open is
    // taken into account.
    const { codes } = this;
    // A plain key is not enough: without a `scheduleCode`, an entry needs to be from Outlook and
    // have an `outlookId`. The codes `{ isOutlook: true, outlookId: 'S-2010' }` give 'S-2010'.
    const cancelCode = codes.scheduleCode || (codes.isOutlook ? codes.outlookId : undefined);
    // After a failed load the opener's codes may still be known, yet nothing is sent for a
    // schedule the user could not read.
    if (!this.schedule.data || !cancelCode) return this.toast('取消失败');
    void this.submit({
      ...cancelQuestion(codes),
      // Calendars are told which code is gone. If a message opened the page, the message list is
      // asked to refresh as well.
      accepted: () => {
        tellCalendars({ cancelCode });
        if (this.props.typeSchedule) eventBus.emit('refreshSystemMessage');
      },
      done: () => this.router.jumpPop(),
      perhapsDone: tellCalendars,
      // With a body the server has refused, and one fixed text stands for every reason; without
      // one the given text is shown.
      failed: (text, { body }) => this.toast(body ? '取消失败' : text),
    });
  };

  /**
   * `codes` is spread after the record, so its joined identifiers replace those of the answer,
   * even where the answer had no key. The form needs them to ask for the same schedule and to save
   * under the right id.
   */
  private change = () =>
    this.router.jumpToPage('modifySchedule', {
      item: { ...this.item, messageOrPush: true },
      data: { ...this.schedule.data, ...this.codes, type: this.props.isScheduleDetails },
    });

  private renderFact(picture: ImageSourcePropType, text: string) {
    return (
      <View style={styles.fact}>
        <Image source={picture} style={styles.icon} />
        <Text style={styles.text}>{text}</Text>
      </View>
    );
  }

  private renderPart(label: string, content: ReactNode) {
    return (
      <View style={styles.part}>
        <Text style={styles.label}>{label}</Text>
        {content}
      </View>
    );
  }

  private renderRecord = (data: ScheduleDetailRecord) => {
    // `typeIndex` is compared with undefined and null rather than tested for truth, because 0 is a
    // valid reminder code and must still be shown. Attendees are keyed by position, so two people
    // with the same name do not clash.
    const { themeTitle, startValue, endValue, address, selectPeopleArr, typeIndex } = data;
    const text = (value: string) => (
      <Text selectable style={styles.text}>
        {value}
      </Text>
    );
    return (
      <ScrollView style={{ flex: 1 }}>
        <View style={styles.head}>
          <Text numberOfLines={2} style={styles.title}>
            {themeTitle}
          </Text>
          {this.renderFact(this.Images.time_icon.source, `${startValue ?? ''}\u00a0-\u00a0${endValue ?? ''}`)}
          {!!address && this.renderFact(this.Images.map_icon.source, address)}
        </View>
        <SectionHeader />
        <View style={styles.ground}>
          {this.renderPart(
            '参与人员',
            <View style={styles.people}>
              {selectPeopleArr?.map(({ name }, at) => (
                <Text key={at} numberOfLines={2} style={styles.text}>
                  {name}
                </Text>
              ))}
            </View>,
          )}
          {typeIndex !== undefined &&
            typeIndex !== null &&
            this.renderPart('提醒', text(reminderText(typeIndex, data.reminderDueByStr)))}
          {!!data.themeContent && this.renderPart('日程内容', text(data.themeContent))}
        </View>
      </ScrollView>
    );
  };

  /**
   * Changing is offered when the record says `isFromMe`; cancelling does not depend on it.
   */
  private renderBar() {
    return (
      <View style={styles.bar}>
        <TouchableOpacity role="button" style={[styles.button, styles.ground]} onPress={this.cancel}>
          <Text style={styles.buttonText}>取消日程</Text>
        </TouchableOpacity>
        {this.schedule.data?.isFromMe && (
          <MainButton isBar title="修改" onPress={this.change} style={styles.button} />
        )}
      </View>
    );
  }

  render() {
    // The bar stays away while the first question runs. It appears after a failure too, where
    // `cancel` answers with a toast, and remains during a reload as long as there is data.
    const { data, isAsking } = this.schedule;
    return (
      <View style={this.styles.containerView}>
        {this.renderNavBar({ title: '日程详情' })}
        {this.schedule.render(this.renderRecord)}
        {(data || !isAsking) && !this.isAppointment && this.renderBar()}
        {this.renderLoading()}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  head: { padding: 16, gap: 12, backgroundColor: color.container },
  title: { fontSize: 20, lineHeight: 28, fontWeight: '500', color: color.textPrimary },
  fact: { flexDirection: 'row', gap: 8 },
  icon: { width: 16, height: 16, marginTop: 3, resizeMode: 'contain' },
  text: { flexShrink: 1, fontSize: 15, lineHeight: 22, color: color.textPrimary },
  part: { paddingHorizontal: 16, paddingVertical: 12, gap: 8 },
  label: { fontSize: 13, color: color.textSecondary },
  people: { flexDirection: 'row', flexWrap: 'wrap', columnGap: 16, rowGap: 4 },
  bar: {
    minHeight: 44,
    flexDirection: 'row',
    borderTopWidth: appStyles.cssSize.minSize,
    borderTopColor: color.colorTabLine,
  },
  button: { flex: 1, minHeight: 44, alignItems: 'center', justifyContent: 'center' },
  ground: { backgroundColor: color.container },
  buttonText: { fontSize: 16, color: color.colorAlertButton },
});
