import { DayWatch } from '@app/components/base/daily';
import { FormPage, rowsOf, ValueLine } from '@app/components/form';
import { PickerField } from '@app/components/formRow/PickerField';
import { FeedbackTextArea } from '@app/components/planNodes/feedback/FeedbackRows';
import { eventBus } from '@app/services/events';
import { globals } from '@app/services/globals';
import { host } from '@app/services/native/host';
import { ask } from '@app/services/request/ask';
import { Delivery } from '@app/services/request/delivery';
import { marksOfFailed, sendPictures } from '@app/services/request/sendPictures';
import { uuidGenerator } from '@app/services/tools/uuidGenerator';
import { createRef, type ReactNode } from 'react';
import { TouchableOpacity } from 'react-native';
import { type ImageProgressReport, type PlaceFilter, placeOf, type ResourceItem } from '../reports';
import { CrumbsNavigation, type Place } from './CrumbsNavigation';
import { ReportImages } from './ReportImages';
import {
  imagesOf,
  isUnchanged,
  keptImages,
  MOST_IMAGES,
  type NewImage,
  newReport,
  placeText,
  type ReportForm,
  reportChanges,
  reportName,
  typeOf,
} from './reportForm';

interface Params {
  /** 0: a new report, 1: `data` is changed. */
  type?: 0 | 1;
  data?: ImageProgressReport;
  otherData?: PlaceFilter;
}

interface Known {
  /** Of the chosen stage area; absent until there was an answer. */
  buildingSelectData: ResourceItem[];
  /** How far the pictures are, by their place. */
  marks: (string | undefined)[];
}

const newIdentifier = async () => (await uuidGenerator.getRandomUUID()).toUpperCase();

const { shown, opened, own } = rowsOf<ReportForm>();

/** A photo report to file, or to change. Its pictures go up first, and only when all are there the report follows. */
export class FsEditPage extends FormPage<'figureSchedule', Params, ReportForm, Known> {
  private report = this.props.data ?? {};
  private isNew = this.props.type !== 1;
  private picker = createRef<CrumbsNavigation>();

  state = this.begin({ remark: this.report.reportDescribe ?? '', added: [], deleteImg: [], notes: {} });
  protected title = '汇报进度';
  protected look = { isRight: true };
  protected sending = { text: '完成', isInBar: true, tellsItself: true };
  protected kept = { as: `figureSchedule${this.report.reportCode ?? ''}` };
  protected leaving = { asks: '退出是否保存已填写的内容', keeps: true };

  private codeOfSent = async ({ Code, ProjectCode, StageAreaCode }: ReturnType<typeof newReport>) => {
    const body = { projectCode: ProjectCode, areaCode: StageAreaCode };
    const reports = await ask<ImageProgressReport[]>({
      url: this.apis.get,
      by: 'post',
      changes: false,
      body,
    });
    return reports?.find(({ reportCode }) => reportCode === Code)?.reportCode;
  };

  protected delivery = new Delivery(this.isNew ? this.codeOfSent : undefined);
  /** Of a new report, which the phone names. */
  private ownCode = newIdentifier();

  protected rows = ({ buildingSelectData, marks }: Partial<Known>) => [
    shown('报告名称', this.isNew ? reportName() : this.report.reportTitle),
    ...(this.isNew
      ? [
          opened('place', '选择项目', {
            placeholder: '请选择城市项目期区',
            required: '请选择城市、项目、期区后再尝试提交',
            shown: (place?: Place) => place && placeText(place),
            open: () => this.picker.current?.toggle(),
          }),
          own('building', '选择楼栋', {
            required: '请选择楼栋后再尝试提交',
            draw: (building: ResourceItem | undefined, set) =>
              this.renderBuilding(building, set, buildingSelectData),
          }),
        ]
      : [shown('选择项目', placeOf(this.report)), shown('选择楼栋', this.report.buildingName)]),
    own('remark', '报告描述', {
      draw: (text: string, set) => (
        <FeedbackTextArea
          label="报告描述"
          placeholder="请输入描述报告"
          minHeight={100}
          isPlain
          value={text}
          onchangeText={set}
        />
      ),
    }),
    own('added', '图片', {
      required: this.isNew && '请至少选择一份附件',
      draw: (_, __, form) => (
        <ReportImages
          images={imagesOf(this.report, form)}
          marks={marks}
          onOpen={this.openImage}
          onRemove={this.removeImage}
          onAdd={this.addImages}
        />
      ),
    }),
  ];

  private renderBuilding(
    building: ResourceItem | undefined,
    set: (building?: ResourceItem) => void,
    choices: readonly ResourceItem[] = [],
  ) {
    const label = '选择楼栋';
    const line = (
      <ValueLine
        isRight
        isRequired
        hasArrow
        label={label}
        text={building?.name}
        placeholder="请先选择项目再选择楼栋"
      />
    );
    if (!choices.length) {
      return (
        <TouchableOpacity role="button" onPress={this.tellNoBuildings}>
          {line}
        </TouchableOpacity>
      );
    }
    return (
      <PickerField
        cols={1}
        title={label}
        data={choices.map(({ name = '' }, value) => ({ value, label: name }))}
        value={[choices.findIndex(({ code }) => code === building?.code)]}
        onOk={([at]) => set(choices[Number(at)])}
      >
        {line}
      </PickerField>
    );
  }

  /** Where the question for them failed, another one may do better. */
  private tellNoBuildings = () => {
    this.toast('暂无楼栋可选');
    if (!this.state.known.buildingSelectData) this.askForBuildings();
  };

  /** A building belongs to its place. */
  private choosePlace = (place: Place) => this.enter({ place, building: undefined });

  protected entered({ place }: Partial<ReportForm>) {
    if (place) this.know({ buildingSelectData: undefined }, this.askForBuildings);
  }

  private askForBuildings = () => {
    const { place } = this.values;
    if (!place) return;
    this.fetch<ResourceItem[]>({
      url: this.apis.getResource,
      by: 'post',
      body: {
        type: 3,
        cityCode: place.citySelectedObj.code,
        projectCode: place.projectSelectedObj.code,
        stageAreaCode: place.stageAreaSelectedObj.code,
      },
      kind: 'buildings',
      loading: true,
      take: (found) => {
        const buildings = Array.isArray(found) ? found : [];
        this.know({ buildingSelectData: buildings });
        if (!this.values.building) this.enter({ building: buildings[0] });
      },
      failed: () => {},
    });
  };

  private addImages = async () => {
    const maxCount = MOST_IMAGES - imagesOf(this.report, this.values).length;
    if (maxCount <= 0) return this.toast('最多上传三张图片');
    globals.isVirtualBackground = true;
    const album = { maxCount, tagString: 'activity_detailed_picture', isEdite: false };
    const picked = await host.ImageManager.launchImageLibrary(album).catch(() => []);
    const added = await Promise.all(
      picked.map(
        async ({ filePath, absoluteFilePath }): Promise<NewImage> => ({
          type: typeOf(absoluteFilePath ?? filePath),
          filePath,
          note: '',
          code: await newIdentifier(),
          fileId: '',
          resourceId: '',
        }),
      ),
    );
    if (added.length) this.changeImages({ added: [...this.values.added, ...added] });
  };

  private removeImage = (at: number) => {
    const { added, deleteImg } = this.values;
    const kept = keptImages(this.report, this.values);
    if (at < kept.length) this.changeImages({ deleteImg: [...deleteImg, kept[at].code ?? ''] });
    else this.changeImages({ added: added.filter((_, place) => place !== at - kept.length) });
  };

  /** The marks are those of places. */
  private changeImages(images: Partial<ReportForm>) {
    this.know({ marks: undefined });
    this.enter(images);
  }

  private openImage = (currentIndex: number) => {
    const data = imagesOf(this.report, this.values).map((image) => ({ ...image }));
    this.router.jumpToPage('pkpImageDetail', {
      data,
      currentIndex,
      editableForNote: true,
      onNote: () => {
        const notes = new Map(data.map(({ code, note = '' }) => [code, note]));
        const own = keptImages(this.report, this.values).map(({ code = '' }) => [code, notes.get(code)]);
        this.enter({
          notes: Object.fromEntries(own),
          added: this.values.added.map((image) => ({ ...image, note: notes.get(image.code) ?? '' })),
        });
      },
    });
  };

  protected problem = (form: ReportForm) =>
    !this.isNew && isUnchanged(this.report, form)
      ? { text: '请对附件或报告描述进行修改方可提交', at: '' }
      : undefined;

  protected refused() {
    this.toast(this.isNew ? '提交失败请重试' : '更新失败，请重试');
  }

  /** A picture belongs to one report: what was kept of a former one goes into another under a name of its own. */
  private async named(form: ReportForm): Promise<ReportForm> {
    const resourceId = this.report.reportCode ?? this.delivery.before?.sent.Code ?? (await this.ownCode);
    if (form.added.every((image) => image.resourceId === resourceId)) return form;
    const added = await Promise.all(
      form.added.map(async (image) =>
        image.resourceId === resourceId ? image : { ...image, resourceId, fileId: await newIdentifier() },
      ),
    );
    this.enter({ added });
    return { ...form, added };
  }

  protected async send(entered: ReportForm) {
    const form = await this.named(entered);
    if (!(await this.sendImages(form))) {
      this.toast('附件上传失败请重试！');
      return false;
    }
    const sent = this.life.wait(this.isNew ? '正在上传数据···' : '正在修改数据···');
    const question = this.isNew
      ? { url: this.apis.create, body: newReport(form) }
      : { url: this.apis.update, body: reportChanges(this.report, form) };
    await this.delivery.send({ by: 'post', ...question }).finally(sent);
    eventBus.emit('refreshReportList');
    if (!this.isNew) return () => this.router.jumpPopTo('figureSchedule');
  }

  /** All at the same time. Whether the server has every one of them. */
  private async sendImages(form: ReportForm) {
    const { added } = form;
    if (!added.length) return true;
    const before = keptImages(this.report, form).map(() => undefined);
    const tell = (marks: Known['marks']) => this.know({ marks: [...before, ...marks] });
    const pictures = added.map(({ filePath: path, type, fileId, resourceId }) => ({
      url: this.apis.saveFile,
      path,
      ending: type.slice(1),
      type: 'jpeg/png',
      fields: { FileId: fileId, ResourceId: resourceId, Class: '4' },
    }));
    const sent = this.life.wait('正在上传附件···');
    const failed = await sendPictures(pictures, { tell });
    sent();
    if (failed.length) tell(marksOfFailed(added.length, failed));
    return !failed.length;
  }

  protected around = (rows: ReactNode) => (
    <>
      {rows}
      {this.isNew && (
        <CrumbsNavigation ref={this.picker} moduleName="figureSchedule" onSure={this.choosePlace} />
      )}
      <DayWatch onChange={() => this.know({})} />
    </>
  );
}
