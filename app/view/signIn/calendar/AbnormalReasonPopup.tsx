import { BaseComponent } from '@app/components/base';
import { PopupPage } from '@app/components/kit/PopupPage';
import { SignInApi } from '@app/services/api/SignInApi';
import { host } from '@app/services/native/host';
import { sign } from '@app/services/strings/sign';
import { color } from '@app/services/theme';
import { createRef } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { type PunchReason, SendableReason } from '../ReasonForm';
import type { PunchEntry } from './days';

/** Writes why a half of a day went otherwise: `open(day, half, isOff)`. */
export class AbnormalReasonPopup extends BaseComponent<{ refresh: () => void }, PunchReason> {
  state: PunchReason = { text: '' };
  private popup = createRef<PopupPage>();
  private asked = { Code: '', PunchDate: '', PunchType: 0 };
  /** What did not reach the server, for the next try. */
  private unsent?: PunchReason & { of: AbnormalReasonPopup['asked'] };

  open(PunchDate: string, { code: Code = '', unusualType, unusualDesc = '' }: PunchEntry, isOff: boolean) {
    this.asked = { Code, PunchDate, PunchType: isOff ? 1 : 0 };
    const { of, ...unsent } = this.unsent ?? {};
    const isSame = of?.PunchDate === PunchDate && of.PunchType === this.asked.PunchType;
    const fresh = { reason: undefined, text: unusualType ? unusualDesc : '' };
    this.setState({ ...fresh, ...(isSame && unsent) });
    this.popup.current?.show();
  }

  private send = () => {
    const { reason: UnusualType, text } = this.state;
    host.Keyboard.dismiss();
    if (!UnusualType) return this.toast('请选择异常原因!');
    this.popup.current?.dismiss();
    this.unsent = { of: this.asked, reason: UnusualType, text };
    return this.submit({
      url: SignInApi.updateUnusual,
      by: 'post',
      body: { ...this.asked, UnusualType, UnusualDesc: text || '无' },
      done: () => {
        this.unsent = undefined;
        this.props.refresh();
      },
      mayLackState: true,
      failText: '请求失败，请稍后重试',
      failed: (words, { isTold }) => {
        this.toast(words);
        if (isTold) this.props.refresh();
      },
    });
  };

  render() {
    return (
      <PopupPage ref={this.popup} animateType="bottomup">
        <View style={styles.panel}>
          <Text role="heading" style={styles.title}>
            {sign.selectAbnormal}
          </Text>
          <SendableReason {...this.state} onChange={(entered) => this.setState(entered)} onSend={this.send} />
        </View>
      </PopupPage>
    );
  }
}

const styles = StyleSheet.create({
  panel: { padding: 16 },
  title: { marginBottom: 16, fontSize: 16, lineHeight: 24, textAlign: 'center', color: color.primary },
});
