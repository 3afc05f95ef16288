import { BasePage, daily } from '@app/components/base';
import { DividerLine } from '@app/components/formRow';
import { Image } from '@app/components/kit/Image';
import { NetworkErrorView } from '@app/components/lists';
import { color } from '@app/services/theme';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import type { SportAchievement, SportInfo } from '../records';
import { SportTabs } from '../SportTabs';
import { StepStrip } from './StepStrip';
import { achievementRows, dayColumns, type StepColumn, weekColumns } from './series';

const DAYS = 0;
const WEEKS = 1;
type Tab = typeof DAYS | typeof WEEKS;

interface Series {
  columns: readonly StepColumn[];
  selected: number;
  /** What the server has told last, and of which column. */
  info?: SportInfo;
  infoOf?: string;
}

interface StatisticsState {
  tabIndex: Tab;
  series: Partial<Record<Tab, Series>>;
  myScore?: SportAchievement;
  /** Why there are no days. */
  problem?: string;
}

/** The user's steps by day and by week, what places they brought, and what they have come to. */
class SportStatistics extends BasePage<'mySport', {}, StatisticsState> {
  state: StatisticsState = { tabIndex: DAYS, series: {} };

  componentDidMount() {
    this.fetch<SportAchievement>({
      url: this.apis.myScore,
      take: (myScore) => this.setState({ myScore }),
      failed: (text, { isTold }) => isTold && this.toast(text),
    });
    this.load(WEEKS);
    this.load(DAYS);
  }

  private load(tab: Tab) {
    const isOfDays = tab === DAYS;
    this.fetch({
      url: isOfDays ? this.apis.getSportData_days : this.apis.getSportData_weeks,
      body: isOfDays ? { nDaysBefore: 60 } : { nWeeksBefore: 4 },
      loading: true,
      take: (data) => {
        const columns = isOfDays ? dayColumns(data ?? {}) : weekColumns(data ?? []);
        this.change(tab, { columns, selected: columns.length - 1 });
        this.askFor(tab, columns.at(-1));
      },
      failed: (problem, { isTold }) => {
        if (isOfDays && !this.state.series[DAYS]) this.setState({ problem });
        else if (isTold) this.toast(problem);
      },
    });
  }

  private change(tab: Tab, change: Partial<Series>) {
    this.setState(({ series }) => {
      const before = series[tab] ?? { columns: [], selected: 0 };
      return { series: { ...series, [tab]: { ...before, ...change } } };
    });
  }

  private askFor = (tab: Tab, column: StepColumn | undefined) => {
    if (!column) return;
    this.fetch<SportInfo>({
      url: tab === DAYS ? this.apis.sportInfoByDate : this.apis.sportInfoByWeek,
      body: column.query,
      kind: `detail ${tab}`,
      loading: true,
      take: (info) => this.change(tab, { info, infoOf: column.key }),
      failed: (text, { isTold }) => isTold && this.toast(text),
    });
  };

  private changeTab = (tab: number) => {
    if (tab === this.state.tabIndex) return;
    this.setState({ tabIndex: tab as Tab });
    this.load(tab as Tab);
  };

  /** Its steps are known before the server has answered. */
  private renderDetail({ columns, selected, info, infoOf }: Series) {
    const column = columns[selected];
    if (!column) return null;
    const isKnown = infoOf === column.key;
    const rank = (name: string, place: number | undefined) => (
      <Text key={name} style={styles.rank}>
        {`${name}\u00A0第\u00A0`}
        <Text style={styles.place}>{isKnown ? place : '-'}</Text>
        {'\u00A0名'}
      </Text>
    );
    return (
      <>
        <View style={styles.section}>
          <View style={styles.line}>
            <Text style={styles.title}>{column.title}</Text>
            <Image source={this.Images.thumbnot_icon.source} style={styles.icon} />
            <Text style={styles.likes}>{isKnown ? (info?.thumbs ?? 0) : '-'}</Text>
          </View>
          <Text style={styles.sum}>
            {'累计运动 '}
            <Text style={styles.steps}>{isKnown ? (info?.steps ?? 0) : column.count}</Text>
            {' 步'}
          </Text>
        </View>
        <DividerLine />
        <View style={styles.section}>
          <View style={styles.line}>
            <Image source={this.Images.badage_icon.source} style={styles.icon} />
            <Text style={styles.title}>排名</Text>
          </View>
          {rank('全集团', info?.rankInCompany)}
          {info?.rankInDepartments?.map(({ departName, rank: place }) => rank(departName, place))}
        </View>
        <DividerLine />
      </>
    );
  }

  private renderScore() {
    return (
      <View style={styles.section}>
        <View style={styles.line}>
          <Image source={this.Images.achievement_icon.source} style={styles.icon} />
          <Text style={styles.title}>我的成就</Text>
        </View>
        {achievementRows(this.state.myScore).map(({ title, note, count, unit }) => (
          <View key={title} style={[styles.line, styles.score]}>
            <View style={styles.texts}>
              <Text style={styles.name}>{title}</Text>
              <Text style={styles.note}>{note}</Text>
            </View>
            <Text style={styles.sum}>
              <Text style={styles.steps}>{count}</Text>
              {unit}
            </Text>
          </View>
        ))}
      </View>
    );
  }

  private renderContent() {
    const { tabIndex, series, problem } = this.state;
    if (!series[DAYS]) {
      return problem ? <NetworkErrorView errMessage={problem} onRetry={() => this.load(DAYS)} /> : null;
    }
    const shown = series[tabIndex];
    return (
      <ScrollView style={styles.page}>
        <SportTabs isPlain titles={['日', '周']} current={tabIndex} lineWidth={24} onPress={this.changeTab} />
        {shown && (
          <>
            <StepStrip
              key={tabIndex}
              columns={shown.columns}
              inSight={tabIndex === DAYS ? 7 : 4}
              newest={tabIndex === DAYS ? '今天' : '本周'}
              selected={shown.selected}
              onSelect={(selected) => this.change(tabIndex, { selected })}
              onSettle={(at) => this.askFor(tabIndex, shown.columns[at])}
            />
            {this.renderDetail(shown)}
          </>
        )}
        {this.renderScore()}
      </ScrollView>
    );
  }

  render() {
    return (
      <View style={this.styles.containerView}>
        {this.renderNavBar({ title: '运动' })}
        {this.renderContent()}
        {this.renderLoading()}
      </View>
    );
  }
}

export const SportStatisticsPage = daily(SportStatistics);

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: color.container },
  section: { paddingHorizontal: 16, paddingVertical: 14 },
  line: { flexDirection: 'row', alignItems: 'center' },
  title: { flex: 1, fontSize: 16, lineHeight: 24, fontWeight: '600', color: color.textPrimary },
  icon: { width: 20, height: 20, marginRight: 6 },
  likes: { fontSize: 14, lineHeight: 20, color: color.textSecondary },
  sum: { marginTop: 4, fontSize: 14, lineHeight: 26, color: color.textPrimary },
  steps: { fontSize: 20, fontWeight: '600', color: color.orange },
  rank: { marginTop: 8, fontSize: 14, lineHeight: 20, color: color.textPrimary },
  place: { color: color.primary },
  score: { marginTop: 12 },
  texts: { flex: 1, minWidth: 0, marginRight: 12 },
  name: { fontSize: 14, lineHeight: 20, color: color.textPrimary },
  note: { fontSize: 12, lineHeight: 18, color: color.textSecondary },
});
