import { FormPage, Line, rowsOf } from '@app/components/form';
import { DatePickerField } from '@app/components/formRow';
import type { PopupPage } from '@app/components/kit/PopupPage';
import { eventBus } from '@app/services/events';
import { ask, type Refusal } from '@app/services/request/ask';
import { Delivery } from '@app/services/request/delivery';
import { color } from '@app/services/theme';
import { twoDigits } from '@app/services/tools/days';
import { createRef, type ReactNode } from 'react';
import { StyleSheet, Text, TextInput, TouchableOpacity } from 'react-native';
import type { GoalEntry } from '../records';
import { GoalLibrary } from './GoalLibrary';

interface GoalForm {
  title: string;
  isReminder: boolean;
  /** HH:mm */
  reminder: string;
}

const USUAL_TIME = '09:00';
const { own, toggle } = rowsOf<GoalForm>();

/** Hours and minutes with their zeros; seconds are left out. */
const clockOf = (time: string) => time.split(':').slice(0, 2).map(twoDigits).join(':');

/** What the form begins with: the goal that is changed, or nothing. */
export const formOf = ({ title = '', isReminder, reminderTime }: Partial<GoalEntry> = {}): GoalForm => ({
  title,
  isReminder: !!isReminder && !!reminderTime,
  reminder: reminderTime ? clockOf(reminderTime) : USUAL_TIME,
});

const bodyOf = ({ title, isReminder, reminder }: GoalForm) => ({
  title: title.trim(),
  reminder: isReminder ? reminder : null,
});

/** A daily goal to add or to change. */
export class GoalFormPage extends FormPage<'integral', { goal?: GoalEntry }, GoalForm> {
  state = this.begin(formOf(this.props.goal));
  protected title = '增加/编辑目标';
  protected kept = { as: 'goalForm', of: this.props.goal?.id };
  protected sending = { text: '保存' };
  protected look = { isRight: true };
  private library = createRef<PopupPage>();

  /** The same can be a goal at several times of the day. */
  private idOfSent = async (sent: ReturnType<typeof bodyOf>) => {
    const goals = await ask<GoalEntry[]>({ url: this.apis.getGoals });
    return goals?.find((goal) => {
      const { title, reminder } = bodyOf(formOf(goal));
      return title === sent.title && reminder === sent.reminder;
    })?.id;
  };

  protected delivery = new Delivery(this.props.goal ? undefined : this.idOfSent);

  private table = [
    own('title', '目标名称', {
      required: '请输入目标内容',
      draw: (title: string, set) => (
        <Line label="目标名称" isRequired isRight color={color.colorAlertButton}>
          <TextInput
            aria-label="目标名称"
            value={title}
            maxLength={6}
            placeholder="请输入目标名"
            placeholderTextColor={color.colorPlaceholder}
            returnKeyType="done"
            style={styles.input}
            onChangeText={set}
          />
          <TouchableOpacity
            role="button"
            hitSlop={8}
            style={styles.choose}
            onPress={() => this.library.current?.show()}
          >
            <Text style={styles.chooseText}>选择</Text>
          </TouchableOpacity>
        </Line>
      ),
    }),
    toggle('isReminder', '是否需要提醒'),
    own('reminder', '想要在每天的什么时间提醒你', {
      isShown: ({ isReminder }) => isReminder,
      draw: (reminder: string, set) => (
        <DatePickerField
          mode="time"
          title="请选择推送时间"
          value={atTime(reminder)}
          onOk={(time) => set(clockOf(`${time.getHours()}:${time.getMinutes()}`))}
        >
          <Line label="想要在每天的什么时间提醒你" isRight hasArrow>
            <Text style={styles.time}>{reminder}</Text>
          </Line>
        </DatePickerField>
      ),
    }),
  ];
  protected rows = () => this.table;

  /** A reminder that is switched on again begins with the usual time. */
  protected entered({ isReminder }: Partial<GoalForm>) {
    if (isReminder) return { reminder: USUAL_TIME };
  }

  protected async send(form: GoalForm) {
    const { goal } = this.props;
    await this.delivery.send((made) => {
      const id = goal?.id ?? made;
      return { url: this.apis.saveGoal, by: 'post', body: { ...bodyOf(form), ...(id && { id }) } };
    });
    eventBus.emit('myGoals');
    return goal ? '成功修改目标' : '成功添加目标';
  }

  protected refused(text: string, { body }: Refusal) {
    this.toast(body ? '请求失败' : text);
  }

  protected around(rows: ReactNode) {
    return (
      <>
        {rows}
        <GoalLibrary sheet={this.library} onPick={(title) => this.enter({ title })} />
      </>
    );
  }
}

function atTime(clock: string) {
  const [hours, minutes] = clock.split(':').map(Number);
  return new Date(new Date().setHours(hours, minutes, 0, 0));
}

const styles = StyleSheet.create({
  input: { flex: 1, minWidth: 0, fontSize: 14, lineHeight: 20, color: color.textPrimary },
  choose: {
    minHeight: 28,
    marginLeft: 12,
    paddingHorizontal: 14,
    borderWidth: 1,
    borderRadius: 14,
    borderColor: color.primary,
    justifyContent: 'center',
  },
  chooseText: { fontSize: 13, lineHeight: 18, color: color.primary },
  time: { flex: 1, fontSize: 16, fontWeight: 'bold', textAlign: 'right', color: color.primary },
});
