import { BaseComponent } from '@app/components/base';
import { DividerLine } from '@app/components/formRow';
import type { PopupPage } from '@app/components/kit/PopupPage';
import { SignReportApi } from '@app/services/api/SignReportApi';
import { globals } from '@app/services/globals';
import { color } from '@app/services/theme';
import { createRef } from 'react';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import type { ApprovalStep } from '../records';
import { AddButton } from './AddButton';
import { type CommonApprovalEntry, CommonApprovalSheet } from './CommonApprovalSheet';
import { PersonsRow } from './PersonsRow';
import { StepNameDialog } from './StepNameDialog';

const MOST_PERSONS = 13;
const MOST_STEPS = 13;

interface SectionProps {
  procedure: readonly ApprovalStep[];
  onChange: (procedure: ApprovalStep[]) => void;
}

interface State {
  /** Absent until the server has answered. */
  commonApproval?: readonly CommonApprovalEntry[];
  /** The step that is being named; one behind the last is new. */
  named?: number;
  editTitle: string;
}

/** Who approves a report, step by step. */
export class ApprovalSection extends BaseComponent<SectionProps, State> {
  state: State = { editTitle: '' };
  private sheet = createRef<PopupPage>();

  componentDidMount() {
    this.getCommonApproval();
  }

  private getCommonApproval(then?: () => void) {
    this.fetch<CommonApprovalEntry[]>({
      url: SignReportApi.urlForApprovaList,
      body: { userCode: globals.userInfo?.id },
      take: (found) => this.setState({ commonApproval: found ?? [] }, then),
      failed: (_, { body }) => {
        if (then || body) this.toast('获取审批人列表失败');
      },
    });
  }

  private showModal = () => {
    const { commonApproval } = this.state;
    if (!commonApproval) return this.getCommonApproval(this.showModal);
    if (!commonApproval.length) return this.toast('没有常用审批人，请移步pc端添加');
    this.sheet.current?.show();
  };

  private getSignQuoteOftenApprovaData = ({ matterCode }: CommonApprovalEntry) => {
    const failed = () => this.toast('加载审批对象失败');
    this.sheet.current?.dismiss();
    this.fetch<ApprovalStep[]>({
      url: SignReportApi.urlForApprovaData,
      kind: 'steps',
      body: { userCode: globals.userInfo?.id, matterCode },
      // Without steps it takes nobody's place.
      take: (steps) => (steps?.length ? this.props.onChange(steps) : failed()),
      failed,
    });
  };

  private addActivity = () => {
    const { procedure } = this.props;
    if (procedure.length > MOST_STEPS) return this.toast('申请环节超过上限');
    const last = procedure.at(-1);
    // One step after the other: the last one wants its approvers first.
    this.editDialog(!last || last.approvalUser?.length ? procedure.length : procedure.length - 1);
  };

  private editDialog = (named: number) =>
    this.setState({ named, editTitle: this.props.procedure[named]?.activityName ?? '' });
  private closeDialog = () => this.setState({ named: undefined });

  private submitEditData = () => {
    const { named, editTitle: activityName } = this.state;
    if (named === undefined) return;
    if (!activityName.trim()) return this.toast('请填写环节名称');
    const { procedure, onChange } = this.props;
    const step = procedure[named] ?? { approvalUser: [], secondaryApproverUser: [] };
    onChange(procedure.toSpliced(named, 1, { ...step, activityName }));
    this.closeDialog();
  };

  private deleteDialog = async (step: ApprovalStep) => {
    if (await this.confirmed('是否删除该环节'))
      this.props.onChange(this.props.procedure.filter((each) => each !== step));
  };

  private renderPersons(at: number, title: string, list: 'approvalUser' | 'secondaryApproverUser') {
    const { procedure, onChange } = this.props;
    return (
      <PersonsRow
        title={title}
        placeholder="请添加审批人"
        persons={procedure[at][list]}
        most={MOST_PERSONS}
        onChange={(persons) => onChange(procedure.with(at, { ...procedure[at], [list]: persons }))}
      />
    );
  }

  private renderStep = (step: ApprovalStep, at: number) => {
    const button = (text: string, onPress: () => void) => (
      <TouchableOpacity role="button" aria-label={text + step.activityName} hitSlop={10} onPress={onPress}>
        <Text style={styles.buttonText}>{text}</Text>
      </TouchableOpacity>
    );
    return (
      <View key={at} style={styles.step}>
        <View style={styles.head}>
          <Text role="heading" style={[styles.title, styles.bold]}>
            {step.activityName}
          </Text>
          {button('编辑', () => this.editDialog(at))}
          {button('删除', () => this.deleteDialog(step))}
        </View>
        {this.renderPersons(at, '审批人', 'approvalUser')}
        <DividerLine />
        {this.renderPersons(at, '从审批', 'secondaryApproverUser')}
      </View>
    );
  };

  render() {
    const { procedure } = this.props;
    const { commonApproval = [], named, editTitle } = this.state;
    return (
      <>
        <View style={[styles.head, styles.step]}>
          <Text role="heading" style={styles.title}>
            审批<Text style={styles.warning}> *</Text>
          </Text>
          <TouchableOpacity role="button" hitSlop={8} style={styles.common} onPress={this.showModal}>
            <Text style={styles.link}>选择常用审批</Text>
          </TouchableOpacity>
          <AddButton label="添加环节" onPress={this.addActivity} />
        </View>
        {procedure.map(this.renderStep)}
        <CommonApprovalSheet
          ref={this.sheet}
          entries={commonApproval}
          onPick={this.getSignQuoteOftenApprovaData}
        />
        <StepNameDialog
          visible={named !== undefined}
          name={editTitle}
          onChange={(typed) => this.setState({ editTitle: typed })}
          onConfirm={this.submitEditData}
          onClose={this.closeDialog}
        />
      </>
    );
  }
}

const styles = StyleSheet.create({
  step: { marginTop: 10, backgroundColor: color.container },
  head: { minHeight: 44, paddingHorizontal: 16, flexDirection: 'row', alignItems: 'center', gap: 16 },
  title: { flex: 1, fontSize: 14, lineHeight: 20, color: color.textPrimary },
  bold: { fontWeight: 'bold' },
  common: {
    paddingHorizontal: 10,
    paddingVertical: 4,
    borderWidth: 1,
    borderRadius: 4,
    borderColor: color.primary,
  },
  buttonText: { fontSize: 14, color: color.primary },
  warning: { color: color.colorAlertButton },
  link: { fontSize: 13, color: color.primary },
});
