import { FormPage, rowsOf } from '@app/components/form';
import { type PhotoTile, PhotoTiles } from '@app/components/inspection/PhotoTiles';
import { CascadePicker } from '@app/components/tree/CascadePicker';
import { eventBus } from '@app/services/events';
import { globals } from '@app/services/globals';
import { host, Platform } from '@app/services/native/host';
import { color } from '@app/services/theme';
import { createRef, type ReactNode } from 'react';
import { View } from 'react-native';
import { deliveryCheckStore as store } from '../store/deliveryCheckStore';
import { idOf, isPicture, newCode, type QuestionRecord, shownAddress } from '../store/records';
import { findItem, newestTree, type ReferenceNode, readTree, type TreeName } from '../store/trees';
import { questionDraft } from '../store/unfinished';
import {
  BARE,
  descriptionFor,
  GOODS,
  HOUSE,
  newPicture,
  otherPictures,
  problemOf,
  type Question,
  startingFrom,
  withPictures,
} from './question';

interface EditParams {
  /** 0 before the handover, 1 at it, 2 found during its recheck. */
  editType: 0 | 1 | 2;
  taskCode?: string;
  houseCode?: string;
  deliveryType?: string;
  data?: QuestionRecord;
}

type Trees = Record<TreeName, readonly ReferenceNode[]>;

const MOST_PICTURES = 6;
const { either, opened, text, own, shown } = rowsOf<Question>();

/** One problem of a unit: where it is, what is wrong, and its pictures. */
export class QuestionEditPage extends FormPage<'deliveryCheckBuild', EditParams, Question, Trees> {
  private stored = this.props.data;
  private unit =
    this.stored?.delivery_id ?? idOf({ code: this.props.taskCode, houseCode: this.props.houseCode });
  private place = `${this.unit}${this.stored?.code ?? ''}`;
  /** At the handover two pictures say where it is and what it is. */
  private hasPlaces = this.props.editType > 0;
  private spaces = createRef<CascadePicker<ReferenceNode>>();
  private items = createRef<CascadePicker<ReferenceNode>>();

  state = this.begin(startingFrom(this.stored, this.props.deliveryType));
  protected title = '编辑问题';
  protected kept = { as: questionDraft(this.place), of: this.place };
  protected leaving = { asks: '确认放弃已填写的内容?' };
  protected sending = { text: '保存', isFixed: true };
  protected failText = '保存当前问题出现问题请重试';
  protected look = { isRight: true };

  componentDidMount() {
    void this.busily(async () => {
      const [spaces, problems] = await Promise.all([readTree('spaces'), readTree('problems')]);
      if (this.life.isOver) return;
      if (!spaces) this.toast('空间布局获取出现问题');
      this.know({ spaces, problems });
    });
  }

  /** What a weak line has kept from this phone comes when it is wanted. */
  private withTree(name: TreeName, go: () => void) {
    // Only the last tap opens something.
    this.life.forget('tree');
    if (this.state.known[name]?.length) return go();
    const newest = newestTree(name, (tree) => this.know({ [name]: tree }, go));
    this.fetch({ ...newest, kind: 'tree', loading: true });
  }

  protected rows = () => {
    const files = (this.stored?.enclosure ?? []).filter((each) => !isPicture(each));
    return [
      either('acceptanceCategory', '问题类型', { options: [HOUSE, GOODS] }),
      opened('spaceLayoutName', '空间布局', {
        open: () => this.withTree('spaces', () => this.spaces.current?.show()),
      }),
      opened('engineeringCategoryName', '验收项', {
        open: () => this.withTree('problems', () => this.items.current?.show()),
      }),
      opened('questionDescName', '问题描述', {
        open: () => this.withTree('problems', this.chooseDescriptions),
      }),
      text('remarks', '备注说明', { placeholder: '请输入备注' }),
      own('enclosure', '问题图片', {
        group: '问题图片',
        draw: () => (
          <View style={{ paddingTop: 16 }}>
            <PhotoTiles tiles={this.tiles} />
          </View>
        ),
      }),
      ...(files.length
        ? [shown('附件', files.map(({ materialFileName }) => materialFileName).join('、'), { group: true })]
        : []),
    ];
  };

  protected entered({ acceptanceCategory, code }: Partial<Question>) {
    if (code) void this.dropSaved(code);
    // It stays the same one, however often it is saved.
    const named = this.values.code ? undefined : { code: newCode() };
    if (!acceptanceCategory) return named;
    if (this.props.deliveryType !== BARE)
      return { ...named, ...descriptionFor(acceptanceCategory, this.values) };
    if (acceptanceCategory === GOODS) this.toast('交付标准毛坯不可选择问题来源为物品');
    this.forget('acceptanceCategory');
  }

  /** The app can have ended between a problem's saving and the end of its draft: what follows is another one. */
  private async dropSaved(code: string) {
    if ((await store.hasQuestion(code)) && !this.life.isOver)
      this.forget(...(Object.keys(this.values) as (keyof Question)[]));
  }

  private get descriptions() {
    const { problems = [] } = this.state.known;
    return findItem(problems, this.values.engineeringCategoryCode ?? '')?.descriptions ?? [];
  }

  private chooseDescriptions = () => {
    if (!this.descriptions.length) return this.toast('请选择验收项');
    this.router.jumpToPage('chooseProblemPage', {
      data: this.descriptions,
      questionDescName: this.values.questionDescName,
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
    const free = MOST_PICTURES - otherPictures(this.values).length;
    if (free <= 0) return this.toast('最多上传六张图片');
    const picked = await this.pick(free);
    const pictures = [...otherPictures(this.values), ...picked.map(newPicture)];
    this.enter({ enclosure: withPictures(this.values, pictures) });
  };

  private get tiles(): PhotoTile[] {
    const { values } = this;
    const place = (label: string, field: 'positionClassUrl' | 'detailsClassUrl') => ({
      key: field,
      label,
      address: values[field] && shownAddress(values[field]),
      onPress: () => void this.pickPlace(field),
      onDelete: () => this.enter({ [field]: '' }),
    });
    const label = this.hasPlaces ? '其他图' : undefined;
    const others = otherPictures(values);
    const without = (picture: (typeof others)[number]) => others.filter((each) => each !== picture);
    return [
      ...(this.hasPlaces ? [place('方位图', 'positionClassUrl'), place('细节图', 'detailsClassUrl')] : []),
      ...others.map((picture, at) => ({
        key: `${at}${picture.materialClassUrl}`,
        label,
        address: shownAddress(picture.materialClassUrl ?? ''),
        onDelete: () => this.enter({ enclosure: withPictures(values, without(picture)) }),
      })),
      { key: 'add', label, onPress: () => void this.pickOthers() },
    ];
  }

  protected problem = (question: Question) =>
    problemOf(question, this.descriptions.length > 0, this.hasPlaces);

  protected async send(question: Question) {
    const { editType, taskCode = this.stored?.delivery_code } = this.props;
    await store.addQuestion({
      ...question,
      type: editType === 2 ? '1' : '0',
      delivery_code: taskCode,
      delivery_id: this.unit,
    } as QuestionRecord);
    eventBus.emit('UPLOADFORCHECKDATA');
  }

  private remove = async () => {
    if (!(await this.confirmed('是否删除此问题？'))) return;
    await this.busily(
      async () => {
        await store.deleteQuestion(this.stored!);
        eventBus.emit('UPLOADFORCHECKDATA');
        this.router.jumpPop();
      },
      { failText: '删除问题失败，请重试' },
    );
  };

  protected barButton = () =>
    this.stored && this.renderRightButton({ title: '删除', color: color.checkRoomRed, onPress: this.remove });

  protected around = (rows: ReactNode) => (
    <>
      {rows}
      <CascadePicker
        ref={this.spaces}
        nodes={this.state.known.spaces ?? []}
        onSelected={(path) =>
          this.enter({
            spaceLayoutName: path.map(({ name }) => name).join('-'),
            spaceLayoutCode: path.at(-1)!.code,
          })
        }
      />
      <CascadePicker
        ref={this.items}
        nodes={this.state.known.problems ?? []}
        onSelected={(path) => {
          const { name, code } = path.at(-1)!;
          this.enter({ engineeringCategoryName: name, engineeringCategoryCode: code });
        }}
      />
    </>
  );
}
