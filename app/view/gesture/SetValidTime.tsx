import { BasePage, tracked } from '@app/components/base';
import { afterInteractions } from '@app/components/kit/afterInteractions';
import { Image } from '@app/components/kit/Image';
import { MainButton } from '@app/components/widgets/MainButton';
import { globals } from '@app/services/globals';
import { readGestureInfo } from '@app/services/session/records';
import type { GestureInfo } from '@app/services/session/types';
import { trackEventNames } from '@app/services/strings';
import { appStyles, color } from '@app/services/theme';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { notSaved, saveLock } from './lock';

const choices = [5, 10, 20, 30, 60];

interface ValidTimeState {
  interval?: GestureInfo['interval'];
  hasChosen?: boolean;
}

/** After how many minutes in the background the lock returns. */
class ValidTime extends BasePage<'gesture', { userName?: string }, ValidTimeState> {
  state: ValidTimeState = { interval: globals.gestureInfo ? globals.gestureInfo.interval : undefined };

  componentDidMount() {
    afterInteractions(async () => {
      const record = await readGestureInfo();
      if (!record || this.life.isOver) return;
      globals.gestureInfo = record;
      // Who is quick has chosen already.
      this.setState(({ hasChosen }) => (hasChosen ? null : { interval: record.interval }));
    });
  }

  private confirm = async () => {
    const { interval } = this.state;
    try {
      await saveLock({ password: '', ...globals.gestureInfo, isOpen: true, interval });
    } catch {
      return this.toast(notSaved);
    }
    this.router.jumpPop();
  };

  render() {
    const { interval } = this.state;
    return (
      <View style={this.styles.containerView}>
        {this.renderNavBar({ title: '手势登录有效时长' })}
        <View role="radiogroup" style={styles.list}>
          {choices.map((minutes, at) => (
            <TouchableOpacity
              key={minutes}
              role="radio"
              aria-checked={minutes === interval}
              style={[styles.row, at > 0 && styles.topLine]}
              onPress={() => this.setState({ interval: minutes, hasChosen: true })}
            >
              <Text style={styles.text}>{minutes}分钟</Text>
              <Image
                {...(minutes === interval ? this.Images.ic_btn_selected : this.Images.ic_btn_default)}
                style={styles.mark}
              />
            </TouchableOpacity>
          ))}
        </View>
        <MainButton title="确定" isDisabled={!interval} style={styles.button} onPress={this.confirm} />
      </View>
    );
  }
}

export const SetValidTime = tracked(trackEventNames.Track_GestureCode, ValidTime);

const styles = StyleSheet.create({
  list: { marginTop: 10, paddingLeft: 16, backgroundColor: color.container },
  row: {
    height: 45,
    paddingRight: 16,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
  },
  text: { fontSize: 15, color: color.textPrimary },
  mark: { width: 20, height: 20 },
  button: { margin: 16, marginTop: 28 },
  topLine: { borderTopWidth: appStyles.cssSize.minSize, borderTopColor: color.divider },
});
