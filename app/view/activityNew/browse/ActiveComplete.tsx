import { BasePage } from '@app/components/base';
import { Image } from '@app/components/kit/Image';
import { MainButton } from '@app/components/widgets/MainButton';
import { eventBus } from '@app/services/events';
import { color } from '@app/services/theme';
import { StyleSheet, Text, View } from 'react-native';
import { type ActivitySummary, placeOf } from '../activities';
import { ActivityCard } from './ActivityCard';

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
        <ActivityCard activity={data} place={placeOf(data)} />
        <MainButton title="查看详情" style={styles.button} onPress={this.showDetail} />
      </View>
    );
  }
}

const styles = StyleSheet.create({
  done: {
    marginBottom: 10,
    paddingVertical: 28,
    alignItems: 'center',
    gap: 10,
    backgroundColor: color.container,
  },
  icon: { width: 40, height: 40 },
  title: { fontSize: 15, lineHeight: 21, color: color.textPrimary },
  button: { width: 240, height: 44, marginTop: 48, alignSelf: 'center' },
});
