import { afterInteractions } from '@app/components/kit/afterInteractions';
import { Modal } from '@app/components/kit/Modal';
import { ScreenshotFeedbackThumb } from '@app/components/screenshotThumb';
import { eventBus, type Subscription } from '@app/services/events';
import { globals } from '@app/services/globals';
import { host } from '@app/services/native/host';
import type { SceneRouter } from '@app/services/sceneRouter/types';
import { useAppState } from '@app/store';
import type { QuickPunchReply } from '@app/view/signIn';
import { Component } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { AppRouterContainer } from './host/AppRouterContainer';
import { RootModals } from './RootModals';

const BANNER_TIME = 7000;

/** Shows how far a script update has come. */
function UpdateProgress() {
  const { showDownloadProgress, progress, operatStatusInfo } = useAppState((state) => state.codepush);
  if (!showDownloadProgress) return null;
  const close = () => globals.store.dispatch({ type: 'HIDE_UPDATE_MODAL' });
  return (
    <Modal transparent animationType="fade" onRequestClose={close}>
      <View style={styles.progress}>
        <Text style={[styles.white, { fontSize: 24 }]}>{progress}%</Text>
        <Text style={[styles.white, { fontSize: 20 }]}>{operatStatusInfo}</Text>
      </View>
    </Modal>
  );
}

interface AppRootState {
  modalShow: boolean;
  imgPath: string;
}

/** Stacks the scenes and everything that lies over them. */
export class AppRoot extends Component<{ router: SceneRouter }, AppRootState> {
  state: AppRootState = { modalShow: false, imgPath: '' };
  private subscriptions: Subscription[] = [];
  private timers: Array<ReturnType<typeof setTimeout>> = [];
  private unmounted = false;

  componentDidMount() {
    host.Orientation.lockToPortrait();
    afterInteractions(() => {
      if (this.unmounted) return;
      this.subscriptions = [
        eventBus.addListener('showScreenShot', this.onScreenShot),
        eventBus.addListener('punchCard', this.onPunchCard),
      ];
    });
  }

  componentWillUnmount() {
    this.unmounted = true;
    for (const subscription of this.subscriptions) subscription.remove();
    for (const timer of this.timers) clearTimeout(timer);
  }

  private later(milliseconds: number, action: () => void) {
    this.timers.push(setTimeout(action, milliseconds));
  }

  private onScreenShot = (imgPath: string) => {
    this.later(1000, () => this.setState({ modalShow: true, imgPath }));
    this.later(BANNER_TIME, () => this.setState({ modalShow: false, imgPath: '' }));
  };

  private onPunchCard = async ({ isRedirect, currentTime, punchType }: QuickPunchReply) => {
    const { SignInModal } = await import('./SignInModal');
    if (!globals.userInfo || globals.myActions.currentScene === 'login') return;
    const banner = (isShow: boolean | undefined, punchTime = '') =>
      globals.store.dispatch({
        type: 'showModal',
        name: 'signInModal',
        modal: SignInModal,
        isShow,
        data: { onCallback: () => banner(false), punchTime, punchType },
      });
    banner(isRedirect ? true : undefined, currentTime);
    // To hide what is not there would tell the other pop-ups that the screen is free.
    const isShown = () => globals.store.getState().rootModal.signInModal?.isShow;
    this.later(BANNER_TIME, () => isShown() && banner(false));
  };

  render() {
    const { router } = this.props;
    return (
      <View style={styles.root}>
        <AppRouterContainer router={router} />
        <ScreenshotFeedbackThumb modalShow={this.state.modalShow} imgPath={this.state.imgPath} />
        <UpdateProgress />
        <RootModals router={router} />
      </View>
    );
  }
}

const styles = StyleSheet.create({
  root: { flex: 1 },
  progress: { flex: 1, alignItems: 'center', justifyContent: 'center', backgroundColor: 'rgba(0,0,0,.4)' },
  white: { color: '#fff', marginVertical: 4 },
});
