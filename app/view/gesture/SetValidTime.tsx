import { afterInteractions } from '@app/components/kit/afterInteractions';
import { Image } from '@app/components/kit/Image';
import { globals } from '@app/services/globals';
import { readGestureInfo } from '@app/services/session/records';
import type { GestureInfo } from '@app/services/session/types';
import { appStyles, color } from '@app/services/theme';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { GesturePage } from './GesturePage';
import { saveLock } from './lock';

const choices = [5, 10, 20, 30, 60];

interface SetValidTimeState {
  interval?: GestureInfo['interval'];
  saving: boolean;
}

/** After how many minutes in the background the lock returns. */
export class SetValidTime extends GesturePage<{ userName?: string }, SetValidTimeState> {
  state: SetValidTimeState = {
    interval: globals.gestureInfo ? globals.gestureInfo.interval : undefined,
    saving: false,
  };

  componentDidMount() {
    super.componentDidMount();
    afterInteractions(async () => {
      const record = await readGestureInfo();
      if (!record || this.unmounted) return;
      globals.gestureInfo = record;
      this.setState({ interval: record.interval });
    });
  }

  private confirm = async () => {
    const { interval } = this.state;
    if (!interval) return;
    const record: GestureInfo = Object.assign(globals.gestureInfo || {}, { isOpen: true, interval });
    this.setState({ saving: true });
    try {
      await saveLock(record);
      if (!this.unmounted) this.router.jumpPop();
    } catch {
      this.setState({ saving: false });
    }
  };

  render() {
    const { interval, saving } = this.state;
    const disabled = !interval || saving;
    return (
      <View style={styles.page}>
        {this.renderNavBar({ title: '手势登录有效时长' })}
        <View role="radiogroup" style={styles.list}>
          {choices.map((minutes, at) => (
            <TouchableOpacity
              key={minutes}
              role="radio"
              aria-checked={minutes === interval}
              style={[styles.row, at > 0 && styles.topLine]}
              onPress={() => this.setState({ interval: minutes })}
            >
              <Text style={styles.text}>{minutes}分钟</Text>
              <Image
                {...(minutes === interval ? this.Images.ic_btn_selected : this.Images.ic_btn_default)}
                style={styles.mark}
              />
            </TouchableOpacity>
          ))}
        </View>
        <TouchableOpacity
          role="button"
          disabled={disabled}
          style={[styles.button, { opacity: disabled ? 0.4 : 1 }]}
          onPress={this.confirm}
        >
          <Text style={styles.buttonText}>确定</Text>
        </TouchableOpacity>
      </View>
    );
  }
}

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
  button: {
    height: 46,
    margin: 16,
    marginTop: 28,
    borderRadius: 8,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: color.primary,
  },
  buttonText: { fontSize: 16, color: '#ffffff' },
  page: { flex: 1, backgroundColor: color.background },
  topLine: { borderTopWidth: appStyles.cssSize.minSize, borderTopColor: color.divider },
});
