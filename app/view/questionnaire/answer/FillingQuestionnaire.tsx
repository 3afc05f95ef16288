import { BasePage } from '@app/components/base';
import { type Kept, KeptEntries } from '@app/components/form/KeptEntries';
import { BackKey } from '@app/components/kit/backKey';
import { PullScrollView } from '@app/components/kit/PullScrollView';
import { MainButton } from '@app/components/widgets/MainButton';
import { MessageApi } from '@app/services/api/MessageApi';
import { eventBus } from '@app/services/events';
import { ask, Refusal } from '@app/services/request/ask';
import { Delivery } from '@app/services/request/delivery';
import { draftOf } from '@app/services/storage/draft';
import { color } from '@app/services/theme';
import { createRef } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import {
  answerable,
  chosen,
  entriesOf,
  missingIn,
  withEntries,
  withJumps,
  written,
  writtenBeside,
} from '../answers';
import { QuestionnaireHead } from '../QuestionnaireHead';
import { QuestionRow } from '../QuestionRow';
import {
  type EntryParams,
  hasPassed,
  keysOf,
  plain,
  type QuestionnaireRecord,
  type QuestionRecord,
} from '../records';
import { AnswerTimer } from './AnswerTimer';
import { NoteBar } from './NoteBar';

interface FillingParams extends EntryParams {
  isOverDue?: boolean;
}

interface State {
  questions: readonly QuestionRecord[];
  isOverdue: boolean;
  /** The last try to send showed what is missing. */
  isChecked: boolean;
}

const failText = '提交问卷失败';

type Entries = ReturnType<typeof entriesOf>;
const answersIn = (questions: readonly QuestionRecord[]) => JSON.stringify(entriesOf(questions));

/** A questionnaire to answer. */
export class FillingQuestionnaire extends BasePage<'questionnaire', FillingParams, State> {
  state: State = { questions: [], isOverdue: !!this.props.isOverDue, isChecked: false };
  private timer = createRef<AnswerTimer>();
  private scroller = createRef<PullScrollView>();

  /** An answer that was lost may have been a yes: sent again, the user would count twice. */
  private findSent = async () => {
    const { code } = this.props.data;
    if (!code) return;
    const url = MessageApi.getQuestionnaireState;
    const state = await ask({ url, body: { publishInstanceCode: code }, isBare: true });
    return state?.commitTimes || undefined;
  };

  private delivery = new Delivery(this.findSent);
  /** The answers that the server has, if it has any. */
  private tried?: string;
  private name = Object.values(keysOf(this.props.data)).join('/');
  private draft = draftOf<Kept<Entries>>(`questionnaireAnswers/${this.name}`);

  private record = this.loaded<QuestionnaireRecord>({
    url: () => this.apis.questionnaireDetail,
    body: () => keysOf(this.props.data),
    isBare: true,
    failText: '请求失败',
    // It was deleted: another try would find no more.
    failed: ({ body, message }): undefined => {
      if (!body?.exceptionMessage) return;
      this.toast(message);
      this.router.jumpPop();
    },
    // One that can no longer be answered comes without its questions, or not at all.
    read: (record) => record ?? keysOf(this.props.data),
    arrived: (record) => {
      const { questions } = record;
      if (!questions?.length) {
        this.toast('过期问卷不支持查看');
        return this.router.jumpPop();
      }
      this.setState(({ isOverdue }) => ({
        questions: withJumps(questions.map(answerable)),
        isOverdue: record.isEndTime ? hasPassed(record.endTime) : isOverdue,
      }));
    },
  });

  componentDidMount() {
    this.record.load();
  }

  private leave = () => {
    const { isPush, messageRefresh } = this.props;
    // The list may learn that the answers are there.
    if (this.tried) eventBus.emit('refreshListMyVote');
    if (isPush) return this.router.replace('EIPScene');
    messageRefresh?.();
    this.router.jumpPop();
  };

  private change(at: number, changed: (question: QuestionRecord) => QuestionRecord | string) {
    const question = changed(this.state.questions[at]);
    if (typeof question === 'string') return this.toast(question);
    this.setState(({ questions }) => ({
      questions: withJumps(questions.map((each, place) => (place === at ? question : each))),
    }));
  }

  private choose = (at: number, value: number) => this.change(at, (question) => chosen(question, value));
  private fill = (at: number, text: string) => this.change(at, (question) => written(question, text));
  private fillBeside = (at: number, option: number, text: string) =>
    this.change(at, (question) => writtenBeside(question, option, text));

  private restore = (entries: Entries) =>
    this.setState(({ questions }) => ({ questions: withJumps(withEntries(questions, entries)) }));

  private send = (record: QuestionnaireRecord) => {
    const { questions } = this.state;
    if (hasPassed(record.endTime)) return this.toast('当前问卷已过期');
    const missing = questions.map(missingIn);
    const last = missing.findLastIndex(Boolean);
    if (last >= 0) {
      this.toast(missing[last]!);
      return this.setState({ isChecked: true }, () => this.reveal(last));
    }
    const answeredTimes = Math.floor(this.timer.current?.getCurrentTime() ?? 0);
    const body = { ...record, questions, answeredTimes };
    const answers = answersIn(questions);
    // Before the app came to its end.
    const former = this.delivery.tried?.sent as typeof body | undefined;
    this.tried ??= former && answersIn(former.questions);
    void this.busily(
      async () => {
        let isThere = false;
        const answer = await this.delivery.send((timesSent) => {
          // Answers that were changed since are not there: the server says what becomes of them.
          isThere = !!timesSent && answers === this.tried;
          if (isThere) return undefined;
          if (!timesSent) this.tried = answers;
          return { url: this.apis.submitQuestionnaire, by: 'post', body, isBare: true };
        });
        if (!answer && !isThere) throw new Refusal(failText);
        this.sent();
        if (!this.life.isOver) this.showAnswers();
      },
      { failText },
    );
  };

  private reveal(at: number) {
    this.scroller.current
      ?.getScrollableNode()
      .querySelector(`[id="question${at}"]`)
      ?.scrollIntoView({ block: 'center', behavior: 'smooth' });
  }

  private sent = () => {
    const { data } = this.props;
    void this.draft.drop();
    // The list has the same record: there it counts as answered, also before it is loaded again.
    data.commitTimes = (data.commitTimes ?? 0) + 1;
    eventBus.emit('refreshListMyAddVote');
    eventBus.emit('refreshListMyVote');
  };

  private showAnswers = () => {
    const { data, messageRefresh, isPush } = this.props;
    const from = messageRefresh ? { messageRefresh } : isPush ? { isPush } : {};
    this.router.jumpToPage('voterCheckQuestionnaire', { data, mark: 1, ...from });
  };

  private renderQuestions = (record: QuestionnaireRecord) => {
    const { questions, isOverdue, isChecked } = this.state;
    if (!questions.length) return null;
    const { endTime } = record;
    return (
      <>
        {isOverdue ? (
          <NoteBar isAlert text="问卷已结束" />
        ) : (
          <AnswerTimer ref={this.timer} content="答题时间已使用 %@" />
        )}
        <PullScrollView ref={this.scroller} style={styles.page} keyboardShouldPersistTaps="handled">
          <QuestionnaireHead title={plain(record.title)} summary={plain(record.summary)} />
          {questions.map(
            (question, at) =>
              !question.jumped && (
                <View key={at} id={`question${at}`}>
                  <QuestionRow
                    question={question}
                    at={at}
                    choose={this.choose}
                    fill={this.fill}
                    fillBeside={this.fillBeside}
                    isMissing={isChecked && !!missingIn(question)}
                  />
                </View>
              ),
          )}
          {endTime ? <Text style={styles.end}>{`截止时间:\u00A0${endTime.replace('T', '  ')}`}</Text> : null}
          <MainButton
            title={isOverdue ? '问卷已结束' : '提交'}
            isDisabled={isOverdue}
            style={styles.send}
            onPress={() => this.send(record)}
          />
        </PullScrollView>
        <KeptEntries<Entries>
          draft={this.draft}
          of={this.name}
          delivery={this.delivery}
          entries={entriesOf(questions)}
          onRestore={this.restore}
          isSending={() => this.life.isBusy}
          isStillWanted={() => true}
        />
      </>
    );
  };

  render() {
    return (
      <View style={this.styles.containerView}>
        {this.renderNavBar({
          title: '问卷',
          leftButton: this.renderLeftButton({ onPress: this.leave }),
        })}
        {this.record.render(this.renderQuestions)}
        <BackKey onPress={this.leave} />
        {this.renderLoading()}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  end: { padding: 16, fontSize: 13, whiteSpace: 'pre', color: color.textSecondary },
  send: { margin: 16, marginBottom: 32 },
});
