import { BasePage } from '@app/components/base';
import { EmptyDataView } from '@app/components/lists';
import { type RecordLine, RecordView, section } from '@app/components/records';
import { dateText } from '@app/services/tools/days';
import { ScrollView, TouchableOpacity, View } from 'react-native';
import type { FormKind } from '../forms/kinds';
import { deliveryCheckStore as store } from '../store/deliveryCheckStore';
import { isRechecked, keyOf, type QuestionRecord } from '../store/records';
import { summary } from './facts';

interface QuestionListParams {
  checkType: FormKind;
  /** "add": those that were found during the recheck. */
  listType?: 'add';
  taskCode?: string;
  houseCode?: string;
  deliveryType?: string;
  /** Of a finished inspection, whose problems are handed over. */
  isDetail?: boolean;
  data?: readonly QuestionRecord[];
}

const finishedStates: Record<string, string> = { 3: '复验中', 4: '复验未通过', 5: '复验已通过' };

/** The problems of one unit. */
export class QuestionListPage extends BasePage<
  'deliveryCheckBuild',
  QuestionListParams,
  { questions?: readonly QuestionRecord[] }
> {
  state = { questions: this.props.isDetail ? (this.props.data ?? []) : undefined };

  componentDidMount() {
    if (this.props.isDetail) return;
    this.hear('UPLOADFORCHECKDATA', this.load);
    void this.load();
  }

  private get isAdded() {
    return this.props.listType === 'add';
  }
  private get isRecheck() {
    return this.props.checkType > 2 && !this.isAdded;
  }

  private load = async () => {
    const unit = keyOf({ code: this.props.taskCode, houseCode: this.props.houseCode });
    const read = this.isAdded ? store.getAddQuestionList : store.getQuestionList;
    const questions = await read(unit).catch(() => undefined);
    if (this.life.isOver) return;
    if (questions) this.setState({ questions });
    else this.toast('查询数据库失败');
  };

  private open(data: QuestionRecord) {
    const { checkType, isDetail, deliveryType, taskCode } = this.props;
    const scenes = this.isRecheck
      ? ['reviewQuestionEdit', 'detailForReviewQuestion']
      : ['checkRoomQuestionEdit', 'detailForCheckRoomQuestion'];
    const editType = this.isAdded ? 2 : (checkType - 1) % 2;
    const question = isDetail ? data : { ...data, taskCode };
    this.router.jumpToPage(scenes[isDetail ? 1 : 0], { editType, data: question, deliveryType });
  }

  private lines: RecordLine<QuestionRecord>[] = [
    ...(summary as RecordLine<QuestionRecord>[]),
    ...(this.isRecheck && this.props.checkType === 4
      ? [
          {
            label: '要求完成日期',
            value: (question: QuestionRecord) => dateText(question.rectificationRequirementCompleteDate),
          },
        ]
      : []),
    ...(this.isRecheck
      ? [
          {
            label: '复验状态',
            value: (question: QuestionRecord) => {
              if (this.props.isDetail) return finishedStates[question.problemState];
              return isRechecked(question) ? '已复验' : '未复验';
            },
          },
        ]
      : []),
  ];
  private sections = [section(undefined, (question: QuestionRecord) => question, this.lines)];

  render() {
    const { questions } = this.state;
    const title = this.isAdded ? '新增问题清单' : this.isRecheck ? '复验记录清单' : '问题清单';
    return (
      <View style={this.styles.containerView}>
        {this.renderNavBar({ title })}
        {questions && !questions.length && <EmptyDataView message="暂未查询到问题" />}
        <ScrollView>
          {(questions ?? []).map((question: QuestionRecord) => (
            <TouchableOpacity
              key={question.code}
              role="button"
              style={{ marginBottom: 10 }}
              onPress={() => this.open(question)}
            >
              <View style={{ pointerEvents: 'none' }}>
                <RecordView data={question} sections={this.sections} />
              </View>
            </TouchableOpacity>
          ))}
        </ScrollView>
      </View>
    );
  }
}
