/*
 * Lets the user pick a start time and then an end time on two wheels in one pop-up. The state
 * holds both pairs and a step that says which of them the wheels show, so turning a wheel changes
 * the pair of the current step and leaves the other alone. Confirming the start hands it to the
 * parent at once and moves on to the end; confirming the end closes the pop-up and hands that over
 * too.
 */
import { lessMotion } from '@app/components/kit/lessMotion';
import { PickerView } from '@app/components/kit/PickerView';
import { PopupPage } from '@app/components/kit/PopupPage';
import { elementOf } from '@app/components/kit/web';
import { globals } from '@app/services/globals';
import { color } from '@app/services/theme';
import { twoDigits } from '@app/services/tools/days';
import { Component, createRef } from 'react';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';

/** Hour and minute as the wheels have them: ["08时", "30分"]. */
type TimePair = [hour: string, minute: string];

interface TimeSpanPopupProps {
  /** Which time it opens for: 0 the start, 1 the end. */
  type: 0 | 1;
  setStartTime: (pair: TimePair) => void;
  setEndTime: (pair: TimePair) => void;
}

interface State {
  step: 0 | 1;
  pairs: [start: TimePair, end: TimePair];
}

/**
 * At this hour the wheels offer only 00 minutes, which keeps any time after 18:00 out of reach.
 */
const LAST_HOUR = '18时';
/**
 * Eleven hours from 8 to 18. The first has the label "8时" but the value "08时": the padding matters
 * because clockTime cuts off exactly two characters.
 */
const hours = Array.from({ length: 11 }, (_, at) => ({
  label: `${at + 8}时`,
  value: `${twoDigits(at + 8)}时`,
}));
const minutes = ['00分', '15分', '30分', '45分'].map((value) => ({ label: value, value }));
const HEIGHT = 300;

/**
 * ["08时", "30分"] becomes "08:30".
 */
export const clockTime = ([hour, minute]: TimePair) => `${hour.slice(0, 2)}:${minute.slice(0, 2)}`;

/** Asks for a start and then for an end between 08:00 and 18:00. */
export class TimeSpanPopup extends Component<TimeSpanPopupProps, State> {
  state: State = {
    step: 0,
    pairs: [
      ['08时', '00分'],
      ['08时', '00分'],
    ],
  };
  private popup = createRef<PopupPage>();
  private panel = createRef<View>();

  /**
   * Only the step is set, so the pairs of the last use are still on the wheels. With type 1 it
   * opens at the end straight away, and the start is not reported again unless the user goes back.
   */
  togglePage() {
    this.setState({ step: this.props.type });
    this.popup.current?.show();
  }

  private close = () => this.popup.current?.dismiss();

  /** The panel springs up anew for the other time. */
  private turnTo(step: 0 | 1, pairs = this.state.pairs) {
    this.setState({ step, pairs });
    if (lessMotion()) return;
    // The curve rises above 1 on its way, so the panel briefly grows past its 300 pixels before it
    // settles.
    elementOf(this.panel.current)?.animate([{ height: '0px' }, { height: `${HEIGHT}px` }], {
      duration: 380,
      easing: 'cubic-bezier(0.2, 1.3, 0.4, 1)',
    });
  }

  private goOn = () => {
    const { step, pairs } = this.state;
    if (!step) {
      // The end begins at the chosen start: after 09:30 the wheels stand at 09:30 again. An end
      // picked earlier is overwritten by this.
      this.turnTo(1, [pairs[0], pairs[0]]);
      return this.props.setStartTime(pairs[0]);
    }
    this.close();
    this.setState({ step: 0 });
    this.props.setEndTime(pairs[1]);
  };

  private goBack = () => (this.state.step ? this.turnTo(0) : this.close());

  private turn = (values: unknown[]) => {
    const [hour, minute] = values as TimePair;
    // The minute may still be the one from the hour before: 17:45 turned to 18 arrives as 18 and
    // 45, and is kept as 18:00.
    const pair: TimePair = [hour, hour === LAST_HOUR ? '00分' : minute];
    this.setState(({ step, pairs }) => ({ pairs: step ? [pairs[0], pair] : [pair, pairs[1]] }));
  };

  render() {
    const { startTime, endTime, sure } = globals.strings.MeetingRoom;
    const { step, pairs } = this.state;
    const pair = pairs[step];
    const action = (text: string, onPress: () => void, tint: string) => (
      <TouchableOpacity role="button" style={styles.action} onPress={onPress}>
        <Text style={{ fontSize: 16, color: tint }}>{text}</Text>
      </TouchableOpacity>
    );
    return (
      <PopupPage ref={this.popup} animateType="bottomup">
        <View ref={this.panel} style={styles.panel}>
          <View style={styles.header}>
            {action(step ? '上一步' : '取消', this.goBack, color.textFive)}
            <Text style={styles.text}>{step ? endTime : startTime}</Text>
            {action(step ? sure : '下一步', this.goOn, color.primary)}
          </View>
          <PickerView
            key={step}
            cascade={false}
            data={[hours, pair[0] === LAST_HOUR ? minutes.slice(0, 1) : minutes]}
            value={pair}
            onChange={this.turn}
          />
        </View>
      </PopupPage>
    );
  }
}

const styles = StyleSheet.create({
  panel: { height: HEIGHT, overflow: 'hidden' },
  header: {
    height: 50,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderColor: color.divider,
  },
  action: { minWidth: 84, height: 50, alignItems: 'center', justifyContent: 'center' },
  text: { fontSize: 16, color: color.textPrimary },
});
