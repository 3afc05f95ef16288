/*
 * Edits a list of leave items that the parent owns; changes go up through `onChange` as functions
 * of the current list. A choice runs through `withChoice`, which gives either the new item or a
 * text saying why it is refused. An item that is complete enough goes to `count`, which stores it
 * without a day number, asks the server and stores it again with the answer. The parent calls
 * `countMissing` through a ref to make up for counts that are absent.
 */
import { BaseComponent } from '@app/components/base';
import { VacationApi } from '@app/services/api/VacationApi';
import { color } from '@app/services/theme';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { type choicesOf, type LeaveTask, newItem, type VacationItemRecord } from './leaveForm';
import { entryOf, isAnnualLeave, isCountable, itemProblem, type LeavePart, withChoice } from './leaveItems';
import { VacationItemEditor } from './VacationItemEditor';

interface LeaveItemsProps {
  task: LeaveTask;
  leaves: readonly VacationItemRecord[];
  choices: ReturnType<typeof choicesOf>;
  /** Of the user: the server counts the days by it. */
  unitCode?: string;
  /**
   * Gets a function, not a list, because an answer of the server can come after the list has
   * changed again.
   */
  onChange: (change: (leaves: readonly VacationItemRecord[]) => VacationItemRecord[]) => void;
  onType: (type: string) => void;
  /** There is nothing to choose from yet. */
  onWait: () => void;
}

/** The kinds and spans of a leave, whose days the server counts. */
export class LeaveItems extends BaseComponent<LeaveItemsProps> {
  /**
   * Finds the item by its id, not its place. If it was removed meanwhile nothing matches and the
   * list keeps its items. The others keep their identity, which spares their memoized editors a
   * render.
   */
  private put = (item: VacationItemRecord) =>
    this.props.onChange((leaves) => leaves.map((each) => (each.id === item.id ? item : each)));

  private choose = (at: number, part: LeavePart, value: string[]) => {
    const { leaves, onType } = this.props;
    const item = withChoice(leaves[at], part, value, leaves.length);
    // A text instead of an item is a refusal; the list stays as it was.
    if (typeof item === 'string') return this.toast(item);
    // Told only after the choice was accepted, so the hints do not follow a refused type.
    if (part === 'type') onType(value[0]);
    if (isCountable(item)) this.count(item);
    else this.put(item);
  };

  /** Until the server has counted its days the item cannot be sent. Only the newest answer counts. */
  private count(item: VacationItemRecord) {
    const { choices, unitCode } = this.props;
    const { attendenceItemCode, startDate, endDate, startTypeCode, endTypeCode } = entryOf(item, choices);
    // A missing answer turns into an empty day, so the item remains uncounted.
    const counted = (day: number | '' = '') => this.put({ ...item, day, fetching: false });
    // The old number belongs to the old span and has to go before the request, or it could be sent
    // with the new dates.
    this.put({ ...item, day: '', fetching: true });
    this.fetch<number>({
      url: VacationApi.getDayNumber,
      body: { unitCode, attendenceItemCode, startDate, endDate, startTypeCode, endTypeCode },
      kind: item.id,
      take: counted,
      // Leaves the item with an empty day and not fetching, which is just what `countMissing`
      // looks for on the next attempt.
      failed: () => {
        this.toast('请求天数出现问题');
        counted('');
      },
    });
  }

  /** Counts what was not counted when the form was closed, or when the network failed. */
  countMissing() {
    // Items that are being counted are passed over, so repeated calls send no second request for
    // them. A day of 0 is treated like a missing one.
    for (const item of this.props.leaves)
      if (isCountable(item) && !item.day && !item.fetching) this.count(item);
  }

  private tell = (content: string) =>
    this.renderDialog({ title: '温馨提示', content, confirm: '确定', confirmFun: () => {} });

  private add = () => {
    const [first] = this.props.leaves;
    const problem = itemProblem(first, 0);
    if (problem) {
      this.toast(problem);
      this.tell('请将休假信息1填写完整');
    } else if (isAnnualLeave(first.type[0])) {
      // The new id follows from the first: 1 gives 2. Taking only the first item is enough,
      // because the button is there only while the list has exactly one.
      this.props.onChange(([only]) => [only, newItem(only.id + 1)]);
    } else {
      this.tell('假期类型为年假、福利年假时，才可合并假种添加新的休假信息。');
    }
  };

  private removeLast = () => {
    const { leaves, onChange } = this.props;
    // Ids come back: after the second item with id 2 is removed, the next one added gets 2 again.
    // An answer still due for the old item must therefore be given up, or it would be put into the
    // new one.
    this.life.forget(leaves.at(-1)!.id);
    onChange((all) => all.slice(0, -1));
  };

  private remove = async () => {
    // In a new application the item can simply be added again, so no question is asked.
    if (!this.props.task) return this.removeLast();
    if (await this.confirmed('删除后如需恢复请关闭该流程，重新变更。您是否确定删除此条未开始的假期？'))
      this.removeLast();
  };

  render() {
    const { task, leaves, choices, onWait } = this.props;
    return (
      <>
        {leaves.map((item, at) => (
          <View key={item.id} style={styles.gap}>
            <VacationItemEditor
              useType={task}
              id={at}
              data={item}
              types={choices.types}
              halves={choices.halves}
              pickerForDate={choices.dates}
              onWait={onWait}
              onDelete={this.remove}
              vacationInfoChange={this.choose}
            />
          </View>
        ))}
        {!task && leaves.length === 1 && (
          <TouchableOpacity role="button" style={[styles.gap, styles.add]} onPress={this.add}>
            <Text style={styles.addText}>添加休假信息</Text>
          </TouchableOpacity>
        )}
      </>
    );
  }
}

const styles = StyleSheet.create({
  gap: { marginTop: 10 },
  add: { alignItems: 'center', justifyContent: 'center', minHeight: 44, backgroundColor: color.container },
  addText: { fontSize: 15, color: color.primary },
});
