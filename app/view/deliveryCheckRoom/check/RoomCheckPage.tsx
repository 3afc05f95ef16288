import { BasePage } from '@app/components/base';
import { ButtonsRow, ChoiceRow, QuestionRow } from '@app/components/inspection/questionRows';
import { AutoGrowTextInput } from '@app/components/kit/AutoGrowTextInput';
import { BackKey } from '@app/components/kit/backKey';
import { MainButton } from '@app/components/widgets/MainButton';
import { eventBus } from '@app/services/events';
import { host } from '@app/services/native/host';
import { sql } from '@app/services/sqlite/sql';
import { color } from '@app/services/theme';
import { uuidGenerator } from '@app/services/tools/uuidGenerator';
import { createRef } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { askToSave } from '../askToSave';
import { referenceDataLoader } from '../store/referenceDataLoader';
import { WithoutKeyboard } from '../WithoutKeyboard';
import { FindingPhotos } from './FindingPhotos';
import {
  type CheckItem,
  deleteFinding,
  type Finding,
  INSIDE,
  interruptedFinding,
  levelsOf,
  newFinding,
  OUTSIDE,
  openFindingOf,
  problemOf,
  readFinding,
  saveFinding,
} from './findings';
import { CheckItemPicker, type Option, ProblemDescribePopup } from './OptionSheets';

interface RoomCheckParams {
  /** Local key of the task. */
  taskCode: string;
  isNew?: boolean;
  /** The finding to show. */
  uuid?: string;
  /** The task has changed. */
  setType?: (type: 0) => void;
  /** Row of the task for a phone that has none: its form may never be saved. */
  task?: Record<string, unknown>;
  callBackData?: () => void;
}

interface RoomCheckState {
  finding: Finding;
  /** The finding is stored: its place is fixed. */
  haveHistoryData: boolean;
  /** Descriptions that the chosen check item offers. */
  problems: readonly Option[];
}

/** One problem of a flat: where it is, what is wrong, and the pictures that show it. */
export class RoomCheckPage extends BasePage<'deliveryCheckRoom', RoomCheckParams, RoomCheckState> {
  state: RoomCheckState = { finding: newFinding(), haveHistoryData: false, problems: [] };
  private picker = createRef<CheckItemPicker>();
  private selectProblems = createRef<ProblemDescribePopup>();
  private draft = openFindingOf(this.props.taskCode);

  componentDidMount() {
    void referenceDataLoader.getSpaceAndItemAllData();
    void this.busily(() => sql.during(this.load));
  }

  private load = async () => {
    const { taskCode, uuid, isNew } = this.props;
    const stored = uuid && !isNew ? await readFinding(taskCode, uuid) : undefined;
    const open = await interruptedFinding(taskCode);
    const finding = open && open.uuid === uuid ? open.finding : stored;
    const newUuid = await uuidGenerator.getRandomUUID();
    if (this.life.isOver) return;
    if (!finding) return this.setState((state) => ({ finding: { ...state.finding, uuid: newUuid } }));
    this.setState({ finding, haveHistoryData: !!stored });
    await this.readProblems(finding.items.at(-1));
  };

  private async readProblems(item?: CheckItem) {
    const problems = item
      ? await sql.rows<Option & Record<string, string>>(
          'SELECT code, name FROM DRCCheckProblemDescribe WHERE parentCode = ?',
          [item.code],
        )
      : [];
    if (!this.life.isOver) this.setState({ problems });
    return problems;
  }

  private enter(change: Partial<Finding> | ((finding: Finding) => Partial<Finding>)) {
    this.setState(({ finding }) => {
      const next = { ...finding, ...(typeof change === 'function' ? change(finding) : change) };
      this.draft.write({ uuid: this.props.uuid, finding: next });
      return { finding: next };
    });
  }

  /** On a phone that is new to this, they may not have come before. */
  private async arrived<T extends Option>(read: () => Promise<T[]>, arrive: () => Promise<boolean>) {
    let options = await read();
    if (!options.length)
      await this.busily(async () => {
        if (await arrive()) options = await read();
        else this.toast('请求失败');
      });
    return options;
  }

  private chooseSpace = async () => {
    host.Keyboard.dismiss();
    const { finding, haveHistoryData } = this.state;
    if (haveHistoryData) return this.toast(this.strings.cantUpdateSpace);
    const table = finding.firstSpaceLayout === INSIDE ? 'DRCSpaceLayoutIn' : 'DRCSpaceLayoutOut';
    const read = () => sql.rows<Option & Record<string, string>>(`SELECT code, name FROM ${table}`);
    const options = await this.arrived(read, referenceDataLoader.getSpaceList);
    if (!options.length || this.life.isOver) return;
    this.picker.current?.ModalShow({
      title: this.strings.selectedSpaceTitle,
      options,
      current: finding.selectedSecondSpace,
      onClickItem: ({ code, name }) => {
        this.enter({ selectedSecondSpace: { code, name } });
        if (!finding.selectedSecondSpace && !finding.items.length) void this.chooseItem(0);
        else this.picker.current?.ModalHide();
      },
    });
  };

  /** Levels count from 0. */
  private chooseItem = async (level: number) => {
    host.Keyboard.dismiss();
    const { items } = this.state.finding;
    const read = () =>
      sql.rows<CheckItem & Record<string, string>>(
        'SELECT code, name, problem FROM DRCCheckItemTable WHERE parentCode = ?',
        [level ? items[level - 1].code : ''],
      );
    // Below many of them there is nothing.
    const options = await (level ? read() : this.arrived(read, referenceDataLoader.getCheckItems));
    if (this.life.isOver) return;
    if (!options.length) return this.picker.current?.ModalHide();
    this.picker.current?.ModalShow({
      title: this.strings.selectedCheckItemTitle,
      options,
      current: items[level],
      onClickItem: (item) => void this.takeItem(level, item),
    });
  };

  private async takeItem(level: number, { code, name, problem }: CheckItem) {
    const { items } = this.state.finding;
    const picker = this.picker.current;
    if (items[level]?.code === code) return picker?.ModalHide();
    const item = { code, name, problem };
    this.enter({ items: [...items.slice(0, level), item], selectedProblems: [] });
    const problems = await this.readProblems(item);
    if (!problems.length && level < 2) return this.chooseItem(level + 1);
    picker?.ModalHide();
    if (problems.length) this.selectProblems.current?.ModalShow();
  }

  private openProblems = () => {
    if (this.state.problems.length) this.selectProblems.current?.ModalShow();
    else this.toast(this.strings.pleaseSelectCheckItem);
  };

  private changed() {
    void this.draft.drop();
    this.props.callBackData?.();
    this.props.setType?.(0);
    this.router.jumpPop();
  }

  private save = () => {
    const { finding, haveHistoryData } = this.state;
    const problem = problemOf(finding);
    if (problem) return this.toast(problem);
    const { taskCode, uuid, task } = this.props;
    void this.busily(
      async () => {
        await saveFinding(taskCode, finding, haveHistoryData ? uuid : undefined, task);
        this.changed();
      },
      { failed: () => this.toast('保存失败，请检查手机存储空间') },
    );
  };

  private remove = async () => {
    if (await this.confirmed(this.strings.ensureDeleteTheQuestion, { title: '' })) {
      const { taskCode, uuid = '' } = this.props;
      void this.busily(
        async () => {
          await deleteFinding(taskCode, uuid);
          // It may have been all that the phone had of the flat.
          eventBus.emit('tasksOnPhoneForCR');
          this.toast(this.strings.deleteSuccess);
          this.changed();
        },
        { failed: () => this.toast(this.strings.deleteFail) },
      );
    }
  };

  private leave = () =>
    askToSave({
      content: this.strings.isSaveCheckInfo,
      save: this.save,
      giveUp: () => {
        void this.draft.drop();
        this.router.jumpPop();
      },
    });

  private renderForm() {
    const { strings } = this;
    const { finding, haveHistoryData } = this.state;
    const { items } = finding;
    const itemTitles = [strings.oneCheckItem, strings.twoCheckItem, strings.threeCheckItem];
    return (
      <ScrollView contentContainerStyle={styles.form}>
        <ButtonsRow
          leftTitle={strings.oneSpaceLeft}
          names={[INSIDE, OUTSIDE]}
          selected={finding.firstSpaceLayout}
          alterStr={haveHistoryData ? strings.cantUpdateSpace : undefined}
          selectedButton={(firstSpaceLayout) =>
            this.enter({ firstSpaceLayout, selectedSecondSpace: undefined })
          }
        />
        <ChoiceRow
          leftTitle={strings.twoSpaceLeft}
          value={finding.selectedSecondSpace?.name}
          placeholder={strings.pleaseSelect}
          onPress={this.chooseSpace}
        />
        {itemTitles.slice(0, levelsOf(finding)).map((title, level) => (
          <ChoiceRow
            key={title}
            leftTitle={title}
            value={items[level]?.name}
            placeholder={level ? '' : strings.pleaseSelect}
            onPress={() => void this.chooseItem(level)}
          />
        ))}
        <QuestionRow
          leftTitle={strings.questionDesLeft}
          names={finding.selectedProblems.map(({ name }) => name)}
          onPress={this.openProblems}
        />
        <View style={styles.remark}>
          <Text style={styles.label}>{strings.markExplain}</Text>
          <AutoGrowTextInput
            value={finding.markInfo}
            placeholder={strings.markPlaceholder}
            aria-label={strings.markExplain}
            onChangeText={(markInfo) => this.enter({ markInfo })}
            style={styles.input}
          />
        </View>
        <View style={styles.ground}>
          <Text style={styles.photos}>{strings.uploadImgTip}</Text>
          <FindingPhotos finding={finding} onChange={(change) => this.enter(change)} />
        </View>
      </ScrollView>
    );
  }

  render() {
    const { strings } = this;
    const { finding, haveHistoryData, problems } = this.state;
    return (
      <View style={this.styles.containerView}>
        <BackKey onPress={this.leave} />
        {this.renderNavBar({
          title: strings.myCheckTitle,
          leftButton: this.renderLeftButton({ onPress: this.leave }),
          rightButton: haveHistoryData
            ? this.renderRightButton({ title: strings.checkDelete, onPress: this.remove })
            : undefined,
        })}
        {this.renderForm()}
        <WithoutKeyboard>
          <MainButton isBar title={strings.saveText} onPress={this.save} />
        </WithoutKeyboard>
        <CheckItemPicker ref={this.picker} />
        <ProblemDescribePopup
          ref={this.selectProblems}
          title={strings.questionDesLeft}
          list={problems}
          isSelectData={finding.selectedProblems}
          choosenData={(selectedProblems) => this.enter({ selectedProblems })}
        />
        {this.renderLoading()}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  form: { paddingBottom: 24 },
  remark: {
    flexDirection: 'row',
    paddingHorizontal: 16,
    paddingVertical: 12,
    marginBottom: 10,
    backgroundColor: color.container,
  },
  label: { fontSize: 15, lineHeight: 22, marginRight: 16, color: color.textPrimary },
  input: { flex: 1, minHeight: 30 },
  photos: {
    fontSize: 13,
    lineHeight: 18,
    paddingHorizontal: 16,
    paddingVertical: 12,
    color: color.textSecondary,
  },
  ground: { backgroundColor: color.container },
});
