import { BasePage } from '@app/components/base';
import { Image } from '@app/components/kit/Image';
import { appStyles, color } from '@app/services/theme';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import type { Enrolment } from '../activities';

interface Statistics {
  applyCount?: number;
  viewCount?: number;
  followCount?: number;
  applyUserList?: readonly Enrolment[];
}

/** What the organiser of an activity sees of it, and can do with it. */
export class ActiveApply extends BasePage<'activityNew', { title?: string; code: string }, Statistics> {
  state: Statistics = {};

  componentDidMount() {
    this.load();
    this.hear('updateDataApply', this.load);
  }

  private load = () =>
    this.fetch<Statistics>({
      url: this.apis.urlForActiveApply + this.props.code,
      loading: true,
      take: (statistics) => statistics && this.setState(statistics),
      failed: () => {},
    });

  private openDetail = () =>
    this.router.jumpToPage('activeDetail', { title: '活动详情', code: this.props.code });

  render() {
    const { title, code } = this.props;
    const { applyCount, viewCount, followCount, applyUserList: data } = this.state;
    const counts = [
      ['报名', applyCount],
      ['浏览', viewCount],
      ['关注', followCount],
    ] as const;
    const ways = [
      [
        '编辑活动',
        this.Images.Group3,
        () => this.router.jumpToPage('releaseActivities', { title: '编辑活动', code }),
      ],
      [
        '报名管理',
        this.Images.Groupguanli,
        () => this.router.jumpToPage('activeSetting', { title: '报名管理', data }),
      ],
      ['分享活动', this.Images.Group6, () => this.toast('敬请期待')],
    ] as const;
    return (
      <View style={this.styles.containerView}>
        {this.renderNavBar({
          title,
          rightButton: this.renderRightButton({ title: '活动详情', onPress: this.openDetail }),
        })}
        <View style={styles.band}>
          {counts.map(([label, count]) => (
            <View key={label} style={styles.part}>
              <Text aria-label={label} style={styles.count}>
                {count}
              </Text>
              <Text style={styles.label}>{label}</Text>
            </View>
          ))}
        </View>
        <View style={[styles.band, styles.ways]}>
          {ways.map(([label, picture, open], at) => (
            <TouchableOpacity
              key={label}
              role="button"
              style={[styles.part, at > 0 && styles.divided]}
              onPress={open}
            >
              <Image source={picture.source} style={styles.icon} />
              <Text style={styles.label}>{label}</Text>
            </TouchableOpacity>
          ))}
        </View>
        {this.renderLoading()}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  band: { paddingVertical: 16, flexDirection: 'row', backgroundColor: color.container },
  ways: { marginTop: 10 },
  part: { flex: 1, alignItems: 'center', gap: 6 },
  divided: { borderLeftWidth: appStyles.cssSize.minSize, borderLeftColor: color.divider },
  count: { minHeight: 30, fontSize: 22, lineHeight: 30, color: color.textPrimary },
  label: { fontSize: 12, lineHeight: 17, color: color.textSecondary },
  icon: { width: 34, height: 34 },
});
