import { BasePage } from '@app/components/base';
import { web } from '@app/components/kit/web';
import { WorkbenchHeader, WorkbenchSideMenu } from '@app/components/workbench';
import { globals } from '@app/services/globals';
import { host } from '@app/services/native/host';
import { paletteOf } from '@app/services/router/sceneLook';
import { color } from '@app/services/theme';
import type { AppState } from '@app/store';
import { openVoiceAssistant } from '@app/view/voiceAssistant';
import { shallowEqual } from 'fast-equals';
import { createRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { groundAt, type HeaderLook, headerAt } from './pullRules';
import { isInFront } from './tabVisibility';

interface WorkHeaderProps {
  hasVoice: boolean;
  title: string;
  /** The header begins clear over it and gets its ground while the page is scrolled. */
  hasBanner: boolean;
  /** The banner's picture is there, on which only light texts can be read. */
  isOnPicture: boolean;
}

/** Greeting, portrait and tools over the work tab. */
export class WorkHeader extends BasePage<'main', WorkHeaderProps, HeaderLook> {
  state: HeaderLook = { isShown: true, isLight: true };
  private header = createRef<WorkbenchHeader>();
  private offset = 0;
  private modals?: AppState['rootModal'];
  private stopWatching?: () => void;
  private signing?: ReturnType<typeof setTimeout>;

  componentDidMount() {
    this.stopWatching = globals.store.subscribe(() => {
      const { rootModal }: AppState = globals.store.getState();
      if (rootModal === this.modals) return;
      this.modals = rootModal;
      // Some pop-ups set the bar when they come and once more when they have gone.
      clearTimeout(this.signing);
      this.signing = setTimeout(() => this.signStatusBar());
    });
  }

  shouldComponentUpdate(props: WorkHeaderProps, look: HeaderLook) {
    return look !== this.state || !shallowEqual(props, this.props);
  }

  componentDidUpdate(before: WorkHeaderProps, look: HeaderLook) {
    const { hasBanner, isOnPicture } = this.props;
    if (hasBanner !== before.hasBanner) this.follow(this.offset);
    if (hasBanner !== before.hasBanner || isOnPicture !== before.isOnPicture || look !== this.state)
      this.signStatusBar();
  }

  componentWillUnmount() {
    this.stopWatching?.();
    clearTimeout(this.signing);
  }

  private get isLight() {
    return this.props.hasBanner && this.props.isOnPicture && this.state.isLight;
  }

  private get isUnderMenu() {
    return Object.values(this.modals ?? {}).some(
      ({ modal, isShow }) => isShow && modal === WorkbenchSideMenu,
    );
  }

  /** Clock and battery are as light as the title while that is there and can be seen. */
  signStatusBar() {
    // The banner may arrive when another tab is already there.
    if (!isInFront()) return;
    const isLight = this.isLight && this.state.isShown && !this.isUnderMenu;
    host.StatusBar.setBarStyle(isLight ? 'light-content' : paletteOf('_workPass').navBarType);
  }

  follow(offset: number) {
    this.offset = offset;
    const opacity = this.props.hasBanner ? groundAt(offset) : 1;
    this.header.current?.setNativeProps({ style: { opacity } });
    const next = headerAt(offset, this.state);
    if (next.isShown !== this.state.isShown || next.isLight !== this.state.isLight) this.setState(next);
  }

  render() {
    const { title, hasBanner, hasVoice } = this.props;
    const { isLight } = this;
    const { isShown } = this.state;
    const clock = { height: globals.statusBarHeight, backgroundColor: color.background };
    const { ic_vodOror_voice, ic_vodOror_scan, ic_vodOror_voice2, ic_vodOror_scan2 } = this.Images;
    const voice = {
      source: (isLight ? ic_vodOror_voice : ic_vodOror_voice2).source,
      onPress: openVoiceAssistant,
      accessibilityLabel: '语音助手',
    };
    const scan = {
      source: (isLight ? ic_vodOror_scan : ic_vodOror_scan2).source,
      onPress: () => this.router.jumpToPage('ScanCodeOCRPage'),
      accessibilityLabel: '扫一扫',
    };
    return (
      <>
        {/* Apps above the page pass by there and must not run into the clock. */}
        <View style={[styles.header, clock, isShown && styles.hidden]} />
        <View style={[styles.header, !isShown && styles.hidden]}>
          <WorkbenchHeader
            key="workPassTitle"
            ref={this.header}
            title={title}
            centralizedTitle={false}
            isShowWorkPlatform
            titleStyle={isLight && styles.title}
            icons={[hasVoice && voice, scan]}
            backgroundOpacity={hasBanner ? 0 : 1}
          />
        </View>
      </>
    );
  }
}

const styles = StyleSheet.create({
  header: { position: 'absolute', top: 0, left: 0, right: 0, ...web({ transition: 'opacity 120ms' }) },
  hidden: { opacity: 0, pointerEvents: 'none' },
  title: { color: color.textPureWhite },
});
