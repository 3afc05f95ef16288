import { Pager } from '@app/components/kit/Pager';
import { RecordView, section } from '@app/components/records';
import { MainButton } from '@app/components/widgets/MainButton';
import { appConstants } from '@app/services/config';
import { globals } from '@app/services/globals';
import { updateUserInfo } from '@app/services/session/userInfo';
import { storageUtil } from '@app/services/storage';
import { color } from '@app/services/theme';
import { serverTime } from '@app/services/tools/serverTime';
import dayjs from 'dayjs';
import { ScrollView, StyleSheet, View } from 'react-native';
import { MessageListPage, type MessageListParams } from '../lists/MessageListPage';
import { ParticipantPage } from './ParticipantPage';
import { type Participant, participantPages } from './participants';

interface Meeting {
  meetingCode?: string;
  subject?: string;
  content?: string;
  /** User id. */
  creatorCode?: string;
  creatorName?: string;
  createTime?: string;
  startTime?: string;
  endTime?: string;
  meetingRoomName?: string;
  meetingMan?: Participant[];
}

interface ConferenceParams extends MessageListParams {
  date: Meeting;
  /** Told of a cancelled meeting, with `schduleParams`. */
  refresh?: (params: unknown) => void;
  schduleParams?: unknown;
  refreshReminder?: () => void;
}

interface State {
  pages: Participant[][];
  canCancel: boolean;
}

/** Times come with a zone, but are local. */
const localTime = (time = '') => time.split('+')[0].replace('T', ' ');

const facts = [
  section<Meeting, Meeting>(undefined, (meeting) => meeting, [
    { label: '创建时间:', value: ({ createTime }) => localTime(createTime).split('.')[0], empty: '' },
    { label: '开始时间:', value: ({ startTime }) => localTime(startTime), empty: '' },
    { label: '结束时间:', value: ({ endTime }) => localTime(endTime), empty: '' },
    { label: '地点:', value: 'meetingRoomName', kind: 'text', empty: '' },
    { label: '主题:', value: 'subject', kind: 'text', empty: '' },
    { label: '主要内容:', value: 'content', kind: 'text', empty: '' },
  ]),
];
const creator = [
  section<Meeting, Meeting>(undefined, (meeting) => meeting, [
    { label: '创建人:', value: 'creatorName', empty: '' },
  ]),
];

/** One meeting; its creator can cancel it until it begins. */
export class ConferenceDetail extends MessageListPage<'message', ConferenceParams, State> {
  state: State = { pages: [], canCancel: false };

  private get params() {
    return this.props as ConferenceParams;
  }

  componentDidMount() {
    super.componentDidMount();
    this.loading?.show();
  }

  protected load() {
    const { meetingMan = [], creatorCode, startTime } = this.params.date;
    this.completeUser();
    this.setState({
      pages: participantPages(meetingMan),
      canCancel: globals.userInfo?.id === creatorCode && serverTime(startTime).isAfter(dayjs()),
    });
    this.loading?.hide();
  }

  /** The record of the running session is the newer one. */
  private async completeUser() {
    try {
      const stored = await storageUtil.getValue(appConstants.Global_UserInfo);
      if (stored?.id === globals.userInfo?.id) updateUserInfo({ ...stored, ...globals.userInfo });
    } catch (error) {
      if ((error as Error)?.name !== 'NotFoundError') this.toast('未获取到用户ID');
    }
  }

  private cancel = () =>
    void this.submit({
      url: this.apis.cancelMeeting,
      by: 'get',
      mayLackState: true,
      body: { Code: this.params.date.meetingCode },
      accepted: () => {
        this.toast('取消成功');
        this.setState({ canCancel: false });
        this.leave();
      },
      failed: () => this.toast('取消失败,请重试'),
    });

  /** Whoever wants to hear of it is gone back to. */
  private leave() {
    const { refresh, schduleParams, refreshReminder } = this.params;
    refresh?.(schduleParams);
    refreshReminder?.();
    if (this.life.isOver) return;
    if (refreshReminder) this.router.jumpPopTo('meetingReminder');
    else if (refresh) this.router.jumpPop();
  }

  render() {
    const { pages, canCancel } = this.state;
    const { date } = this.params;
    return (
      <View style={this.styles.containerView}>
        {this.renderNavBar({
          title: '会议详情',
          leftButton: this.renderLeftButton({ onPress: this.goBack }),
        })}
        <ScrollView contentContainerStyle={styles.content}>
          {pages.length > 0 && (
            <View style={styles.ground}>
              <Pager siblings={1}>
                {pages.map((people, page) => (
                  <ParticipantPage key={page} people={people} />
                ))}
              </Pager>
            </View>
          )}
          <RecordView data={date} sections={[...creator, ...facts]} />
          {canCancel && <MainButton title="取消会议" style={styles.cancel} onPress={this.cancel} />}
        </ScrollView>
        {this.renderLoading()}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  content: { paddingBottom: 24 },
  ground: { backgroundColor: color.container },
  cancel: { marginTop: 24, marginHorizontal: 16 },
});
