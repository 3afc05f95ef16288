import { BasePage } from '@app/components/base';
import { BottomSpace } from '@app/components/widgets/BottomSpace';
import { MainButton } from '@app/components/widgets/MainButton';
import { color } from '@app/services/theme';
import { ScrollView, StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { plain, type QuestionnaireListItem } from '../records';
import { OptionResult } from './OptionResult';
import { byVotes, type OptionStatistics, type QuestionStatistics } from './statistics';

interface Params {
  /** Handed over by its openers; the page does without. */
  status?: 0;
  data: QuestionnaireListItem;
}

interface State {
  isByVotes: boolean;
}

/** How a questionnaire was answered, for those who have made it. */
export class CreatorCheckQuestionnaire extends BasePage<'questionnaire', Params, State> {
  state: State = { isByVotes: false };
  private statistics = this.loaded<readonly QuestionStatistics[]>({
    url: () => this.apis.ParticipantsFill,
    body: () => ({ serialNumber: this.props.data.serialNumber }),
    isBare: true,
    read: (questions) => (Array.isArray(questions) ? questions : undefined),
  });

  componentDidMount() {
    this.statistics.load();
  }

  private remind = () => {
    const { data } = this.props;
    if (data.isNoPublishScope) return this.toast('该问卷没有发布范围');
    if (data.IsAllowAnonymous) return this.toast('该问卷允许匿名填写');
    this.router.jumpToPage('sendNotificationsNew', { data });
  };

  private openTexts = (questionCode: string, { code }: Partial<OptionStatistics> = {}) =>
    this.router.jumpToPage('participantsFillDetail', { questionCode, optionCode: code, fillType: 1 });

  private renderAnswers({ code, questionType, options = [] }: QuestionStatistics) {
    if (questionType === '单项填空')
      return (
        <TouchableOpacity role="link" style={styles.link} onPress={() => this.openTexts(code)}>
          <Text style={styles.linkText}>查看问题</Text>
        </TouchableOpacity>
      );
    return (this.state.isByVotes ? byVotes(options) : options).map((option, at) => (
      <OptionResult
        key={option.code ?? at}
        option={option}
        at={at}
        openTexts={(chosen) => this.openTexts(code, chosen)}
      />
    ));
  }

  private renderQuestion = (question: QuestionStatistics, at: number) => {
    const isScale = question.questionType === '量表题';
    return (
      <View key={question.code ?? at} style={styles.question}>
        <Text style={styles.title}>
          {`${at + 1}.\u00A0\u00A0${isScale ? '此题不支持移动端管理员查看' : plain(question.title)}`}
        </Text>
        {!isScale && this.renderAnswers(question)}
      </View>
    );
  };

  private renderEnd() {
    const [date, time] = this.props.data.questionnaireConfigEndTime?.split('T') ?? [];
    if (!date) return null;
    return <Text style={styles.end}>{`截至时间:\u00A0\u00A0${date}\u00A0\u00A0${time ?? ''}`}</Text>;
  }

  private renderStatistics = (questions: readonly QuestionStatistics[]) => (
    <>
      <ScrollView style={styles.page}>
        {questions.map(this.renderQuestion)}
        {this.renderEnd()}
      </ScrollView>
      <MainButton isBar title={this.strings.sendNotice} onPress={this.remind} />
      <BottomSpace />
    </>
  );

  render() {
    const { isByVotes } = this.state;
    return (
      <View style={this.styles.containerView}>
        {this.renderNavBar({
          title: '查看问卷',
          rightButton: this.statistics.data
            ? this.renderRightButton({
                title: isByVotes ? '按正常排序' : this.strings.sortByBallot,
                onPress: () => this.setState({ isByVotes: !isByVotes }),
              })
            : undefined,
        })}
        {this.statistics.render(this.renderStatistics)}
        {this.renderLoading()}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  question: { marginBottom: 10, backgroundColor: color.container },
  title: { padding: 16, fontSize: 16, lineHeight: 24, fontWeight: '600', color: color.textPrimary },
  link: { alignSelf: 'flex-start', paddingHorizontal: 16, paddingBottom: 16 },
  end: { paddingHorizontal: 16, paddingBottom: 16, fontSize: 13, color: color.textSecondary },
  linkText: { fontSize: 14, lineHeight: 20, color: color.primary },
});
