import { BaseComponent } from '@app/components/base';
import { ValueRow } from '@app/components/form';
import { SwitchRow } from '@app/components/formRow';
import { globals } from '@app/services/globals';
import { readGestureInfo, saveGestureInfo } from '@app/services/session/records';
import type { GestureInfo } from '@app/services/session/types';
import { tabMine } from '@app/services/strings/tabMine';
import { RowGroup } from '../RowGroup';

const isLocked = () => !!globals.gestureInfo && !!globals.gestureInfo.isOpen;

/** Whether a pattern locks the app, which one, and when it is asked for. */
export class LockRows extends BaseComponent<{}, { isOpenGesPwd: boolean }> {
  state = { isOpenGesPwd: isLocked() };

  componentDidMount() {
    void this.updateAction();
  }

  private get userName() {
    return globals.accountInfo?.userName;
  }

  /** The pages above change it, too. */
  updateAction = async () => {
    const stored = await readGestureInfo();
    if (stored) globals.gestureInfo = stored;
    this.setState({ isOpenGesPwd: isLocked() });
  };

  private async unlock(interval: GestureInfo['interval']) {
    const record = { isOpen: false, password: '', interval };
    await saveGestureInfo(record);
    globals.gestureInfo = record;
    this.setState({ isOpenGesPwd: false });
  }

  /** The page that asks for a pattern was left; true: without one. */
  onCancelOpen = (cancelled: boolean) => {
    if (cancelled) this.unlock('').catch(this.log);
    else this.setState({ isOpenGesPwd: true });
  };

  private change = (isOn: boolean) => {
    if (isOn) {
      const params = { userName: this.userName, onCancelOpen: this.onCancelOpen };
      return this.router.jumpToPage('setGesturePwd', params);
    }
    const { interval } = globals.gestureInfo || {};
    this.unlock(interval).catch(() => this.toast('手势关闭失败,请稍后重试'));
  };

  private changePattern = () =>
    this.router.jumpToPage('gestureReset', {
      globalUserName: this.userName,
      globalGesInfo: globals.gestureInfo || undefined,
      updateAction: this.updateAction,
    });

  private changeInterval = () => this.router.jumpToPage('setValidTime', { userName: this.userName });

  render() {
    const { isOpenGesPwd } = this.state;
    return (
      <RowGroup>
        <SwitchRow title={tabMine.gesturePassword} checked={isOpenGesPwd} onCallBack={this.change} />
        {isOpenGesPwd && (
          <ValueRow isRight hasArrow label={tabMine.changeGesture} onPress={this.changePattern} />
        )}
        {isOpenGesPwd && (
          <ValueRow isRight hasArrow label={tabMine.setLoginTime} onPress={this.changeInterval} />
        )}
      </RowGroup>
    );
  }
}
