import { BasePage, tracked } from '@app/components/base';
import { Image } from '@app/components/kit/Image';
import { type PagesOptions, RefreshState } from '@app/components/lists';
import { trackEventNames } from '@app/services/strings';
import { StyleSheet, TouchableOpacity, View } from 'react-native';
import { type ActivitySummary, activityPages } from '../activities';
import { ActivityRow } from './ActivityRow';

const PART = 1;

/** All activities, and those that the user takes part in. */
class Activities extends BasePage<'activityNew'> {
  private all = this.activities({
    url: () => this.apis.urlForActivityAllList,
    failsWith: RefreshState.Error,
  });
  private part = this.activities({
    url: () => this.apis.urlForActivityPartList,
    failsWith: RefreshState.Failure,
    loading: true,
    arrived: () => {
      this.isPartLoaded = true;
    },
  });
  /** While the second tab is not loaded, a row more would pass for all of them. */
  private isPartLoaded = false;

  private activities(options: PagesOptions<ActivitySummary>) {
    const activities = this.pagedRows<ActivitySummary>({
      ...activityPages,
      ...options,
      failed: (refusal) => {
        activities.fill([]);
        if (activities === this.part) this.isPartLoaded = false;
        this.toast(refusal.textOr('请求失败'));
      },
    });
    return activities;
  }

  componentDidMount() {
    this.all.reload();
    this.hear('refreshHomeListData', ({ Code, Title, Cover, StartTime, EndTime, OfflineAddress }) => {
      const changed = {
        title: Title,
        cover: Cover,
        startTimeSort: StartTime,
        endTimeSort: EndTime,
        offlineAddress: OfflineAddress,
      };
      this.change(Code, () => changed, [this.all, this.part]);
    });
    this.hear('refreshFollowData', ({ ActivityCode, isFollow }) =>
      this.change(ActivityCode, () => ({ isFollow })),
    );
    this.hear('addEnrollData', ({ ActivityCode, applyCount }) => {
      this.count(ActivityCode, applyCount);
      const joined = this.all.rows.find(({ code }) => code === ActivityCode);
      if (joined && this.isPartLoaded) this.part.change((rows) => [...without(rows, ActivityCode), joined]);
    });
    this.hear('cancelEnrollData', ({ ActivityCode }) => {
      this.count(ActivityCode, -1);
      this.part.change((rows) => without(rows, ActivityCode));
    });
  }

  private change(
    activity: string,
    changed: (row: ActivitySummary) => Partial<ActivitySummary>,
    lists = [this.all],
  ) {
    for (const list of lists)
      list.change((rows) => rows.map((row) => (row.code === activity ? { ...row, ...changed(row) } : row)));
  }

  private count = (activity: string, more: number) =>
    this.change(activity, ({ applyCount = 0 }) => ({ applyCount: applyCount + more }));

  private turned = ({ i }: { i: number }) => {
    const shown = i === PART ? this.part : this.all;
    if (!shown.rows.length) shown.again();
  };

  private openDetail = (known: ActivitySummary) =>
    this.router.jumpToPage('activeDetail', { title: '活动详情', code: known.code, known });

  private openOwn = (data: ActivitySummary) =>
    this.router.jumpToPage('activeParticipated', { title: '活动', data });

  private publish = () =>
    this.router.jumpToPage('releaseActivities', { refreshAllList: this.all.reloadFromTop });

  private renderTab(tabLabel: string, list: typeof this.all, onPress: (activity: ActivitySummary) => void) {
    return (
      <View key={tabLabel} tabLabel={tabLabel} style={styles.tab}>
        {this.renderFlatList<ActivitySummary>({
          ...list.list,
          renderItem: ({ item }) => (
            <ActivityRow activity={item} hasNumbers={list === this.all} onPress={onPress} />
          ),
          usualRowHeight: 120,
        })}
      </View>
    );
  }

  render() {
    return (
      <View style={this.styles.containerView}>
        {this.renderNavBar({
          title: this.scene.title,
          rightButton: this.renderRightButton({
            title: '我的活动',
            onPress: () => this.router.jumpToPage('myActivityList', { title: '我的活动' }),
          }),
        })}
        {this.renderScrollableTabView(
          [
            this.renderTab('全部活动', this.all, this.openDetail),
            this.renderTab('参与活动', this.part, this.openOwn),
          ],
          { onChangeTab: this.turned },
        )}
        <TouchableOpacity role="button" aria-label="发布活动" style={styles.publish} onPress={this.publish}>
          <Image source={this.Images.releaseActivity.source} style={styles.pencil} />
        </TouchableOpacity>
        {this.renderLoading()}
      </View>
    );
  }
}

const without = (rows: readonly ActivitySummary[], activity: string) =>
  rows.filter(({ code }) => code !== activity);

export const HomeList = tracked(trackEventNames.Track_ActivityNew, Activities);

const styles = StyleSheet.create({
  tab: { flex: 1 },
  publish: { position: 'absolute', right: 25, bottom: 45 },
  pencil: { width: 50, height: 50 },
});
