import { BaseComponent } from '@app/components/base';
import { ValueRow } from '@app/components/form';
import { ModalDialog } from '@app/components/widgets/ModalDialog';
import { SettingApi } from '@app/services/api/SettingApi';
import { globals } from '@app/services/globals';
import { host, Platform } from '@app/services/native/host';
import { services } from '@app/services/registry';
import { ask, Refusal } from '@app/services/request/ask';
import { trackEventNames } from '@app/services/strings';
import { tabMine } from '@app/services/strings/tabMine';
import { syncScriptUpdate } from '@app/view/main';

interface VersionReply {
  /** The installed app is current. */
  isNew?: boolean;
  newVersionInfo?: { description?: string; downLoadUrl?: string };
}

interface State {
  isAsking: boolean;
  offer: VersionReply['newVersionInfo'];
  isVisible: boolean;
}

/** The app's version. A tap looks for a newer one, but on phones that get it from their store. */
export class VersionRow extends BaseComponent<{}, State> {
  state: State = { isAsking: false, offer: undefined, isVisible: false };

  private check = async () => {
    if (this.state.isAsking) return;
    this.utils.sendEventFun(trackEventNames.Track_CheckVersion);
    this.setState({ isAsking: true });
    await this.busily(this.ask, { loading: false });
    this.setState({ isAsking: false });
  };

  private ask = async () => {
    const reply = await ask<VersionReply>({
      url: SettingApi.checkAppVersionUrl,
      body: { system: Platform.OS, version: this.config.Version },
    });
    if (reply?.isNew === undefined) throw new Refusal(undefined, reply);
    if (this.life.isOver) return;
    if (!reply.isNew) this.setState({ offer: reply.newVersionInfo, isVisible: true });
    else if (!(globals.useCodePush && (await this.codePushCheckVersion()))) this.toast('当前已是最新版本');
  };

  /** A newer script for the same app. */
  private async codePushCheckVersion() {
    const update = await host.CodePush.checkForUpdate();
    if (update) void syncScriptUpdate(globals.updateType);
    return !!update;
  }

  private close = () => {
    this.setState({ isVisible: false });
    services.router.applySceneStatusBar(globals.myActions.currentScene);
  };

  private upgrade = () => {
    const { downLoadUrl } = this.state.offer ?? {};
    this.close();
    if (downLoadUrl) host.Linking.openURL(downLoadUrl).catch(this.log);
  };

  render() {
    const { isAsking, offer, isVisible } = this.state;
    const { Version } = this.config;
    if (Platform.OS === 'ios')
      return <ValueRow isRight label={tabMine.currentVersion} text={`V ${Version}`} />;
    return (
      <>
        <ValueRow
          isRight
          label={tabMine.versionCheck}
          text={`V${Version}`}
          isLoading={isAsking}
          onPress={this.check}
        />
        <ModalDialog
          isVisible={isVisible}
          data={offer?.description}
          confirm={this.upgrade}
          cancel={this.close}
        />
      </>
    );
  }
}
