import { BasePage } from '@app/components/base';
import { ButtonsRow } from '@app/components/inspection/questionRows';
import { BackKey } from '@app/components/kit/backKey';
import { Image } from '@app/components/kit/Image';
import { Pager } from '@app/components/kit/Pager';
import { sql } from '@app/services/sqlite/sql';
import { color } from '@app/services/theme';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { askToSave } from '../askToSave';
import {
  isFetched,
  judgementDraft,
  PASSED,
  RETURNED,
  type ReviewItem,
  reviewDataStore,
} from '../store/reviewDataStore';

interface ItemParams {
  taskCode: string;
  problemCode: string;
  /** Row of the task for a phone that has none: its form may never be saved. */
  task: Record<string, unknown>;
  callBackReData?: () => void;
}

interface ItemState {
  item?: ReviewItem;
  isSelectedCheckStatus: string;
  reMark: string;
  imageArray: readonly string[];
  isUpdated: boolean;
}

/** One problem of the first inspection: whether it is gone. */
export class ReinspectionItemPage extends BasePage<'deliveryCheckRoom', ItemParams, ItemState> {
  state: ItemState = {
    isSelectedCheckStatus: this.strings.reFix,
    reMark: '',
    imageArray: [],
    isUpdated: false,
  };
  private saveStatus = this.strings.reFix;
  private draft = judgementDraft(this.props.taskCode, this.props.problemCode);

  componentDidMount() {
    void this.busily(() => sql.during(this.load));
    this.fetchPictures().catch(this.log);
  }

  private load = async () => {
    const { taskCode, problemCode } = this.props;
    const items = await reviewDataStore.itemsOf(taskCode);
    const item = items.find((each) => each.problemCode === problemCode);
    const draft = await this.draft.read();
    if (!item || this.life.isOver) return;
    this.saveStatus = item.problemReviewReinspectionState === PASSED ? this.strings.pass : this.strings.reFix;
    const stored = { isSelectedCheckStatus: this.saveStatus, reMark: item.remark?.trim() ?? '' };
    this.setState({ item, ...stored, ...draft, isUpdated: !!draft });
  };

  private async showPictures() {
    const pictures = await reviewDataStore.picturesOf(this.props.taskCode, this.props.problemCode);
    const addresses = pictures.flatMap(({ fileRoot }) => (isFetched(fileRoot) ? [fileRoot!] : []));
    if (!this.life.isOver) this.setState({ imageArray: [...new Set(addresses)] });
  }

  private async fetchPictures() {
    await this.showPictures();
    const { taskCode, problemCode } = this.props;
    let hasMore = false;
    const tell = () => {
      hasMore = true;
    };
    const failed = await reviewDataStore._onDownloadPic(taskCode, tell, problemCode);
    if (!hasMore || this.life.isOver) return;
    this.toast(failed ? '有一张图片下载失败' : '图片列表更新成功');
    await this.showPictures();
  }

  /** With the remark that is just being typed. */
  private keep = (typed?: string) => {
    const { isSelectedCheckStatus, reMark, isUpdated } = this.state;
    if (!isUpdated && typed === undefined) return void this.draft.drop();
    this.draft.write({ isSelectedCheckStatus, reMark: typed ?? reMark });
  };

  private select = (name: string) =>
    this.setState(
      ({ isUpdated }) => ({
        isSelectedCheckStatus: name,
        isUpdated: isUpdated || name !== this.saveStatus,
      }),
      this.keep,
    );

  private editRemark = () =>
    this.router.jumpToPage('inputView', {
      defaultText: this.state.reMark,
      placeholder: this.strings.reMarkPlaceholder,
      onType: this.keep,
      onDone: (reMark: string) => this.setState({ reMark, isUpdated: true }, this.keep),
    });

  private save = () => {
    const { taskCode, problemCode, task, callBackReData } = this.props;
    const { isSelectedCheckStatus, reMark } = this.state;
    const state = isSelectedCheckStatus === this.strings.reFix ? RETURNED : PASSED;
    void this.busily(
      async () => {
        await reviewDataStore.judge(taskCode, problemCode, state, reMark || ' ', task);
        void this.draft.drop();
        callBackReData?.();
        this.router.jumpPop();
      },
      { failed: () => this.toast(this.strings.reCheckSaveFail) },
    );
  };

  private leave = () => {
    if (!this.state.isUpdated) return this.router.jumpPop();
    askToSave({
      title: this.strings.alterTitle,
      content: this.strings.isSaveReCheckStatus,
      save: this.save,
      giveUp: () => {
        void this.draft.drop();
        this.router.jumpPop();
      },
    });
  };

  private renderFacts({ checkRemark, names }: ReviewItem) {
    return (
      <View style={styles.facts}>
        {!!checkRemark?.trim() && (
          <>
            <Text style={styles.fact}>{checkRemark}</Text>
            <View style={styles.line} />
          </>
        )}
        {names.length > 0 && (
          <Text style={styles.fact}>{`${this.strings.questionClass}${names.join('/')}`}</Text>
        )}
      </View>
    );
  }

  render() {
    const { strings } = this;
    const { item, imageArray, isSelectedCheckStatus, reMark } = this.state;
    return (
      <View style={this.styles.containerView}>
        <BackKey onPress={this.leave} />
        {this.renderNavBar({
          title: '我的复验',
          leftButton: this.renderLeftButton({ onPress: this.leave }),
          rightButton: this.renderRightButton({ title: strings.finished, onPress: this.save }),
        })}
        <View style={styles.pictures}>
          <Pager key={imageArray.length} style={{ flex: 1 }}>
            {(imageArray.length ? imageArray : ['']).map((uri, at) => (
              <Image
                key={uri}
                source={{ uri }}
                defaultSource={this.Images.iconDefaultForBig.source}
                accessibilityLabel={`图片${at + 1}`}
                style={{ flex: 1 }}
              />
            ))}
          </Pager>
          {item && this.renderFacts(item)}
        </View>
        <ButtonsRow
          leftTitle={strings.reStatus}
          names={[strings.pass, strings.reFix]}
          selected={isSelectedCheckStatus}
          selectedButton={this.select}
        />
        <View style={styles.remark}>
          <Text style={styles.label}>{strings.reMarkTip}</Text>
          <TouchableOpacity
            role="button"
            aria-label={strings.reMarkTip}
            style={styles.box}
            onPress={this.editRemark}
          >
            <Text numberOfLines={4} style={styles.buttonText}>
              {reMark}
            </Text>
          </TouchableOpacity>
        </View>
        {this.renderLoading()}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  pictures: { flex: 1 },
  facts: {
    position: 'absolute',
    top: 0,
    left: 0,
    right: 0,
    paddingHorizontal: 16,
    backgroundColor: 'rgba(0,0,0,0.3)',
  },
  fact: { paddingVertical: 10, fontSize: 14, lineHeight: 20, color: '#ffffff' },
  line: { height: StyleSheet.hairlineWidth, backgroundColor: '#ffffff' },
  remark: {
    flexDirection: 'row',
    paddingHorizontal: 16,
    paddingVertical: 12,
    backgroundColor: color.container,
  },
  label: { fontSize: 15, lineHeight: 22, marginRight: 16, color: color.textPrimary },
  box: { flex: 1, minHeight: 72, borderWidth: 1, borderRadius: 4, padding: 8, borderColor: color.divider },
  buttonText: { fontSize: 14, lineHeight: 20, color: color.textPrimary },
});
