import { BasePage } from '@app/components/base';
import { BackKey } from '@app/components/kit/backKey';
import { globals } from '@app/services/globals';
import { color } from '@app/services/theme';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { QuestionnaireHead } from '../QuestionnaireHead';
import { type EntryParams, keysOf, plain, type QuestionnaireRecord } from '../records';
import { type AnswerSheetEntry, answerText } from './answerText';
import { NoteBar } from './NoteBar';

interface AnswerSheetParams extends EntryParams {
  /** 1: the answers were sent just now. */
  mark?: number;
}

/** The user's own answers to a questionnaire. */
export class VoterCheckQuestionnaire extends BasePage<'questionnaire', AnswerSheetParams> {
  private answers = this.loaded<readonly AnswerSheetEntry[]>({
    url: () => this.apis.myOwnFill,
    body: () => keysOf(this.props.data),
    isBare: true,
    read: (answers) => (Array.isArray(answers) ? answers : undefined),
  });
  private questionnaire = this.loaded<QuestionnaireRecord>({
    url: () => this.apis.getSummary,
    body: () => ({ serialNumber: this.props.data.serialNumber }),
    isBare: true,
    loading: false,
  });

  componentDidMount() {
    this.answers.load();
    this.questionnaire.load();
  }

  private leave = () => {
    const { mark, messageRefresh, isPush } = this.props;
    if (mark !== 1) return this.router.jumpPop();
    if (messageRefresh) {
      this.router.jumpToPage('EIPScene');
      return messageRefresh();
    }
    if (isPush) return this.router.replace('EIPScene');
    this.router.jumpPopTo('ballotNew');
  };

  private renderAnswers = (answers: readonly AnswerSheetEntry[]) => {
    // A message only knows the keys of its questionnaire.
    const { title = this.props.data.title, summary } = this.questionnaire.data ?? {};
    return (
      <>
        <NoteBar text={`${globals.userInfo?.displayName ?? ''}答题卡`} />
        <ScrollView style={styles.page}>
          <QuestionnaireHead title={plain(title)} summary={plain(summary)} />
          {answers.map((answer, at) => (
            <View key={at} style={styles.answer}>
              <View style={styles.head}>
                <Text style={[styles.question, styles.number]}>{`${at + 1}.`}</Text>
                <Text style={[styles.question, styles.title]}>
                  <Text style={styles.kind}>{answer.questionType && `[${answer.questionType}]`}</Text>
                  {plain(answer.title)}
                </Text>
              </View>
              <Text style={[styles.text, answer.isJumped && styles.skipped]}>{answerText(answer)}</Text>
            </View>
          ))}
        </ScrollView>
      </>
    );
  };

  render() {
    return (
      <View style={this.styles.containerView}>
        {this.renderNavBar({
          title: '查看问卷',
          leftButton: this.renderLeftButton({ onPress: this.leave }),
        })}
        {this.answers.render(this.renderAnswers)}
        <BackKey onPress={this.leave} />
        {this.renderLoading()}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: color.container },
  answer: { paddingHorizontal: 16, paddingVertical: 10, gap: 6 },
  head: { flexDirection: 'row' },
  number: { minWidth: 22 },
  title: { flex: 1 },
  question: { fontSize: 15, lineHeight: 22, color: color.textPrimary },
  kind: { fontWeight: '600', color: color.primary },
  text: { paddingLeft: 22, fontSize: 14, lineHeight: 22, color: color.textSecondary },
  skipped: { color: color.questionnaireText },
});
