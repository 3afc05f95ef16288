import { BasePage } from '@app/components/base';
import { type Kept, KeptEntries } from '@app/components/form/KeptEntries';
import { ButtonsRow } from '@app/components/inspection/questionRows';
import { SectionTitle } from '@app/components/inspection/roomRows';
import { AutoGrowTextInput } from '@app/components/kit/AutoGrowTextInput';
import { RecordView, section } from '@app/components/records';
import { eventBus } from '@app/services/events';
import { globals } from '@app/services/globals';
import { draftOf } from '@app/services/storage/draft';
import { color } from '@app/services/theme';
import { today } from '@app/services/tools/days';
import { ScrollView, StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { DateRow, RightFact } from '../forms/sections';
import { deliveryCheckStore as store } from '../store/deliveryCheckStore';
import { dayText, isDecided, NOT_PASSED, PASSED, type QuestionRecord } from '../store/records';
import { findingSection, plan, whole } from './facts';

interface ReviewParams {
  /** 0 before the handover, 1 at it. */
  editType: 0 | 1;
  data: QuestionRecord;
}

const resultOf = (question: QuestionRecord) => {
  if (!isDecided(question)) return '';
  return question.problemState === PASSED ? '已通过' : '未通过';
};

/** Whether a problem is gone. */
export class ReviewQuestionEditPage extends BasePage<
  'deliveryCheckBuild',
  ReviewParams,
  { question: QuestionRecord }
> {
  private dateField =
    this.props.editType === 1 ? ('rectificationDate' as const) : ('rectificationRepeatDate' as const);
  state = {
    question: {
      ...this.props.data,
      [this.dateField]: dayText(this.props.data[this.dateField]) || today(),
    } as QuestionRecord,
  };
  private draft = draftOf<Kept<QuestionRecord>>(`deliveryReview${this.props.data.code}`);
  private found = [findingSection(undefined, this.props.editType === 1)];
  private planned = [section(undefined, whole, plan)];

  private enter(change: Partial<QuestionRecord>) {
    this.setState(({ question }) => ({ question: { ...question, ...change } as QuestionRecord }));
  }

  private save = () => {
    const { question } = this.state;
    const createTime = question.createTime || String(Math.floor(Date.now() / 1000) * 1000);
    void this.busily(
      async () => {
        await store.addQuestion({ ...question, editor: '1', createTime });
        void this.draft.drop();
        eventBus.emit('UPLOADFORCHECKDATA');
        this.router.jumpPop();
      },
      { failed: () => this.toast('保存当前问题出现问题请重试') },
    );
  };

  render() {
    const { question } = this.state;
    return (
      <View style={this.styles.containerView}>
        {this.renderNavBar({ title: '复验结果' })}
        <ScrollView style={{ flex: 1 }}>
          <KeptEntries
            draft={this.draft}
            of={question.code}
            entries={question}
            onRestore={(kept) => this.enter(kept)}
            isSending={() => this.life.isBusy}
          />
          <SectionTitle>验收信息</SectionTitle>
          <RecordView data={this.props.data} sections={this.found} />
          <SectionTitle>整改复验情况</SectionTitle>
          <ButtonsRow
            leftTitle="复验状态"
            names={['已通过', '未通过']}
            selected={resultOf(question)}
            selectedButton={(name) => this.enter({ problemState: name === '已通过' ? PASSED : NOT_PASSED })}
          />
          <RightFact title="复验人" value={globals.userInfo?.displayName} />
          <DateRow
            title="整改复验日期"
            value={question[this.dateField]}
            onChange={(date) => this.enter({ [this.dateField]: date })}
          />
          <View style={styles.record}>
            <Text style={styles.label}>整改复验详细记录</Text>
            <AutoGrowTextInput
              value={question.rectificationRepeatDescribe ?? ''}
              placeholder="请输入整改复验详细记录"
              aria-label="整改复验详细记录"
              onChangeText={(rectificationRepeatDescribe) => this.enter({ rectificationRepeatDescribe })}
              style={{ minHeight: 60 }}
            />
          </View>
          <SectionTitle>整改方案信息</SectionTitle>
          <RecordView data={this.props.data} sections={this.planned} />
        </ScrollView>
        <TouchableOpacity role="button" style={styles.save} onPress={this.save}>
          <Text style={{ fontSize: 16, color: '#ffffff' }}>保存</Text>
        </TouchableOpacity>
        {this.renderLoading()}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  record: { padding: 16, backgroundColor: color.container },
  label: { fontSize: 15, lineHeight: 22, marginBottom: 8, color: color.textPrimary },
  save: { height: 48, alignItems: 'center', justifyContent: 'center', backgroundColor: color.primary },
});
