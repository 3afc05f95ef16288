import { BasePage } from '@app/components/base';
import { Image } from '@app/components/kit/Image';
import { MainButton } from '@app/components/widgets/MainButton';
import { eventBus } from '@app/services/events';
import { color } from '@app/services/theme';
import { words } from '@app/services/tools/words';
import { StyleSheet, Text, View } from 'react-native';
import { type ActivitySummary, coverOf, placeOf } from '../activities';

/** The user has enrolled. The way back leads past the form to the activity. */
export class ActiveComplete extends BasePage<'activityNew', { title?: string; data: ActivitySummary }> {
  private showDetail = () => {
    eventBus.emit('updateDataDetail');
    this.router.jumpPopTo('activeDetail');
  };

  render() {
    const { title, data } = this.props;
    return (
      <View style={this.styles.containerView}>
        {this.renderNavBar({
          title,
          leftButton: this.renderLeftButton({ onPress: () => this.router.jumpPop({ popNum: 2 }) }),
        })}
        <View style={styles.done}>
          <Image source={this.Images.enrollSuccess.source} style={styles.icon} />
          <Text style={styles.title}>报名成功</Text>
        </View>
        <View style={styles.card}>
          <Image source={coverOf(data.cover) ?? {}} resizeMode="cover" style={styles.cover} />
          <View style={styles.texts}>
            <Text numberOfLines={2} style={styles.title}>
              {data.title}
            </Text>
            <Text numberOfLines={2} style={styles.note}>
              {words`${data.startTimeSort} ${data.state}`}
            </Text>
            <Text numberOfLines={2} style={styles.note}>
              {placeOf(data)}
            </Text>
          </View>
        </View>
        <MainButton title="查看详情" style={styles.button} onPress={this.showDetail} />
      </View>
    );
  }
}

const styles = StyleSheet.create({
  done: { paddingVertical: 28, alignItems: 'center', gap: 10, backgroundColor: color.container },
  icon: { width: 40, height: 40 },
  card: { marginTop: 10, padding: 16, flexDirection: 'row', backgroundColor: color.container },
  cover: { width: 120, height: 90, borderRadius: 4, overflow: 'hidden' },
  texts: { flex: 1, minWidth: 0, marginLeft: 12, gap: 6 },
  title: { fontSize: 15, lineHeight: 21, color: color.textPrimary },
  note: { fontSize: 12, lineHeight: 17, color: color.textSecondary },
  button: { width: 240, height: 44, marginTop: 48, alignSelf: 'center' },
});
