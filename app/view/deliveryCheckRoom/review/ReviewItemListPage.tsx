import { BasePage } from '@app/components/base';
import { DividerLine } from '@app/components/formRow';
import { BackKey } from '@app/components/kit/backKey';
import { Image } from '@app/components/kit/Image';
import { Refusal } from '@app/services/request/ask';
import { color } from '@app/services/theme';
import { createRef } from 'react';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { LocalRows } from '../LocalRows';
import { joined, pathOf } from '../names';
import {
  PASSED,
  RETURNED,
  type ReviewItem,
  type ReviewTask,
  reviewDataStore,
} from '../store/reviewDataStore';

interface ReviewListParams extends ReviewTask {
  /** For the pages of its problems. */
  task: Record<string, unknown>;
  /** The page is left: results may have changed. */
  checkFinsh: () => void;
}

const states: Record<string, string> = { '': '未复验', [RETURNED]: '复验未通过', [PASSED]: '复验通过' };

/** The problems of the first inspection, to look at again one by one. */
export class ReviewItemListPage extends BasePage<'deliveryCheckRoom', ReviewListParams, { left: number }> {
  state = { left: 0 };
  private list = createRef<LocalRows<ReviewItem>>();

  private _onSelectData = async () => {
    const { taskCode } = this.props;
    const ended = this.life.wait();
    try {
      const isNew = await reviewDataStore.getReviewData(this.props);
      void this._onCheckPic(isNew);
      return await reviewDataStore.itemsOf(taskCode);
    } catch (problem) {
      if (problem instanceof Refusal && problem.isTold) this.toast(problem.message);
      throw problem;
    } finally {
      ended();
    }
  };

  /** Once for each visit: what did not come would be asked for without end. */
  private hasFetched = false;
  /** The problems can be read and judged meanwhile. */
  private async _onCheckPic(isNew: boolean) {
    if (this.hasFetched) return;
    this.hasFetched = true;
    let hasMore = !isNew;
    if (!isNew) await reviewDataStore.renew(this.props).catch(() => {});
    await reviewDataStore
      ._onDownloadPic(this.props.taskCode, (left) => {
        hasMore = true;
        if (!this.life.isOver) this.setState({ left });
      })
      .catch(this.log);
    if (this.life.isOver) return;
    this.setState({ left: 0 });
    if (hasMore) void this.list.current?.reload();
  }

  private leave = () => {
    this.props.checkFinsh();
    this.router.jumpPop();
  };

  private open = ({ problemCode }: ReviewItem) =>
    this.router.jumpToPage('myReDeliveryCRPage', {
      taskCode: this.props.taskCode,
      task: this.props.task,
      problemCode,
      callBackReData: () => this.list.current?.reload(),
    });

  private renderProblem = ({ item }: { item: ReviewItem }) => {
    const state = item.problemReviewReinspectionState ?? '';
    const stateColor = { '': color.textSecondary, [RETURNED]: '#D9363E' }[state] ?? color.primary;
    return (
      <View style={styles.ground}>
        <TouchableOpacity role="button" style={styles.row} onPress={() => this.open(item)}>
          <Image
            source={{ uri: item.fileRoot ?? '' }}
            defaultSource={this.config.iconDefaultForRow}
            style={styles.picture}
          />
          <View style={styles.texts}>
            <Text numberOfLines={1} style={styles.place}>
              {item.spaceLayName}
            </Text>
            <Text numberOfLines={1} style={styles.line}>
              {pathOf(item.firstAcceptName, item.secondAcceptName, item.thirdAcceptName)}
            </Text>
            <Text numberOfLines={1} style={styles.line}>
              {joined(item.names)}
            </Text>
            <Text style={[styles.line, { color: stateColor }]}>{states[state] ?? states[PASSED]}</Text>
          </View>
        </TouchableOpacity>
        <DividerLine />
      </View>
    );
  };

  render() {
    const { left } = this.state;
    return (
      <View style={this.styles.containerView}>
        <BackKey onPress={this.leave} />
        {this.renderNavBar({
          title: '我的复验',
          leftButton: this.renderLeftButton({ onPress: this.leave }),
        })}
        <LocalRows
          ref={this.list}
          read={this._onSelectData}
          keyOf={({ problemCode }) => problemCode}
          renderItem={this.renderProblem}
          header={
            <View style={styles.band}>
              <Text style={styles.heading}>验收记录</Text>
              {left > 0 && (
                <Text role="status" style={styles.note}>
                  {`${left}张图片等待下载`}
                </Text>
              )}
            </View>
          }
        />
        {this.renderLoading()}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  band: { height: 40, paddingHorizontal: 16, flexDirection: 'row', alignItems: 'center' },
  heading: { flex: 1, fontSize: 14, color: color.textPrimary },
  row: { paddingHorizontal: 16, paddingVertical: 12, flexDirection: 'row' },
  picture: { width: 120, height: 90, borderRadius: 4 },
  texts: { flex: 1, marginLeft: 12 },
  place: { fontSize: 15, lineHeight: 24, color: color.textPrimary },
  line: { fontSize: 13, lineHeight: 22, color: color.textSecondary },
  ground: { backgroundColor: color.container },
  note: { fontSize: 13, color: color.textSecondary },
});
