import { BaseComponent } from '@app/components/base';
import { afterInteractions } from '@app/components/kit/afterInteractions';
import { globals } from '@app/services/globals';
import { host, Platform } from '@app/services/native/host';
import type { ScanCodeViewHandle } from '@app/services/native/types';
import { color } from '@app/services/theme';
import { createRef, type ReactNode } from 'react';
import { type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';
import { mayReadCodes, noCamera } from './cameraAccess';

interface CodeScannerProps {
  /** Lies over the top of the picture. */
  bar: ReactNode;
  onCodeRead: (event: { nativeEvent?: { data?: string } }) => void;
  /** Side of the frame as a part of the page's width: two thirds unless stated. */
  frame?: number;
  /** What stands there when the camera may not be used. */
  closedText?: string;
  style?: StyleProp<ViewStyle>;
}

/** A whole page that reads a code. It rests after each one until it is restarted. */
export class CodeScanner extends BaseComponent<CodeScannerProps, { mayScan: boolean }> {
  state = { mayScan: !!globals.shouldScan };
  private view = createRef<ScanCodeViewHandle>();

  componentDidMount() {
    if (this.state.mayScan) return;
    const opening = afterInteractions(async () => {
      const mayScan = await mayReadCodes();
      if (mayScan && !this.life.isOver) this.setState({ mayScan });
    });
    this.life.endsWith(opening.cancel);
  }

  restart = () => this.view.current?.restart();

  render() {
    const { ScanCodeView } = host.views;
    const { bar, onCodeRead, style, frame = 2 / 3, closedText = noCamera } = this.props;
    const side = Math.floor(this.windowWidth * frame);
    const backgroundColor = Platform.OS === 'android' ? '#000' : color.textFive;
    return (
      <View style={[styles.page, { backgroundColor }, style]}>
        {this.state.mayScan && (
          <ScanCodeView
            ref={this.view}
            style={[StyleSheet.absoluteFill, { backgroundColor }]}
            scanSize={{ width: side, height: side }}
            onCodeRead={onCodeRead}
          />
        )}
        {bar}
        {!this.state.mayScan && <Text style={styles.closed}>{closedText}</Text>}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  closed: { margin: 10, fontSize: 16, lineHeight: 24, textAlign: 'center', color: '#fff' },
});
