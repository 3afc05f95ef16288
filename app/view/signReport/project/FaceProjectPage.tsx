import { BasePage } from '@app/components/base';
import { type FormField, FormRows, problemOf } from '@app/components/form';
import { ListSheet } from '@app/components/kit/ListSheet';
import type { PopupPage } from '@app/components/kit/PopupPage';
import type { Refusal } from '@app/services/request/ask';
import { createRef, type RefObject } from 'react';
import { ScrollView, View } from 'react-native';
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

interface State {
  record: FaceProjectRecord;
  meetingTyeData: readonly Stage[];
  majorData: readonly Speciality[];
}

const nothing: FaceProjectRecord = {
  projectName: '',
  projectCode: '',
  meetingTypeCode: '',
  meetingTypeName: '',
  projectProfessionalLineName: '',
  projectProfessionalLineCode: '',
};

const BUDGET = '财务预算专业';

/** Tells which project a report is about, at which stage, and whose work it touches. */
export class FaceProjectPage extends BasePage<'signReport', Params, State> {
  state: State = {
    record: { ...nothing, ...this.props.businessOrientedData },
    meetingTyeData: [],
    majorData: [],
  };
  private stageSheet = createRef<PopupPage>();
  private specialitySheet = createRef<PopupPage>();

  private fields: FormField<FaceProjectRecord>[] = [
    {
      key: 'projectName',
      label: '项目名称',
      kind: 'opened',
      placeholder: '请选择项目名称',
      required: '请先选择项目名称',
      open: () => this.searchProject(),
    },
    {
      key: 'meetingTypeName',
      label: '涉及阶段',
      kind: 'opened',
      placeholder: '请选择',
      required: '请先选择设计阶段',
      open: () => this.openList(this.stageSheet, this.state.meetingTyeData, this.loadStages),
    },
    {
      key: 'projectProfessionalLineName',
      label: '涉及专业',
      kind: 'opened',
      placeholder: '请选择',
      required: '请先选择涉及专业',
      open: () => this.openList(this.specialitySheet, this.state.majorData, this.loadSpecialities),
    },
  ];

  componentDidMount() {
    this.loadStages();
    this.loadSpecialities();
  }

  private failed = (text: string, { body }: Refusal) => {
    if (body) this.toast(body.errMessage || text);
  };

  private loadStages = (then?: () => void) =>
    this.fetch<Stage[] | null>({
      url: this.apis.urlForProjectMeetingList,
      loading: !!then,
      take: (found) => this.setState({ meetingTyeData: found ?? [] }, then),
      failed: this.failed,
    });

  private loadSpecialities = (then?: () => void) =>
    this.fetch<Array<Omit<Speciality, 'isChecked'>> | null>({
      url: this.apis.urlForMajorTree,
      loading: !!then,
      take: (found) => {
        const chosen = this.state.record.projectProfessionalLineCode.split(';');
        const majorData = (found ?? []).map((each) => ({ ...each, isChecked: chosen.includes(each.code) }));
        this.setState({ majorData }, then);
      },
      failed: this.failed,
    });

  private change(changed: Partial<FaceProjectRecord>) {
    this.setState(({ record }) => ({ record: { ...record, ...changed } }));
  }

  private searchProject() {
    const callback = (project: SignProjectItem | null) => {
      if (project) this.change({ projectName: project.devProjectName, projectCode: project.projectCode });
    };
    this.router.jumpToPage('selectProject', { callback });
  }

  /** A list that has not arrived is asked for again. */
  private openList(
    sheet: RefObject<PopupPage | null>,
    list: readonly unknown[],
    load: (then: () => void) => void,
  ) {
    if (!this.state.record.projectName) return this.toast('请选择项目');
    if (list.length) sheet.current?.show();
    else load(() => sheet.current?.show());
  }

  private tick = (at: number) =>
    this.setState(({ majorData }) => ({
      majorData: majorData.with(at, { ...majorData[at], isChecked: !majorData[at].isChecked }),
    }));

  private chooseSpecialities = () => {
    const chosen = this.state.majorData.filter(({ isChecked }) => isChecked);
    this.change({
      projectProfessionalLineName: chosen.map(({ name }) => `${name};`).join(''),
      projectProfessionalLineCode: chosen.map(({ code }) => `${code};`).join(''),
      isTransfer: chosen.some(({ name }) => name === BUDGET) || undefined,
    });
    this.specialitySheet.current?.dismiss();
  };

  private save = () => {
    const { record } = this.state;
    const problem = problemOf(this.fields, record);
    if (problem) return this.toast(problem);
    const { isTransfer, ...answer } = record;
    this.props.callback(isTransfer ? { ...answer, isTransfer } : answer);
    this.router.jumpPop();
  };

  render() {
    const { record, meetingTyeData, majorData } = this.state;
    const rightButton = this.renderRightButton({ title: '保存', onPress: this.save });
    return (
      <View style={this.styles.containerView}>
        {this.renderNavBar({ title: '面向项目', rightButton })}
        <ScrollView>
          <FormRows fields={this.fields} values={record} onChange={() => {}} />
        </ScrollView>
        <ListSheet
          ref={this.stageSheet}
          title="涉及阶段"
          entries={meetingTyeData}
          nameOf={({ stageName }) => stageName}
          onPick={({ stageName, code }) => this.change({ meetingTypeName: stageName, meetingTypeCode: code })}
        />
        <SpecialityPopup
          ref={this.specialitySheet}
          defaultValue={majorData}
          callback={this.tick}
          changeValue={this.chooseSpecialities}
        />
        {this.renderLoading()}
      </View>
    );
  }
}
