import { BasePage } from '@app/components/base';
import { type Kept, KeptEntries } from '@app/components/form/KeptEntries';
import { SendButton } from '@app/components/widgets/SendButton';
import { globals } from '@app/services/globals';
import { Delivery } from '@app/services/request/delivery';
import { draftOf } from '@app/services/storage/draft';
import { color } from '@app/services/theme';
import { words } from '@app/services/tools/words';
import { ScrollView, StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import type { StockTakingTask } from '../assets';
import { AssetPickerRow } from '../rows/AssetPickerRow';
import { SurplusAssetForm } from './SurplusAssetForm';
import {
  firstCompany,
  MOST_ITEMS,
  newItem,
  type SurplusAsset,
  type SurplusItem,
  sentOf,
  surplusProblem,
} from './surplus';

interface Entered {
  taskCode: string;
  items: SurplusItem[];
}

/** Up to five assets that were found on site and stand in no book. */
export class SurplusPage extends BasePage<'assetInventory', { taskPD: StockTakingTask[] }, Entered> {
  state: Entered = { taskCode: this.props.taskPD[0].taskCode, items: [newItem(this.props.taskPD[0])] };
  private draft = draftOf<Kept<Entered>>('assetSurplus');
  /** The assets did not arrive: the next form begins with them. */
  private isUnsent = false;
  private delivery = new Delivery(this.askAgain);

  private restore = (kept: Entered) => {
    const isOpen = this.props.taskPD.some(({ taskCode }) => taskCode === kept.taskCode);
    if (isOpen) this.setState(kept);
    else this.delivery.forget();
  };

  private get task() {
    return this.props.taskPD.find(({ taskCode }) => taskCode === this.state.taskCode)!;
  }

  private changeItem = (id: number, changed: Partial<SurplusAsset>) =>
    this.setState(({ items }) => ({
      items: items.map((item) => (item.id === id ? { ...item, ...changed } : item)),
    }));

  private remove = (id: number) =>
    this.setState(({ items }) => ({ items: items.filter((item) => item.id !== id) }));

  private add = () => {
    if (this.state.items.length >= MOST_ITEMS) return this.toast('最多只能添加五条盘盈资产');
    this.setState(({ items }) => ({ items: [...items, newItem(this.task, items)] }));
  };

  private chooseTask = (taskCode: string) => {
    if (taskCode === this.state.taskCode) return;
    const company = firstCompany(this.props.taskPD.find((task) => task.taskCode === taskCode)!);
    this.setState(({ items }) => ({ taskCode, items: items.map((item) => ({ ...item, ...company })) }));
  };

  private send = async () => {
    const { taskCode, items } = this.state;
    const problem = surplusProblem(items);
    if (problem) return this.toast(problem);
    void this.submit({
      via: (question) => this.delivery.send(question),
      url: this.apis.SaveDataBySurplus,
      by: 'post',
      body: { taskCode, userCode: globals.userInfo?.id, inventoryAssets: items.map(sentOf) },
      accepted: () => {
        this.isUnsent = false;
        void this.draft.drop();
      },
      done: () => {
        this.toast('提交成功');
        this.router.jumpPop();
      },
      failed: () => {
        this.isUnsent = true;
        this.toast('提交失败请重试');
      },
    });
  };

  render() {
    const { taskPD } = this.props;
    const { taskCode, items } = this.state;
    return (
      <View style={this.styles.containerView}>
        {this.renderNavBar({ title: '盘盈资产' })}
        <ScrollView style={{ flex: 1 }} keyboardShouldPersistTaps="handled">
          <AssetPickerRow
            title="所属任务"
            mandatory
            // Tasks may have the same name.
            data={taskPD.map((task, at) => ({
              value: task.taskCode,
              label: words`${task.taskName}${at + 1}`,
            }))}
            value={taskCode}
            onChange={this.chooseTask}
          />
          {items.map((item, at) => (
            <SurplusAssetForm
              key={item.id}
              item={item}
              at={at}
              companies={this.task.companyList}
              onChange={this.changeItem}
              onRemove={this.remove}
            />
          ))}
          <TouchableOpacity role="button" style={styles.add} onPress={this.add}>
            <Text style={styles.addText}>添加</Text>
          </TouchableOpacity>
          <SendButton title="确认" onPress={this.send} />
        </ScrollView>
        <KeptEntries
          draft={this.draft}
          entries={this.state}
          delivery={this.delivery}
          onRestore={this.restore}
          isSending={() => this.life.isBusy}
          isStillWanted={() => this.isUnsent}
        />
        {this.renderLoading()}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  add: {
    minHeight: 44,
    marginTop: 12,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: color.container,
  },
  addText: { fontSize: 15, color: color.primary },
});
