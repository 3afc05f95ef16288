import { BasePage, daily, tracked } from '@app/components/base';
import {
  cachedPoints,
  type PointsInfo,
  type PointsReport,
  type PointsTask,
} from '@app/components/base/points';
import { BackKey } from '@app/components/kit/backKey';
import { SectionHeader } from '@app/components/widgets/SectionHeader';
import { eventBus } from '@app/services/events';
import { globals } from '@app/services/globals';
import { requestFailedText } from '@app/services/request/texts';
import { trackEventNames } from '@app/services/strings';
import { color } from '@app/services/theme';
import { openVoiceAssistant } from '@app/view/voiceAssistant';
import { createRef } from 'react';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { turnGoal, withTurned } from '../goals/goals';
import { PillButton } from '../PillButton';
import { RankingList } from '../RankingList';
import type { GoalEntry } from '../records';
import { appUseProgress, appUseToday } from './appUse';
import { BadgePopup } from './BadgePopup';
import { LevelHead } from './LevelHead';
import { dealWithDatAndIntegral, type LevelInfo } from './levels';
import { AppUseRow, TaskRow } from './TaskRows';

const APP_USE = '使用app';

interface PointsPageState {
  listData: readonly PointsTask[];
  signin?: PointsTask;
  /** The level on show; empty until the points are known. */
  header_obj: Partial<LevelInfo>;
  /** Milliseconds that the app was in use today. */
  time_length: number;
  modalVisible: boolean;
  /** Absent until the server has answered, or failed to. */
  goals?: readonly GoalEntry[];
}

/** The day's sign-in and tasks, the points they have brought, the user's own goals, and the ranking. */
class Points extends BasePage<'integral', {}, PointsPageState> {
  state: PointsPageState = {
    listData: [],
    header_obj: {},
    time_length: 0,
    modalVisible: false,
    ...this.read(cachedPoints()),
  };
  private ranking = createRef<RankingList>();
  /** Ends what is under way: the server has answered it. */
  private picked?: () => void;

  private read(points: PointsInfo | undefined) {
    if (!points) return undefined;
    const { total, signin, currentDayList: listData = [] } = points;
    return { signin, listData, header_obj: dealWithDatAndIntegral(total, this.windowWidth - 34) };
  }

  componentDidMount() {
    this.loadGoals();
    this.getIntegralData(true, this.showIncrease);
    this.hear('integralInfo', () => {
      const points = cachedPoints();
      if (points) this.updateIntegralState(points, this.picked);
    });
    this.hear('myGoals', this.fetchData);
    appUseToday().then((time_length) => this.life.isOver || this.setState({ time_length }));
  }

  /** What was claimed elsewhere since the last visit may have brought a new level. */
  private showIncrease = async (points: PointsInfo) => {
    const { storageUtil, userInfo } = globals;
    const key = `integralIncreased${userInfo?.logonName ?? ''}`;
    const increase = Number(await storageUtil.getValue(key).catch(() => 0)) || 0;
    if (this.life.isOver) return;
    const before = this.read({ ...points, total: points.total - increase });
    this.setState({ header_obj: before?.header_obj ?? {} }, () => this.updateIntegralState(points));
    await storageUtil.setKeyValue(key, 0).catch(this.log);
  };

  private updateIntegralState = (points: PointsInfo, done?: () => void) =>
    this.setState(({ header_obj, modalVisible }) => {
      const next = this.read(points)!;
      const isNew = header_obj.image && header_obj.image !== next.header_obj.image;
      const isHere = globals.myActions.currentScene === 'integralManagement';
      return { ...next, modalVisible: modalVisible || Boolean(isNew && isHere) };
    }, done);

  private fetchData = () => {
    this.ranking.current?.requestRankingData();
    this.loadGoals();
  };

  private loadGoals = () =>
    this.fetch<GoalEntry[]>({
      url: this.apis.getGoals,
      take: (goals = []) => this.setState({ goals }),
      // There is a way to set one all the same.
      failed: () => this.setState(({ goals = [] }) => ({ goals })),
    });

  /** One sign-in, start, claim or like at a time. */
  private alone = (task: () => Promise<void>) => void this.busily(task);

  /** Tells the server; the points come back by an event. */
  private pick(task: PointsTask, status: number, report?: PointsReport) {
    // Without the day's tasks there would be no event.
    if (!cachedPoints()?.currentDayList) return void this.getIntegralData(true, this.updateIntegralState);
    this.alone(
      () =>
        new Promise((done) => {
          this.picked = () => {
            this.picked = undefined;
            if (status === 1 && this.isClaimable(task)) this.toast(requestFailedText);
            done();
          };
          this.manageIntegralData(task.module, status, report);
        }),
    );
  }

  private isClaimable({ module }: PointsTask) {
    const { signin, currentDayList = [] } = cachedPoints() ?? {};
    const task = [signin, ...currentDayList].find((each) => each?.module === module);
    return Number(task?.status) === 1;
  }

  private signClick = () => {
    const { signin } = this.state;
    if (this.life.isBusy) return;
    if (Number(signin?.status) !== 1) return this.toast('您已签到');
    this.pick(signin!, 1);
  };

  private ItemClick = (task: PointsTask) => {
    const { directModule } = task;
    const status = Number(task.status);
    if (this.life.isBusy) return;
    if (status === 2) return this.toast('您已领取');
    if (status === 0 && directModule && directModule !== 'none') {
      if (directModule === 'voiceAssistant') openVoiceAssistant();
      else this.router.jumpToPage(directModule, {}, '模块名字不存在');
    }
    this.pick(task, status);
  };

  private useAppClick = (task: PointsTask) => {
    const { time_length } = this.state;
    const appUseTime = time_length / 60_000;
    const { points: useAppIntegral } = appUseProgress(appUseTime, 0);
    if (this.life.isBusy) return;
    if (!useAppIntegral) return this.toast('您尚未用满十分钟');
    if (Number(task.status) !== 1) return this.toast('您已领取');
    this.pick(task, 1, { useTime: time_length / 1000, integral: useAppIntegral });
  };

  private turn = (goal: GoalEntry) =>
    void this.busily(
      async () => {
        await turnGoal(goal);
        if (!this.life.isOver) this.setState(({ goals = [] }) => ({ goals: withTurned(goals, goal) }));
      },
      { work: goal.id },
    );

  private leave = () => {
    eventBus.emit('refreshIntegralInfo');
    this.router.jumpPop();
  };

  private renderTask = (task: PointsTask, at: number) =>
    task.name === APP_USE ? (
      <AppUseRow key={at} task={task} minutes={this.state.time_length / 60_000} onPress={this.useAppClick} />
    ) : (
      <TaskRow key={at} task={task} onPress={this.ItemClick} />
    );

  private renderGoals() {
    const { goals } = this.state;
    if (!goals) return <View style={styles.room} />;
    if (!goals.length) {
      return (
        <TouchableOpacity role="button" style={styles.set} onPress={() => this.router.jumpToPage('newGoal')}>
          <Text style={styles.setText}>去设定</Text>
        </TouchableOpacity>
      );
    }
    return goals.map((goal) => (
      <View key={goal.id} style={styles.goal}>
        <Text numberOfLines={1} style={styles.goalName}>
          {goal.title}
        </Text>
        <PillButton
          title={goal.completed ? '完成' : '打卡'}
          label={goal.title}
          isDone={goal.completed}
          isPressed={goal.completed}
          onPress={() => this.turn(goal)}
        />
      </View>
    ));
  }

  private renderHeader() {
    const { header_obj, signin, listData } = this.state;
    const isOpen = Number(signin?.status) === 1;
    return (
      <>
        <View style={styles.ground}>
          <LevelHead {...header_obj} />
          <PillButton
            title={isOpen ? '今日签到' : '已签到'}
            isDone={!isOpen}
            style={styles.sign}
            onPress={this.signClick}
          />
        </View>
        <SectionHeader />
        <View style={styles.ground}>
          <Text style={styles.title}>每日目标</Text>
          {listData.map(this.renderTask)}
        </View>
        <SectionHeader />
        <View style={styles.ground}>
          <Text style={styles.title}>我的目标</Text>
          {this.renderGoals()}
        </View>
        <SectionHeader />
        <Text style={[styles.title, styles.ground]}>积分排行</Text>
      </>
    );
  }

  render() {
    const { header_obj, modalVisible } = this.state;
    return (
      <View style={this.styles.containerView}>
        {this.renderNavBar({
          title: '每日目标',
          leftButton: this.renderLeftButton({ onPress: this.leave }),
          rightButton: this.renderRightButton({
            title: '我的目标',
            onPress: () => this.router.jumpToPage('myGoal'),
          }),
        })}
        <RankingList
          ref={this.ranking}
          rowHeight={92}
          header={this.renderHeader()}
          alone={this.alone}
          onRefresh={this.loadGoals}
        />
        <BackKey onPress={this.leave} />
        <BadgePopup
          isOpen={modalVisible}
          image={header_obj.image ?? ''}
          onClose={() => this.setState({ modalVisible: false })}
        />
        {this.renderLoading()}
      </View>
    );
  }
}

export const PointsPage = daily(tracked(trackEventNames.Track_IntegralManagement, Points));

const styles = StyleSheet.create({
  ground: { backgroundColor: color.container },
  sign: { alignSelf: 'center', width: 180, minHeight: 40, marginTop: 12, marginBottom: 20, borderRadius: 20 },
  title: {
    paddingHorizontal: 16,
    paddingTop: 14,
    paddingBottom: 6,
    fontSize: 16,
    lineHeight: 24,
    fontWeight: 'bold',
    color: color.textPrimary,
  },
  goal: { minHeight: 56, flexDirection: 'row', alignItems: 'center', paddingHorizontal: 16 },
  goalName: {
    flex: 1,
    minWidth: 0,
    marginRight: 12,
    fontSize: 15,
    fontWeight: 'bold',
    color: color.textPrimary,
  },
  /** As high as the way to set one. */
  room: { height: 60 },
  set: {
    alignSelf: 'center',
    minWidth: 140,
    minHeight: 36,
    marginTop: 6,
    marginBottom: 18,
    borderWidth: 1,
    borderRadius: 18,
    borderColor: color.primary,
    alignItems: 'center',
    justifyContent: 'center',
  },
  setText: { fontSize: 14, color: color.primary },
});
