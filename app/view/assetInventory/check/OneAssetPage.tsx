/*
 * Lets the stock-taker answer for a single scanned asset and sends the result, while others only
 * see the record. The answers live in checkData of the asset passed in: the form writes them
 * there, KeptEntries gets them on each render together with the asset's code, and confirm builds
 * the request from them. An accepted count drops the draft and makes the home page reload; a
 * failed one keeps the page open for another try.
 */
import { BasePage } from '@app/components/base';
import { type Kept, KeptEntries } from '@app/components/form/KeptEntries';
import { eventBus } from '@app/services/events';
import { globals } from '@app/services/globals';
import { draftOf } from '@app/services/storage/draft';
import { View } from 'react-native';
import { assetCheckEntry, isCheckedByUser, lacksAddress, type ScannedAsset } from '../assets';
import { AssetCheckView } from './AssetCheckView';

type Answers = NonNullable<ScannedAsset['checkData']>;

/** One scanned asset, which its stock-taker counts here. */
export class OneAssetPage extends BasePage<
  'assetInventory',
  { data: ScannedAsset },
  { isRestored: boolean }
> {
  state = { isRestored: false };
  private draft = draftOf<Kept<Answers>>('assetCheck');
  /** The answers did not arrive: they are there again when the asset is scanned the next time. */
  private isUnsent = false;

  /**
   * The asset must have the answers before the state changes: isRestored is the key of the view,
   * so the change mounts a new form, which reads them at once.
   */
  private restore = (answers: Answers) => {
    this.props.data.checkData = answers;
    this.setState({ isRestored: true });
  };

  private confirm = () => {
    const { data } = this.props;
    // Checked before anything is sent; an address of blanks counts as none.
    if (lacksAddress(data)) return this.toast('请填写新地址');
    void this.submit({
      url: this.apis.SaveDataByOperateCheck,
      by: 'post',
      body: { userCode: globals.userInfo?.id, checkData: [assetCheckEntry(data)] },
      accepted: () => {
        this.isUnsent = false;
        void this.draft.drop();
        eventBus.emit('refreshListLeft');
      },
      done: () => {
        this.toast('提交成功');
        this.router.jumpPop();
      },
      failed: () => {
        this.isUnsent = true;
        this.toast('提交发生问题请重试');
      },
    });
  };

  render() {
    // The asset is changed in place, which React does not notice, so onChange forces the render
    // that hands the new answers to KeptEntries.
    const { data } = this.props;
    const isOwn = isCheckedByUser(data);
    return (
      <View style={this.styles.containerView}>
        {this.renderNavBar({ title: isOwn ? '资产盘点' : '资产信息' })}
        <AssetCheckView
          key={String(this.state.isRestored)}
          asset={data}
          onChange={() => this.forceUpdate()}
          button={isOwn ? ['确定', this.confirm] : undefined}
        />
        <KeptEntries
          draft={this.draft}
          of={data.code}
          entries={data.checkData ?? {}}
          onRestore={this.restore}
          isSending={() => this.life.isBusy}
          isStillWanted={() => this.isUnsent}
        />
        {this.renderLoading()}
      </View>
    );
  }
}
