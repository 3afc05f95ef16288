import { dial } from '@app/components/addressBook/reach';
import { BasePage } from '@app/components/base';
import { eventBus } from '@app/services/events';
import { color } from '@app/services/theme';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { type ActivitySummary, changing } from '../activities';
import { ActivityCard } from './ActivityCard';

interface State {
  hasCancelled?: boolean;
}

/** An activity that the user takes part in, and the way out of it. */
export class ActiveParticipated extends BasePage<
  'activityNew',
  { title?: string; data: ActivitySummary },
  State
> {
  state: State = {};

  private open = () =>
    this.router.jumpToPage('activeDetail', { title: '活动详情', code: this.props.data.code });

  private cancel = async () => {
    if (!(await this.confirmed('确定取消吗'))) return;
    const { code: ActivityCode } = this.props.data;
    void this.submit({
      url: this.apis.urlForCancelBySelf,
      by: 'post',
      body: { ActivityCode },
      via: changing(ActivityCode, ({ isApply }) => !isApply),
      mayLackState: true,
      accepted: () => eventBus.emit('cancelEnrollData', { ActivityCode }),
      done: () => {
        this.setState({ hasCancelled: true });
        this.toast('取消成功');
      },
      failText: '取消失败',
    });
  };

  render() {
    const { title, data } = this.props;
    const { hasCancelled } = this.state;
    return (
      <View style={this.styles.containerView}>
        {this.renderNavBar({
          title,
          leftButton: this.renderLeftButton({ onPress: () => this.router.jumpPopTo('homeList') }),
        })}
        <TouchableOpacity onPress={this.open}>
          <ActivityCard
            activity={data}
            // What the publisher's form sends of an activity without a place is for no reader.
            place={data.isOffline === false ? undefined : data.offlineAddress}
            noCover={this.config.iconDefaultForRow}
          />
        </TouchableOpacity>
        <View style={styles.band}>
          <Text style={styles.label}>主办方</Text>
          <TouchableOpacity role="button" hitSlop={10} style={styles.call} onPress={() => dial(data.contact)}>
            <Text style={styles.contact}>{data.contact}</Text>
          </TouchableOpacity>
          <View style={styles.enrolment}>
            <Text style={styles.note}>{hasCancelled ? '未报名' : '已报名'}</Text>
            {!!data.state && !hasCancelled && (
              <TouchableOpacity role="button" style={styles.cancel} onPress={this.cancel}>
                <Text style={styles.cancelText}>取消报名</Text>
              </TouchableOpacity>
            )}
          </View>
        </View>
        {this.renderLoading()}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  note: { fontSize: 12, lineHeight: 17, color: color.textSecondary },
  band: {
    minHeight: 76,
    marginTop: 10,
    paddingHorizontal: 16,
    paddingVertical: 12,
    flexDirection: 'row',
    alignItems: 'center',
    backgroundColor: color.container,
  },
  label: { fontSize: 15, lineHeight: 21, color: color.textPrimary },
  call: { flex: 1, marginLeft: 30 },
  contact: { fontSize: 15, lineHeight: 21, color: color.primary },
  enrolment: { alignItems: 'flex-end', gap: 8 },
  cancel: {
    width: 80,
    minHeight: 30,
    borderWidth: 1,
    borderRadius: 15,
    borderColor: color.primary,
    alignItems: 'center',
    justifyContent: 'center',
  },
  cancelText: { fontSize: 13, lineHeight: 18, color: color.primary },
});
