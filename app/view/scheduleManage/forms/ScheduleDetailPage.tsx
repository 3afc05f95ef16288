import { BasePage } from '@app/components/base';
import { Image } from '@app/components/kit/Image';
import { EmptyDataView, NetworkErrorView } from '@app/components/lists';
import { MainButton } from '@app/components/widgets/MainButton';
import { SectionHeader } from '@app/components/widgets/SectionHeader';
import { eventBus } from '@app/services/events';
import { tellCalendars } from '@app/services/events/calendars';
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

interface State {
  isLoading: boolean;
  data?: ScheduleDetailRecord;
  /** Why there is nothing to show; empty when there was no answer at all. */
  refusal?: string;
}

/** One schedule, to read, change or cancel. */
export class ScheduleDetailPage extends BasePage<'scheduleManage', ScheduleDetailParams, State> {
  state: State = { isLoading: true };

  private get item() {
    return this.props.item ?? {};
  }

  /** A colleague's room booking stands in the colleague's mail calendar only. */
  private get isAppointment() {
    return !!this.item.isOther && this.item.type === 'bookMeeting';
  }

  /** Where it stands in the mail calendar; messages do not say. */
  private get outlookId() {
    const { data } = this.state;
    return this.item.outlookId || (data?.isOutlook ? data.key : undefined);
  }

  componentDidMount() {
    this.load();
    // What the change form has saved must not be changed again from what stood here before.
    this.hear('_onGetMyScheduleDetails', (change) => {
      const code = this.state.data?.scheduleCode;
      if (code && change?.updateCode === code) this.load();
    });
  }

  private load = () => {
    const { item } = this;
    const take = (data: ScheduleDetailRecord = {}) =>
      this.setState({ isLoading: false, data, refusal: undefined });
    const failed = (text: string, { body }: { body?: unknown }) => {
      if (body && !this.isAppointment) this.toast(text);
      this.setState({ isLoading: false, refusal: body ? text : '' });
    };
    if (!this.isAppointment)
      return this.fetch<ScheduleDetailRecord>({
        ...detailQuestion(item, this.props.code),
        loading: true,
        take,
        failed,
      });
    this.fetch<OutlookEventDetail>({
      url: this.apis.getOutLookDetail,
      by: 'post',
      body: { shareUserCode: item.creator, outLookCode: item.outlookId },
      loading: true,
      take: (event) => take(event ? detailOfAppointment(event) : {}),
      failed,
    });
  };

  private askToCancel = async () => {
    if (await this.confirmed('您确定取消此日程？')) this.cancel();
  };

  private cancel = () => {
    const { data } = this.state;
    if (!data?.scheduleCode) return this.toast('取消失败');
    const { scheduleCode, isOutlook } = data;
    void this.submit({
      ...cancelQuestion({ scheduleCode, isOutlook, outlookId: this.outlookId }),
      accepted: () => {
        tellCalendars({ cancelCode: scheduleCode });
        if (this.props.typeSchedule) eventBus.emit('refreshSystemMessage');
      },
      done: () => this.router.jumpPop(),
      failed: (text, { body }) => this.toast(body ? '取消失败' : text),
    });
  };

  private change = () =>
    this.router.jumpToPage('modifySchedule', {
      item: { ...this.item, messageOrPush: true },
      data: { ...this.state.data, type: this.props.isScheduleDetails, outlookId: this.outlookId },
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

  private renderRecord(data: ScheduleDetailRecord) {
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
  }

  private renderBar() {
    return (
      <View style={styles.bar}>
        <TouchableOpacity role="button" style={[styles.button, styles.ground]} onPress={this.askToCancel}>
          <Text style={styles.buttonText}>取消日程</Text>
        </TouchableOpacity>
        {this.state.data?.isFromMe && (
          <MainButton isBar title="修改" onPress={this.change} style={styles.button} />
        )}
      </View>
    );
  }

  render() {
    const { isLoading, data, refusal } = this.state;
    return (
      <View style={this.styles.containerView}>
        {this.renderNavBar({ title: '日程详情' })}
        {data && this.renderRecord(data)}
        {!data && !!refusal && <EmptyDataView message={refusal} />}
        {!data && refusal === '' && <NetworkErrorView errMessage="日程加载失败" onRetry={this.load} />}
        {!isLoading && !this.isAppointment && this.renderBar()}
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
