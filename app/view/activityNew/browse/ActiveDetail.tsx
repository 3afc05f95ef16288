import { dial } from '@app/components/addressBook/reach';
import { ArticleWebView } from '@app/components/articleWebView';
import { BasePage } from '@app/components/base';
import { BackKey } from '@app/components/kit/backKey';
import { Image } from '@app/components/kit/Image';
import { PullScrollView } from '@app/components/kit/PullScrollView';
import { points, web } from '@app/components/kit/web';
import { toLookAt } from '@app/components/photoBrowser/photos';
import { cleanHtml } from '@app/components/richText/html';
import { eventBus } from '@app/services/events';
import { ask, Refusal } from '@app/services/request/ask';
import { color } from '@app/services/theme';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import {
  type ActivityDetail,
  type ActivitySummary,
  changing,
  coverOf,
  noDescription,
  placeOf,
} from '../activities';
import { PersonPhoto } from '../PersonPhoto';
import { ageOf } from './age';
import { DetailBar } from './DetailBar';

const UNKNOWN = '--';

const timesOf = ({ startTimeSort = '', endTimeSort = '' }: ActivitySummary) =>
  `${startTimeSort.slice(5)} 至 ${endTimeSort.slice(5)}`;

/** The text with pictures, without anything that its writer could let run here. */
const textOf = ({ description = '' }: ActivityDetail) =>
  description === noDescription ? '' : cleanHtml(description);

interface DetailParams {
  title?: string;
  code: string;
  /** What a list has of it already. */
  known?: ActivitySummary;
}

/** One activity: what, when, where and with whom. Until it is there, the page shows where everything will stand. */
export class ActiveDetail extends BasePage<'activityNew', DetailParams> {
  /** Shown until the server has answered. */
  private known = this.props.known;
  private activity = this.loaded<ActivityDetail>({
    from: async () => {
      const url = this.apis.urlForActiveInfo + this.props.code;
      const activity = await ask<ActivityDetail>({ url });
      if (!activity) throw new Refusal(undefined);
      return activity;
    },
    loading: false,
    failed: (refusal) => {
      this.activity.data = undefined;
      this.known = undefined;
      this.toast(refusal.textOr('获取详情信息失败'));
      return undefined;
    },
  });

  componentDidMount() {
    this.activity.load();
    this.hear('updateDataDetail', this.activity.load);
  }

  private leave = () => {
    eventBus.emit('updateDataApply');
    this.router.jumpPop();
  };

  private follow = () => {
    const { data, isAsking } = this.activity;
    if (!data || isAsking) return;
    const { code: ActivityCode } = this.props;
    const isFollow = !data.isFollow;
    const show = (next: boolean) => {
      if (this.activity.data) this.activity.fill({ ...this.activity.data, isFollow: next });
    };
    show(isFollow);
    void this.submit({
      url: this.apis.urlForActiveFollow,
      by: 'post',
      body: { ActivityCode },
      mayLackState: true,
      loading: false,
      // The server turns it at each call: a second press need not wait.
      work: {},
      via: changing(ActivityCode, (activity) => !!activity.isFollow === isFollow),
      accepted: () => eventBus.emit('refreshFollowData', { ActivityCode, isFollow }),
      failed: () => {
        show(!isFollow);
        this.toast(`${isFollow ? '关注' : '取消关注'}操作失败`);
      },
    });
  };

  private enrol = () => {
    const { data } = this.activity;
    if (!data || data.isApply || data.isApplyEnd) return;
    const { code, cover, title, startTimeSort, state, isOffline, offlineAddress } = data;
    this.router.jumpToPage('activityEnroll', {
      title: '活动',
      ActivityCode: this.props.code,
      data: { code, cover, title, startTimeSort, state, isOffline, offlineAddress },
    });
  };

  private showPicture = (at: number, addresses: string[]) =>
    this.router.jumpToPage('seePhotoBrowser', toLookAt(addresses, at));

  private renderHead(activity?: ActivityDetail) {
    const shown = activity ?? this.known;
    const people = activity ? (activity.applyUserList?.length ?? 0) : (shown?.applyCount ?? UNKNOWN);
    const rows = [
      ['活动时间', shown ? timesOf(shown) : `${UNKNOWN} 至 ${UNKNOWN}`],
      ['活动地点', shown ? placeOf(shown) : UNKNOWN],
      ['活动类型', activity?.categoryList?.map(({ name }) => name).join('、')],
      ['报名人数', `已报名${people}人 / 不限名额`],
    ];
    return (
      <>
        <Image
          source={coverOf(shown?.cover) ?? this.Images.icon_banner.source}
          defaultSource={this.Images.icon_banner.source}
          resizeMode="cover"
          style={styles.cover}
        />
        <View style={styles.block}>
          <Text style={styles.title}>{shown?.title}</Text>
          <View style={styles.line}>
            <Image source={this.Images.combinedShape.source} style={styles.icon} />
            <Text style={styles.small}>{activity ? ageOf(activity.createTimeStr) : UNKNOWN}</Text>
            <Image source={this.Images.look.source} style={[styles.icon, styles.next]} />
            <Text style={styles.small}>{activity ? (activity.viewCount ?? 0) : UNKNOWN}</Text>
          </View>
        </View>
        <View style={styles.block}>
          {rows.map(([label, text]) => (
            <View key={label} style={styles.row}>
              <Text style={styles.label}>{label}</Text>
              <Text style={styles.value}>{text}</Text>
            </View>
          ))}
        </View>
      </>
    );
  }

  private renderOrganiser({ creatorCode, creatorName, contact }: Partial<ActivityDetail> = {}) {
    return (
      <View style={[styles.block, styles.organiser]}>
        <PersonPhoto code={creatorCode} size={40} />
        <Text numberOfLines={1} style={styles.name}>
          {creatorName}
        </Text>
        <Text style={styles.badge}>主办方</Text>
        <View style={styles.room} />
        <TouchableOpacity role="button" hitSlop={8} style={styles.call} onPress={() => dial(contact)}>
          <Text style={styles.callText}>联系他</Text>
        </TouchableOpacity>
      </View>
    );
  }

  private renderPeople(activity?: ActivityDetail) {
    const people = activity?.applyUserList ?? [];
    return (
      <View style={styles.block}>
        <Text style={styles.heading}>{`已报名（${activity ? people.length : UNKNOWN}）`}</Text>
        <View style={styles.people}>
          {people.map(({ userCode }, at) => (
            <PersonPhoto key={at} code={userCode} size={30} />
          ))}
        </View>
        {activity && !people.length && <Text style={styles.small}>还没有人报名快来成为活动第一人吧</Text>}
      </View>
    );
  }

  render() {
    const { data: activity, isAsking } = this.activity;
    const text = activity ? textOf(activity) : '';
    return (
      <View style={this.styles.containerView}>
        <BackKey onPress={this.leave} />
        {this.renderNavBar({
          title: this.props.title,
          leftButton: this.renderLeftButton({ onPress: this.leave }),
        })}
        <PullScrollView style={styles.page} refreshing={isAsking} onRefresh={this.activity.load}>
          {this.renderHead(activity)}
          {this.renderOrganiser(activity)}
          {text.length > 5 && (
            <View style={styles.text}>
              <ArticleWebView key={text} content={text} onImgClick={this.showPicture} />
            </View>
          )}
          {this.renderPeople(activity)}
        </PullScrollView>
        <DetailBar activity={activity} onFollow={this.follow} onEnrol={this.enrol} />
      </View>
    );
  }
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  cover: { width: '100%', height: 210 },
  block: { marginBottom: 10, paddingHorizontal: 16, paddingVertical: 14, backgroundColor: color.container },
  title: { minHeight: 26, fontSize: 18, lineHeight: 26, fontWeight: '600', color: color.textPrimary },
  line: { marginTop: 8, flexDirection: 'row', alignItems: 'center' },
  icon: { width: 14, height: 14, marginRight: 4, resizeMode: 'contain' },
  next: { marginLeft: 20 },
  small: { fontSize: 12, lineHeight: 18, color: color.textSecondary },
  row: { flexDirection: 'row', paddingVertical: 4 },
  label: { ...web({ width: points(76) }), fontSize: 14, lineHeight: 21, color: color.textSecondary },
  value: { flex: 1, minWidth: 0, fontSize: 14, lineHeight: 21, color: color.textPrimary },
  organiser: { flexDirection: 'row', alignItems: 'center' },
  name: { flexShrink: 1, marginLeft: 10, fontSize: 15, lineHeight: 21, color: color.textPrimary },
  badge: {
    flexShrink: 0,
    marginLeft: 8,
    paddingHorizontal: 5,
    borderRadius: 3,
    fontSize: 10,
    lineHeight: 16,
    color: color.primary,
    backgroundColor: color.vacationButton,
  },
  room: { flex: 1, minWidth: 12 },
  call: {
    flexShrink: 0,
    paddingHorizontal: 14,
    paddingVertical: 5,
    borderWidth: 1,
    borderRadius: 15,
    borderColor: color.primary,
  },
  callText: { fontSize: 13, lineHeight: 18, color: color.primary },
  text: { marginBottom: 10, backgroundColor: color.container },
  heading: { marginBottom: 10, fontSize: 15, lineHeight: 21, color: color.textPrimary },
  people: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
});
