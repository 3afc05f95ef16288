import { BasePage } from '@app/components/base';
import { type Kept, KeptEntries } from '@app/components/form/KeptEntries';
import { type PhotoTile, PhotoTiles } from '@app/components/inspection/PhotoTiles';
import { ButtonsRow } from '@app/components/inspection/questionRows';
import { FactRow, InputRow, SectionTitle, SelectRow } from '@app/components/inspection/roomRows';
import { CascadePicker } from '@app/components/tree/CascadePicker';
import { eventBus } from '@app/services/events';
import { globals } from '@app/services/globals';
import { host, Platform } from '@app/services/native/host';
import { draftOf } from '@app/services/storage/draft';
import { color } from '@app/services/theme';
import { createRef } from 'react';
import { ScrollView, StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { deliveryCheckStore as store } from '../store/deliveryCheckStore';
import { idOf, isPicture, type QuestionRecord, shownAddress } from '../store/records';
import { findItem, type ReferenceNode, readTree } from '../store/trees';
import {
  BARE,
  GOODS,
  HOUSE,
  newPicture,
  otherPictures,
  problemOf,
  type Question,
  startingFrom,
  withPictures,
  withSource,
} from './question';

interface EditParams {
  /** 0 before the handover, 1 at it, 2 found during its recheck. */
  editType: 0 | 1 | 2;
  taskCode?: string;
  houseCode?: string;
  deliveryType?: string;
  data?: QuestionRecord;
}

interface EditState {
  question: Question;
  spaceLayoutData: readonly ReferenceNode[];
  problems: readonly ReferenceNode[];
}

const MOST_PICTURES = 6;

/** One problem of a unit: where it is, what is wrong, and its pictures. */
export class QuestionEditPage extends BasePage<'deliveryCheckBuild', EditParams, EditState> {
  state: EditState = {
    question: startingFrom(this.props.data, this.props.deliveryType),
    spaceLayoutData: [],
    problems: [],
  };
  private spaces = createRef<CascadePicker<ReferenceNode>>();
  private items = createRef<CascadePicker<ReferenceNode>>();
  private isStored = !!this.props.data;
  private place =
    this.props.data?.code ?? idOf({ code: this.props.taskCode, houseCode: this.props.houseCode });
  private draft = draftOf<Kept<Question>>(`deliveryQuestion${this.place}`);
  /** At the handover two pictures say where it is and what it is. */
  private hasPlaces = this.props.editType > 0;

  componentDidMount() {
    void this.busily(async () => {
      const [spaces, problems] = await Promise.all([readTree('spaces'), readTree('problems')]);
      if (!spaces.length) this.toast('空间布局获取出现问题');
      if (!this.life.isOver) this.setState({ spaceLayoutData: spaces, problems });
    });
  }

  private enter(change: Partial<Question>) {
    this.setState(({ question }) => ({ question: { ...question, ...change } }));
  }

  private async restore(kept: Question) {
    // The app can have ended between its saving and the end of its draft: what follows is another problem.
    const isSaved = !this.isStored && (await store.hasQuestion(kept.code ?? ''));
    if (!isSaved && !this.life.isOver) this.enter(kept);
  }

  private get descriptions() {
    const { question, problems } = this.state;
    return findItem(problems, question.engineeringCategoryCode ?? '')?.descriptions ?? [];
  }

  private chooseSource = (source: string) => {
    if (this.props.deliveryType !== BARE)
      this.setState(({ question }) => ({ question: withSource(question, source) }));
    else if (source === GOODS) this.toast('交付标准毛坯不可选择问题来源为物品');
  };

  private chooseDescriptions = () => {
    if (!this.descriptions.length) return this.toast('请选择验收项');
    this.router.jumpToPage('chooseProblemPage', {
      data: this.descriptions,
      questionDescName: this.state.question.questionDescName,
      completeCallback: ({ label, value }: { label: string; value: string }) =>
        this.enter({ questionDescName: label, questionDescCode: value }),
    });
  };

  private async pick(maxCount: number) {
    globals.isVirtualBackground = true;
    const options = { maxCount, tagString: 'activity_detailed_picture', isEdite: false };
    const picked = await host.ImageManager.launchImageLibrary(options).catch(() => []);
    const prefix = (path: string) =>
      Platform.OS === 'android' && !path.includes('file://') ? `file://${path}` : path;
    return this.life.isOver ? [] : picked.map(({ filePath }) => prefix(filePath));
  }

  private async pickPlace(field: 'positionClassUrl' | 'detailsClassUrl') {
    const [address] = await this.pick(1);
    if (address) this.enter({ [field]: address });
  }

  private pickOthers = async () => {
    const free = MOST_PICTURES - otherPictures(this.state.question).length;
    if (free <= 0) return this.toast('最多上传六张图片');
    const picked = await this.pick(free);
    this.setState(({ question }) => {
      const pictures = [...otherPictures(question), ...picked.map(newPicture)];
      return { question: { ...question, enclosure: withPictures(question, pictures) } };
    });
  };

  private get tiles(): PhotoTile[] {
    const { question } = this.state;
    const place = (label: string, field: 'positionClassUrl' | 'detailsClassUrl') => {
      const address = question[field] && shownAddress(question[field]);
      return {
        key: field,
        label,
        address,
        onPress: () => void this.pickPlace(field),
        onDelete: () => this.enter({ [field]: '' }),
      };
    };
    const label = this.hasPlaces ? '其他图' : undefined;
    const others = otherPictures(question);
    return [
      ...(this.hasPlaces ? [place('方位图', 'positionClassUrl'), place('细节图', 'detailsClassUrl')] : []),
      ...others.map((picture, at) => ({
        key: `${at}${picture.materialClassUrl}`,
        label,
        address: shownAddress(picture.materialClassUrl ?? ''),
        onDelete: () =>
          this.enter({
            enclosure: withPictures(
              question,
              others.filter((each) => each !== picture),
            ),
          }),
      })),
      { key: 'add', label, onPress: () => void this.pickOthers() },
    ];
  }

  private leave() {
    void this.draft.drop();
    eventBus.emit('UPLOADFORCHECKDATA');
    this.router.jumpPop();
  }

  private save = () => {
    const { editType, taskCode, houseCode, data } = this.props;
    const { question } = this.state;
    const problem = problemOf(question, this.descriptions.length > 0, this.hasPlaces);
    if (problem) return this.toast(problem);
    const record = {
      ...question,
      type: editType === 2 ? '1' : '0',
      delivery_code: taskCode ?? data?.delivery_code,
      delivery_id: data?.delivery_id ?? idOf({ code: taskCode, houseCode }),
    } as QuestionRecord;
    void this.busily(
      async () => {
        await store.addQuestion(record);
        this.leave();
      },
      { failed: () => this.toast('保存当前问题出现问题请重试') },
    );
  };

  private remove = async () => {
    if (await this.confirmed('是否删除此问题？'))
      void this.busily(
        async () => {
          await store.deleteQuestion(this.state.question.code!);
          this.leave();
        },
        { failed: () => this.toast('删除问题失败，请重试') },
      );
  };

  private renderForm() {
    const { question } = this.state;
    const files = question.enclosure.filter((each) => !isPicture(each));
    return (
      <ScrollView style={{ flex: 1 }}>
        <KeptEntries
          draft={this.draft}
          of={this.place}
          entries={question}
          onRestore={(kept) => void this.restore(kept)}
          isSending={() => this.life.isBusy}
        />
        <ButtonsRow
          leftTitle="问题类型"
          names={[HOUSE, GOODS]}
          selected={question.acceptanceCategory ?? ''}
          selectedButton={this.chooseSource}
        />
        <SelectRow
          title="空间布局"
          value={question.spaceLayoutName || '请选择空间布局'}
          onPress={() => this.spaces.current?.show()}
        />
        <SelectRow
          title="验收项"
          value={question.engineeringCategoryName || '请选择验收项'}
          onPress={() => this.items.current?.show()}
        />
        <SelectRow
          title="问题描述"
          value={question.questionDescName || '请选择问题描述'}
          onPress={this.chooseDescriptions}
        />
        <InputRow
          title="备注说明"
          placeholder="请输入备注"
          value={question.remarks ?? ''}
          onChange={(remarks) => this.enter({ remarks })}
          isLast
        />
        <SectionTitle>问题图片</SectionTitle>
        <View style={styles.photos}>
          <PhotoTiles tiles={this.tiles} />
        </View>
        {files.length > 0 && (
          <FactRow
            title="附件"
            value={files.map(({ materialFileName }) => materialFileName).join('、')}
            isLast
          />
        )}
      </ScrollView>
    );
  }

  render() {
    const { spaceLayoutData, problems } = this.state;
    return (
      <View style={this.styles.containerView}>
        {this.renderNavBar({
          title: '编辑问题',
          rightButton: this.isStored
            ? this.renderRightButton({ title: '删除', color: color.checkRoomRed, onPress: this.remove })
            : undefined,
        })}
        {this.renderForm()}
        <TouchableOpacity role="button" style={styles.save} onPress={this.save}>
          <Text style={{ fontSize: 16, color: '#ffffff' }}>保存</Text>
        </TouchableOpacity>
        <CascadePicker
          ref={this.spaces}
          nodes={spaceLayoutData}
          onSelected={(path) =>
            this.enter({
              spaceLayoutName: path.map(({ name }) => name).join('-'),
              spaceLayoutCode: path.at(-1)!.code,
            })
          }
        />
        <CascadePicker
          ref={this.items}
          nodes={problems}
          onSelected={(path) => {
            const { name, code } = path.at(-1)!;
            this.enter({ engineeringCategoryName: name, engineeringCategoryCode: code });
          }}
        />
        {this.renderLoading()}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  save: { height: 48, alignItems: 'center', justifyContent: 'center', backgroundColor: color.primary },
  photos: { backgroundColor: color.container, paddingTop: 16 },
});
