import { Image } from '@app/components/kit/Image';
import { PullScrollView } from '@app/components/kit/PullScrollView';
import { BottomSpace } from '@app/components/widgets/BottomSpace';
import { SendButton } from '@app/components/widgets/SendButton';
import { ask } from '@app/services/request/ask';
import { color } from '@app/services/theme';
import { rest } from '@app/services/tools/rest';
import { createRef } from 'react';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { type HealthQuestion, kinds } from '../records';
import { castOf, choose, type LastAnswer, problemOf, takenOver } from './answers';
import { ReportPage } from './ReportPage';
import { ReportQuestion } from './ReportQuestion';

interface HealthTemplate {
  templteID: string;
  templteData?: HealthQuestion[];
}

interface ReportFormParams {
  /** Absent when the page is opened by its key alone: then the way leads over the list. */
  tid?: string;
  isGroup?: boolean;
  /** Once the report has been filed. */
  cast?: () => void;
}

interface State {
  questions: readonly HealthQuestion[];
  /** What the user filed last, until it is taken over or put away. */
  record: readonly LastAnswer[];
  /** Sending was tried: what is missing is marked. */
  isChecked: boolean;
}

/** Today's health report. Its answers stay in the page: nobody finds them on the phone afterwards. */
export class ReportFormPage extends ReportPage<ReportFormParams, State> {
  state: State = { questions: [], record: [], isChecked: false };
  private scroller = createRef<PullScrollView>();

  private template = this.loaded<HealthTemplate>({
    from: async () => {
      const { tid, isGroup = false } = this.props;
      const template = await ask<HealthTemplate>({
        url: this.apis.getCastTemplate,
        body: { tid, isGroup },
      });
      // What it offers stands above the questions, which should not move down under a finger.
      if (template) await Promise.race([this.askForLast(template), rest(800)]);
      return template;
    },
    failText: '问卷信息请求失败',
    read: (data) => (data?.templteData?.length ? data : this.closeWith('返回数据结构错误')),
    arrived: ({ templteData: questions = [] }) => this.setState({ questions }),
  });

  /** It only saves some taps: without an answer there is nothing to say. */
  private async askForLast({ templteID: tempid }: HealthTemplate) {
    const question = { url: this.apis.getHistory, body: { tempid } };
    const record = await ask<LastAnswer[]>(question).catch(() => undefined);
    if (Array.isArray(record) && !this.life.isOver) this.setState({ record });
  }

  componentDidMount() {
    if (this.props.tid) this.template.load();
    else this.router.replace('covidQuestionnaireList');
  }

  private change(at: number, question: HealthQuestion) {
    this.setState(({ questions }) => ({ questions: questions.with(at, question) }));
  }

  private choose = (at: number, option: number) => {
    const question = this.state.questions[at];
    const chosen = choose(question, option);
    if (chosen) this.change(at, chosen);
    else this.toast(`最多选${question.maxChoice}项`);
  };

  private fill = (at: number, text?: string, place?: number) => {
    const question = this.state.questions[at];
    if (place !== undefined) {
      const { option = [] } = question;
      this.change(at, { ...question, option: option.with(place, { ...option[place], fillContent: text }) });
    } else if (question.questionType === kinds.picture)
      this.change(at, { ...question, imageUrl: text, isSending: text === undefined });
    else this.change(at, { ...question, answer: text });
  };

  private takeOver = () =>
    this.setState(({ questions, record }) => ({ questions: takenOver(questions, record), record: [] }));

  private putAway = () => this.setState({ record: [] });

  private send = () => {
    const { questions } = this.state;
    const problems = questions.map(problemOf).filter(Boolean);
    if (problems.length) return this.tell(problems.join('\n'), problems.length);
    void this.submit({
      url: this.apis.submit,
      by: 'post',
      body: { castQuestion: questions.map(castOf), VoteCode: this.template.data?.templteID },
      mayLackState: true,
      failText: '提交问卷失败',
      accepted: () => this.props.cast?.(),
      done: () => this.router.jumpPop(),
    });
  };

  /** All that is missing at once, with the time to read it, and the way to the first. */
  private tell(text: string, lines: number) {
    this.toast(text, Math.min(1 + lines / 2, 4));
    this.setState({ isChecked: true }, () =>
      this.scroller.current
        ?.getScrollableNode()
        .querySelector('[aria-invalid]')
        ?.scrollIntoView({ block: 'center', behavior: 'smooth' }),
    );
  }

  private renderRecord() {
    return (
      <View style={styles.band}>
        <Text style={styles.question}>是否带入上次填写内容？</Text>
        <TouchableOpacity role="button" hitSlop={8} style={styles.take} onPress={this.takeOver}>
          <Text style={styles.word}>带入</Text>
        </TouchableOpacity>
        <TouchableOpacity role="button" aria-label="关闭" hitSlop={10} onPress={this.putAway}>
          <Image source={this.Images.covidDel.source} style={styles.close} />
        </TouchableOpacity>
      </View>
    );
  }

  private renderForm = () => {
    const { questions, isChecked } = this.state;
    return (
      <PullScrollView ref={this.scroller} style={{ flex: 1 }} keyboardShouldPersistTaps="handled">
        {questions.map((question, at) => (
          <ReportQuestion
            key={question.code ?? at}
            question={question}
            rowIndex={at}
            choose={this.choose}
            fill={this.fill}
            isMissing={isChecked && !!problemOf(question)}
          />
        ))}
        <SendButton title="提交" onPress={this.send} />
        <BottomSpace />
      </PullScrollView>
    );
  };

  render() {
    const { questions, record } = this.state;
    return this.renderReport(
      <>
        {questions.length > 0 && record.length > 0 && this.renderRecord()}
        {this.template.render(this.renderForm)}
      </>,
    );
  }
}

const styles = StyleSheet.create({
  band: {
    minHeight: 44,
    paddingHorizontal: 16,
    paddingVertical: 6,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 14,
    backgroundColor: color.vacationButton,
  },
  question: { flex: 1, fontSize: 14, lineHeight: 20, color: color.primary },
  take: {
    minHeight: 28,
    paddingHorizontal: 14,
    justifyContent: 'center',
    borderRadius: 14,
    backgroundColor: color.primary,
  },
  word: { fontSize: 13, color: color.textPureWhite },
  close: { width: 18, height: 18 },
});
