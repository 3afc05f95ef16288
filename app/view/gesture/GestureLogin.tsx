import { tracked } from '@app/components/base';
import { afterInteractions } from '@app/components/kit/afterInteractions';
import { enterTabs } from '@app/services/router/enterTabs';
import { trackEventNames } from '@app/services/strings';
import { countTry, giveUpLock, MOST_TRIES, noteMatch, readLock } from './lock';
import { PadPage, type PadState } from './PadPage';

/** Locks the app until the pattern is drawn. */
class Lock extends PadPage<{}, PadState & { ready: boolean }> {
  state = { status: 'normal' as const, message: '请输入手势密码', ready: false };
  private tries = 0;

  componentDidMount() {
    afterInteractions(() => void this.load());
  }

  private async load() {
    const lock = await readLock();
    if (this.life.isOver) return;
    if (!lock?.pattern) return this.leave(lock !== null);
    this.tries = lock.tries;
    if (lock.tries >= MOST_TRIES) return this.forget();
    this.setState({ ready: true });
  }

  protected async onDrawn(pattern: string) {
    const lock = await readLock();
    if (lock?.pattern) this.tries = await countTry(this.tries);
    if (this.life.isOver || !this.state.ready) return;
    if (!lock?.pattern) return this.leave(lock !== null);
    if (this.tries <= MOST_TRIES && pattern === lock.pattern) {
      noteMatch();
      this.tell('right', '密码正确');
      this.setState({ ready: false });
      return this.leave(true);
    }
    const left = MOST_TRIES - this.tries;
    if (left <= 0) return this.forget();
    this.tell('wrong', `密码错误，还可输入${left}次`);
  }

  private leave(isOpened: boolean) {
    if (!isOpened) return this.router.jumpToLogin();
    this.router.refresh({ isUnlocked: true });
    enterTabs();
  }

  private forget = () => {
    this.setState({ ready: false });
    this.toast('忘记手势密码,请重新登录');
    void giveUpLock();
  };

  render() {
    return this.renderPad({
      title: '输入手势密码',
      disabled: !this.state.ready,
      controls: [{ title: '忘记密码', onPress: this.forget }],
    });
  }
}

export const GestureLogin = tracked(trackEventNames.Track_GestureCode, Lock);
