import { MeterRow, SectionTitle, SelectRow, YesNoRow } from '@app/components/inspection/roomRows';
import type { SqlStep } from '@app/services/sqlite';
import { today } from '@app/services/tools/days';
import { countUnsaved, discardUnsaved, interruptedFinding } from '../check/findings';
import { OF_TASK } from '../store/deliveryCheckRoomStore';
import { submitTask } from '../store/submission';
import { CHECK, tablesOf } from '../store/tables';
import { InspectionFormPage } from './InspectionFormPage';
import type { TaskEntries } from './taskRow';

/** First inspection of a flat that is handed over. */
export class StartCheckPage extends InspectionFormPage {
  protected readonly kind = CHECK;
  protected heading = '开始验房';
  protected statusUrl = this.apis.InspectUpdateStatus;
  protected offlineText = '暂无网络，请稍后重试！';
  /** Findings since the last save. */
  private unsaved = 0;

  protected async load() {
    const interrupted = await interruptedFinding(this.key);
    if (interrupted && !this.life.isOver) {
      const { uuid } = interrupted;
      this.open('myDeliveryCRPage', uuid ? { uuid } : { isNew: true });
      this.toast('请继续填写上次未保存的验房问题');
    }
    await super.load();
  }

  protected entriesOf = (row: Record<string, any>): Partial<TaskEntries> => ({
    date: row.editDate,
    signature: row.customerSignRoot ?? '',
    waterRead: row.waterRead ?? '',
    electricRead: row.electricRead ?? '',
    gasRead: row.gasRead ?? '',
    isPass: row.checkIsDone === 1,
  });

  protected rowOf({ date, waterRead, gasRead, electricRead, isPass }: TaskEntries) {
    const { inspectionUserCode, inspectionUserName } = this.props.house;
    return {
      inspectionUserCode,
      inspectionUserName,
      checkDate: today(),
      editDate: date,
      checkIsDone: isPass ? 1 : 0,
      waterRead,
      gasRead,
      electricRead,
    };
  }

  protected savingSteps = (): SqlStep[] =>
    tablesOf[CHECK].slice(1).map((table) => [`UPDATE ${table} SET isSaved = 1 WHERE ${OF_TASK}`, this.place]);

  protected discard = () => discardUnsaved(this.key);

  /** Each was saved on its own page: nobody would expect them to go. */
  protected lossText = () => (this.unsaved ? `选择“否”将删除本次新增的${this.unsaved}条验房问题` : undefined);

  private findingsChanged = (type: 0 | 1) => {
    this.setType(type);
    countUnsaved(this.key).then((count) => {
      this.unsaved = count;
    }, this.log);
  };

  protected async afterSave() {
    this.unsaved = 0;
  }

  protected gapOf({ gasRead, waterRead, electricRead }: TaskEntries) {
    if (!gasRead) return '燃气底数为空';
    if (!waterRead) return '水表底数为空';
    return electricRead ? undefined : '电表底数为空';
  }

  protected unfinishedText = () => (this.state.entries.isPass ? undefined : '当前验房任务未完成，不可提交');

  protected send = () =>
    submitTask({
      kind: CHECK,
      key: this.key,
      progress: this.tellProgress,
      bodyOf: ({ houseCode, checkDate, ...record }: any) => ({
        ...record,
        housecode: houseCode,
        checkDate: checkDate.replaceAll('-', '/'),
        customerSign: 4,
      }),
    });

  private open(scene: string, params?: object) {
    const { taskCode: taskCodeNet } = this.props;
    this.router.jumpToPage(scene, {
      taskCode: this.key,
      taskCodeNet,
      setType: this.findingsChanged,
      task: this.begun,
      ...params,
    });
  }

  protected first = {
    label: () => '添加验房问题',
    open: () => this.open('myDeliveryCRPage', { isNew: true }),
  };

  protected renderFields() {
    const { waterRead, electricRead, gasRead, isPass } = this.state.entries;
    return (
      <>
        <SectionTitle>交付信息</SectionTitle>
        <MeterRow
          title="水表底数"
          unit="吨"
          value={waterRead}
          onChange={(value) => this.enter({ waterRead: value })}
        />
        <MeterRow
          title="电表底数"
          unit="度"
          value={electricRead}
          onChange={(value) => this.enter({ electricRead: value })}
        />
        <MeterRow
          title="燃气底数"
          unit="立方米"
          value={gasRead}
          onChange={(value) => this.enter({ gasRead: value })}
        />
        <SelectRow title="查看问题清单" onPress={() => this.open('checkList')} />
        <YesNoRow title="是否验房完成" value={isPass} onChange={(value) => this.enter({ isPass: value })} />
        {this.renderDate('验房日期')}
      </>
    );
  }
}
