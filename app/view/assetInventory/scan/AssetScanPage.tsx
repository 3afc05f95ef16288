import { BasePage } from '@app/components/base';
import { afterInteractions } from '@app/components/kit/afterInteractions';
import { alert } from '@app/components/kit/alert';
import { Image } from '@app/components/kit/Image';
import { mayReadCodes } from '@app/components/scanner/cameraAccess';
import { globals } from '@app/services/globals';
import { host, Platform } from '@app/services/native/host';
import type { ScanCodeViewHandle } from '@app/services/native/types';
import { createRef } from 'react';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { keptRun, type ScannedAsset } from '../assets';
import { ModeSwitch, RunBar } from './ScanControls';

const MOST = 30;
/** A code that lies before the camera all this time is one scan. */
const STILL_THERE_MS = 1000;
const FAILED = '获取二维码相关信息失败请重试';

/** Something can lie above, such as a message that was just opened. */
const isInFront = () => globals.myActions.currentScene === 'aIScanCode';

interface ScanParams {
  /** Of a mini program, which only wants to know what a code says. */
  resultCallback?: (text: string) => void;
}

interface State {
  mayScan: boolean;
  /** False while the scanned assets are looked at. */
  canScan: boolean;
  isContinuous: boolean;
}

/** Finds assets by the codes on them: one to count at once, or up to 30 to count together. */
export class AssetScanPage extends BasePage<'assetInventory', ScanParams, State> {
  state: State = { mayScan: !!globals.shouldScan, canScan: true, isContinuous: false };
  private view = createRef<ScanCodeViewHandle>();
  /** The page that counts them works on the same list. */
  private scanned: ScannedAsset[] = [];
  private run = keptRun();
  private isAsking = false;
  private isLeaving = false;
  private last?: { text: string; at: number };

  componentDidMount() {
    if (Platform.OS === 'android') {
      host.StatusBar.setTranslucent(true);
      host.StatusBar.setBackgroundColor('transparent', false);
      host.StatusBar.setBarStyle('light-content', true);
    }
    if (!this.props.resultCallback) void this.goOn();
    this.life.endsWith(this.run.leave);
    if (this.state.mayScan) return;
    const opening = afterInteractions(async () => {
      const mayScan = await mayReadCodes();
      if (mayScan && !this.life.isOver) this.setState({ mayScan });
    });
    this.life.endsWith(opening.cancel);
  }

  /** What was scanned before the app ended, or the page was left, is there again. */
  private async goOn() {
    const kept = await this.run.read();
    if (!kept?.length || this.life.isOver) return;
    this.scanned.push(...kept);
    this.setState({ isContinuous: true });
    this.renderDialog({
      title: '温馨提示',
      content: `上次连扫的${kept.length}个资产还未确认，是否继续？`,
      cancel: '重新开始',
      confirm: '继续',
      confirmFun: () => {},
      cancelFun: () => {
        this.scanned.length = 0;
        this.last = undefined;
        void this.run.drop();
        this.setState({ isContinuous: false });
      },
    });
  }

  private choose = (isContinuous: boolean) => {
    if (!isContinuous && this.scanned.length) this.toast('您正在进行连扫操作，不可切换为单扫。');
    else this.setState({ isContinuous });
  };

  private restart = () => {
    if (this.last) this.last.at = Date.now();
    this.view.current?.restart();
  };

  private onCodeRead = ({ nativeEvent }: { nativeEvent?: { data?: string } }) => {
    // The camera rests meanwhile, but a code can also be typed.
    if (this.isAsking) return;
    if (!isInFront()) return this.restart();
    const text = nativeEvent?.data;
    if (!text) {
      this.router.jumpPop();
      return this.toast('扫码失败');
    }
    const { resultCallback } = this.props;
    if (resultCallback) {
      this.router.jumpPop();
      return resultCallback(text);
    }
    const isSameScan = this.last?.text === text && Date.now() - this.last.at < STILL_THERE_MS;
    this.last = { text, at: Date.now() };
    if (isSameScan) return this.restart();
    const problem = this.scanned.some(({ rCode }) => rCode === text)
      ? '当前页面，您已扫过此码'
      : this.scanned.length >= MOST && '扫码个数已达上限';
    if (!problem) return this.lookUp(text);
    this.toast(problem);
    this.restart();
  };

  private lookUp(text: string) {
    this.isAsking = true;
    const answered = (handler: () => void) => {
      this.isAsking = false;
      // What belongs to a run is kept, whatever lies above; a single one would open over that.
      if (this.state.isContinuous || isInFront()) handler();
      else this.restart();
    };
    this.fetch<ScannedAsset>({
      url: this.apis.GetDataByScan,
      by: 'post',
      body: { userCode: globals.userInfo?.id, scanResults: text },
      loading: true,
      take: (asset) => answered(() => (asset ? this.take(asset, text) : this.refuse(FAILED))),
      failText: FAILED,
      failed: (told) => answered(() => this.refuse(told)),
    });
  }

  private take(asset: ScannedAsset, rCode: string) {
    if (!this.state.isContinuous) return this.router.replace('aIDetail', { data: asset });
    this.scanned.push({ ...asset, rCode });
    this.run.write(this.scanned);
    this.forceUpdate(this.restart);
    // Another message would take the place of the first.
    this.toast(this.scanned.length < MOST ? '扫码成功' : '扫码成功\n扫码个数已到上限', 5);
  }

  private refuse(text: string) {
    if (this.state.isContinuous) {
      this.toast(text);
      return this.restart();
    }
    const again = () => {
      this.last = undefined;
      this.restart();
    };
    const buttons = [
      { text: '退出', onPress: () => this.router.jumpPop() },
      { text: '重试', onPress: again },
    ];
    // Closed by the back key, it would leave a camera that reads nothing.
    alert('温馨提示', '扫描二维码出现问题请重试或退出当前页面', buttons, { cancelable: false });
  }

  private confirm = () => {
    if (this.isAsking || this.isLeaving) return;
    if (!this.scanned.length) return this.toast('请至少扫描一个资产才能进行确认');
    this.isLeaving = true;
    this.router.jumpToPage('aIDetail', {
      data: this.scanned,
      onDelete: () => this.forceUpdate(),
      setScan: this.setScan,
    });
  };

  private setScan = (canScan = false) => {
    this.isLeaving = false;
    // What was just taken out can be scanned again at once.
    this.last = undefined;
    this.setState({ canScan });
  };

  render() {
    const { mayScan, canScan, isContinuous } = this.state;
    const { ScanCodeView } = host.views;
    const side = Math.floor(this.windowWidth / 2);
    const isScanning = mayScan && canScan;
    return (
      <View style={[styles.page, { backgroundColor: isScanning ? '#000' : '#8e8e93' }]}>
        {isScanning ? (
          <>
            <ScanCodeView
              ref={this.view}
              style={StyleSheet.absoluteFill}
              scanSize={{ width: side, height: side }}
              onCodeRead={this.onCodeRead}
            />
            <ModeSwitch
              isContinuous={isContinuous}
              top={globals.windowHeight / 2 - side / 2 - 64}
              onChange={this.choose}
            />
            {isContinuous && <RunBar count={this.scanned.length} onConfirm={this.confirm} />}
          </>
        ) : (
          <Text style={styles.hint}>{canScan ? '请为岚峰移动办公开启相机权限' : '正在阻止扫码'}</Text>
        )}
        <TouchableOpacity
          role="button"
          aria-label="返回"
          style={[styles.back, { top: globals.statusBarHeight }]}
          onPress={() => this.router.jumpPop()}
        >
          <Image source={this.Images.icon_navBtn.nav_back.source} style={styles.arrow} />
        </TouchableOpacity>
        {this.renderLoading()}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  page: { flex: 1, justifyContent: 'center' },
  hint: { padding: 24, fontSize: 16, lineHeight: 24, textAlign: 'center', color: '#fff' },
  back: { position: 'absolute', left: 0 },
  arrow: { width: 44, height: 44, tintColor: '#fff' },
});
