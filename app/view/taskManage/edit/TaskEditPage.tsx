import { BasePage } from '@app/components/base';
import { type Kept, KeptEntries } from '@app/components/form/KeptEntries';
import { DatePickerField } from '@app/components/formRow';
import { AutoGrowTextInput } from '@app/components/kit/AutoGrowTextInput';
import { Image } from '@app/components/kit/Image';
import { eventBus } from '@app/services/events';
import { host } from '@app/services/native/host';
import type { PickedPerson } from '@app/services/native/types';
import { objectTypeOf, type PersonEntry, type SelectChoose } from '@app/services/personSelection';
import { draftOf } from '@app/services/storage/draft';
import { appStyles } from '@app/services/theme';
import dayjs from 'dayjs';
import { ScrollView, StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { type EditedTask, failText, type TaskTab, tellOfTasks } from '../tasks';
import { PriorityChips } from './PriorityChips';
import { formOf, nameOf, problemOfDates, readersOf, requestOf, type TaskForm, withStored } from './taskForm';

interface TaskEditParams {
  /** The task to change, or the one that gets a child; absent for a new one. */
  data?: EditedTask;
  tabIndex?: TaskTab;
  /** "scheduleManage" when the calendar opened it. */
  fromScenes?: string;
  /** The answer of the app's own person picker. */
  selectChoose?: SelectChoose;
}

const LONGEST = 200;

/** Writes a task, a child of a task, or changes one. */
export class TaskEditPage extends BasePage<'taskManage', TaskEditParams, TaskForm> {
  private asked: TaskEditParams = this.props;
  private isChange = !!this.asked.data?.taskCode;
  state = formOf(this.asked.data);
  private stored = this.state;
  private isChangeTime = false;
  private draft = draftOf<Kept<TaskForm>>('taskForm');

  componentDidUpdate(before: TaskEditParams) {
    const { selectChoose } = this.props as TaskEditParams;
    if (!selectChoose || selectChoose === before.selectChoose) return;
    const persons = selectChoose.choosenData ?? [];
    if (selectChoose.fromInputName === 'selectExecutive') this.takeExecutive(persons);
    if (selectChoose.fromInputName === 'selectCopyData') this.takeCopyData(persons);
  }

  private takeExecutive = (persons: readonly Picked[]) => this.setState({ executive: persons.map(typed)[0] });

  private takeCopyData = (persons: readonly Picked[]) =>
    this.setState({ copyData: withStored(persons.map(typed), this.isChange ? this.stored.copyData : []) });

  private pickExecutive = () => {
    host.Keyboard.dismiss();
    this.utils.selectUsers({ multipleSelection: false, organizationSelection: false }, this.takeExecutive);
  };

  private pickCopyData = () => {
    host.Keyboard.dismiss();
    const currentSelection = this.state.copyData.map(typed);
    this.utils.selectUsers(
      { currentSelection, multipleSelection: true, organizationSelection: false },
      this.takeCopyData,
    );
  };

  private save = () => {
    host.Keyboard.dismiss();
    const { data } = this.asked;
    const copyData = readersOf(this.state);
    this.setState({ copyData });
    const problem = this.isChangeTime && problemOfDates(this.state, this.isChange ? this.stored : undefined);
    if (problem) return this.toast(problem);
    void this.submit({
      url: this.apis.createTask,
      body: requestOf(this.state, data),
      accepted: () => {
        void this.draft.drop();
        this.tellOthers();
      },
      done: () => this.router.jumpPop(),
      failText,
    });
  };

  private tellOthers = () => {
    const { data, tabIndex, fromScenes } = this.asked;
    tellOfTasks();
    if (typeof tabIndex === 'number') eventBus.emit('refreshTask', { tabIndex });
    else if (fromScenes !== 'scheduleManage') eventBus.emit('refreshTask');
    else data?.onRefresh?.();
  };

  private restore = (kept: TaskForm) => {
    this.isChangeTime = kept.startline !== this.stored.startline || kept.deadline !== this.stored.deadline;
    this.setState(kept);
  };

  private renderPersons(label: string, persons: readonly PersonEntry[], hint: string, onPress: () => void) {
    const { color } = appStyles;
    return (
      <TouchableOpacity
        role="button"
        style={[styles.row, { backgroundColor: color.container }]}
        onPress={onPress}
      >
        <Text style={[styles.label, { color: color.textPrimary }]}>{label}</Text>
        <Text
          numberOfLines={1}
          style={[styles.persons, { color: persons.length ? color.textPrimary : color.colorPlaceholder }]}
        >
          {persons.map(nameOf).join('、') || hint}
        </Text>
        <Image source={this.Images.rightB.source} style={styles.arrow} />
      </TouchableOpacity>
    );
  }

  private renderDate(label: string, key: 'startline' | 'deadline') {
    const { color } = appStyles;
    const { deadline, [key]: value } = this.state;
    const date = value ? dayjs(value) : undefined;
    return (
      <View style={{ flex: 1 }}>
        <DatePickerField
          mode="datetime"
          minuteStep={30}
          title={label}
          minDate={this.utils.getMinDate(-1)}
          maxDate={this.utils.getMaxDate(1)}
          value={deadline ? dayjs(deadline).toDate() : undefined}
          onOk={(chosen) => {
            this.isChangeTime = true;
            this.setState({ [key]: dayjs(chosen).format('YYYY-MM-DD HH:mm') } as Pick<TaskForm, typeof key>);
          }}
        >
          <View style={styles.date}>
            <Text style={[styles.small, { color: color.textSecondary }]}>{label}</Text>
            {date && (
              <>
                <Text style={[styles.small, { color: color.textPrimary }]}>
                  {date.format('YYYY年MM月DD日')}
                </Text>
                <Text style={[styles.time, { color: color.textPrimary }]}>{date.format('HH:mm')}</Text>
              </>
            )}
          </View>
        </DatePickerField>
      </View>
    );
  }

  render() {
    const { color } = appStyles;
    const { taskContent, executive, copyData, priority } = this.state;
    const ground = { backgroundColor: color.container };
    return (
      <View style={this.styles.containerView}>
        {this.renderNavBar({
          title: this.isChange ? '修改任务' : '新建任务',
          rightButton: this.renderRightButton({
            title: '完成',
            color: taskContent ? color.primary : color.textSecondary,
            disable: !taskContent,
            onPress: this.save,
          }),
        })}
        <ScrollView style={{ flex: 1 }} keyboardShouldPersistTaps="handled">
          <View style={[styles.text, ground]}>
            <AutoGrowTextInput
              aria-label="标题/内容"
              placeholder="标题/内容"
              maxLength={LONGEST}
              blurOnSubmit
              value={taskContent}
              onChangeText={(text) => this.setState({ taskContent: text })}
              style={styles.input}
            />
            <Text style={[styles.count, { color: color.textSecondary }]}>
              {`${taskContent.length}/${LONGEST}`}
            </Text>
          </View>
          {this.renderPersons('执行人', executive ? [executive] : [], '选择执行人员', this.pickExecutive)}
          <View style={[styles.dates, ground]}>
            {this.renderDate('起始', 'startline')}
            <Image source={this.Images.divideArrow_icon.source} style={styles.divider} />
            {this.renderDate('截止', 'deadline')}
          </View>
          <View style={[styles.row, ground]}>
            <Text style={[styles.label, { color: color.textPrimary }]}>优先级</Text>
            <PriorityChips value={priority} onChange={(chosen) => this.setState({ priority: chosen })} />
          </View>
          {this.renderPersons('抄送人', copyData, '选择抄送人员', this.pickCopyData)}
        </ScrollView>
        <KeptEntries
          draft={this.draft}
          of={`${this.asked.data?.taskCode ?? ''}/${this.asked.data?.mainTaskCode ?? ''}`}
          entries={this.state}
          onRestore={this.restore}
          isSending={() => this.life.isBusy}
        />
        {this.renderLoading()}
      </View>
    );
  }
}

type Picked = PersonEntry | PickedPerson;

const typed = (person: Picked) => ({ ...person, objectType: objectTypeOf(person) });

const styles = StyleSheet.create({
  text: { paddingHorizontal: 16, paddingTop: 14, paddingBottom: 8 },
  input: { minHeight: 100, fontSize: 16, lineHeight: 24 },
  count: { alignSelf: 'flex-end', fontSize: 12, lineHeight: 18 },
  row: { minHeight: 50, marginTop: 10, paddingHorizontal: 16, flexDirection: 'row', alignItems: 'center' },
  label: { width: 64, fontSize: 15 },
  persons: { flex: 1, fontSize: 15, textAlign: 'right' },
  arrow: { width: 14, height: 14, marginLeft: 6, resizeMode: 'contain' },
  dates: { marginTop: 10, paddingHorizontal: 16, flexDirection: 'row', alignItems: 'center' },
  date: { minHeight: 88, alignItems: 'center', justifyContent: 'center' },
  small: { fontSize: 13, lineHeight: 18 },
  time: { fontSize: 20, lineHeight: 28 },
  divider: { width: 16, height: 40, resizeMode: 'contain' },
});
