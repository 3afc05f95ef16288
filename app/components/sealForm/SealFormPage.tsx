import { BasePage } from '@app/components/base';
import type { FetchOptions } from '@app/components/base/life';
import { SwitchRow } from '@app/components/formRow';
import { alert } from '@app/components/kit/alert';
import { BackKey } from '@app/components/kit/backKey';
import type { DialogButton } from '@app/components/kit/DialogModal';
import { ListSheet } from '@app/components/kit/ListSheet';
import type { PopupPage } from '@app/components/kit/PopupPage';
import { PullScrollView } from '@app/components/kit/PullScrollView';
import { RefreshControl } from '@app/components/kit/RefreshControl';
import type { ProjectChoice } from '@app/components/searchBar/ProjectSearch';
import { globals } from '@app/services/globals';
import { host } from '@app/services/native/host';
import { Refusal } from '@app/services/request/ask';
import { Delivery } from '@app/services/request/delivery';
import type { Draft } from '@app/services/storage/draft';
import { sealApplication as texts } from '@app/services/strings/sealApplication';
import { words } from '@app/services/tools/words';
import { deepEqual } from 'fast-equals';
import { createRef, type ReactNode } from 'react';
import { View } from 'react-native';
import type { ApplicantOrg, ProfessionLine, SealTreeNode } from './records';
import { FormBox, PickedRow } from './rows';

export interface SealForm {
  userOrg?: ApplicantOrg;
  seal?: SealTreeNode;
  isHaveProject: boolean;
  projectData?: ProjectChoice;
  professionData?: ProfessionLine;
  /** The choice that those who approve belong to. */
  chainFor?: string;
  /** Of a draft: it was sent, and nobody knows whether it has arrived. */
  isPerhapsSent?: boolean;
}

interface State<F, K> {
  form: F;
  organizations: readonly ApplicantOrg[];
  isFetchingForOrg: boolean;
  professionDataSource: readonly ProfessionLine[];
  /** Another one shows the typed texts anew. */
  texts: number;
  /** What else the page has asked for. */
  known: K;
}

const LONGEST_LABEL = 12;

export function lineLabel({ name, roleName, aroleName = '' }: ProfessionLine) {
  const label = words`${name}-${roleName}${aroleName}`;
  return label.length > LONGEST_LABEL ? `${label.slice(0, -4)}....` : label;
}

/** An application around a seal: for an organisation, with or without a project, and with those who approve it. */
export abstract class SealFormPage<F extends SealForm, K extends object = {}> extends BasePage<
  'sealApplication' | 'sealCheckOut',
  {},
  State<F, K>
> {
  /** `this.begin(...)` with the form as it is when nothing has been entered. */
  abstract state: State<F, K>;
  protected abstract draft: Draft<F>;
  private lineSheet = createRef<PopupPage>();
  private delivery: Delivery = new Delivery(this.askAgain, () => this.keep());

  /** By what the server works out who approves. */
  protected abstract chainQuery(): object;
  protected abstract loadChain: () => void;
  /** The applicant's lines in the project are there. */
  protected abstract linesArrived(lines: readonly ProfessionLine[]): void;

  componentWillUnmount() {
    this.draft.leave();
  }

  protected begin = (form: F, known: K): State<F, K> => ({
    form,
    organizations: [],
    isFetchingForOrg: false,
    professionDataSource: [],
    texts: 0,
    known,
  });

  protected get form(): F {
    return this.state.form;
  }

  protected keep = () => this.draft.write({ ...this.form, isPerhapsSent: this.delivery.isUnsure });

  protected fill = (values: Partial<F> | Partial<SealForm>, then?: () => void) =>
    this.setState(({ form }) => ({ form: { ...form, ...values } }), then);

  /** The same for what the user has entered, or what follows from that. */
  protected change = (values: Partial<F> | Partial<SealForm>, then?: () => void) =>
    this.fill(values, () => {
      this.keep();
      then?.();
    });

  protected know = (known: Partial<K>) => this.setState((state) => ({ known: { ...state.known, ...known } }));

  protected async offerDraft(reading = this.draft.read()) {
    const kept = await reading;
    if (!kept || this.life.isOver) return;
    const restore = () => {
      this.delivery.isUnsure = !!kept.isPerhapsSent;
      this.setState(({ texts: shown }) => ({ texts: shown + 1 }));
      this.fill(kept, this.draftRestored);
      if (kept.projectData) this.loadLines(kept.projectData);
    };
    const answers: DialogButton[] = [
      { text: '放弃', style: 'cancel', onPress: () => void this.draft.drop() },
      { text: '继续', onPress: restore },
    ];
    // Whoever went on without an answer would write over it.
    alert(texts.tip, `${texts.undoneForEdit}，是否继续？`, answers, { cancelable: false });
  }

  protected draftRestored = () => {};

  protected loadOrganizations = () => {
    this.setState({ isFetchingForOrg: true });
    this.fetch<ApplicantOrg[]>({
      url: this.apis.urlForSealOrg,
      body: { userCode: globals.userInfo?.id },
      take: (found) => {
        this.setState({ organizations: found ?? [], isFetchingForOrg: false });
        this.organizationsArrived(
          found ?? [],
          found?.findLast(({ sideline }) => sideline === '0'),
        );
      },
      failed: () => this.setState({ isFetchingForOrg: false }),
    });
  };

  /** They do not come without a network, and nothing can be chosen before. */
  protected tellWithoutOrganization(text: string) {
    this.toast(text);
    if (!this.state.isFetchingForOrg && !this.state.organizations.length) this.loadOrganizations();
  }

  /** What the user has chosen stays. */
  protected organizationsArrived(_all: readonly ApplicantOrg[], main?: ApplicantOrg) {
    if (!this.form.userOrg) this.fill({ userOrg: main });
  }

  private switchProject = (isHaveProject: boolean) => {
    if (isHaveProject) {
      if (this.form.seal) this.change({ isHaveProject });
      else this.toast(this.sealFirst());
      return;
    }
    // What is still to come of the project must not fill in another one later.
    this.life.forget('lines');
    this.life.forget('projectPerson');
    this.changeProject({ isHaveProject }, this.loadChain);
  };

  private changeProject(chosen: Partial<SealForm>, then?: () => void) {
    this.setState({ professionDataSource: [] });
    const none = { projectData: undefined, professionData: undefined };
    this.change({ ...this.withoutProject, ...none, ...chosen }, then);
  }

  /** What was known of the project before. */
  protected withoutProject: Partial<F> = {};
  protected sealFirst = () => '请先选择印章';

  private searchProject = () => {
    host.Keyboard.dismiss();
    this.router.jumpToPage('projectSearch', {
      callback: (project: ProjectChoice) => {
        this.changeProject({ projectData: project });
        this.projectChosen(project);
        this.loadLines(project, (lines) => this.linesArrived(lines));
      },
    });
  };

  protected projectChosen(_project: ProjectChoice) {}

  private loadLines(
    { costCenter_ProjectCode: ProjectCode }: ProjectChoice,
    then: (lines: readonly ProfessionLine[]) => void = () => {},
  ) {
    this.fetch<ProfessionLine[]>({
      url: this.apis.professionLineApi,
      kind: 'lines',
      body: { ProjectCode, userCode: globals.userInfo?.id },
      loading: true,
      take: (found) => {
        const lines = found ?? [];
        this.setState({ professionDataSource: lines });
        then(lines);
      },
      failText: '',
      failed: (text, { isTold }) => {
        if (text) this.toast(text);
        if (isTold) then([]);
      },
    });
  }

  private get choice() {
    return JSON.stringify(this.chainQuery());
  }
  /** The choice that is asked for right now. */
  private asked?: string;

  protected askForChain<T>({ take, failed, ...question }: FetchOptions<T>) {
    const { choice } = this;
    this.asked = choice;
    this.fetch<T>({
      ...question,
      kind: 'chain',
      body: this.chainQuery(),
      loading: true,
      take: (found) => {
        this.asked = undefined;
        this.change({ chainFor: choice });
        take(found);
      },
      failed: (text, refusal) => {
        this.asked = undefined;
        this.toast(text);
        failed?.(text, refusal);
      },
    });
  }

  /** Tells what keeps the form from being sent. Nobody approves who was asked for with another choice. */
  protected isReady(problem: string | undefined, ofChain: () => string | undefined): boolean {
    const isAsking = !problem && this.form.chainFor !== this.choice;
    if (isAsking && this.asked !== this.choice) this.loadChain();
    const told = problem ?? (isAsking ? '请等待审批人加载完毕' : ofChain());
    if (told) this.toast(told);
    return !told;
  }

  protected chooseLine = (line: ProfessionLine) => this.change({ professionData: line }, this.loadChain);

  private openLines = () => {
    const { professionDataSource } = this.state;
    const { projectData } = this.form;
    if (professionDataSource.length > 1) this.lineSheet.current?.show();
    if (professionDataSource.length) return;
    this.toast('没有专业线数据可选');
    // They may not have come.
    if (projectData) this.loadLines(projectData, (lines) => this.linesArrived(lines));
  };

  /** Sends the application. Its server answers in one of two forms. */
  protected async send(url: string, body: object) {
    return this.busily(
      async () => {
        await this.delivery.send<any>({ url, by: 'post', body, isBare: true }, (reply) => {
          if (!(reply?.isSuccess ?? reply?.state))
            throw new Refusal(reply?.execptionInfo || reply?.message, reply);
        });
        await this.draft.drop();
        this.toast(texts.submitSuccess);
        this.router.jumpPop();
      },
      { failText: texts.requestFailed, failed: (text) => this.toast(text, 4) },
    );
  }

  /** Whoever came back before the server has answered would be offered the form, and send it twice. */
  private leave = () => (this.life.isBusy ? this.toast('正在提交，请稍候') : this.router.jumpPop());

  protected renderHead(title: string) {
    return (
      <>
        <BackKey onPress={this.leave} />
        {this.renderNavBar({ title, leftButton: this.renderLeftButton({ onPress: this.leave }) })}
      </>
    );
  }

  /** The form itself; pulling it down loads the organisations anew. */
  protected renderForm(rows: ReactNode) {
    return (
      <PullScrollView
        style={{ flex: 1 }}
        keyboardShouldPersistTaps="handled"
        refreshControl={
          <RefreshControl refreshing={this.state.isFetchingForOrg} onRefresh={this.loadOrganizations} />
        }
      >
        {rows}
      </PullScrollView>
    );
  }

  protected renderProject() {
    const { isHaveProject, projectData, professionData } = this.form;
    return (
      <>
        <View style={{ marginTop: 10 }}>
          <SwitchRow
            title="是否涉及项目"
            isRequired
            checked={isHaveProject}
            onCallBack={this.switchProject}
          />
        </View>
        {isHaveProject && (
          <FormBox hasLongLabel>
            <PickedRow text="项目" value={projectData?.costCenter_ProjectName} onPress={this.searchProject} />
            <PickedRow
              text="申请人所在项目专业线"
              placeholder="请选择专业线"
              value={professionData && lineLabel(professionData)}
              onPress={this.openLines}
            />
          </FormBox>
        )}
      </>
    );
  }

  protected renderLines() {
    const { professionDataSource, form } = this.state;
    return (
      <ListSheet
        ref={this.lineSheet}
        title="选择专业线"
        entries={professionDataSource}
        nameOf={({ name, roleName, aroleName }) => [name, roleName, aroleName].join('-')}
        isChosen={(line) => deepEqual(line, form.professionData)}
        onPick={this.chooseLine}
      />
    );
  }
}
