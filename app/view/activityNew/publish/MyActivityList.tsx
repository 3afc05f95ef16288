import { BasePage } from '@app/components/base';
import { RefreshState } from '@app/components/lists';
import { OtherConfig } from '@app/services/config/layout';
import { appStyles, color } from '@app/services/theme';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { type ActivitySummary, activityPages } from '../activities';

/** What the user has published. */
export class MyActivityList extends BasePage<'activityNew'> {
  private activities = this.pagedRows<ActivitySummary>({
    ...activityPages,
    url: () => this.apis.urlForMyActivityList,
    pageSize: OtherConfig.defaultPageSize,
    failsWith: RefreshState.Error,
    failed: (refusal) => {
      this.activities.fill([]);
      this.toast(refusal.textOr('请求失败'));
    },
  });

  componentDidMount() {
    this.activities.reload();
    this.hear('refreshHomeListData', this.activities.reload);
  }

  private renderActivity = ({ item: { code, title, createTimeStr, state } }: { item: ActivitySummary }) => (
    <TouchableOpacity
      style={styles.row}
      onPress={() => this.router.jumpToPage('activeApply', { title: '报名', code })}
    >
      <View style={styles.texts}>
        <Text numberOfLines={1} style={styles.title}>
          {title}
        </Text>
        <Text style={styles.time}>{createTimeStr}</Text>
      </View>
      <Text style={styles.state}>{state}</Text>
    </TouchableOpacity>
  );

  render() {
    return (
      <View style={this.styles.containerView}>
        {this.renderNavBar({ title: this.scene.title })}
        {this.renderFlatList<ActivitySummary>({
          ...this.activities.list,
          renderItem: this.renderActivity,
          usualRowHeight: 66,
        })}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  row: {
    minHeight: 66,
    paddingHorizontal: 16,
    paddingVertical: 10,
    flexDirection: 'row',
    alignItems: 'center',
    backgroundColor: color.container,
    borderBottomWidth: appStyles.cssSize.minSize,
    borderBottomColor: color.divider,
  },
  texts: { flex: 1, minWidth: 0, marginRight: 16, gap: 5 },
  title: { fontSize: 15, lineHeight: 21, color: color.textPrimary },
  time: { fontSize: 12, lineHeight: 17, color: color.textSecondary },
  state: { fontSize: 15, lineHeight: 21, color: color.textSecondary },
});
