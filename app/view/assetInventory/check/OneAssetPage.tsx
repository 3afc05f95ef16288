import { BasePage } from '@app/components/base';
import { BackKey } from '@app/components/kit/backKey';
import { eventBus } from '@app/services/events';
import { globals } from '@app/services/globals';
import { draftOf } from '@app/services/storage/draft';
import { View } from 'react-native';
import { entryOf, isCheckedByUser, lacksAddress, type ScannedAsset } from '../assets';
import { AssetCheckView } from './AssetCheckView';

/** One scanned asset, which its stock-taker counts here. */
export class OneAssetPage extends BasePage<
  'assetInventory',
  { data: ScannedAsset },
  { isRestored: boolean }
> {
  state = { isRestored: false };
  private draft = draftOf<Pick<ScannedAsset, 'code' | 'checkData'>>('assetCheck');

  async componentDidMount() {
    const { data } = this.props;
    const kept = await this.draft.read();
    if (kept?.code !== data.code || this.life.isOver) return;
    data.checkData = kept.checkData;
    this.setState({ isRestored: true });
  }

  private keep = () => this.draft.write({ code: this.props.data.code, checkData: this.props.data.checkData });

  private leave = () => {
    void this.draft.drop();
    this.router.jumpPop();
  };

  private confirm = () => {
    const { data } = this.props;
    if (lacksAddress(data)) return this.toast('请填写新地址');
    void this.submit({
      url: this.apis.SaveDataByOperateCheck,
      body: { userCode: globals.userInfo?.id, checkData: [entryOf(data)] },
      accepted: () => eventBus.emit('refreshListLeft'),
      done: () => {
        this.toast('提交成功');
        this.leave();
      },
      failed: () => this.toast('提交发生问题请重试'),
    });
  };

  render() {
    const { data } = this.props;
    const isOwn = isCheckedByUser(data);
    return (
      <View style={this.styles.containerView}>
        {this.renderNavBar({
          title: isOwn ? '资产盘点' : '资产信息',
          leftButton: this.renderLeftButton({ onPress: this.leave }),
        })}
        <AssetCheckView
          key={String(this.state.isRestored)}
          asset={data}
          onChange={this.keep}
          button={isOwn ? ['确定', this.confirm] : undefined}
        />
        <BackKey onPress={this.leave} />
        {this.renderLoading()}
      </View>
    );
  }
}
