import { BasePage } from '@app/components/base';
import { appStyles, color } from '@app/services/theme';
import { StyleSheet, Text, View } from 'react-native';

interface AnswersParams {
  /** Handed over by its openers; the page does without. */
  fillType?: 1;
  questionCode: string;
  /** Only what was typed beside this option. */
  optionCode?: string;
}

interface Answers {
  data?: { answerOption?: string }[];
  totalItems?: number;
}

const PAGE = 10;

/** What people have typed as the answer to one question. */
export class ParticipantsFillDetail extends BasePage<'questionnaire', AnswersParams> {
  private answers = this.pagedRows<string, Answers | undefined>({
    url: () => this.apis.ParticipantsFillDetail,
    body: ({ pageIndex, pageSize }) => {
      const { questionCode: code, optionCode } = this.props;
      // Nothing on the way may answer from memory.
      return { code, ...(optionCode && { optionCode }), pageSize, pageIndex, randoms: Math.random() };
    },
    pageSize: PAGE,
    isBare: true,
    rowsOf: (page) => page?.data?.map(({ answerOption }) => answerOption ?? ''),
    isLast: (page, rows, { pageIndex }) => !rows.length || PAGE * pageIndex >= (page?.totalItems ?? 0),
    loading: true,
  });

  componentDidMount() {
    this.answers.reload();
  }

  private renderAnswer = ({ item, index }: { item: string; index: number }) => (
    <View style={styles.row}>
      <Text style={styles.number}>{index + 1}</Text>
      <Text selectable style={styles.text}>
        {item}
      </Text>
    </View>
  );

  render() {
    return (
      <View style={this.styles.containerView}>
        {this.renderNavBar({ title: '问卷详情' })}
        <View style={styles.row}>
          <Text style={[styles.number, styles.head]}>序号</Text>
          <Text style={[styles.text, styles.head]}>回答内容</Text>
        </View>
        {this.renderFlatList<string>({
          ...this.answers.list,
          keyExtractor: (_, index) => `${index}`,
          renderItem: this.renderAnswer,
          usualRowHeight: 44,
        })}
        {this.renderLoading()}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  row: {
    minHeight: 44,
    paddingHorizontal: 16,
    paddingVertical: 12,
    flexDirection: 'row',
    gap: 12,
    backgroundColor: color.container,
    borderBottomWidth: appStyles.cssSize.minSize,
    borderBottomColor: color.divider,
  },
  number: { width: 30, fontSize: 14, lineHeight: 20, textAlign: 'center', color: color.textSecondary },
  text: { flex: 1, minWidth: 0, fontSize: 14, lineHeight: 20, color: color.textPrimary },
  head: { fontWeight: '600', color: color.textPrimary },
});
