/*
 * Asks why one half of a day went otherwise and posts the answer. `open` must be called first, as
 * it notes the half that `send` will name. Sending closes the popup at once, so what was entered
 * is remembered until the server has taken it, and offered again when the same half is opened.
 * That memory is a field of the component and goes with it.
 */
import { BaseComponent } from '@app/components/base';
import { PopupPage } from '@app/components/kit/PopupPage';
import { SignInApi } from '@app/services/api/SignInApi';
import { host } from '@app/services/native/host';
import { sign } from '@app/services/strings/sign';
import { appStyles } from '@app/services/theme';
import { createRef } from 'react';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { type Reason, ReasonForm } from '../ReasonForm';
import type { PunchEntry } from './days';

interface State {
  reason?: Reason;
  text: string;
}

/** Writes why a half of a day went otherwise: `open(day, half, isOff)`. */
export class ReasonPopup extends BaseComponent<{ refresh: () => void }, State> {
  state: State = { text: '' };
  private popup = createRef<PopupPage>();
  /**
   * 0 for clocking in, 1 for clocking out in `PunchType`.
   */
  private asked = { Code: '', PunchDate: '', PunchType: 0 };
  /** What did not reach the server, for the next try. */
  private unsent?: State & { of: ReasonPopup['asked'] };

  open(PunchDate: string, { code: Code = '', unusualType, unusualDesc = '' }: PunchEntry, isOff: boolean) {
    // A new object each time, never a changed one: `unsent.of` goes on naming the half that was
    // sent.
    this.asked = { Code, PunchDate, PunchType: isOff ? 1 : 0 };
    // With nothing unsent, `of` is undefined and the comparison below fails.
    const { of, ...unsent } = this.unsent ?? {};
    // Date and type name the half; the code is not compared.
    const isSame = of?.PunchDate === PunchDate && of.PunchType === this.asked.PunchType;
    const fresh = { reason: undefined, text: unusualType ? unusualDesc : '' };
    // What was not sent overrides the fresh values. For another half the spread of false adds
    // nothing, so the form starts without a reason.
    this.setState({ ...fresh, ...(isSame && unsent) });
    this.popup.current?.show();
  }

  private send = () => {
    const { reason: UnusualType, text } = this.state;
    host.Keyboard.dismiss();
    // The popup stays open here, so the user can still choose.
    if (!UnusualType) return this.toast('请选择异常原因!');
    this.popup.current?.dismiss();
    // Noted before the request starts, and left in place when it fails. There is room for one
    // half, so a later sending replaces it.
    this.unsent = { of: this.asked, reason: UnusualType, text };
    return this.submit({
      url: SignInApi.updateUnusual,
      body: { ...this.asked, UnusualType, UnusualDesc: text || '无' },
      done: () => {
        this.unsent = undefined;
        this.props.refresh();
      },
      failed: (words, { isTold }) => {
        this.toast(isTold ? words : '请求失败，请稍后重试');
        if (isTold) this.props.refresh();
      },
    });
  };

  render() {
    const { color } = appStyles;
    const { reason, text } = this.state;
    return (
      <PopupPage ref={this.popup} animateType="bottomup">
        <View style={styles.panel}>
          <Text role="heading" style={[styles.title, { color: color.primary }]}>
            {sign.selectAbnormal}
          </Text>
          <ReasonForm
            reason={reason}
            text={text}
            onReason={(chosen) => this.setState({ reason: chosen })}
            onText={(typed) => this.setState({ text: typed })}
          />
          <TouchableOpacity
            role="button"
            style={[styles.button, { backgroundColor: reason ? color.primary : color.signInBg5 }]}
            onPress={this.send}
          >
            <Text style={{ fontSize: 16, color: color.textPureWhite }}>{sign.sure}</Text>
          </TouchableOpacity>
        </View>
      </PopupPage>
    );
  }
}

const styles = StyleSheet.create({
  panel: { padding: 16 },
  title: { marginBottom: 16, fontSize: 16, lineHeight: 24, textAlign: 'center' },
  button: { height: 44, marginTop: 20, borderRadius: 4, alignItems: 'center', justifyContent: 'center' },
});
