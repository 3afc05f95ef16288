import { BasePage, daily } from '@app/components/base';
import { DialogModal } from '@app/components/kit/DialogModal';
import { Image } from '@app/components/kit/Image';
import { EmptyDataView } from '@app/components/lists';
import { BottomSpace } from '@app/components/widgets/BottomSpace';
import { MainButton } from '@app/components/widgets/MainButton';
import { eventBus } from '@app/services/events';
import { ask } from '@app/services/request/ask';
import { color } from '@app/services/theme';
import { ScrollView, StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import type { GoalEntry } from '../records';
import { GoalGrid } from './GoalGrid';
import { turnGoal, withTurned } from './goals';

interface MyGoalsState {
  edit: boolean;
  /** Ids of those that are to be deleted. */
  chosen: readonly string[];
  /** The question before goals are deleted. */
  modalVisible: boolean;
}

/** The user's goals of each day: to tick off, or to change and delete. */
class MyGoals extends BasePage<'integral', {}, MyGoalsState> {
  state: MyGoalsState = { edit: false, chosen: [], modalVisible: false };
  private goals = this.loaded<GoalEntry[]>({
    url: () => this.apis.getGoals,
    read: (goals) => goals ?? [],
  });

  componentDidMount() {
    this.goals.load();
    this.hear('myGoals', this.goals.refresh);
  }

  private get list() {
    return this.goals.data ?? [];
  }

  private switchMode = () => {
    const { edit } = this.state;
    if (!edit && !this.list.length) return this.toast('请先创建目标');
    this.setState({ edit: !edit, chosen: [] });
  };

  private turn = (goal: GoalEntry) =>
    void this.busily(
      async () => {
        await turnGoal(goal);
        if (!this.life.isOver) this.goals.fill(withTurned(this.list, goal));
        eventBus.emit('myGoals');
      },
      { work: goal.id, failed: () => this.toast('请求失败') },
    );

  private check = ({ id }: GoalEntry) =>
    this.setState(({ chosen }) => ({
      chosen: chosen.includes(id) ? chosen.filter((each) => each !== id) : [...chosen, id],
    }));

  private get chosen() {
    return this.list.filter(({ id }) => this.state.chosen.includes(id));
  }

  private askToRemove = () => {
    if (!this.chosen.length) return this.toast('请选择要删除的目标');
    this.setState({ modalVisible: true });
  };

  private closeQuestion = () => this.setState({ modalVisible: false });

  private remove = () => {
    this.closeQuestion();
    void this.busily(
      async () => {
        const ids = this.chosen.map(({ id }) => id);
        await ask({ url: this.apis.deleteGoals, by: 'post', body: ids, mayLackState: true });
        eventBus.emit('myGoals');
      },
      {
        failed: () => {
          this.toast('删除失败');
          this.setState({ modalVisible: true });
        },
      },
    );
  };

  private renderMark = (goal: GoalEntry) => {
    const isChosen = this.state.chosen.includes(goal.id);
    return (
      <TouchableOpacity
        role="checkbox"
        aria-checked={isChosen}
        aria-label={`选择${goal.title}`}
        hitSlop={12}
        onPress={() => this.check(goal)}
      >
        <Image
          source={(isChosen ? this.Images.ballot_rectangle3 : this.Images.ballot_rectangle3Copy).source}
          style={styles.box}
        />
      </TouchableOpacity>
    );
  };

  private renderGrid = (goals: GoalEntry[]) =>
    this.state.edit ? (
      <GoalGrid
        goals={goals}
        buttonOf={() => '编辑'}
        markOf={this.renderMark}
        onPress={(goal) => this.router.jumpToPage('newGoal', { goal })}
      />
    ) : (
      <GoalGrid
        goals={goals}
        isFilled
        buttonOf={({ completed }) => (completed ? '完成' : '打卡')}
        onPress={this.turn}
      />
    );

  render() {
    const { edit, modalVisible } = this.state;
    return (
      <View style={[this.styles.containerView, styles.ground]}>
        {this.renderNavBar({
          title: '我的目标',
          rightButton: this.renderRightButton({ title: edit ? '完成' : '编辑', onPress: this.switchMode }),
        })}
        <ScrollView style={{ flex: 1 }} contentContainerStyle={styles.content}>
          {this.goals.render((goals) => (goals.length ? this.renderGrid(goals) : <EmptyDataView />))}
        </ScrollView>
        {edit ? (
          <MainButton title="删除" style={[styles.main, styles.remove]} onPress={this.askToRemove} />
        ) : (
          <MainButton
            title="统计"
            style={styles.main}
            onPress={() => this.router.jumpToPage('goalCalendar')}
          />
        )}
        <BottomSpace />
        {!edit && (
          <TouchableOpacity
            role="button"
            aria-label="新建目标"
            style={[styles.add, { top: this.windowHeight * 0.74 }]}
            onPress={() => this.router.jumpToPage('newGoal')}
          >
            <Image source={this.Images.today_add.source} style={styles.plus} />
          </TouchableOpacity>
        )}
        <DialogModal
          visible={modalVisible}
          title={this.chosen.map(({ title }) => title).join('、') || '温馨提示'}
          onClose={this.closeQuestion}
          footer={[
            { text: '取消', onPress: this.closeQuestion },
            { text: '确定', onPress: this.remove },
          ]}
        >
          <Text style={styles.question}>是否删除目标?</Text>
        </DialogModal>
        {this.renderLoading()}
      </View>
    );
  }
}

export const MyGoalsPage = daily(MyGoals);

const styles = StyleSheet.create({
  ground: { backgroundColor: color.container },
  // The last row can be moved out from under the button that floats over it.
  content: { flexGrow: 1, paddingBottom: 72 },
  box: { width: 18, height: 18, marginRight: 6 },
  main: { marginHorizontal: 16, marginVertical: 12 },
  remove: { backgroundColor: color.textDeepRed, borderColor: color.textDeepRed },
  add: { position: 'absolute', right: 16 },
  plus: { width: 56, height: 56 },
  question: { fontSize: 15, lineHeight: 22, textAlign: 'center', color: color.textPrimary },
});
