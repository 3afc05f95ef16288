import { FormPage, Line, rowsOf } from '@app/components/form';
import { DatePickerField } from '@app/components/formRow';
import { Image } from '@app/components/kit/Image';
import { eventBus } from '@app/services/events';
import { host } from '@app/services/native/host';
import type { PickedPerson } from '@app/services/native/types';
import { objectTypeOf, type PersonEntry, type SelectChoose } from '@app/services/personSelection';
import { Delivery } from '@app/services/request/delivery';
import { color } from '@app/services/theme';
import { nameOf } from '@app/services/tools/plainName';
import dayjs from 'dayjs';
import { StyleSheet, Text, View } from 'react-native';
import { type EditedTask, failText, type TaskTab, tellOfTasks } from '../tasks';
import { PriorityChips } from './PriorityChips';
import {
  codeOfSent,
  firstOffer,
  formOf,
  problemOfDates,
  readersOf,
  requestOf,
  type TaskForm,
  withStored,
} from './taskForm';

interface TaskEditParams {
  /** The task to change, or the one that gets a child; absent for a new one. */
  data?: EditedTask;
  tabIndex?: TaskTab;
  /** "scheduleManage" when the calendar opened it. */
  fromScenes?: string;
  /** The answer of the app's own person picker. */
  selectChoose?: SelectChoose;
}

type Picked = PersonEntry | PickedPerson;
const typed = (person: Picked) => ({ ...person, objectType: objectTypeOf(person) });

const { long, people, own, opened } = rowsOf<TaskForm>();

/** Writes a task, a child of a task, or changes one. */
export class TaskEditPage extends FormPage<'taskManage', TaskEditParams, TaskForm> {
  private asked: TaskEditParams = this.props;
  private isChange = !!this.asked.data?.taskCode;
  private stored = formOf(this.asked.data);
  protected delivery = new Delivery(this.isChange ? undefined : codeOfSent);
  state = this.begin(this.stored);
  protected title = this.isChange ? '修改任务' : '新建任务';
  protected look = { isRight: true };
  protected sending = { text: '完成', isInBar: true, isOff: ({ taskContent }: TaskForm) => !taskContent };
  protected failText = failText;
  protected kept = {
    as: 'taskForm',
    of: `${this.asked.data?.taskCode ?? ''}/${this.asked.data?.mainTaskCode ?? ''}`,
  };

  componentDidUpdate(before: TaskEditParams) {
    const { selectChoose } = this.props as TaskEditParams;
    if (!selectChoose || selectChoose === before.selectChoose) return;
    const persons = (selectChoose.choosenData ?? []).map(typed);
    if (selectChoose.fromInputName === 'selectExecutive') this.enter({ executive: persons[0] });
    if (selectChoose.fromInputName === 'selectCopyData') this.enter({ copyData: this.copied(persons) });
  }

  private copied = (persons: readonly PersonEntry[]) =>
    withStored(persons, this.isChange ? this.stored.copyData : []);

  private pickCopyData = (set: (persons: PersonEntry[]) => void, { copyData }: TaskForm) => {
    host.Keyboard.dismiss();
    this.utils.selectUsers(
      { currentSelection: copyData.map(typed), multipleSelection: true, organizationSelection: false },
      (persons) => set(this.copied(persons.map(typed))),
    );
  };

  protected rows = () => [
    long('taskContent', '标题/内容', {
      placeholder: '标题/内容',
      hasNoLabel: true,
      keepsBlanks: true,
      isCounted: true,
      maxLength: 200,
    }),
    people('executive', '执行人', { group: true, isOne: true, placeholder: '选择执行人员' }),
    own('startline', '起止时间', { group: true, draw: this.renderDates }),
    own('priority', '优先级', {
      group: true,
      draw: (priority, set) => (
        <Line label="优先级" isRight>
          <PriorityChips value={priority} onChange={set} />
        </Line>
      ),
    }),
    opened('copyData', '抄送人', {
      group: true,
      placeholder: '选择抄送人员',
      shown: (persons: PersonEntry[]) => persons.map(nameOf).join('、'),
      open: this.pickCopyData,
    }),
  ];

  private renderDates = () => (
    <View style={styles.dates}>
      {this.renderDate('起始', 'startline')}
      <Image source={this.Images.divideArrow_icon.source} style={styles.divider} />
      {this.renderDate('截止', 'deadline')}
    </View>
  );

  private renderDate(label: string, key: 'startline' | 'deadline') {
    const { startline, deadline, [key]: value } = this.values;
    const date = value ? dayjs(value) : undefined;
    return (
      <View style={{ flex: 1 }}>
        <DatePickerField
          mode="datetime"
          minuteStep={30}
          title={label}
          limits={() => ({
            minDate: this.utils.getMinDate(-1),
            maxDate: this.utils.getMaxDate(1),
            value: firstOffer(deadline, key === 'deadline' ? startline : '').toDate(),
          })}
          onOk={(chosen) => this.enter({ [key]: dayjs(chosen).format('YYYY-MM-DD HH:mm') })}
        >
          <View style={styles.date}>
            <Text style={styles.label}>{label}</Text>
            {date && (
              <>
                <Text style={styles.day}>{date.format('YYYY年MM月DD日')}</Text>
                <Text style={styles.time}>{date.format('HH:mm')}</Text>
              </>
            )}
          </View>
        </DatePickerField>
      </View>
    );
  }

  protected problem(task: TaskForm) {
    const isChosen = 'startline' in this.state.changed || 'deadline' in this.state.changed;
    const text = isChosen && problemOfDates(task, this.isChange ? this.stored : undefined);
    return text ? { text, at: 'startline' } : undefined;
  }

  protected async send(task: TaskForm) {
    const { data, tabIndex, fromScenes } = this.asked;
    this.enter({ copyData: readersOf(task) });
    await this.delivery.send((made) => {
      const body = requestOf(task, { ...data, taskCode: data?.taskCode || made });
      return { url: this.apis.createTask, by: 'post', body };
    });
    tellOfTasks();
    if (typeof tabIndex === 'number') eventBus.emit('refreshTask', { tabIndex });
    else if (fromScenes !== 'scheduleManage') eventBus.emit('refreshTask');
    else data?.onRefresh?.();
  }
}

const styles = StyleSheet.create({
  dates: { paddingHorizontal: 16, flexDirection: 'row', alignItems: 'center' },
  date: { minHeight: 88, alignItems: 'center', justifyContent: 'center' },
  label: { fontSize: 13, lineHeight: 18, color: color.textSecondary },
  day: { fontSize: 13, lineHeight: 18, color: color.textPrimary },
  time: { fontSize: 20, lineHeight: 28, color: color.textPrimary },
  divider: { width: 16, height: 40, resizeMode: 'contain' },
});
