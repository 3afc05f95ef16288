import { BasePage } from '@app/components/base';
import { BackKey } from '@app/components/kit/backKey';
import { Pager, type PagerHandle } from '@app/components/kit/Pager';
import { eventBus } from '@app/services/events';
import { globals } from '@app/services/globals';
import { color } from '@app/services/theme';
import { createRef } from 'react';
import { View } from 'react-native';
import { assetCheckEntry, isCheckedByUser, keptRun, lacksAddress, type ScannedAsset } from '../assets';
import { AssetCheckView } from './AssetCheckView';
import { PageChooser } from './PageChooser';

export interface RunParams {
  /** The scan page's own list. */
  data: ScannedAsset[];
  /** An asset was taken out of it. */
  onDelete?: (at: number) => void;
  /** Without an argument the camera rests. */
  setScan?: (canScan?: boolean) => void;
}

/** Where a run of scans can have begun. */
const starts = ['AIHomeNew', 'flowDetail'];

/** The assets of one run, to leaf through and to count together. */
export class RunPage extends BasePage<'assetInventory', RunParams, { page: number; isChoosing: boolean }> {
  state = { page: 0, isChoosing: false };
  private pager = createRef<PagerHandle>();
  private run = keptRun();

  componentDidMount() {
    this.toast('左右滑动可翻看扫码资产', 2);
    this.props.setScan?.();
  }

  private keep = () => this.run.write(this.props.data);

  private leave = () => {
    this.router.jumpPop();
    this.props.setScan?.(true);
  };

  private closeChooser = () => this.setState({ isChoosing: false });

  /** Nothing is left to count: the scan page goes, too. */
  private end() {
    void this.run.drop();
    const { routes } = globals.myActions.state;
    const start = starts.find((key) => routes.some(({ routeName }) => routeName === key));
    if (start) this.router.jumpPopTo(start);
    else this.router.jumpPop({ popNum: 2 });
  }

  private confirmAll = () => {
    const { data } = this.props;
    const own = data.filter(isCheckedByUser);
    if (!own.length) return this.toast('无待确认的资产');
    const unplaced = own.find(lacksAddress);
    if (unplaced) {
      return this.renderDialog({
        content: `第${data.indexOf(unplaced) + 1}条中请填写新地址`,
        confirm: '确定',
        confirmFun: () => {},
      });
    }
    const sent = [...data];
    void this.submit({
      url: this.apis.SaveDataByOperateCheck,
      by: 'post',
      body: { userCode: globals.userInfo?.id, checkData: own.map(assetCheckEntry) },
      accepted: () => {
        eventBus.emit('refreshListLeft');
        if (this.life.isOver) void this.takeOut(sent);
      },
      done: () => {
        this.toast('确认成功');
        this.end();
      },
      failText: '提交发生问题请重试',
    });
  };

  /** The page was left while they were sent: the run goes on without them. */
  private async takeOut(sent: readonly ScannedAsset[]) {
    const { data, onDelete } = this.props;
    const isLeft = ({ rCode }: ScannedAsset) => !sent.some((asset) => asset.rCode === rCode);
    data.splice(0, data.length, ...data.filter(isLeft));
    onDelete?.(0);
    const kept = (await this.run.read())?.filter(isLeft);
    if (kept?.length) this.run.write(kept);
    else void this.run.drop();
  }

  private remove = (asset: ScannedAsset) => {
    const { data, onDelete } = this.props;
    const at = data.indexOf(asset);
    if (at < 0) return;
    data.splice(at, 1);
    onDelete?.(at);
    this.toast('删除成功');
    if (!data.length) return this.end();
    this.keep();
    this.setState(({ page }) => ({ page: Math.min(page, data.length - 1) }));
  };

  private show = (page: number) => {
    this.closeChooser();
    this.pager.current?.goToPage(page);
  };

  render() {
    const { data } = this.props;
    const { page, isChoosing } = this.state;
    const arrow = isChoosing ? this.Images.arrowUpGray : this.Images.arrowDownGray;
    return (
      <View style={this.styles.containerView}>
        {this.renderNavBar({
          title: `${page + 1}/${data.length}`,
          navBarType: 'toolNavBar',
          navBarImg: { navBarImgSrc: arrow.source, styleImg: { width: 10, height: 10 } },
          onPressFun: () => this.setState({ isChoosing: !isChoosing }),
          leftButton: this.renderLeftButton({ onPress: this.leave }),
          rightButton: this.renderRightButton({
            title: '全部确认',
            color: color.primary,
            onPress: this.confirmAll,
          }),
        })}
        <View style={{ flex: 1 }}>
          <Pager
            ref={this.pager}
            siblings={1}
            style={{ flex: 1 }}
            onPageChange={(shown) => this.setState({ page: shown })}
          >
            {data.map((asset) => (
              <AssetCheckView
                key={asset.rCode}
                asset={asset}
                onChange={this.keep}
                button={['删除', () => this.remove(asset)]}
              />
            ))}
          </Pager>
          {isChoosing && (
            <PageChooser count={data.length} page={page} onChoose={this.show} onClose={this.closeChooser} />
          )}
        </View>
        <BackKey onPress={isChoosing ? this.closeChooser : this.leave} />
        {this.renderLoading()}
      </View>
    );
  }
}
