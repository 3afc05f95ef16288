import { globals } from '@app/services/globals';
import { color } from '@app/services/theme';
import { Component, createRef } from 'react';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { clockTime, TimeSpanPopup } from './TimeSpanPopup';

interface TimeSpanFieldProps {
  /** HH:mm */
  startTime: string;
  endTime: string;
  onOpen: () => void;
  onChange: (changed: { startTime: string } | { endTime: string }) => void;
}

/** The part of the day in which a room has to be free. */
export class TimeSpanField extends Component<TimeSpanFieldProps, { type: 0 | 1 }> {
  state: { type: 0 | 1 } = { type: 0 };
  private popup = createRef<TimeSpanPopup>();

  private open(type: 0 | 1) {
    this.props.onOpen();
    this.setState({ type }, () => this.popup.current?.togglePage());
  }

  private renderTime(type: 0 | 1, label: string, time: string) {
    return (
      <TouchableOpacity
        role="button"
        aria-label={`${label} ${time}`}
        style={styles.time}
        onPress={() => this.open(type)}
      >
        <Text style={styles.timeText}>{time}</Text>
      </TouchableOpacity>
    );
  }

  render() {
    const { startTime, endTime, onChange } = this.props;
    const texts = globals.strings.MeetingRoom;
    return (
      <View style={styles.section}>
        <Text style={styles.timeText}>{texts.timeSection}</Text>
        <View style={styles.times}>
          {this.renderTime(0, texts.startTime, startTime)}
          <View style={styles.dash} />
          {this.renderTime(1, texts.endTime, endTime)}
        </View>
        <TimeSpanPopup
          ref={this.popup}
          type={this.state.type}
          setStartTime={(pair) => onChange({ startTime: clockTime(pair) })}
          setEndTime={(pair) => onChange({ endTime: clockTime(pair) })}
        />
      </View>
    );
  }
}

const styles = StyleSheet.create({
  section: { paddingHorizontal: 16, paddingVertical: 10, gap: 10 },
  times: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  time: {
    flex: 1,
    minHeight: 38,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 4,
    borderWidth: StyleSheet.hairlineWidth,
    borderColor: color.divider,
  },
  dash: { width: 12, height: 1, backgroundColor: color.textSecondary },
  timeText: { fontSize: 15, color: color.textPrimary },
});
