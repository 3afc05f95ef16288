import { tracked } from '@app/components/base';
import { afterInteractions } from '@app/components/kit/afterInteractions';
import { globals } from '@app/services/globals';
import { readGestureInfo } from '@app/services/session/records';
import type { GestureInfo } from '@app/services/session/types';
import { trackEventNames } from '@app/services/strings';
import { FEWEST_POINTS, leaveForSignIn, MOST_TRIES, notSaved, notTheSame, saveLock, tooShort } from './lock';
import { PadPage, type PadState } from './PadPage';

interface GestureResetParams {
  globalUserName?: string;
  globalGesInfo?: GestureInfo;
  /** The settings page reads the record again. */
  updateAction?: () => void;
}

interface GestureResetState extends PadState {
  step: 'old' | 'new' | 'repeat';
}

const drawNew = { step: 'new', message: '绘制新的解锁图案' } as const;

/** Changes the pattern for somebody who knows the present one. */
class ChangePattern extends PadPage<GestureResetParams, GestureResetState> {
  state: GestureResetState = { status: 'normal', message: '请输入原手势密码', step: 'old' };
  private current?: GestureInfo = this.props.globalGesInfo;
  private next = '';
  private wrongTries = 0;

  componentDidMount() {
    afterInteractions(async () => {
      const record = await readGestureInfo();
      if (!record || this.life.isOver) return;
      globals.gestureInfo = record;
      this.current = record;
    });
  }

  protected onDrawn(pattern: string) {
    if (pattern.length < FEWEST_POINTS) return this.tell('wrong', tooShort);
    const { step } = this.state;
    if (step === 'old') return this.checkOld(pattern);
    if (step === 'new') {
      this.next = pattern;
      return this.setState({ step: 'repeat', status: 'normal', message: '再次绘制解锁图案' });
    }
    if (pattern !== this.next) return this.tell('wrong', notTheSame);
    const { updateAction } = this.props;
    // Whoever reads the record again must find the new one.
    saveLock({ isOpen: true, password: pattern, interval: this.current?.interval }).then(
      () => updateAction?.(),
      () => this.toast(notSaved),
    );
    this.router.jumpPop();
  }

  private checkOld(pattern: string) {
    if (pattern === this.current?.password) return this.setState({ ...drawNew, status: 'right' });
    this.wrongTries += 1;
    const left = MOST_TRIES - this.wrongTries;
    if (left > 0) return this.tell('wrong', `密码错了，还可输入${left}次`);
    this.wrongTries = 0;
    leaveForSignIn();
  }

  private control() {
    const { step } = this.state;
    if (step === 'old') return [{ title: '重新登录', onPress: leaveForSignIn }];
    if (step === 'new') return [];
    return [{ title: '重设', onPress: () => this.setState({ ...drawNew, status: 'normal' }) }];
  }

  render() {
    return this.renderPad({
      title: '修改手势密码',
      onBack: () => this.router.jumpPop(),
      controls: this.control(),
    });
  }
}

export const GestureReset = tracked(trackEventNames.Track_GestureCode, ChangePattern);
