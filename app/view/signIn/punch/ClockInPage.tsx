import { BasePage, DayWatch, tracked } from '@app/components/base';
import { isInFront } from '@app/components/kit/coverage';
import { Image } from '@app/components/kit/Image';
import { PopupPage } from '@app/components/kit/PopupPage';
import { BottomSpace } from '@app/components/widgets/BottomSpace';
import { MainButton } from '@app/components/widgets/MainButton';
import { eventBus } from '@app/services/events';
import { globals } from '@app/services/globals';
import { addressAt } from '@app/services/map/addressAt';
import { host } from '@app/services/native/host';
import { PermissionsManager } from '@app/services/native/PermissionsManager';
import type { GeoPoint } from '@app/services/native/types';
import type { VoiceCommand } from '@app/services/sceneRouter/types';
import { trackEventNames } from '@app/services/strings';
import { appStyles, color } from '@app/services/theme';
import { createRef } from 'react';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { askToLocate, coordinate, mapType, usesOtherMap } from '../place';
import { PERMISSION_KEY, problemOf, punchRequest, type QuickPunchReply } from '../quickPunch';
import { isComing, longTime } from './clock';
import { PunchMap } from './PunchMap';

const TIP_KEY = 'signInPageTip';
/** Stands in a refusal that can be answered with a reason. */
const OUT_OF_RANGE = '[NotInRange]';
/** The server is not asked about the range more often. */
const RANGE_PAUSE = 3000;

interface State {
  place?: GeoPoint;
  address: string;
  inRange: boolean;
  haveUnit: boolean;
  /** The tip at the settings has been seen. */
  isTipSeen: boolean;
  /** The server's word on a punch that it did not record. */
  title: string;
}

/** To clock in and out by hand. */
class ClockIn extends BasePage<'signIn', { vcData?: VoiceCommand }, State> {
  state: State = { address: '', inRange: true, haveUnit: true, isTipSeen: true, title: '' };
  private dateCurrent = new Date();
  private punchNoticePopup = createRef<PopupPage>();
  private rangeAsked = 0;
  private autoSignIn =
    this.scene.vcData?.key === 'signIn' && !!this.scene.vcData.assistantParam?.data?.signIn;

  componentDidMount() {
    globals.storageUtil.setKeyValue(PERMISSION_KEY, true).catch(() => {});
    globals.storageUtil.getValue(TIP_KEY).then(
      (isTipSeen) => this.life.isOver || this.setState({ isTipSeen: !!isTipSeen }),
      () => this.life.isOver || this.setState({ isTipSeen: false }),
    );
  }

  private dayPassed = () => {
    this.dateCurrent = new Date();
    this.forceUpdate();
    void this.checkRange();
  };

  private moved = async (coords: GeoPoint & { address?: string }) => {
    const { latitude, longitude } = coords;
    this.setState({ place: { latitude, longitude } });
    let { address } = coords;
    if (usesOtherMap()) {
      try {
        address = await addressAt(coords);
      } catch {
        if (!this.life.isOver) this.toast('打卡失败，请稍后重试');
        return;
      }
    }
    // Nobody knows it just now: the last one stays.
    if (this.life.isOver || !address) return;
    this.setState({ address }, () => {
      this.checkRange();
      if (!this.autoSignIn) return;
      this.autoSignIn = false;
      void this._signInAction();
    });
  };

  /** Where the phone is, or nothing: the user has been told why then. */
  private async readPlace() {
    const { place } = this.state;
    if (globals.netInfo?.isConnected !== false) {
      const known = await PermissionsManager.getPermissionStatus('location');
      const isAllowed =
        known === 'authorized' || (known === 'denied' && !place && (await askToLocate(this.toast)));
      if (!isAllowed) this.toast('请开启定位权限', 3);
      if (place || !isAllowed) return place;
    }
    this.toast('正在获取打卡位置', 3);
    return undefined;
  }

  private async checkRange() {
    const now = Date.now();
    const { place, address } = this.state;
    const isActive = host.AppState.currentState === 'active';
    if (now - this.rangeAsked < RANGE_PAUSE || !isActive || !place || address.length < 2) return;
    this.rangeAsked = now;
    const body = {
      Address: address,
      Lat: coordinate(place.latitude),
      Lng: coordinate(place.longitude),
      MapType: mapType(),
    };
    this.fetch<{ isHaveUnit: boolean; isInRange: boolean } | null>({
      url: this.apis.isInRange,
      kind: 'place',
      by: 'post',
      body,
      take: (reply) => {
        if (!reply) return;
        const { isHaveUnit: haveUnit, isInRange: inRange } = reply;
        this.setState({ haveUnit, inRange });
        if (haveUnit && inRange) return;
        const why = haveUnit ? '不在打卡范围内' : '未加入打卡管理单元';
        const eventType = why + JSON.stringify({ response: reply, params: body });
        host.Tracking.trackFunction('打卡', { eventType });
      },
      failed: () => {},
    });
  }

  private _signInAction = async () => {
    const place = await this.readPlace();
    if (!place || this.life.isOver) return;
    const { address } = this.state;
    const body = punchRequest({ ...place, address }, false);
    const isHere = () => isInFront(this.context as string | undefined);
    return this.submit<QuickPunchReply>({
      url: this.apis.getGreatCircleDistance,
      by: 'post',
      body,
      // Whoever has left the page, or gone on to another, wants to know it, too.
      accepted: (reply) => {
        const title = problemOf(reply);
        if (title && isHere()) return this.setState({ title }, () => this.punchNoticePopup.current?.show());
        if (title) return this.toast(title, 3);
        this.toast('打卡成功', 1);
        // Who waits in the calendar sees it there.
        eventBus.emit('punched');
        this.router.jumpToPage('myAttendance');
      },
      failText: '打卡失败，请稍后重试',
      failed: (text) => {
        if (!text.includes(OUT_OF_RANGE) || !isHere())
          return this.toast(text.replace(OUT_OF_RANGE, '').trim() || '不在打卡范围内', 3);
        const data = { address, latitude: body.Lat, longitude: body.Lng };
        this.router.jumpToPage('abnormalSign', { data });
      },
    });
  };

  private seeTip = () => {
    globals.storageUtil.setKeyValue(TIP_KEY, true).catch(() => {});
    this.setState({ isTipSeen: true });
  };

  private _onClick = () => {
    if (!this.state.isTipSeen) this.seeTip();
    this.router.jumpToPage('alertList');
  };

  private renderLine(icon: 'ic_clock' | 'ic_location' | 'ic_redAlert', text: string) {
    const isAlert = icon === 'ic_redAlert';
    return (
      <View style={styles.line}>
        <Image source={this.Images[icon].source} style={styles.icon} />
        <Text style={[styles.text, { color: isAlert ? color.colorAlertButton : color.textPrimary }]}>
          {text}
        </Text>
      </View>
    );
  }

  private renderNotice() {
    return (
      <PopupPage ref={this.punchNoticePopup} width={this.windowWidth - 40} height={180}>
        <View style={styles.notice}>
          <Text style={styles.noticeText}>{this.state.title}</Text>
        </View>
        <MainButton
          isBar
          title={this.strings.Sign.sure}
          onPress={() => this.punchNoticePopup.current?.dismiss()}
        />
      </PopupPage>
    );
  }

  render() {
    const { place, address, haveUnit, inRange, isTipSeen } = this.state;
    const button = isComing(new Date()) ? this.Images.ic_punchCardIn : this.Images.ic_punchCardOut;
    return (
      <View style={styles.page}>
        {this.renderNavBar({
          title: this.strings.Sign.signIn,
          rightButton: this.renderRightButton({
            title: this.strings.Sign.myAttendance,
            onPress: () => this.router.jumpToPage('myAttendance'),
          }),
        })}
        <PunchMap center={place} onMove={this.moved} />
        <View style={styles.lines}>
          {this.renderLine('ic_clock', longTime(this.dateCurrent))}
          {this.renderLine('ic_location', address || this.strings.Sign.gettingLocation)}
          {!haveUnit && this.renderLine('ic_redAlert', '未加入打卡管理单元')}
          {haveUnit && !inRange && this.renderLine('ic_redAlert', '不在打卡范围内')}
        </View>
        <View style={styles.middle}>
          <TouchableOpacity role="button" aria-label={this.strings.Sign.signIn} onPress={this._signInAction}>
            <Image source={button.source} style={styles.button} />
          </TouchableOpacity>
        </View>
        <View style={styles.settings}>
          {!isTipSeen && (
            <TouchableOpacity role="button" aria-label="知道了" onPress={this.seeTip}>
              <Image source={this.Images.sign_settingTipNew.source} style={styles.tip} />
            </TouchableOpacity>
          )}
          <TouchableOpacity role="button" style={styles.bar} onPress={this._onClick}>
            <Text style={styles.barText}>打卡设置</Text>
          </TouchableOpacity>
          <BottomSpace />
        </View>
        {this.renderNotice()}
        <DayWatch onChange={this.dayPassed} />
        {this.renderLoading()}
      </View>
    );
  }
}

export const ClockInPage = tracked(trackEventNames.Track_SignInPage, ClockIn);

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: color.container },
  // With the alert, which must not move the button under the finger.
  lines: { minHeight: 116, paddingHorizontal: 16, paddingTop: 8 },
  line: { minHeight: 36, flexDirection: 'row', alignItems: 'center', gap: 10 },
  icon: { width: 18, height: 18, resizeMode: 'contain' },
  text: { flex: 1, fontSize: 14, lineHeight: 20 },
  middle: { flex: 1, minHeight: 130, alignItems: 'center', justifyContent: 'center' },
  button: { width: 120, height: 120 },
  settings: { alignItems: 'center' },
  tip: { width: 200, height: 60, resizeMode: 'contain' },
  bar: {
    width: '100%',
    height: 44,
    alignItems: 'center',
    justifyContent: 'center',
    borderTopWidth: appStyles.cssSize.minSize,
    borderTopColor: color.divider,
  },
  notice: { flex: 1, padding: 20, alignItems: 'center', justifyContent: 'center' },
  noticeText: { fontSize: 16, lineHeight: 24, textAlign: 'center', color: color.textPrimary },
  barText: { fontSize: 15, color: color.primary },
});
