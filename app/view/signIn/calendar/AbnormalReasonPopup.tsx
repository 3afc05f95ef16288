/*
 * Collects the reason for one irregular half of a day and posts it. `open` fixes which half is
 * meant and fills the form, and `send` closes the popup before it submits. What is typed goes into
 * a draft kept under the half's own key, so a try that failed can be taken up again. The owner
 * reloads its days through `refresh`.
 */
import { BaseComponent } from '@app/components/base';
import { type Kept, KeptEntries } from '@app/components/form/KeptEntries';
import { PopupPage } from '@app/components/kit/PopupPage';
import { SignInApi } from '@app/services/api/SignInApi';
import { host } from '@app/services/native/host';
import { draftOf } from '@app/services/storage/draft';
import { sign } from '@app/services/strings/sign';
import { color } from '@app/services/theme';
import { createRef } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { type PunchReason, SendableReason } from '../ReasonForm';
import type { PunchEntry } from './days';

/**
 * Called for each opening, so that a sending still under way keeps its own draft object.
 */
const newDraft = () => draftOf<Kept<PunchReason>>('abnormalReason');

/** Writes why a half of a day went otherwise: `open(day, half, isOff)`. */
export class AbnormalReasonPopup extends BaseComponent<{ refresh: () => void }, PunchReason> {
  state: PunchReason = { text: '' };
  private popup = createRef<PopupPage>();
  private asked = { Code: '', PunchDate: '', PunchType: 0 };
  private draft = newDraft();
  /** The half whose reason has not reached the server: the next try begins with it. */
  private unsent?: string;

  /**
   * The server's date, a slash, then 0 for clocking in or 1 for clocking out. It serves as key of
   * the kept entries, so one half never receives the text of the other.
   */
  private get half() {
    return `${this.asked.PunchDate}/${this.asked.PunchType}`;
  }

  open(PunchDate: string, { code: Code = '', unusualType, unusualDesc = '' }: PunchEntry, isOff: boolean) {
    this.asked = { Code, PunchDate, PunchType: isOff ? 1 : 0 };
    // That of another half may still be on its way.
    this.draft = newDraft();
    // The reason has to be chosen anew each time. The old description is taken over only where a
    // type was recorded with it.
    this.setState({ reason: undefined, text: unusualType ? unusualDesc : '' });
    this.popup.current?.show();
  }

  private send = () => {
    const { reason: UnusualType, text } = this.state;
    // Held here because `open` may put another draft in `this.draft` before the answer comes;
    // `accepted` must drop the one that was sent.
    const { draft } = this;
    host.Keyboard.dismiss();
    if (!UnusualType) return this.toast('请选择异常原因!');
    this.popup.current?.dismiss();
    // Set before submitting and cleared on acceptance, so after a failure `isStillWanted` still
    // holds for this half.
    this.unsent = this.half;
    return this.submit({
      url: SignInApi.updateUnusual,
      by: 'post',
      body: { ...this.asked, UnusualType, UnusualDesc: text || '无' },
      accepted: () => {
        this.unsent = undefined;
        void draft.drop();
      },
      done: () => this.props.refresh(),
      mayLackState: true,
      failText: '请求失败，请稍后重试',
      failed: (words, { isTold }) => {
        this.toast(words);
        if (isTold) this.props.refresh();
      },
    });
  };

  render() {
    const { half } = this;
    return (
      <PopupPage ref={this.popup} animateType="bottomup">
        <View style={styles.panel}>
          <Text role="heading" style={styles.title}>
            {sign.selectAbnormal}
          </Text>
          <SendableReason {...this.state} onChange={(entered) => this.setState(entered)} onSend={this.send} />
          <KeptEntries
            key={half}
            draft={this.draft}
            of={half}
            entries={this.state}
            onRestore={(kept) => this.setState(kept)}
            isSending={() => this.life.isBusy}
            isStillWanted={() => this.unsent === half}
          />
        </View>
      </PopupPage>
    );
  }
}

const styles = StyleSheet.create({
  panel: { padding: 16 },
  title: { marginBottom: 16, fontSize: 16, lineHeight: 24, textAlign: 'center', color: color.primary },
});
