import { BasePage, tracked } from '@app/components/base';
import { CodeScanner } from '@app/components/scanner/CodeScanner';
import type { ScanRequest } from '@app/components/scanner/records';
import { trackEventNames } from '@app/services/strings';
import { createRef } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import { type CodeEvent, ScanCodeHandler } from '../scan/ScanCodeHandler';

export interface ScanPageParams {
  /** Handed over by its openers; the page does without. */
  IM?: boolean;
  title?: string;
  style?: StyleProp<ViewStyle>;
}

/** Reads a code for a page that waits for it, such as a conference that people sign in to. */
class ScanPage extends BasePage<'common', ScanPageParams & ScanRequest> {
  private handler = createRef<ScanCodeHandler>();

  private scanner = createRef<CodeScanner>();

  private onCodeRead = (event: CodeEvent) => {
    this.handler.current?.onCodeRead(event);
    this.scanner.current?.restart();
  };

  render() {
    const { title = '签到', style, ...request } = this.props;
    return (
      <>
        <CodeScanner
          ref={this.scanner}
          style={style}
          bar={this.renderNavBar({ title })}
          onCodeRead={this.onCodeRead}
        />
        <ScanCodeHandler ref={this.handler} {...request} />
      </>
    );
  }
}

export const ScanCodePage = tracked(trackEventNames.Track_ScanCode, ScanPage);
