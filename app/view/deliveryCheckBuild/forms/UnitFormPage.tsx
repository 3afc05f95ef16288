import { BasePage } from '@app/components/base';
import { changedIn } from '@app/components/form/changes';
import { KeptEntries } from '@app/components/form/KeptEntries';
import { BackKey } from '@app/components/kit/backKey';
import { config } from '@app/services/config';
import { eventBus } from '@app/services/events';
import { base64FileWriter } from '@app/services/files/base64FileWriter';
import { safeFileName } from '@app/services/files/downloadTools';
import { host } from '@app/services/native/host';
import { color } from '@app/services/theme';
import { dateText, today } from '@app/services/tools/days';
import { uuidGenerator } from '@app/services/tools/uuidGenerator';
import { ScrollView, StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { deliveryCheckStore as store } from '../store/deliveryCheckStore';
import { sendUnits, textOfLeft } from '../store/deliveryCheckUploader';
import {
  type DeliveryRecord,
  entered,
  idOf,
  isRechecked,
  isYes,
  keyOf,
  NO_DATE,
  NOT_PASSED,
  type QuestionRecord,
  RECHECK,
} from '../store/records';
import { type OpenQuestion, openQuestionOf, unitDraft } from '../store/unfinished';
import { type FormKind, kinds } from './kinds';
import { UnitSections } from './sections';

interface UnitParams {
  code: string;
  houseCode?: string;
  /** The search wants to know what becomes of the unit. */
  callbackSubmit?: () => void;
}

interface UnitState {
  data?: DeliveryRecord;
  /** The owner agreed in an earlier inspection. */
  isLocked: boolean;
}

type Entries = Partial<DeliveryRecord>;
const entriesOf = (data: DeliveryRecord): Entries =>
  Object.fromEntries(entered.map((field) => [field, data[field]]));

/** The inspection of one unit. It is kept on the phone until the server has it. */
abstract class UnitFormPage extends BasePage<'deliveryCheckBuild', UnitParams, UnitState> {
  state: UnitState = { isLocked: false };
  protected abstract kind: FormKind;
  private unit = keyOf(this.props);
  private draft = unitDraft(idOf(this.unit));
  /** What the phone has, or would begin with again. */
  private stored: Entries = {};

  componentDidMount() {
    this.hear('UPLOADFORCHECKDATA', this.refreshQuestions);
    void this.busily(this.load);
  }

  private get isHandover() {
    return kinds[this.kind].isHandover;
  }

  private load = async () => {
    const data = await store.getNoAcceptance(this.unit).catch(() => undefined);
    const open = data && (await openQuestionOf(data).catch(() => undefined));
    if (this.life.isOver) return;
    if (!data)
      return this.renderDialog({
        title: '温馨提示',
        content: '查询数据库失败，返回任务列表',
        confirm: '确定',
        confirmFun: () => this.router.jumpPop(),
      });
    const isLocked = this.kind === 4 && isYes(data.checkInfo ?? data.isAgreeAcceptanceName);
    const receipt = {
      actualAcceptanceDate: dateText(data.actualAcceptanceDate) || today(),
      isAgreeAcceptanceName: data.isAgreeAcceptanceName || '1',
    };
    const acceptanceDate = dateText(data.acceptanceDate) || today();
    const shown = { ...data, acceptanceDate, ...(this.isHandover && receipt) };
    this.stored = entriesOf(shown);
    this.setState({ isLocked, data: shown }, () => open && this.goOn(open));
  };

  private goOn({ data, isReview }: OpenQuestion) {
    if (isReview) this.router.jumpToPage('reviewQuestionEdit', { editType: this.isHandover ? 1 : 0, data });
    else this.editQuestion(data);
    this.toast('请继续填写上次未保存的验房问题');
  }

  private refreshQuestions = async () => {
    const stored = await store.getNoAcceptance(this.unit).catch(() => undefined);
    if (this.life.isOver) return;
    if (!stored) return this.toast(this.kind > 2 ? '更新详情失败' : '查询数据库失败');
    const { questionList, add_questionList } = stored;
    this.change({ questionList, add_questionList });
  };

  private change = (change: Entries) =>
    this.setState(({ data }) => ({ data: data && ({ ...data, ...change } as DeliveryRecord) }));

  /** What keeps the unit from being saved, or sent. */
  private problemOf({ questionList }: DeliveryRecord, isSaving: boolean) {
    const isOpen = questionList.some(({ problemState }) => problemState === NOT_PASSED);
    const isUntouched = this.kind > 2 && !questionList.every(isRechecked);
    const counts = this.kind > 2 || (this.kind === 2 && isSaving);
    return counts && (isOpen || isUntouched) ? '复验未完成' : undefined;
  }

  /** Without the owner's agreement there is no day of it. */
  private recordToStore(data: DeliveryRecord): DeliveryRecord {
    const isRefused = this.isHandover && !isYes(data.isAgreeAcceptanceName);
    return isRefused ? { ...data, actualAcceptanceDate: NO_DATE } : data;
  }

  private goBack = async () => {
    const { data } = this.state;
    const isTouched = data && Object.keys(changedIn(this.stored, entriesOf(data))).length > 0;
    if (!isTouched || this.life.isBusy || (await this.confirmed('确认放弃已填写的内容?')))
      this.router.jumpPop();
  };

  private leave() {
    void this.draft.drop();
    this.props.callbackSubmit?.();
    if (!this.life.isOver) this.router.jumpPop();
  }

  private save = () => {
    const { data } = this.state;
    if (!data) return this.toast('查询数据库失败');
    const problem = this.problemOf(data, true);
    if (problem) return this.toast(problem);
    void this.busily(
      async () => {
        // A recheck that goes on later still has the day, should the owner agree.
        const record = this.kind === 4 ? data : this.recordToStore(data);
        await store.keepEntries({ ...record, save: '1' });
        this.toast('暂存成功');
        eventBus.emit('refreshWatiUpload');
        eventBus.emit('refreshNotCheck');
        this.leave();
      },
      { failed: () => this.toast('插入失败') },
    );
  };

  private offerToSave = async (content = '网络不佳是否先进行暂存？') => {
    if (await this.confirmed(content)) this.save();
  };

  private complete = () => {
    const { data } = this.state;
    if (!data) return this.toast('查询数据库失败');
    void this.busily(
      async () => {
        const { isConnected } = await host.NetInfo.fetch();
        if (!isConnected) return void this.offerToSave();
        const problem = this.problemOf(data, false);
        if (problem) return this.toast(problem);
        await store.keepEntries(this.recordToStore(data));
        this.stored = entriesOf(data);
        const left = await sendUnits(kinds[this.kind].mode, [this.unit]);
        if (left.length) this.toast(textOfLeft(left, () => '服务器未接收该房屋，已保留在本机'));
        this.leave();
      },
      {
        loading: this.isHandover ? '提交数据' : '正在提交...',
        failed: (text, { body }) => {
          if (body) this.toast(text);
          this.offerToSave(this.kind === 4 ? '提交数据出现问题请是否暂存' : '提交数据出现问题是否暂存');
        },
      },
    );
  };

  private sign = () =>
    this.router.jumpToPage('signatureView', {
      title: '签字',
      taskCode: this.unit.code,
      callback: async (picture: string) => {
        const folder = `${config.deliveryCheckHousePath}/${safeFileName(this.unit.code)}`;
        const name = `${(await uuidGenerator.getRandomUUID()).replaceAll('-', '').toUpperCase()}.jpg`;
        const isWritten = await base64FileWriter.writeBase64ToLocalDir(picture, folder, name);
        if (isWritten) this.change({ ownerSignClassUrl: `file://${folder}/${name}` });
        else this.toast('签名保存失败，请检查手机存储空间后重新签名');
      },
    });

  private openQuestions = (isAdded: boolean) =>
    this.router.jumpToPage('questionList', {
      checkType: this.kind,
      ...(isAdded ? { listType: 'add' } : { deliveryType: this.state.data?.deliveryStandardName }),
      taskCode: this.unit.code,
      houseCode: this.unit.houseCode,
    });

  private editQuestion = (data?: QuestionRecord) =>
    this.router.jumpToPage('checkRoomQuestionEdit', {
      data,
      editType: ({ 1: 0, 2: 1, 3: 0, 4: 2 } as const)[this.kind],
      taskCode: this.unit.code,
      houseCode: this.unit.houseCode,
      deliveryType: this.state.data?.deliveryStandardName,
    });

  private renderBar() {
    const isRecheck = kinds[this.kind].mode === RECHECK;
    const buttons = [
      ...(isRecheck ? [['开始复验', () => this.openQuestions(false)] as const] : []),
      ...(this.kind === 3 ? [] : [['添加问题', () => this.editQuestion()] as const]),
      ['暂存', this.save] as const,
      ['验收完成', this.complete] as const,
    ];
    return (
      <View style={styles.bar}>
        {buttons.map(([label, onPress]) => (
          <TouchableOpacity key={label} role="button" style={styles.button} onPress={onPress}>
            <Text style={styles.buttonText}>{label}</Text>
          </TouchableOpacity>
        ))}
      </View>
    );
  }

  private renderForm(data: DeliveryRecord) {
    return (
      <ScrollView style={{ flex: 1 }} contentContainerStyle={{ paddingBottom: 16 }}>
        <KeptEntries
          draft={this.draft}
          of={idOf(this.unit)}
          entries={entriesOf(data)}
          onRestore={this.change}
          isSending={() => this.life.isBusy}
        />
        <UnitSections
          kind={this.kind}
          data={data}
          onChange={this.change}
          onQuestions={this.openQuestions}
          isLocked={this.state.isLocked}
          signCallback={this.sign}
        />
      </ScrollView>
    );
  }

  render() {
    const { data } = this.state;
    return (
      <View style={this.styles.containerView}>
        <BackKey onPress={this.goBack} />
        {this.renderNavBar({
          title: kinds[this.kind].title,
          leftButton: this.renderLeftButton({ onPress: this.goBack }),
        })}
        {data && this.renderForm(data)}
        {data && this.renderBar()}
        {this.renderLoading()}
      </View>
    );
  }
}

export class CheckReceivePage extends UnitFormPage {
  protected kind = 1 as const;
}
export class CheckDeliveryPage extends UnitFormPage {
  protected kind = 2 as const;
}
export class ReviewReceivePage extends UnitFormPage {
  protected kind = 3 as const;
}
export class ReviewDeliveryPage extends UnitFormPage {
  protected kind = 4 as const;
}

const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    borderTopWidth: StyleSheet.hairlineWidth,
    backgroundColor: color.container,
    borderTopColor: color.divider,
  },
  button: { flex: 1, minHeight: 49, alignItems: 'center', justifyContent: 'center' },
  buttonText: { fontSize: 15, color: color.primary },
});
