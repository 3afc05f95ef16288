import { type Kept, KeptEntries } from '@app/components/form/KeptEntries';
import { AutoGrowTextInput } from '@app/components/kit/AutoGrowTextInput';
import { draftOf } from '@app/services/storage/draft';
import { color } from '@app/services/theme';
import { StyleSheet, View } from 'react-native';
import { _getStrComplainType, agent, type ComplaintTask, keyOf, QUALITY, SERVICE } from '../complaints';
import { ComplaintHome, type HomeState, residentialTypes } from './ComplaintHome';
import { BlockHeader, RadioRow, ValueRow } from './rows';

const HANDLED = 1;

type Judgement = Pick<HomeState, 'isValid' | 'remarkContent'>;

const answers = [
  { label: '是', value: true },
  { label: '否', value: false },
];

/** A complaint of a project that is not online yet. It is first judged whether it is one. */
export class NotOnlineHomePage extends ComplaintHome {
  protected refreshEvent = 'cm_refresHomeNotOnline' as const;
  protected taskTypes = residentialTypes;
  protected urls = {
    detail: this.apis.homeNotOnline,
    urge: this.apis.processRemindNotOnLine,
    cancel: this.apis.taskCancelNotOnLine,
    remove: this.apis.delteContentNotOnline,
    send: this.apis.sendUrlNotOnLine,
  };
  protected scenes = {
    add: 'cmAddNotOnLine',
    edit: 'cmEditNotOnLine',
    information: 'cmInformationNot',
    record: 'cmRecord',
  };

  protected draft = draftOf<Kept<Judgement>>('complaintJudgement');

  protected get hasTasks() {
    return this.state.isValid;
  }
  protected get hasProcesses() {
    return this.SubProcessCollection.length > 0;
  }

  protected problemOfSending = () =>
    this.state.isValid || this.state.remarkContent ? undefined : '请输入无效说明原因';

  protected sendBody = () => ({
    Code: this.props.itemData.code,
    isValidComplaint: this.state.isValid,
    ...agent(),
    invalidExplain: this.state.remarkContent,
  });

  private assign = () => {
    const { code } = this.props.itemData;
    const paramsArr = this.TaskCollection.filter(({ complainType }) => complainType === QUALITY).map(
      (task) => ({ code, complainType: 0, isDispatch: task.isDispatch, taskCode: task.code }),
    );
    this.openAssignment({ mark: 1, paramsArr, params: {} });
  };

  protected renderChoice = () => (
    <View>
      <BlockHeader title="投诉处理判定" />
      <RadioRow
        label="投诉处理判定"
        options={answers}
        value={this.state.isValid}
        onChange={(isValid) => this.setState({ isValid })}
      />
      <KeptEntries<Judgement>
        draft={this.draft}
        of={keyOf(this.props.itemData)}
        entries={{ isValid: this.state.isValid, remarkContent: this.state.remarkContent }}
        onRestore={(judgement) => this.setState(judgement)}
        isSending={() => this.life.isBusy}
      />
    </View>
  );

  private renderTask = (task: ComplaintTask, at: number) => {
    const { complainType, spaceLayout, problemCategory, problemDescribe, remarks, handleState } = task;
    const actions = [
      { label: '删除', onPress: () => this._deleteFun(task) },
      { label: '编辑', onPress: () => this.open(this.scenes.edit, { taskCollection: task }) },
    ];
    const isQuality = complainType === QUALITY;
    return (
      <View key={task.code} style={{ marginTop: at && 10 }}>
        <BlockHeader
          title={_getStrComplainType(complainType)}
          actions={handleState === HANDLED ? [] : actions}
        />
        {complainType !== SERVICE && <ValueRow label="空间布局" value={spaceLayout} lines={2} />}
        <ValueRow label="问题分类" value={problemCategory} lines={2} />
        {isQuality && <ValueRow label="问题描述" value={problemDescribe} />}
        <ValueRow label="备注" value={remarks} />
        {isQuality && this._renderSwitch(task)}
      </View>
    );
  };

  private renderExplanation() {
    return (
      <View style={{ marginTop: 10 }}>
        <BlockHeader title="投诉无效说明" />
        <AutoGrowTextInput
          value={this.state.remarkContent}
          placeholder="请输入备注(限制500字)"
          aria-label="投诉无效说明"
          maxLength={500}
          onChangeText={(remarkContent) => this.setState({ remarkContent })}
          style={styles.input}
        />
      </View>
    );
  }

  protected renderTasks() {
    if (!this.state.isValid) return this.renderExplanation();
    if (!this.TaskCollection.length) return <View style={{ marginTop: 10 }}>{this.renderNoTasks()}</View>;
    const actions = [
      { label: '新增', onPress: this.addTask },
      { label: '任务分配', onPress: this.assign },
    ];
    return (
      <View style={{ marginTop: 10 }}>
        <BlockHeader title="任务内容" actions={actions} />
        {this.TaskCollection.map(this.renderTask)}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  input: { minHeight: 80, padding: 16, paddingTop: 4, backgroundColor: color.container },
});
