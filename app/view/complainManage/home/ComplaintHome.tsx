import { BasePage } from '@app/components/base';
import { DividerLine } from '@app/components/formRow';
import { Switch } from '@app/components/kit/Switch';
import { eventBus } from '@app/services/events';
import { ask } from '@app/services/request/ask';
import { sendingOnce } from '@app/services/request/sendingOnce';
import type { Draft } from '@app/services/storage/draft';
import { color } from '@app/services/theme';
import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import {
  agent,
  bodyKeysOf,
  type ComplaintHomeDetail,
  type ComplaintListItem,
  type ComplaintSubProcess,
  type ComplaintTask,
  keysOf,
} from '../complaints';
import { BlockHeader, ValueRow, Word } from './rows';
import { SubProcessRow } from './SubProcessRow';

export interface HomeState {
  /** Typed for a complaint that is none. */
  remarkContent: string;
  isValid: boolean;
}

export const residentialTypes: Record<number, string> = {
  0: '对客沟通',
  1: '工程实施',
  2: '征询专业意见',
  3: '投诉升级',
};

/** The working page of one complaint: its tasks, who is at work on them, and its sending on. */
export abstract class ComplaintHome extends BasePage<
  'complainManage',
  { itemData: ComplaintListItem },
  HomeState
> {
  state: HomeState = { remarkContent: '', isValid: true };
  protected abstract refreshEvent: 'cm_refresHome' | 'cm_refresHomeNotOnline';
  protected abstract urls: Record<'detail' | 'urge' | 'cancel' | 'remove' | 'send', string>;
  protected abstract scenes: Record<'add' | 'edit' | 'information' | 'record', string>;
  protected abstract taskTypes: Record<number, string>;
  protected abstract renderChoice(): ReactNode;
  protected abstract renderTasks(): ReactNode;
  protected abstract sendBody(): object;
  /** What was typed for the sending. */
  protected draft?: Pick<Draft<unknown>, 'drop'>;
  /** What has to be entered before it is sent. */
  protected problemOfSending(): string | undefined {
    return undefined;
  }
  /** Whether there are tasks and people at work on them. */
  protected get hasTasks() {
    return true;
  }

  private get question() {
    const { itemData } = this.props;
    return { url: this.urls.detail, body: keysOf({ ...itemData, jobNumber: itemData.jobNumber ?? '' }) };
  }

  private complaint = this.loaded<ComplaintHomeDetail>({
    url: () => this.question.url,
    body: () => this.question.body,
    read: (detail) => detail ?? {},
    arrived: ({ isValidComplaint }) => this.setState({ isValid: isValidComplaint ?? true }),
    failText: '数据错误，请稍后重试',
  });

  componentDidMount() {
    this.hear(this.refreshEvent, this.complaint.load);
    this.complaint.load();
  }

  protected get TaskCollection(): readonly ComplaintTask[] {
    return this.complaint.data?.taskCollection ?? [];
  }
  protected get flowNum() {
    return this.complaint.data?.subProcessCount ?? 0;
  }
  protected get SubProcessCollection(): readonly ComplaintSubProcess[] {
    return this.complaint.data?.subProcessCollection ?? [];
  }
  protected get hasProcesses() {
    return this.flowNum > 0;
  }

  protected open(scene: string, params?: object) {
    this.router.jumpToPage(scene, { data: this.props.itemData, ...params });
  }

  /** Gives those that the complaint has got since, or all of them. */
  private addedTo<T extends { code: string }>(
    listOf: (complaint?: ComplaintHomeDetail) => T[] | null | undefined,
  ) {
    const before = listOf(this.complaint.data)?.map(({ code }) => code) ?? [];
    return async (isAll = false) =>
      listOf(await ask(this.question))?.filter(({ code }) => isAll || !before.includes(code)) ?? [];
  }

  protected addTask = () =>
    this.open(this.scenes.add, { added: this.addedTo((complaint) => complaint?.taskCollection) });
  protected openAssignment = (params?: object) =>
    this.open('cmAssign', {
      added: this.addedTo((complaint) => complaint?.subProcessCollection),
      ...params,
    });

  private sendOnce = sendingOnce(this.askAgain);

  private change(url: string, body: object, done?: string, via?: typeof this.sendOnce) {
    void this.submit({
      url,
      by: 'post',
      via,
      body: { ...bodyKeysOf(this.props.itemData), ...body },
      accepted: () => eventBus.emit(this.refreshEvent),
      done: () => done && this.toast(done),
      failText: '请求失败，请稍后重试',
      perhapsDone: this.complaint.renew,
    });
  }

  private async confirm(title: string, confirmFun: () => void) {
    if (await this.confirmed('', { title })) confirmFun();
  }

  protected _deleteFun = ({ code, complainType }: ComplaintTask) =>
    this.confirm('确认删除该任务?', () =>
      this.change(this.urls.remove, { ...agent(), TaskCode: code, ComplainType: complainType }),
    );

  private _cancelFun = ({ code, taskType }: ComplaintSubProcess) =>
    this.confirm('确认作废此流程?', () =>
      this.change(this.urls.cancel, { SubProcessCode: code, TaskTypeCode: taskType }, '作废成功'),
    );

  private _urgeFun = ({ code, taskType }: ComplaintSubProcess) =>
    this.confirm('确认对此流程进行催办?', () =>
      this.change(
        this.urls.urge,
        { SubProcessCode: code, TaskTypeCode: taskType },
        '催办成功',
        this.sendOnce,
      ),
    );

  private _sendFun = () => {
    const problem = this.problemOfSending();
    if (problem) return this.toast(problem);
    void this.submit({
      url: this.urls.send,
      by: 'post',
      body: this.sendBody(),
      accepted: () => {
        void this.draft?.drop();
        eventBus.emit('cm_refreshListLeft');
      },
      done: () => this.router.jumpPopTo('cmList'),
      failText: '请求失败，请稍后重试',
    });
  };

  /** Until the next load: the server is not told. */
  private dispatch({ code }: ComplaintTask) {
    const turned = this.TaskCollection.map((task) =>
      task.code === code ? { ...task, isDispatch: !task.isDispatch } : task,
    );
    this.complaint.fill({ ...this.complaint.data, taskCollection: turned });
  }

  protected _renderSwitch = (task: ComplaintTask) => (
    <ValueRow label="派工">
      <View style={styles.switch}>
        <Switch label="派工" value={!!task.isDispatch} onValueChange={() => this.dispatch(task)} />
      </View>
    </ValueRow>
  );

  protected renderNoTasks = () => (
    <>
      <BlockHeader title="任务内容" actions={[{ label: '新增', onPress: this.addTask }]} />
      <Word>暂无内容</Word>
    </>
  );

  private _getTaskDesc = ({ taskType }: ComplaintSubProcess) => this.taskTypes[taskType] ?? taskType;

  private renderProcesses() {
    return (
      <View style={styles.block}>
        <BlockHeader title="流程状态" />
        {this.hasProcesses ? (
          this.SubProcessCollection.map((process) => (
            <SubProcessRow
              key={process.code}
              process={process}
              taskDesc={this._getTaskDesc(process)}
              onCancel={this._cancelFun}
              onUrge={this._urgeFun}
            />
          ))
        ) : (
          <Word>暂无流程</Word>
        )}
      </View>
    );
  }

  private renderContent = ({ goingSubProcessCount = 0 }: ComplaintHomeDetail) => (
    <>
      <ScrollView style={{ flex: 1 }} keyboardShouldPersistTaps="handled">
        <Text style={styles.summary}>
          {`共${this.flowNum}个子流程,${goingSubProcessCount}个进行中子流程`}
        </Text>
        {this.renderChoice()}
        {this.renderTasks()}
        {this.hasTasks && this.renderProcesses()}
      </ScrollView>
      {this.renderFooter()}
    </>
  );

  private renderFooter() {
    const button = (label: string, onPress: () => void, tint = color.textPrimary) => (
      <TouchableOpacity role="button" style={styles.button} onPress={onPress}>
        <Text style={{ fontSize: 15, color: tint }}>{label}</Text>
      </TouchableOpacity>
    );
    return (
      <View style={styles.ground}>
        <DividerLine />
        <View style={styles.footer}>
          {button('投诉信息', () => this.open(this.scenes.information))}
          {button('相关记录', () => this.open(this.scenes.record))}
          {button('发送', this._sendFun, color.primary)}
        </View>
      </View>
    );
  }

  render() {
    return (
      <View style={this.styles.containerView}>
        {this.renderNavBar({ title: this.strings.CMHome })}
        {this.complaint.render(this.renderContent)}
        {this.renderLoading()}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  summary: { paddingHorizontal: 16, paddingVertical: 12, fontSize: 14, color: color.textSecondary },
  switch: { flex: 1, alignItems: 'flex-end' },
  block: { marginTop: 10, marginBottom: 16 },
  footer: { flexDirection: 'row' },
  button: { flex: 1, minHeight: 49, alignItems: 'center', justifyContent: 'center' },
  ground: { backgroundColor: color.container },
});
