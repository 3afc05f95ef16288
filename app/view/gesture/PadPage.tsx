import { BasePage } from '@app/components/base';
import { color } from '@app/services/theme';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { type PadStatus, PatternPad } from './PatternPad';

export interface PadState {
  status: PadStatus;
  message: string;
}

interface Control {
  title: string;
  onPress: () => void;
}

interface PadOptions {
  title: string;
  /** Without it there is no way back. */
  onBack?: () => void;
  controls?: Control[];
  disabled?: boolean;
}

/** A page around the pattern pad. */
export abstract class PadPage<P = {}, S extends PadState = PadState> extends BasePage<'gesture', P, S> {
  protected abstract onDrawn(pattern: string): void;

  private endDrawing = (pattern: string) => this.onDrawn(pattern);

  protected tell(status: PadStatus, message: string) {
    this.setState({ status, message });
  }

  protected renderPad({ title, onBack, controls = [], disabled }: PadOptions) {
    const { status, message } = this.state;
    return (
      <PatternPad
        status={status}
        message={message}
        resetInterval={5}
        disabled={disabled}
        onEnd={this.endDrawing}
      >
        {this.renderNavBar({
          title,
          hideBottomLine: true,
          leftButton: this.renderLeftButton(onBack ? { onPress: onBack } : { hideArrow: true }),
        })}
        <View style={styles.controls}>
          {controls.map((control) => (
            <TouchableOpacity
              key={control.title}
              role="button"
              style={styles.control}
              onPress={control.onPress}
            >
              <Text style={styles.controlText}>{control.title}</Text>
            </TouchableOpacity>
          ))}
        </View>
      </PatternPad>
    );
  }
}

const styles = StyleSheet.create({
  controls: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: 70,
    flexDirection: 'row',
    justifyContent: 'center',
    gap: 24,
    zIndex: 1,
  },
  control: { width: 100, height: 44, alignItems: 'center', justifyContent: 'center' },
  controlText: { fontSize: 15, color: color.primary },
});
