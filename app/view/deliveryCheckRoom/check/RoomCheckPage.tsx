import { BasePage } from '@app/components/base';
import { BackKey } from '@app/components/kit/backKey';
import { GrowingInput } from '@app/components/kit/GrowingInput';
import { globals } from '@app/services/globals';
import { host } from '@app/services/native/host';
import { sql } from '@app/services/sqlite/sql';
import { draftOf } from '@app/services/storage/draft';
import { uuidGenerator } from '@app/services/tools/uuidGenerator';
import { createRef } from 'react';
import { ScrollView, StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { referenceDataLoader } from '../store/referenceDataLoader';
import {
  type CheckItem,
  DETAIL,
  deleteFinding,
  type Finding,
  INSIDE,
  levelsOf,
  MOST_OTHERS,
  newFinding,
  ORIENTATION,
  OTHER,
  OUTSIDE,
  type Photo,
  problemOf,
  readFinding,
  saveFinding,
  withPhoto,
} from './findings';
import { CheckItemPicker, type Option, ProblemDescribePopup } from './OptionSheets';
import { type PhotoTile, PhotoTiles } from './PhotoTiles';
import { ButtonsRow, ChoiceRow, QuestionRow } from './rows';

export interface RoomCheckParams {
  /** Local key of the task. */
  taskCode: string;
  isNew?: boolean;
  /** The finding to show. */
  uuid?: string;
  /** The task has changed. */
  setType?: (type: 0) => void;
  callBackData?: () => void;
}

interface RoomCheckState {
  finding: Finding;
  /** The finding is stored: its place is fixed. */
  isStored: boolean;
  /** Descriptions that the chosen check item offers. */
  problems: readonly Option[];
  isTyping: boolean;
}

/** One problem of a flat: where it is, what is wrong, and the pictures that show it. */
export class RoomCheckPage extends BasePage<'deliveryCheckRoom', RoomCheckParams, RoomCheckState> {
  state: RoomCheckState = { finding: newFinding(), isStored: false, problems: [], isTyping: false };
  private picker = createRef<CheckItemPicker>();
  private selectProblems = createRef<ProblemDescribePopup>();
  /** The camera of a phone can end the app. */
  private draft = draftOf<Finding>(`roomFinding${this.props.taskCode}${this.props.uuid ?? ''}`);

  componentDidMount() {
    const { Keyboard } = host;
    const typing = (isTyping: boolean) => () => this.setState({ isTyping });
    this.life.endsWith(Keyboard.addListener('keyboardDidShow', typing(true)).remove);
    this.life.endsWith(Keyboard.addListener('keyboardDidHide', typing(false)).remove);
    void referenceDataLoader.getSpaceAndItemAllData();
    void this.busily(this.load);
  }

  private load = async () => {
    const { taskCode, uuid, isNew } = this.props;
    const stored = uuid && !isNew ? await readFinding(taskCode, uuid) : undefined;
    const finding = (await this.readDraft()) ?? stored;
    const newUuid = await uuidGenerator.getRandomUUID();
    if (this.life.isOver) return;
    if (!finding) return this.setState((state) => ({ finding: { ...state.finding, uuid: newUuid } }));
    this.setState({ finding, isStored: !!stored });
    await this.readProblems(finding.items.at(-1));
  };

  /** The app can end between the saving of a finding and the end of its draft: the next one begins empty. */
  private async readDraft() {
    const draft = await this.draft.read();
    if (!draft?.uuid || !(await readFinding(this.props.taskCode, draft.uuid))) return draft;
    await this.draft.drop();
    return undefined;
  }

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
      this.draft.write(next);
      return { finding: next };
    });
  }

  private chooseSpace = async () => {
    host.Keyboard.dismiss();
    const { finding, isStored } = this.state;
    if (isStored) return this.toast(this.strings.cantUpdateSpace);
    const table = finding.firstSpaceLayout === INSIDE ? 'DRCSpaceLayoutIn' : 'DRCSpaceLayoutOut';
    const options = await sql.rows<Option & Record<string, string>>(`SELECT code, name FROM ${table}`);
    if (!options.length || this.life.isOver) return;
    this.picker.current?.ModalShow({
      title: this.strings.selectedSpaceTitle,
      options,
      current: finding.space,
      onClickItem: ({ code, name }) => {
        this.enter({ space: { code, name } });
        if (!finding.space && !finding.items.length) void this.chooseItem(0);
        else this.picker.current?.ModalHide();
      },
    });
  };

  /** Levels count from 0. */
  private chooseItem = async (level: number) => {
    host.Keyboard.dismiss();
    const { items } = this.state.finding;
    const options = await sql.rows<CheckItem & Record<string, string>>(
      'SELECT code, name, problem FROM DRCCheckItemTable WHERE parentCode = ?',
      [level ? items[level - 1].code : ''],
    );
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

  private takePhoto = async (fileType: string) => {
    globals.isVirtualBackground = true;
    const options = { IsCamera: 0, videoAlumName: '', photoAlbumName: '', maxSecond: 6, isEdite: false };
    const picked = await host.ImageManager.launchCamera(options).catch(() => undefined);
    if (!picked?.filePath || this.life.isOver) return;
    const { filePath } = picked;
    const localRoot = filePath.startsWith('/storage') ? `file://${filePath}` : filePath;
    const fileCode = (await uuidGenerator.getRandomUUID()).replaceAll('-', '');
    this.enter((finding) => withPhoto(finding, { localRoot, fileCode, fileType }));
  };

  private deletePhoto = ({ fileCode }: Photo) =>
    this.enter(({ others }) => ({ others: others.filter((photo) => photo.fileCode !== fileCode) }));

  private get tiles(): PhotoTile[] {
    const { orientation, detail, others } = this.state.finding;
    const tile = (key: string, label: string, fileType: string, photo?: Photo) => ({
      key,
      label,
      address: photo?.localRoot,
      onPress: () => void this.takePhoto(fileType),
      onDelete: photo && fileType === OTHER ? () => this.deletePhoto(photo) : undefined,
    });
    return [
      tile('orientation', this.strings.orientationImgText, ORIENTATION, orientation),
      tile('detail', this.strings.detailImgText, DETAIL, detail),
      ...others.map((photo) => tile(photo.fileCode, '其他', OTHER, photo)),
      ...(others.length < MOST_OTHERS ? [tile('add', '其他', OTHER)] : []),
    ];
  }

  private changed() {
    void this.draft.drop();
    this.props.callBackData?.();
    this.props.setType?.(0);
    this.router.jumpPop();
  }

  private save = () => {
    const { finding, isStored } = this.state;
    const problem = problemOf(finding);
    if (problem) return this.toast(problem);
    const { taskCode, uuid } = this.props;
    void this.busily(
      async () => {
        await saveFinding(taskCode, finding, isStored ? uuid : undefined);
        this.changed();
      },
      { failed: () => this.toast('保存失败，请检查手机存储空间') },
    );
  };

  private remove = () =>
    this.renderDialog({
      content: this.strings.ensureDeleteTheQuestion,
      cancel: this.strings.cancelStr,
      confirm: this.strings.ensureStr,
      confirmFun: () => {
        const { taskCode, uuid = '' } = this.props;
        void this.busily(
          async () => {
            await deleteFinding(taskCode, uuid);
            this.toast(this.strings.deleteSuccess);
            this.changed();
          },
          { failed: () => this.toast(this.strings.deleteFail) },
        );
      },
    });

  private leave = () =>
    this.renderDialog({
      title: '温馨提示',
      content: this.strings.isSaveCheckInfo,
      cancel: this.strings.alterNo,
      confirm: this.strings.alterYes,
      cancelFun: () => {
        void this.draft.drop();
        this.router.jumpPop();
      },
      confirmFun: this.save,
    });

  private renderForm() {
    const { color, strings } = this;
    const { finding, isStored } = this.state;
    const { items } = finding;
    const itemTitles = [strings.oneCheckItem, strings.twoCheckItem, strings.threeCheckItem];
    return (
      <ScrollView contentContainerStyle={styles.form}>
        <ButtonsRow
          leftTitle={strings.oneSpaceLeft}
          names={[INSIDE, OUTSIDE]}
          selected={finding.firstSpaceLayout}
          fixedText={isStored ? strings.cantUpdateSpace : undefined}
          onSelect={(firstSpaceLayout) => this.enter({ firstSpaceLayout, space: undefined })}
        />
        <ChoiceRow
          leftTitle={strings.twoSpaceLeft}
          value={finding.space?.name ?? strings.pleaseSelect}
          onPress={this.chooseSpace}
        />
        {itemTitles.slice(0, levelsOf(finding)).map((title, level) => (
          <ChoiceRow
            key={title}
            leftTitle={title}
            value={items[level]?.name ?? (level ? '' : strings.pleaseSelect)}
            onPress={() => void this.chooseItem(level)}
          />
        ))}
        <QuestionRow
          leftTitle={strings.questionDesLeft}
          names={finding.selectedProblems.map(({ name }) => name)}
          onPress={this.openProblems}
        />
        <View style={[styles.remark, { backgroundColor: color.container }]}>
          <Text style={[styles.label, { color: color.textPrimary }]}>{strings.markExplain}</Text>
          <GrowingInput
            value={finding.markInfo}
            placeholder={strings.markPlaceholder}
            aria-label={strings.markExplain}
            onChangeText={(markInfo) => this.enter({ markInfo })}
            style={styles.input}
          />
        </View>
        <View style={{ backgroundColor: color.container }}>
          <Text style={[styles.photos, { color: color.textSecondary }]}>{strings.uploadImgTip}</Text>
          <PhotoTiles tiles={this.tiles} />
        </View>
      </ScrollView>
    );
  }

  render() {
    const { strings } = this;
    const { finding, isStored, problems, isTyping } = this.state;
    return (
      <View style={this.styles.containerView}>
        <BackKey onPress={this.leave} />
        {this.renderNavBar({
          title: strings.myCheckTitle,
          leftButton: this.renderLeftButton({ onPress: this.leave }),
          rightButton: isStored
            ? this.renderRightButton({ title: strings.checkDelete, onPress: this.remove })
            : undefined,
        })}
        {this.renderForm()}
        {!isTyping && (
          <TouchableOpacity
            role="button"
            style={[styles.save, { backgroundColor: this.color.primary }]}
            onPress={this.save}
          >
            <Text style={styles.saveText}>{strings.saveText}</Text>
          </TouchableOpacity>
        )}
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
  remark: { flexDirection: 'row', paddingHorizontal: 16, paddingVertical: 12, marginBottom: 10 },
  label: { fontSize: 15, lineHeight: 22, marginRight: 16 },
  input: { flex: 1, minHeight: 30 },
  photos: { fontSize: 13, lineHeight: 18, paddingHorizontal: 16, paddingVertical: 12 },
  save: { height: 48, alignItems: 'center', justifyContent: 'center' },
  saveText: { fontSize: 16, color: '#ffffff' },
});
