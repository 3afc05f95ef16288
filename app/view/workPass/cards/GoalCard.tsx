import type { PointsInfo, PointsTask } from '@app/components/base/points';
import { color } from '@app/services/theme';
import { openVoiceAssistant } from '@app/view/voiceAssistant';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { CardFrame } from './CardFrame';
import { CardPage } from './CardPage';
import { raisePointsMarker } from './pointsMarker';

interface GoalCardState {
  signin: Partial<PointsTask>;
  listData: readonly PointsTask[];
}

const APP_USE = '使用app';
const SIGN_IN_POINTS = 3;

/** The daily sign-in and the first goals that bring points. */
export class GoalCard extends CardPage<GoalCardState> {
  state: GoalCardState = { signin: { status: 1 }, listData: [] };
  isGuarded = false;
  reloadsOn = ['refreshCount'] as const;
  /** Points to be claimed, by their entry: they are earned when the entry says so. */
  private claims = new Map<PointsTask, number>();

  componentDidMount() {
    super.componentDidMount();
    this.hear('integralInfo', () => {
      for (const [task, points] of this.claims) {
        if (Number(task.status) !== 2) continue;
        this.claims.delete(task);
        void raisePointsMarker(points);
      }
      this.withPoints(this.take);
    });
  }

  load() {
    this.getIntegralData(true, this.take);
  }

  private take = ({ currentDayList = [], signin = this.state.signin as PointsTask }: PointsInfo) =>
    this.setState({ listData: currentDayList.filter(({ name }) => name !== APP_USE), signin });

  private withPoints(run: (points: PointsInfo) => void) {
    const known = this.getIntegralData(false, run);
    if (known) run(known);
  }

  private signIn = () =>
    this.withPoints((points) => {
      const { signin } = points;
      if (!signin || Number(signin.status) !== 1) return this.take(points);
      this.claims.set(signin, SIGN_IN_POINTS);
      this.manageIntegralData(signin.module, 1);
    });

  private pursue = (goal: PointsTask) => {
    const { directModule, module, integral } = goal;
    const status = Number(goal.status);
    if (status === 2) return this.toast('您已领取');
    if (status === 0 && directModule && directModule !== 'none') {
      if (directModule === 'voiceAssistant') openVoiceAssistant();
      else this.router.jumpToPage(directModule, {}, '模块名字不存在');
    }
    if (status === 1) this.claims.set(goal, Number(integral) || 0);
    this.manageIntegralData(module, status);
  };

  private renderRow(name: string, reward: string, button: string, look: ButtonLook, onPress: () => void) {
    const tint = look === 'open' ? color.primary : color.textSecondary;
    return (
      <View key={name} style={styles.row}>
        <Text numberOfLines={1} style={styles.name}>
          {name}
        </Text>
        <Text style={styles.reward}>{reward}</Text>
        <TouchableOpacity
          role="button"
          disabled={look === 'shut'}
          style={[styles.button, { borderColor: tint }]}
          onPress={onPress}
        >
          <Text numberOfLines={1} style={[styles.buttonText, { color: tint }]}>
            {button}
          </Text>
        </TouchableOpacity>
      </View>
    );
  }

  private renderGoal = (goal: PointsTask) => {
    const status = Number(goal.status);
    const button = status === 0 ? goal.btnDesc : status === 1 ? '领取' : '完成';
    return this.renderRow(goal.name, goal.addValue, button, status === 2 ? 'done' : 'open', () =>
      this.pursue(goal),
    );
  };

  render() {
    const { signin, listData } = this.state;
    const isOpen = Number(signin.status) === 1;
    return (
      <CardFrame title="每日目标" onMore={this.opener('integralManagement')}>
        {this.renderRow(
          '今日签到',
          signin.addValue,
          isOpen ? '签到' : '已签到',
          isOpen ? 'open' : 'shut',
          this.signIn,
        )}
        {listData.slice(0, 2).map(this.renderGoal)}
      </CardFrame>
    );
  }
}

/** A dimmed button may still answer a press. */
type ButtonLook = 'open' | 'done' | 'shut';

const styles = StyleSheet.create({
  row: { height: 48, flexDirection: 'row', alignItems: 'center' },
  name: { flexShrink: 1, fontSize: 14, color: color.textPrimary },
  reward: { flex: 1, marginLeft: 8, fontSize: 13, fontWeight: '600', color: color.primary },
  button: {
    width: 68,
    height: 28,
    borderWidth: 1,
    borderRadius: 14,
    alignItems: 'center',
    justifyContent: 'center',
  },
  buttonText: { fontSize: 12 },
});
