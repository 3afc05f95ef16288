import { tracked } from '@app/components/base';
import { enterTabs } from '@app/services/router/enterTabs';
import type { GestureInfo } from '@app/services/session/types';
import { trackEventNames } from '@app/services/strings';
import { FEWEST_POINTS, notSaved, notTheSame, saveLock, tooShort } from './lock';
import { PadPage, type PadState } from './PadPage';

interface SetGestureParams {
  userName?: string;
  /** Only from the settings: told how the page was left, true when no pattern was set. */
  onCancelOpen?: (cancelled: boolean) => void;
}

interface SetGestureState extends PadState {
  /** The first drawing, which the second has to repeat. */
  first: string;
  saving: boolean;
}

const start = { status: 'normal', message: '绘制解锁图案', first: '' } as const;

class SetPattern extends PadPage<SetGestureParams, SetGestureState> {
  state: SetGestureState = { ...start, saving: false };
  private isSet = false;

  componentWillUnmount() {
    this.props.onCancelOpen?.(!this.isSet);
  }

  protected onDrawn(pattern: string) {
    const { first } = this.state;
    if (pattern.length < FEWEST_POINTS) return this.tell('wrong', tooShort);
    if (!first) return this.setState({ first: pattern, status: 'normal', message: '再次绘制解锁图案' });
    if (pattern !== first) return this.tell('wrong', notTheSame);
    void this.save({ isOpen: true, password: pattern, interval: 20 });
  }

  private async save(record: GestureInfo) {
    this.isSet = true;
    this.setState({ saving: true });
    try {
      await saveLock(record);
    } catch {
      this.isSet = false;
      this.toast(notSaved);
      return this.setState({ ...start, saving: false });
    }
    if (this.life.isOver) return;
    if (this.props.onCancelOpen) this.router.jumpPop();
    else enterTabs();
  }

  private skip = () => {
    if (this.state.saving) return;
    this.setState({ saving: true });
    saveLock({ isOpen: false, password: '', interval: '' }).catch(() => {});
    enterTabs();
  };

  private back = () => this.router.jumpPop();

  render() {
    const { first, saving } = this.state;
    const leave = this.props.onCancelOpen
      ? { title: '取消', onPress: this.back }
      : { title: '跳过', onPress: this.skip };
    return this.renderPad({
      title: '设置手势密码',
      onBack: this.back,
      disabled: saving,
      controls: first ? [leave, { title: '重设', onPress: () => this.setState(start) }] : [leave],
    });
  }
}

export const SetGesturePwd = tracked(trackEventNames.Track_GestureCode, SetPattern);
