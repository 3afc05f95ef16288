import { FormPage, rowsOf, ValueLine } from '@app/components/form';
import { DatePickerField } from '@app/components/formRow';
import { Images } from '@app/components/images';
import { Image } from '@app/components/kit/Image';
import { AddQuestion } from '@app/components/questions/AddQuestion';
import { QuestionCard, type QuestionEdit } from '@app/components/questions/QuestionCard';
import { ask } from '@app/services/request/ask';
import { color } from '@app/services/theme';
import { dateText, MINUTES } from '@app/services/tools/days';
import dayjs from 'dayjs';
import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { flags, type HealthQuestion, kinds, type TemplatePerson } from '../records';
import {
  type EditedQuestion,
  edited,
  inOrder,
  lookOf,
  personFor,
  prepared,
  problemOf,
  saved,
  withNew,
} from './template';

interface TemplateEditorParams {
  /** Otherwise the group's own. */
  customTemplate?: boolean;
  /** Whose custom template it is; absent: the user's. */
  creator?: string;
  creatorName?: string;
  /** It is only looked at. */
  disableEdit?: boolean;
  /** After a custom template was saved. */
  refresh?: () => void;
}

interface TemplateDefinition {
  question?: HealthQuestion[];
  templteID?: string;
  endTime?: string;
  person?: TemplatePerson[];
}

interface Template {
  questions: readonly EditedQuestion[];
  /** Who fills it in. */
  group: TemplatePerson[];
  /** Who may have what was filled in. */
  dataAdminGroup: TemplatePerson[];
  time: string;
}

const { shown, people, own } = rowsOf<Template>();

/** The questions of a health report; of a custom one also who fills it in, and until when. */
export class TemplateEditorPage extends FormPage<'covidManagement', TemplateEditorParams, Template> {
  state = this.begin({ questions: [], group: [], dataAdminGroup: [], time: '' });
  private isFixed = !!this.props.disableEdit;
  private isCustom = !!this.props.customTemplate;
  protected title = this.props.title || '管理模板';
  protected kept = this.isFixed
    ? undefined
    : { as: 'healthTemplate', of: this.isCustom ? (this.props.creator ?? 'own') : 'group' };
  protected sending = { text: this.strings.finish, isAbsent: this.isFixed };
  protected look = { isRight: true };

  protected record = this.loaded<TemplateDefinition>({
    url: () => this.apis.getTemplate,
    body: () => {
      const { creator } = this.props;
      return this.isCustom ? { flag: flags.custom, ...(creator && { creator }) } : { flag: flags.group };
    },
    read: (definition) => {
      if (!definition) this.toast('返回数据结构错误');
      // What somebody has made is there: without it nothing can take its place.
      return definition ?? (this.isCustom && !this.props.creator ? {} : undefined);
    },
    arrived: ({ question, person = [], endTime }) => {
      const listOf = (flag: 0 | 1) =>
        person.filter((each) => Number(each.flag) === flag).map(personFor(flag));
      this.fill({
        questions: prepared(question),
        group: listOf(0),
        dataAdminGroup: listOf(1),
        time: dateText(endTime, MINUTES),
      });
    },
  });

  componentDidMount() {
    this.record.load();
  }

  protected rows() {
    if (!this.isCustom) return [];
    const { creatorName } = this.props;
    return [
      ...(creatorName ? [shown('创建者', creatorName)] : []),
      this.members('group', '选择模板范围', '请选择模板范围'),
      this.members('dataAdminGroup', '数据下载范围人员', '请选择数据下载范围人员'),
      own('time', '模板截止时间', { draw: this.renderTime }),
    ];
  }

  private members(key: 'group' | 'dataAdminGroup', title: string, placeholder: string) {
    const keep = personFor(key === 'group' ? 0 : 1);
    const more = () =>
      this.router.jumpToPage('customTemplateMember', {
        group: this.values[key],
        disableEdit: this.isFixed,
        ...(key === 'dataAdminGroup' && { title, placeholder }),
        callback: (persons: TemplatePerson[]) => this.enter({ [key]: persons.map(keep) }),
      });
    const short = { lines: 2, more };
    return people(key, title, {
      placeholder,
      keep,
      short,
      isCounted: true,
      isFixed: this.isFixed,
      hasOrganizations: true,
    });
  }

  private renderTime = (time: string, set: (time: string) => void) => {
    const line = (
      <ValueLine
        isRight
        label="模板截止时间"
        text={time}
        placeholder="请选择截止时间"
        valueStyle={!!time && styles.time}
        hasArrow={!this.isFixed}
      />
    );
    if (this.isFixed) return line;
    return (
      <DatePickerField
        mode="datetime"
        title="请选择事件日期"
        limits={() => ({ minDate: new Date(), value: time ? dayjs(time).toDate() : undefined })}
        onOk={(date) => set(dateText(date, MINUTES))}
      >
        {line}
      </DatePickerField>
    );
  };

  private edit = ({ id }: EditedQuestion, edit: QuestionEdit) => {
    const { questions } = this.values;
    const at = questions.findIndex((question) => question.id === id);
    if (at < 0) return;
    if (edit.kind === 'delete') return this.enter({ questions: inOrder(questions.toSpliced(at, 1)) });
    const question = edited(questions[at], edit);
    if (typeof question === 'string') this.toast(question);
    else this.enter({ questions: questions.with(at, question) });
  };

  private add = (kind: number) => this.enter({ questions: withNew(this.values.questions, kind) });

  private openOrder = () =>
    this.router.jumpToPage('templateOrder', {
      questions: this.values.questions,
      updateQuestions: (order: EditedQuestion[]) => {
        const places = new Map(order.map(({ id }, at) => [id, at]));
        const placeOf = ({ id }: EditedQuestion) => places.get(id) ?? places.size;
        const { questions } = this.values;
        this.enter({ questions: inOrder(questions.toSorted((one, other) => placeOf(one) - placeOf(other))) });
      },
    });

  protected barButton = () =>
    !this.isFixed &&
    this.values.questions.length > 0 &&
    this.renderRightButton({ title: '问题顺序', onPress: this.openOrder });

  protected problemIn({ questions, time, group }: Template) {
    const problem = problemOf(questions);
    if (problem || !this.isCustom) return problem;
    if (!time) return { text: '请设置截止时间', at: 'time' };
    if (dayjs(time).isBefore(dayjs())) return { text: '问卷时间应迟于当前时间', at: 'time' };
    return group.length ? undefined : { text: '请选择模板范围', at: 'group' };
  }

  protected async send({ questions, time, group, dataAdminGroup }: Template) {
    const question = saved(questions);
    const send = (url: string, body: object) => ask({ url, by: 'post', body, mayLackState: true });
    if (!this.isCustom) await send(this.apis.createAllTemplate, question);
    else {
      await send(this.apis.createCustomTemplate, {
        question,
        endTime: dateText(time, 'YYYY-MM-DDTHH:mm:ss'),
        creator: this.props.creator,
        templteID: this.record.data?.templteID,
        person: [...group, ...dataAdminGroup],
      });
      this.props.refresh?.();
    }
    return '已完成';
  }

  protected refused(text: string) {
    this.toast(`${this.isCustom ? '创建问卷失败' : '创建/修改问卷失败'} ${text}`);
  }

  protected around(rows: ReactNode) {
    return (
      <>
        {rows}
        <View style={this.isCustom && styles.questions}>
          {this.values.questions.map((question) => (
            <View key={question.id} id={question.id}>
              <QuestionCard
                question={question}
                look={look}
                edit={this.edit}
                isFixed={this.isFixed}
                isSortable
              />
              {this.state.wrong === question.id && <View style={styles.wrong} />}
            </View>
          ))}
        </View>
        {!this.isFixed && <AddQuestion add={this.add} />}
      </>
    );
  }
}

const pictureHint = (
  <View
    style={{ paddingHorizontal: 16, paddingBottom: 16, flexDirection: 'row', alignItems: 'center', gap: 12 }}
  >
    <Image source={Images.upload.source} style={{ width: 48, height: 48 }} />
    <Text style={{ fontSize: 13, color: color.textSecondary }}>仅限上传一张图片</Text>
  </View>
);

const look = (question: EditedQuestion) =>
  question.questionType === kinds.picture ? { ...lookOf(question), answer: pictureHint } : lookOf(question);

const styles = StyleSheet.create({
  time: { color: color.primary },
  questions: { marginTop: 10 },
  wrong: {
    ...StyleSheet.absoluteFillObject,
    bottom: 10,
    pointerEvents: 'none',
    borderLeftWidth: 3,
    borderColor: color.questionnaireText,
  },
});
