import { View } from 'react-native';
import {
  _getStrComplainType,
  agent,
  bodyKeysOf,
  type ComplaintTask,
  isResidential,
  PLANNING,
  QUALITY,
  SERVICE,
} from '../complaints';
import { ComplaintHome, residentialTypes } from './ComplaintHome';
import { type Action, BlockHeader, RadioRow, ValueRow } from './rows';

const commercialTypes = { 1: '客户服务', 2: '服务执行', 3: '征询专业意见' };

const results = [
  { label: '正常关闭', value: 0 },
  { label: '强制关闭', value: 1 },
  { label: '作废', value: 2 },
];

/** A complaint of a project that is online, from a home or from an office or shop. */
export class ComplaintHomePage extends ComplaintHome {
  private isHome = isResidential(this.props.itemData);
  private isAssignedOnly = this.props.itemData.sourceType === 0;
  protected refreshEvent = 'cm_refresHome' as const;
  protected taskTypes = this.isHome ? residentialTypes : commercialTypes;
  protected urls = {
    detail: this.isHome ? this.apis.manageDetail : this.apis.getCommercialDetail,
    urge: this.apis.urgeUrl,
    cancel: this.apis.cancelUrl,
    remove: this.apis.deleteUrl,
    send: this.apis.sendUrl,
  };
  protected scenes = this.isHome
    ? { add: 'cmAdd', edit: 'cmEdit', information: 'cmInformation', record: 'cmRecord' }
    : {
        add: 'commercialAdd',
        edit: 'commercialEdit',
        information: 'commercialInformation',
        record: 'commercialRecord',
      };

  protected sendBody = () => ({ ...bodyKeysOf(this.props.itemData), ...agent() });

  private assign({ complainType }: ComplaintTask) {
    if (!this.isHome) return this.openAssignment();
    // The flag of the first task counts for all.
    const params = complainType === QUALITY ? { isDisPatch: this.TaskCollection[0].isDispatch } : {};
    this.openAssignment({ params, complainType });
  }

  private actionsOf(task: ComplaintTask): Action[] {
    const isFixed = this.isAssignedOnly || this.hasProcesses;
    const changes = [
      { label: '删除', onPress: () => this._deleteFun(task) },
      { label: '编辑', onPress: () => this.open(this.scenes.edit, { taskCollection: task }) },
    ];
    return [...(isFixed ? [] : changes), { label: '任务分配', onPress: () => this.assign(task) }];
  }

  private renderFields(task: ComplaintTask) {
    const { complainType, spaceLayout, problemCategory, problemDescribe, remarks } = task;
    const category = <ValueRow label="问题分类" value={problemCategory} lines={2} />;
    const description = <ValueRow label="问题描述" value={problemDescribe} lines={2} />;
    const remark = <ValueRow label="备注" value={remarks} />;
    if (!this.isHome) {
      return (
        <>
          {category}
          {description}
          {remark}
        </>
      );
    }
    if (![QUALITY, SERVICE, PLANNING].includes(complainType)) return null;
    const isQuality = complainType === QUALITY;
    return (
      <>
        <ValueRow label="投诉分类" value={_getStrComplainType(complainType)} />
        {complainType !== SERVICE && <ValueRow label="空间布局" value={spaceLayout} lines={5} />}
        {category}
        {isQuality && description}
        {remark}
        {isQuality && this._renderSwitch(task)}
      </>
    );
  }

  protected renderChoice = () => (
    <View>
      <BlockHeader title="任务处理结果类型" />
      <RadioRow
        label="任务处理结果类型"
        options={results}
        value={0}
        onChange={(value) => value && this.toast(`请在pc端进行${results[value].label}操作`)}
      />
    </View>
  );

  protected renderTasks() {
    if (!this.TaskCollection.length) {
      return this.isAssignedOnly ? null : <View style={{ marginTop: 10 }}>{this.renderNoTasks()}</View>;
    }
    return this.TaskCollection.map((task) => (
      <View key={task.code} style={{ marginTop: 10 }}>
        <BlockHeader title="任务内容" actions={this.actionsOf(task)} />
        {this.renderFields(task)}
      </View>
    ));
  }
}
