import { LongText, rowsOf } from '@app/components/form';
import { Label } from '@app/components/form/rows/Line';
import { SupplyInvestApi } from '@app/services/api/SupplyInvestApi';
import { ask } from '@app/services/request/ask';
import { color } from '@app/services/theme';
import { StyleSheet, Text, View } from 'react-native';
import type { Needed, Values } from '../form/InvestForm';
import { SERVICES } from '../records';
import { InvestStep } from './InvestStep';

const { own } = rowsOf<Values>();

/** A verdict, and whose it is. */
const verdict = (key: string, title: string, author: string, placeholder: string) =>
  own(key, title, {
    draw: (value, set) => (
      <View>
        <View style={styles.title}>
          <Label isRequired isRight label={title} color={color.colorAlertButton} style={styles.label} />
          <Text style={styles.author}>{author}</Text>
        </View>
        <LongText
          hasNoLabel
          label={title}
          value={value ?? ''}
          placeholder={placeholder}
          onChangeText={set}
          blockStyle={styles.text}
        />
      </View>
    ),
  });

const ofVisits = [
  verdict('constructionKPIComment', '在建业绩考察简要评价', '（工程专业）', '请输入在建业绩考察简要评价'),
  verdict('completeKPIComment', '已完业绩考察简要评价', '（工程专业）', '请输入已完成业绩考察简要评价'),
];
const result = verdict('investResult', '本次考察综合结论', '（考察主责人）', '请输入考察综合结论');

const neededOfVisits: readonly Needed[] = [
  ['constructionKPIComment', '请填写在建业绩考察简要评价'],
  ['completeKPIComment', '请填写已完业绩考察简要评价'],
];

/** What those who were there think of the supplier. */
export class EvaluationSummaryStep extends InvestStep {
  protected title = '考察评价汇总';
  protected mark = 0;
  private ofVisits = this.type !== SERVICES;
  state = this.begin({ ...this.ids, constructionKPIComment: '', completeKPIComment: '', investResult: '' });

  protected record = this.loaded<Values>({
    url: () => SupplyInvestApi.investmentComment,
    body: () => this.ids,
    read: (data) => ({ ...this.ids, ...data }),
    arrived: this.fill,
    failed: this.nothingYet,
  });

  protected rows = () => [...(this.ofVisits ? ofVisits : []), result];
  protected needed = (): readonly Needed[] => [
    ...(this.ofVisits ? neededOfVisits : []),
    ['investResult', '请填写本次考察综合结论'],
  ];
  protected save = (body: Values) => ask({ url: SupplyInvestApi.investmentComment_submit, by: 'post', body });
}

const styles = StyleSheet.create({
  title: { paddingTop: 12, paddingHorizontal: 16, flexDirection: 'row', alignItems: 'center' },
  label: { marginRight: 0, maxWidth: '100%' },
  author: { fontSize: 12, lineHeight: 20, color: color.textSecondary },
  text: { paddingTop: 8 },
});
