import { BasePage, tracked } from '@app/components/base';
import { ValueRow } from '@app/components/form';
import { SwitchRow } from '@app/components/formRow';
import { SegmentedControl } from '@app/components/kit/SegmentedControl';
import { BottomSpace } from '@app/components/widgets/BottomSpace';
import { eventBus } from '@app/services/events';
import { globals } from '@app/services/globals';
import { Refusal } from '@app/services/request/ask';
import { storeUserInfo, updateUserInfo } from '@app/services/session/userInfo';
import { trackEventNames } from '@app/services/strings';
import { color } from '@app/services/theme';
import { applyDisplayMode } from '@app/view/main';
import { openPushSettings } from '@app/view/message';
import { ScrollView, StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { RowGroup, RowNote } from '../RowGroup';
import { clearCache } from './clearCache';
import { LockRows } from './LockRows';
import { onLoginOut } from './signOut';
import { VersionRow } from './VersionRow';

interface State {
  isOpenSpeech: boolean;
  isOpenTabBar: boolean;
  /** The phone rings, too, while the user is signed in on a computer. */
  alertEnabled: boolean;
  displayMode: number;
  speedmodeEnable: boolean;
}

const displayModes = ['日间', '夜间', '智能'];

/** The user's settings of the app. */
class AboutPage extends BasePage<'setting', {}, State> {
  state: State = {
    isOpenSpeech: globals.isOpenSpeech,
    isOpenTabBar: globals.isOpenTabBar,
    alertEnabled: false,
    displayMode: 0,
    speedmodeEnable: !!globals.userInfo?.speedmodeEnable,
  };

  componentDidMount() {
    globals.storageUtil.getValue('displayMode').then(
      (mode) => this.setState({ displayMode: Number(mode) }),
      () => {},
    );
    this.utils.getPcMobileAlertState((alertEnabled) => this.setState({ alertEnabled }));
  }

  private changePassword = () => this.router.jumpToPage('changePassword', { scenes: 'about' });

  private setAlert = (alertEnabled: boolean) => {
    this.utils.setPcAndMobileAlert(alertEnabled);
    this.setState({ alertEnabled });
  };

  /** This page stays light: the tabs are dark when the user is back there. */
  private displayModeClick = async (displayMode: number) => {
    try {
      await globals.storageUtil.setKeyValue('displayMode', String(displayMode));
    } catch (error) {
      return this.log(error);
    }
    this.setState({ displayMode });
    await applyDisplayMode(() => eventBus.emit('RefreshRouterContainer'));
  };

  private setForPhone(key: 'isOpenSpeech' | 'isOpenTabBar', isOn: boolean) {
    globals[key] = isOn;
    globals.storageUtil.setKeyValue(key, isOn).catch(this.log);
    this.setState({ [key]: isOn } as Pick<State, typeof key>);
  }

  private setSpeech = (isOn: boolean) => {
    this.utils.sendEventFun(trackEventNames.Track_OpenVoice);
    this.setForPhone('isOpenSpeech', isOn);
  };

  private setTabBar = (isOn: boolean) => {
    this.utils.sendEventFun(trackEventNames.Track_OpenTabBar);
    this.setForPhone('isOpenTabBar', isOn);
  };

  private showSpeedMode(speedmodeEnable: boolean) {
    updateUserInfo({ speedmodeEnable });
    this.setState({ speedmodeEnable });
  }

  private getSpeedModalData = (isEnable: boolean) => {
    if (this.life.isBusyWith('speedMode')) return;
    this.showSpeedMode(isEnable);
    void this.submit({
      url: this.apis.getSpeedModalEnable,
      by: 'get',
      body: { isEnable },
      work: 'speedMode',
      loading: false,
      accepted: () => {
        this.utils.sendEventFun(trackEventNames.Track_OpenSpeedModal);
        void storeUserInfo();
      },
      failed: (text) => {
        this.toast(text);
        this.showSpeedMode(!isEnable);
        // The user may be back at the work tab.
        eventBus.emit('RefreshRouterContainer');
      },
    });
  };

  private openMessageSetting = () => {
    this.utils.sendEventFun(trackEventNames.Track_ClearCache);
    this.utils.openMessageSetting();
  };

  private clear = () => {
    const { cleanCacheMsg, cleanCacheMsgBug } = this.strings.TabMine;
    void this.busily(async () => {
      await clearCache().catch((cause) => {
        throw new Refusal(cleanCacheMsgBug, undefined, cause);
      });
      this.toast(cleanCacheMsg);
    });
  };

  private explainUnsubscribing = () =>
    this.renderDialog({
      title: '温馨提示',
      content: '当您办理完离职手续后，系统会在您离职的次日自动注销该帐号。',
      confirm: '知道啦',
      confirmFun() {},
    });

  render() {
    const { TabMine } = this.strings;
    const { isOpenSpeech, isOpenTabBar, alertEnabled, displayMode, speedmodeEnable } = this.state;
    return (
      <View style={this.styles.containerView}>
        {this.renderNavBar({ title: this.scene.title })}
        <ScrollView style={{ flex: 1 }}>
          <RowGroup>
            <ValueRow isRight hasArrow label="修改密码" onPress={this.changePassword} />
            <View>
              <SwitchRow title="手机消息提醒" checked={alertEnabled} onCallBack={this.setAlert} />
              <RowNote>
                {alertEnabled
                  ? '关闭后,PC客户端在线,手机端不能收到通知'
                  : '开启后,PC客户端在线,手机端可以同时收到通知'}
              </RowNote>
            </View>
          </RowGroup>
          <LockRows />
          <RowGroup>
            <View>
              <View style={styles.modes}>
                <Text style={styles.label}>显示设置</Text>
                <SegmentedControl
                  values={displayModes}
                  selectedIndex={displayMode}
                  onChange={this.displayModeClick}
                  style={styles.segments}
                />
              </View>
              <RowNote>选择智能后，将在21:00 ~ 7:00之间自动开启夜间模式</RowNote>
            </View>
          </RowGroup>
          <RowGroup>
            <ValueRow isRight hasArrow label="推送设置" onPress={openPushSettings} />
            <SwitchRow title="开启语音" checked={isOpenSpeech} onCallBack={this.setSpeech} />
            <View>
              <SwitchRow
                title="底部导航更多设置"
                checked={isOpenTabBar}
                disabled={isOpenTabBar && globals.isTabBarMoreData}
                onCallBack={this.setTabBar}
              />
              <RowNote>仅在更多没有数据时可关闭,关闭后底部导航更多功能不再显示</RowNote>
            </View>
            <View>
              <SwitchRow title="极速模式设置" checked={speedmodeEnable} onCallBack={this.getSpeedModalData} />
              <RowNote>开启后，工作台部分信息需手动加载</RowNote>
            </View>
          </RowGroup>
          <RowGroup>
            <ValueRow isRight label="新消息设置" onPress={this.openMessageSetting} />
            <ValueRow isRight label="清空所有消息记录" onPress={this.utils.clearMessageCache} />
            <ValueRow isRight label={TabMine.cleanCache} onPress={this.clear} />
            <VersionRow />
          </RowGroup>
          <TouchableOpacity role="button" style={styles.button} onPress={this.explainUnsubscribing}>
            <Text style={styles.quiet}>{TabMine.unsubscribeAccount}</Text>
          </TouchableOpacity>
          <TouchableOpacity role="button" style={styles.button} onPress={onLoginOut}>
            <Text style={styles.leave}>{TabMine.offLogin}</Text>
          </TouchableOpacity>
          <BottomSpace />
        </ScrollView>
        {this.renderLoading()}
      </View>
    );
  }
}

export const About = tracked(trackEventNames.Track_MySetPage, AboutPage);

const styles = StyleSheet.create({
  modes: {
    minHeight: 52,
    paddingHorizontal: 16,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
  },
  label: { fontSize: 14, lineHeight: 20, color: color.textPrimary },
  segments: { flexShrink: 1, width: 186 },
  button: {
    minHeight: 48,
    marginTop: 10,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: color.container,
  },
  quiet: { fontSize: 15, color: color.textPrimary },
  leave: { fontSize: 15, color: color.colorAlertButton },
});
