import { BasePage } from '@app/components/base';
import { type RecordSection, RecordView } from '@app/components/records';
import { globals } from '@app/services/globals';
import { dateText } from '@app/services/tools/days';
import { ScrollView, View } from 'react-native';
import type { QuestionRecord } from '../store/records';
import { factSection, findingSection, finishedPlan, states } from './facts';

interface DetailParams {
  editType: number;
  data: QuestionRecord;
}

/** One problem of a finished inspection. */
abstract class QuestionDetail extends BasePage<'deliveryCheckBuild', DetailParams> {
  protected abstract heading: string;
  protected abstract sections: readonly RecordSection<QuestionRecord>[];

  render() {
    return (
      <View style={this.styles.containerView}>
        {this.renderNavBar({ title: this.heading })}
        <ScrollView contentContainerStyle={{ paddingBottom: 16 }}>
          <RecordView data={this.props.data} sections={this.sections} />
        </ScrollView>
      </View>
    );
  }
}

export class CheckQuestionDetail extends QuestionDetail {
  protected heading = '问题详情';
  protected sections = [findingSection(undefined, this.props.editType > 0, true)];
}

export class ReviewQuestionDetail extends QuestionDetail {
  protected heading = '复验结果';
  protected sections = [
    findingSection('验收信息', this.props.editType === 1),
    factSection('整改复验信息', [
      { label: '复验状态', value: ({ problemState }) => states[problemState ?? ''] },
      { label: '复验人', value: () => globals.userInfo?.displayName },
      {
        label: '整改复验日期',
        value: ({ rectificationDate, rectificationRepeatDate }) =>
          dateText(rectificationDate) || dateText(rectificationRepeatDate),
      },
      { label: '整改复验详细记录', value: 'rectificationRepeatDescribe', kind: 'text' },
    ]),
    factSection('整改方案信息', finishedPlan),
  ];
}
