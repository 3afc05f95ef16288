/*
 * Asks for a project, a stage and the specialities concerned, and hands the answer to the
 * `callback` of the page that opened it. What the user has entered is in `values`, and the lists
 * from the server are in `known`. Both lists are requested at the start and once more when a row
 * is opened while its list is empty. Ticks live in `known` and reach the entered values when
 * `chooseSpecialities` runs.
 */
import { FormPage, rowsOf } from '@app/components/form';
import { ListSheet } from '@app/components/kit/ListSheet';
import type { PopupPage } from '@app/components/kit/PopupPage';
import type { Refusal } from '@app/services/request/ask';
import { color } from '@app/services/theme';
import { createRef, type ReactNode, type RefObject } from 'react';
import type { FaceProjectRecord, SignProjectItem } from '../records';
import { type Speciality, SpecialityPopup } from './SpecialityPopup';

interface Stage {
  stageName: string;
  code: string;
}

interface Params {
  callback: (record: FaceProjectRecord) => void;
  /** What an earlier visit has answered. */
  businessOrientedData?: FaceProjectRecord;
}

/**
 * Gives each text field a value, so that `loadSpecialities` can split the codes even on a first
 * visit.
 */
const nothing: FaceProjectRecord = {
  projectName: '',
  projectCode: '',
  meetingTypeCode: '',
  meetingTypeName: '',
  projectProfessionalLineName: '',
  projectProfessionalLineCode: '',
};

interface Known {
  stages: readonly Stage[];
  specialities: readonly Speciality[];
}

/**
 * Compared with the speciality's whole name, so it has to match what the server sends to the
 * letter.
 */
const BUDGET = '财务预算专业';

const { opened } = rowsOf<FaceProjectRecord>();

/** Tells which project a report is about, at which stage, and whose work it touches. */
export class FaceProjectPage extends FormPage<'signReport', Params, FaceProjectRecord, Known> {
  state = this.begin({ ...nothing, ...this.props.businessOrientedData });
  protected title = '面向项目';
  protected sending = { text: '保存', isInBar: true };
  protected look = { color: color.colorAlertButton };
  private stageSheet = createRef<PopupPage>();
  private specialitySheet = createRef<PopupPage>();

  protected rows = () => [
    opened('projectName', '项目名称', { required: '请先选择项目名称', open: this.searchProject }),
    opened('meetingTypeName', '涉及阶段', {
      placeholder: '请选择',
      required: '请先选择设计阶段',
      open: () => this.openList(this.stageSheet, 'stages', this.loadStages),
    }),
    opened('projectProfessionalLineName', '涉及专业', {
      placeholder: '请选择',
      required: '请先选择涉及专业',
      open: () => this.openList(this.specialitySheet, 'specialities', this.loadSpecialities),
    }),
  ];

  componentDidMount() {
    this.loadStages();
    this.loadSpecialities();
  }

  /**
   * The server's own message goes before the general text. A refusal without a body is passed over
   * in silence.
   */
  private failed = (text: string, { body }: Refusal) => {
    if (body) this.toast(body.errMessage || text);
  };

  private loadStages = (then?: () => void) =>
    this.fetch<Stage[]>({
      url: this.apis.urlForProjectMeetingList,
      loading: !!then,
      // `then` travels with the list because the continuation from `openList` looks for that list
      // in `known`, and would report no data if it ran earlier.
      take: (stages = []) => this.know({ stages }, then),
      failed: this.failed,
    });

  private loadSpecialities = (then?: () => void) =>
    this.fetch<Array<Omit<Speciality, 'isChecked'>>>({
      url: this.apis.urlForMajorTree,
      loading: !!then,
      take: (found = []) => {
        // Restores the ticks of an earlier answer. Codes are stored with a semicolon behind each,
        // so "12;15;" gives 12, 15 and an empty last part. Whole codes are compared: 12 does not
        // tick 123.
        const chosen = this.values.projectProfessionalLineCode.split(';');
        this.know(
          { specialities: found.map((each) => ({ ...each, isChecked: chosen.includes(each.code) })) },
          then,
        );
      },
      failed: this.failed,
    });

  private searchProject = () => {
    const callback = (project: SignProjectItem | null) => {
      if (project) this.enter({ projectName: project.devProjectName, projectCode: project.projectCode });
    };
    this.router.jumpToPage('selectProject', { callback });
  };

  /** A list that has not arrived is asked for again. */
  private openList(sheet: RefObject<PopupPage | null>, list: keyof Known, load: (then: () => void) => void) {
    if (!this.values.projectName) return this.toast('请选择项目');
    // A function and not a value, because the question is put twice: before the request and again
    // after its answer.
    const isThere = () => !!this.state.known[list]?.length;
    if (isThere()) sheet.current?.show();
    else load(() => (isThere() ? sheet.current?.show() : this.toast('暂无数据')));
  }

  private tick = (at: number) => {
    // `with` copies the list and the spread copies the entry, so the lists already handed to the
    // popup are not altered. `at` has to be the position in this full list.
    const { specialities = [] } = this.state.known;
    this.know({
      specialities: specialities.with(at, { ...specialities[at], isChecked: !specialities[at].isChecked }),
    });
  };

  private chooseSpecialities = () => {
    const chosen = (this.state.known.specialities ?? []).filter(({ isChecked }) => isChecked);
    // Codes 12 and 15 become "12;15;", the form that `loadSpecialities` takes apart again. Without
    // the budget speciality `isTransfer` is undefined, which also clears the flag of an earlier
    // choice.
    this.enter({
      projectProfessionalLineName: chosen.map(({ name }) => `${name};`).join(''),
      projectProfessionalLineCode: chosen.map(({ code }) => `${code};`).join(''),
      isTransfer: chosen.some(({ name }) => name === BUDGET) || undefined,
    });
    this.specialitySheet.current?.dismiss();
  };

  protected async send({ isTransfer, ...answer }: FaceProjectRecord) {
    // The key `isTransfer` is in the answer only when it is true; otherwise it is left out and not
    // passed as undefined.
    this.props.callback(isTransfer ? { ...answer, isTransfer } : answer);
  }

  protected around = (rows: ReactNode) => (
    <>
      {rows}
      <ListSheet
        ref={this.stageSheet}
        title="涉及阶段"
        entries={this.state.known.stages ?? []}
        nameOf={({ stageName }) => stageName}
        onPick={({ stageName, code }) => this.enter({ meetingTypeName: stageName, meetingTypeCode: code })}
      />
      <SpecialityPopup
        ref={this.specialitySheet}
        defaultValue={this.state.known.specialities ?? []}
        callback={this.tick}
        changeValue={this.chooseSpecialities}
      />
    </>
  );
}
