import { BasePage } from '@app/components/base';
import { type Kept, KeptEntries } from '@app/components/form/KeptEntries';
import { BackKey } from '@app/components/kit/backKey';
import { eventBus } from '@app/services/events';
import { globals } from '@app/services/globals';
import { ask, type Refusal } from '@app/services/request/ask';
import { Delivery } from '@app/services/request/delivery';
import { draftOf } from '@app/services/storage/draft';
import { tellUnsaved } from '@app/services/storage/tellUnsaved';
import { View } from 'react-native';
import { hasPassed, type QuestionnaireListItem, type QuestionnaireRecord, RUNS } from '../records';
import { isBegun, KEPT_DRAFT, newDraft, type QuestionnaireDraft } from './draft';
import { QuestionEditor } from './QuestionEditor';
import { QuestionnairePreview } from './QuestionnairePreview';
import { QuestionnaireSettings } from './QuestionnaireSettings';
import { QuestionnaireStepHeader } from './QuestionnaireStepHeader';
import { atLength, readAgain, type ShortQuestion, shortened } from './questions';
import { RulesStep } from './RulesStep';
import { channelCode, create, publication } from './service';

interface State {
  /** 1 questions, 2 rules, 3 preview. */
  currentPage: number;
  draft: QuestionnaireDraft;
  /** What the author kept the last time is there. */
  isRead: boolean;
}

type Entries = Omit<QuestionnaireDraft, 'questions'> & { questions: readonly ShortQuestion[] };

/** What was kept on leaving counts as entered: it is forgotten before the questionnaire is sent. */
const untouched: Entries = { ...newDraft, questions: [] };

const forget = () => globals.storageUtil.removeKey(KEPT_DRAFT).catch(() => {});

/** A new questionnaire: its questions, its rules, and a look at it before it is sent. */
class QuestionnaireWizard extends BasePage<'questionnaire', {}, State> {
  state: State = { currentPage: 1, draft: newDraft, isRead: false };
  /** For an app that ends while somebody writes; what is kept on leaving is another one. */
  private draft = draftOf<Kept<Entries>>('questionnaireForm');
  private channel?: Promise<unknown>;
  /** As it is on the server, where nobody sees it yet: another try goes on with it. */
  private begun?: QuestionnaireRecord;
  private isKept = false;

  /** People would be asked twice. */
  private publishedAs = async (sent: QuestionnaireRecord) => {
    const own = await ask<{ data?: QuestionnaireListItem[] }>({
      url: this.apis.getMyOwnQuestionnaire,
      body: { pageIndex: 1, pageSize: 10 },
      isBare: true,
    });
    const isIt = ({ serialNumber, releaseStatus = 0 }: QuestionnaireListItem) =>
      serialNumber === sent.serialNumber && releaseStatus >= RUNS;
    return own?.data?.some(isIt) ? sent : undefined;
  };

  private delivery = new Delivery(this.publishedAs);

  async componentDidMount() {
    const kept = await globals.storageUtil.getValue<QuestionnaireDraft>(KEPT_DRAFT).catch(() => undefined);
    if (this.life.isOver) return;
    const draft = { ...newDraft, ...kept, questions: readAgain(kept?.questions ?? []) };
    this.setState({ isRead: true, draft });
  }

  private change = (changed: Partial<QuestionnaireDraft>) =>
    this.setState(({ draft }) => ({ draft: { ...draft, ...changed } }));

  /** Nobody would get to see it. */
  private hasEnded() {
    const hasEnded = hasPassed(this.state.draft.endTime);
    if (hasEnded) this.toast('问卷时间应迟于当前时间');
    return hasEnded;
  }

  private goTo = (currentPage: number) => {
    if (currentPage === 3 && this.hasEnded()) return;
    // From here on the draft lives in the form alone, until it is left again.
    if (currentPage === 2) void forget();
    if (currentPage === 3) this.channel = channelCode();
    this.setState({ currentPage });
  };

  private restore = ({ questions, ...entries }: Entries) =>
    this.change({ ...entries, questions: atLength(questions) });

  private leave = () => {
    if (this.life.isBusy) return this.toast('正在提交，请稍候');
    const { draft } = this.state;
    const close = () => this.router.jumpPop();
    const drop = () => {
      void forget();
      close();
    };
    if (!isBegun(draft)) return drop();
    this.renderDialog({
      title: '温馨提示',
      content: '保留此次编辑？',
      cancel: this.strings.noRetaining,
      confirm: this.strings.retaining,
      cancelFun: drop,
      confirmFun: () => {
        // Of one that may be published the form's own draft knows so.
        this.isKept = !!this.delivery.tried;
        if (this.isKept) close();
        else globals.storageUtil.setKeyValue(KEPT_DRAFT, draft).then(close, tellUnsaved);
      },
    });
  };

  private publish = () => {
    if (this.hasEnded()) return;
    const { draft } = this.state;
    const before = this.begun;
    const work = async () => {
      await this.delivery.send(async (published?: QuestionnaireRecord) => {
        if (published && this.delivery.isAsSent) return undefined;
        this.begun = published ?? before ?? (await create(draft));
        return publication(this.begun, draft, await this.channel);
      });
      // Also when a lock has closed the page meanwhile.
      void this.draft.drop();
      void forget();
      eventBus.emit('refreshListMyAddVote', true);
      eventBus.emit('refreshListMyVote', true);
      this.toast('发起问卷成功');
      this.router.jumpPop();
    };
    const failed = (text: string, { body }: Refusal) => {
      this.toast(text);
      // It may have been deleted since: the next try begins another one.
      if (body && before) this.begun = undefined;
    };
    return this.busily(work, { failed, failText: '激活问卷失败' });
  };

  private renderStep() {
    const { currentPage, draft } = this.state;
    const step = { draft, change: this.change, goTo: this.goTo };
    if (currentPage === 1) return <QuestionEditor {...step} />;
    if (currentPage === 2) return <RulesStep {...step} />;
    return <QuestionnairePreview {...step} publish={this.publish} />;
  }

  render() {
    const { currentPage, draft, isRead } = this.state;
    return (
      <View style={this.styles.containerView}>
        {this.renderNavBar({
          title: this.scene.title,
          leftButton: this.renderLeftButton({ onPress: this.leave }),
        })}
        <QuestionnaireStepHeader step={currentPage} />
        {isRead && this.renderStep()}
        {isRead && (
          <KeptEntries<Entries>
            draft={this.draft}
            first={untouched}
            entries={{ ...draft, questions: shortened(draft.questions) }}
            delivery={this.delivery}
            onRestore={this.restore}
            isSending={() => this.life.isBusy}
            isStillWanted={() => this.isKept}
          />
        )}
        <BackKey onPress={this.leave} />
        {this.renderLoading()}
      </View>
    );
  }
}

interface CreateParams {
  /** 1: the settings of `data`, which runs already. */
  status?: number;
  data?: QuestionnaireListItem;
}

export const CreateQuestionnaire = ({ status, data, ...scene }: CreateParams) =>
  status === 1 && data ? (
    <QuestionnaireSettings {...scene} data={data} />
  ) : (
    <QuestionnaireWizard {...scene} />
  );
