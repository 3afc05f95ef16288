import { BasePage } from '@app/components/base';
import { DatePickerField } from '@app/components/formRow';
import { FactRow, Footer, SectionTitle, SelectRow, SignatureBox } from '@app/components/inspection/roomRows';
import { alert } from '@app/components/kit/alert';
import { BackKey } from '@app/components/kit/backKey';
import { eventBus } from '@app/services/events';
import { base64FileWriter } from '@app/services/files/base64FileWriter';
import { host } from '@app/services/native/host';
import { ask, type Question, type Refusal } from '@app/services/request/ask';
import type { SqlStep } from '@app/services/sqlite';
import { sql } from '@app/services/sqlite/sql';
import { dateText } from '@app/services/tools/days';
import { generalTools } from '@app/services/tools/generalTools';
import type { ReactNode } from 'react';
import { ScrollView, View } from 'react-native';
import { askToSave } from '../askToSave';
import { folderOf, OF_TASK, ownCode } from '../store/deliveryCheckRoomStore';
import { addressOf } from '../store/reviewDataStore';
import { postpone, type submitTask, TaskRefusal } from '../store/submission';
import { type TaskKind, tablesOf } from '../store/tables';
import { WithoutKeyboard } from '../WithoutKeyboard';
import { entriesDraft, houseCodeOf, type TaskEntries, type TaskParams, taskRow } from './taskRow';

interface FormState {
  entries: TaskEntries;
  /** 1: all of it is saved. */
  type: 0 | 1;
  isFirst: boolean;
  /** Every problem was looked at again. */
  isFinsh: boolean;
}

const newEntries = (): TaskEntries => ({
  date: new Date().toISOString(),
  signature: '',
  waterRead: '',
  electricRead: '',
  gasRead: '',
  isPass: false,
});

/** Form of a task in a flat: it is saved on the phone, and sent when there is a network. */
export abstract class InspectionFormPage extends BasePage<'deliveryCheckRoom', TaskParams, FormState> {
  state: FormState = { entries: newEntries(), type: 1, isFirst: true, isFinsh: false };
  protected abstract readonly kind: TaskKind;
  protected abstract heading: string;
  /** What was entered since the last save, and no more: the rest of a form that could not be read is not empty. */
  private changes: Partial<TaskEntries> = {};
  private draft = entriesDraft(this.scene.name!, this.key);

  protected get key() {
    return this.props.house.taskCode;
  }
  protected get place() {
    return [this.key, ownCode()];
  }

  protected abstract entriesOf(row: Record<string, any>): Partial<TaskEntries>;
  /** The task's row, beside what every task has. */
  protected abstract rowOf(entries: Partial<TaskEntries>): Record<string, unknown>;
  /** Its row until the form is saved: it has no day yet. */
  protected get begun() {
    return { ...taskRow(this.props), ...this.rowOf({ ...this.state.entries, date: undefined }) };
  }
  /** Further steps of a save. */
  protected savingSteps(): SqlStep[] {
    return [];
  }
  protected abstract statusUrl: string;
  /** What keeps the task from being sent, and is told in passing. */
  protected abstract gapOf(entries: TaskEntries): string | undefined;
  /** What the server does not take it without. */
  protected missingOf(_: TaskEntries): string | undefined {
    return undefined;
  }
  /** What keeps it from being sent beside that. */
  protected abstract unfinishedText(): string | undefined;
  protected abstract offlineText: string;
  protected abstract send(): ReturnType<typeof submitTask>;
  protected abstract discard(): Promise<unknown>;
  /** What goes with it beside the entries of the form. */
  protected lossText(): string | undefined {
    return undefined;
  }
  protected afterSave() {
    return Promise.resolve();
  }

  componentDidMount() {
    // Whoever saved a form that could not be read would put an empty one in its place.
    const failed = () => {
      this.toast('查询数据库失败');
      this.router.jumpPop();
    };
    void this.busily(() => sql.during(() => this.load()), { failed });
  }

  protected async load() {
    const draft = await this.draft.read();
    this.changes = { ...draft, ...this.changes };
    // Findings that are there already have outlived the app: leaving without a save gives up only what follows.
    await sql.runAsOne(this.savingSteps()).catch(this.log);
    const [table] = tablesOf[this.kind];
    const [row] = await sql.rows(`SELECT * FROM ${table} WHERE ${OF_TASK}`, this.place);
    if (this.life.isOver) return;
    const saved = row && this.entriesOf(row);
    // Something was found there, and the form never saved.
    const isFirst = !saved?.date;
    const entries = { ...newEntries(), ...(isFirst ? {} : saved), ...this.changes };
    this.setState({ entries, isFirst, type: isFirst || Object.keys(this.changes).length ? 0 : 1 });
  }

  protected enter(change: Partial<TaskEntries>) {
    this.changes = { ...this.changes, ...change };
    this.draft.write(this.changes);
    this.setState(({ entries }) => ({ entries: { ...entries, ...change }, type: 0 }));
  }

  /** The findings of the task have changed. */
  protected setType = (type: 0 | 1) => this.setState({ type });

  protected Signature = () =>
    this.router.jumpToPage('signatureView', {
      title: '签字',
      taskCode: this.key,
      callback: async (picture: string) => {
        const folder = folderOf(this.key);
        const name = `${generalTools.GUID()}.jpg`;
        const isWritten = await base64FileWriter.writeBase64ToLocalDir(picture, folder, name);
        if (isWritten) this.enter({ signature: addressOf(`${folder}/${name}`) });
        else this.toast('签名保存失败，请检查手机存储空间后重新签名');
      },
    });

  private store() {
    const { entries } = this.state;
    const [table] = tablesOf[this.kind];
    const row = { ...taskRow(this.props), customerSignRoot: entries.signature, ...this.rowOf(entries) };
    return sql.runAsOne([
      [`DELETE FROM ${table} WHERE ${OF_TASK}`, this.place],
      sql.insertion(table, row),
      ...this.savingSteps(),
    ]);
  }

  /** The phone has it, whatever becomes of the server's word that the task is under way. */
  private tellServer() {
    const { taskCode, house } = this.props;
    const { saleRecordCode } = house;
    const body = { taskCode, taskStatus: 1, houseCode: houseCodeOf(house), saleRecordCode };
    const question: Question = { url: this.statusUrl, changes: true, body, mayLackState: true };
    ask(question)
      .catch(() => {})
      .finally(() => eventBus.emit('updateListForCR'));
  }

  protected save = (isLeaving = false) =>
    this.busily(
      async () => {
        const { changes } = this;
        await this.store();
        this.toast('保存成功');
        this.setState({ isFirst: false });
        // What was typed meanwhile is still to be saved.
        if (changes === this.changes) {
          this.changes = {};
          this.setState({ type: 1 });
          await this.draft.drop();
        }
        this.tellServer();
        await this.afterSave();
        if (isLeaving) this.router.jumpPop();
      },
      { failed: () => this.toast('保存失败，请检查手机存储空间') },
    );

  private leave = () => {
    if (this.state.type === 1) return this.router.jumpPop();
    askToSave({
      content: ['是否保存数据', this.lossText()].filter(Boolean).join('\n'),
      save: () => void this.save(true),
      giveUp: () => {
        void this.draft.drop();
        // What was entered beside the form may have begun the task, or be gone.
        this.discard().then(() => eventBus.emit('tasksOnPhoneForCR'), this.log);
        this.router.jumpPop();
      },
    });
  };

  private submitForm = async () => {
    const gap = this.gapOf(this.state.entries);
    if (gap) return this.toast(gap);
    const { type } = await host.NetInfo.fetch();
    const close = (text: string) => alert('提示', text, [{ text: '关闭' }]);
    const unfinished = this.unfinishedText();
    if (unfinished) return close(unfinished);
    if (this.state.type === 0) return close('请先点击保存再提交！');
    const network = type.toUpperCase();
    if (network === 'WIFI') return this.netSubmit();
    if (network === 'NONE') return close(this.offlineText);
    alert('提示', '当前非Wi-Fi网络，是否继续上传', [
      { text: '否', onPress: () => void this.park() },
      { text: '是', onPress: this.netSubmit },
    ]);
  };

  private async park() {
    await postpone(this.kind, this.key).catch(this.log);
    this.props.goToPageUpload();
    this.router.jumpPop();
  }

  protected get isReady() {
    return true;
  }

  protected tellProgress = (text: string) => this.loading?.show(false, text);

  private netSubmit = () => {
    const missing = this.missingOf(this.state.entries);
    if (missing) return this.toast(missing);
    void this.busily(
      async () => {
        await this.send();
        this.toast('提交成功');
        eventBus.emit('updateListForCR');
        if (this.life.isOver) return;
        this.props.goToPageFinsh();
        this.router.jumpPop();
      },
      {
        failText: '数据提交失败，请稍后再试',
        failed: (text, refusal) => void this.sendingFailed(text, refusal),
      },
    );
  };

  private async sendingFailed(text: string, refusal: Refusal) {
    this.toast(text);
    // Without all pictures the page stays for another try, which goes on from there.
    if (!(refusal instanceof TaskRefusal)) return;
    if (this.life.isOver) await postpone(this.kind, this.key).catch(this.log);
    else await this.park();
  }

  protected abstract renderFields(): ReactNode;
  protected abstract first: { label: () => string; open: () => void };

  protected renderDate(title: string) {
    const { date } = this.state.entries;
    return (
      <DatePickerField
        mode="date"
        title="选择日期"
        value={new Date(date)}
        onOk={(chosen) => this.enter({ date: chosen.toISOString() })}
      >
        <SelectRow title={title} value={dateText(date, 'YYYY 年 M 月 D 日')} />
      </DatePickerField>
    );
  }

  render() {
    const { house } = this.props;
    return (
      <View style={this.styles.containerView}>
        <BackKey onPress={this.leave} />
        {this.renderNavBar({
          title: this.heading,
          leftButton: this.renderLeftButton({ onPress: this.leave }),
        })}
        <ScrollView>
          <SectionTitle>基本信息</SectionTitle>
          <FactRow title="预测房号" value={house.forecastHouseName} />
          <FactRow title="实测房号" value={house.actualHouseName} />
          <FactRow title="物业类型" value={house.propertyTypeName} />
          <FactRow title="业主姓名" value={house.customerName} isLast />
          {this.renderFields()}
          <SelectRow title="业主签署验房单" onPress={this.Signature} isLast />
          <SignatureBox address={this.state.entries.signature} />
        </ScrollView>
        <WithoutKeyboard>
          <Footer
            first={this.first.label()}
            isReady={this.isReady}
            onFirst={this.first.open}
            onSave={() => void this.save()}
            onSubmit={this.submitForm}
          />
        </WithoutKeyboard>
        {this.renderLoading()}
      </View>
    );
  }
}
