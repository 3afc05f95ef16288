/*
 * Shows the user's photo and details, and lets them replace the photo. A new photo goes from the
 * popup through replace, which gets a local path, to save, which uploads the file, hands its name
 * to the server and then asks for the photo anew. What the server answers, not the local file, is
 * what gets shown. Each photo that arrives is also sent out as 'refreshHead', so that other parts
 * of the app can follow.
 */
import { BasePage, tracked } from '@app/components/base';
import { uploaded, ValueRow } from '@app/components/form';
import { Image } from '@app/components/kit/Image';
import type { PopupPage } from '@app/components/kit/PopupPage';
import { PullScrollView } from '@app/components/kit/PullScrollView';
import { HeadPhoto } from '@app/components/workbench/HeadPhoto';
import { photoOfUser } from '@app/components/workbench/UserPhoto';
import { eventBus } from '@app/services/events';
import { globals } from '@app/services/globals';
import { host } from '@app/services/native/host';
import { ask } from '@app/services/request/ask';
import type { VoiceCommand } from '@app/services/sceneRouter/types';
import type { UserInfo } from '@app/services/session/types';
import { trackEventNames } from '@app/services/strings';
import { color } from '@app/services/theme';
import { createRef } from 'react';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { RowGroup } from '../RowGroup';
import { HeadPhotoChoicePopup } from './HeadPhotoChoicePopup';

interface HeadPhotoState {
  url?: string;
  isOperate?: boolean;
  /** False: the photo that the user has handed in was refused. */
  isAudit?: boolean;
  state?: number;
}

interface ProfileParams {
  userInfo?: UserInfo;
  vcData?: VoiceCommand;
}

const IN_REVIEW = '头像审核中';
/** Whoever presses the back key again so soon wants to leave the page. */
const TWICE = 2000;

/** Who the user is, and the photo that others see of them. */
class Profile extends BasePage<'setting', ProfileParams, { url?: string; isRefreshing: boolean }> {
  /**
   * The photo known so far stands in until the server answers. isRefreshing starts as true because
   * mounting sends the first request at once.
   */
  state = { url: photoOfUser(), isRefreshing: true };
  private popup = createRef<PopupPage>();
  private lastBack = 0;

  /**
   * The popup is rendered unconditionally, so its ref is already set here and the voice command
   * can open it.
   */
  componentDidMount() {
    this.refresh();
    const { assistantParam, voiceText = '' } = this.props.vcData ?? {};
    // Both are needed: the words and an assistantParam. An empty object is enough for the latter.
    if (assistantParam && voiceText.includes('更换头像')) this.popup.current?.show();
  }

  /**
   * Runs on mounting, on pulling down and after a photo was saved.
   */
  private refresh = () => {
    this.setState({ isRefreshing: true });
    this.fetch<HeadPhotoState>({
      url: this.apis.forGetHeadPhotoUrl,
      take: (photo) => {
        this.setState({ isRefreshing: false });
        // Without an answer the photo shown so far stays, and nobody is told of a change.
        if (!photo) return;
        const { url, state, isOperate, isAudit } = photo;
        this.setState({ url });
        eventBus.emit('refreshHead', url);
        // isAudit must be exactly false: an answer that lacks it is not a refusal. Number lets a
        // state of "1" count like 1.
        if (Number(state) === 1 && isOperate && isAudit === false) this.toast(this.strings.TabMine.auditFail);
      },
      failed: () => this.setState({ isRefreshing: false }),
    });
  };

  private open = () => this.popup.current?.show();
  private close = () => this.popup.current?.dismiss();

  /**
   * With presses at 0 ms and 1500 ms the second one leaves the page; with 0 ms and 2500 ms both
   * just close the popup. The popup may have been opened again in between.
   */
  private back = () => {
    // Compared before lastBack is overwritten, or each press would count as the second. The first
    // press compares with 0 and so never does.
    const isTwice = Date.now() - this.lastBack <= TWICE;
    this.lastBack = Date.now();
    if (isTwice) this.router.jumpPop();
    else this.close();
  };

  private takePhoto = () =>
    this.replace(async () => {
      const options = { IsCamera: 0, maxSecond: 6, isEdite: true, videoAlumName: '', photoAlbumName: '' };
      return (await host.ImageManager.launchCamera(options)).filePath;
    });

  private choosePhoto = () =>
    this.replace(async () => {
      const options = { maxCount: 1, isShowCamera: false, columnNumber: 4, isEdite: true };
      // An empty choice gives undefined, which replace takes as nothing picked.
      return (await host.ImageManager.showImagePicker(options)).data[0]?.filePath;
    });

  /**
   * Shared by camera and album, which differ just in how they get a path.
   */
  private async replace(pick: () => Promise<string | undefined>) {
    this.close();
    globals.isVirtualBackground = true;
    // A pick that fails ends here quietly, without an upload or a message from this method.
    const path = await pick().catch(() => undefined);
    if (path) void this.busily(() => this.save(path), { loading: '上传中...' });
  }

  /**
   * The order matters: the file must be in the store before its name can be saved. If either step
   * throws, neither the success message nor the refresh follows.
   */
  private async save(path: string) {
    const { upLoadFail, upLoadSuccess } = this.strings.TabMine;
    // The server wants the file's name in the store, not its address.
    const [Url] = await uploaded([path], { from: '', failText: upLoadFail });
    const reply = await ask<{ message?: string }>({
      url: this.apis.forUpDataHeadPhotoUrl,
      by: 'filePost',
      body: { Url },
      isWhole: true,
      mayLackState: true,
    });
    // An empty answer says nothing: the photo that the server has now is shown all the same.
    if (reply) this.toast(reply.message === IN_REVIEW ? IN_REVIEW : upLoadSuccess);
    // While the page is open, refresh updates both the page and the tabs. Once it is left there is
    // no state to set, so just the event is sent below.
    if (!this.life.isOver) return this.refresh();
    // The tabs show it, too.
    const photo = await ask<HeadPhotoState>({ url: this.apis.forGetHeadPhotoUrl }).catch(() => undefined);
    // If this request fails, the tabs keep the photo they have.
    if (photo) eventBus.emit('refreshHead', photo.url);
  }

  render() {
    const { TabMine } = this.strings;
    const { url, isRefreshing } = this.state;
    // The user handed in replaces the global one as a whole: fields that it lacks are not filled
    // from globals. With neither, the rows stay blank.
    const user = this.props.userInfo ?? globals.userInfo ?? {};
    const row = (label: string, text?: string) => (
      <ValueRow label={label} labelWidth={80} text={text} placeholder=" " />
    );
    return (
      <View style={this.styles.containerView}>
        {this.renderNavBar({ title: TabMine.personalProfile })}
        <PullScrollView style={{ flex: 1 }} refreshing={isRefreshing} onRefresh={this.refresh}>
          <TouchableOpacity role="button" style={styles.photo} onPress={this.open}>
            <HeadPhoto url={url} size={60} radius={6} />
            <Text style={styles.change}>{TabMine.changeHead}</Text>
            <Image source={this.Images.ic_right_line.source} style={styles.arrow} />
          </TouchableOpacity>
          <RowGroup>
            {row(TabMine.name, user.displayName)}
            {row(TabMine.accountInfo, user.logonName)}
            {row(TabMine.department, user.departmentName)}
            {row(TabMine.email, user.e_Mail)}
            {row(TabMine.phone, user.mp)}
          </RowGroup>
        </PullScrollView>
        <HeadPhotoChoicePopup
          popup={this.popup}
          onTake={this.takePhoto}
          onChoose={this.choosePhoto}
          onCancel={this.close}
          onBack={this.back}
        />
        {this.renderLoading()}
      </View>
    );
  }
}

export const ProfileSetPage = tracked(trackEventNames.Track_ProfileSetPage, Profile);

const styles = StyleSheet.create({
  photo: {
    height: 100,
    paddingHorizontal: 16,
    flexDirection: 'row',
    alignItems: 'center',
    backgroundColor: color.container,
  },
  change: { flex: 1, fontSize: 14, lineHeight: 20, textAlign: 'right', color: color.textSecondary },
  arrow: { width: 17, height: 17, marginLeft: 4, resizeMode: 'contain' },
});
