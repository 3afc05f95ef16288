import { BasePage, tracked } from '@app/components/base';
import { DayWatch } from '@app/components/base/daily';
import { DividerLine } from '@app/components/formRow';
import { afterInteractions } from '@app/components/kit/afterInteractions';
import { BackKey } from '@app/components/kit/backKey';
import { PullScrollView } from '@app/components/kit/PullScrollView';
import { NetworkErrorView } from '@app/components/lists';
import { FilterButton } from '@app/components/salesReport/FilterButton';
import { windowsOf } from '@app/components/salesReport/figures';
import { SelectionPanel } from '@app/components/salesReport/SelectionPanel';
import { BottomSpace } from '@app/components/widgets/BottomSpace';
import { SectionHeader } from '@app/components/widgets/SectionHeader';
import { globals } from '@app/services/globals';
import { trackEventNames } from '@app/services/strings';
import { color } from '@app/services/theme';
import { today } from '@app/services/tools/days';
import { Fragment } from 'react';
import { StyleSheet, View } from 'react-native';
import { AchievementFigures, SignFigures, VisitorFigures } from './FigureViews';
import { ReportSection } from './ReportSection';
import { type BusinessUnit, type Place, readScope, withFirst } from './scope';
import { askSeries, labelsOf, type MainData, type Mode, type Series, sections } from './sections';

interface SectionView {
  isChart: boolean;
  mode: Mode;
  index: number;
}

interface State {
  /** Business unit, city and project. */
  chosen: Place[];
  /** Whose choices are shown: 0 to 2. */
  openLevel?: number;
  /** Everything has been answered once, one way or another. */
  isLoaded: boolean;
  views: SectionView[];
}

const figureViews = [SignFigures, AchievementFigures, VisitorFigures];
const nothing: Series = { labels: [], values: [] };

/** How a project sold today and this year. */
class DailyReport extends BasePage<'marketingDailyReport', { isPush?: boolean }, State> {
  state: State = {
    chosen: [],
    isLoaded: false,
    views: sections.map(() => ({ isChart: false, mode: 'D', index: 1 })),
  };

  private params = this.loaded<Place[], BusinessUnit[]>({
    url: () => this.apis.getParamsApi,
    body: () => ({ userName: globals.userInfo?.logonName, $format: 'json' }),
    read: readScope,
    arrived: (places) => this.setState({ chosen: withFirst(places[0]) }, this.fetchAllData),
    failed: () => {
      this.fetchAllData();
      return undefined;
    },
  });

  private mainData = this.loaded<MainData>({
    url: () => this.apis.getDataApi,
    body: () => ({ projectCode: this.projectId, currentDate: today() }),
    read: (data) => data ?? {},
    arrived: () => this.answered(),
    failed: () => this.answered(),
  });

  private series = sections.map((section, at) =>
    this.loaded<Series>({
      from: () => {
        const { mode } = this.state.views[at];
        return askSeries(this.apis[section.url], section, { projectCode: this.projectId, mode });
      },
      arrived: () => this.answered(),
      failed: ({ isTold, message }) => {
        // The chart that says so may not be open.
        if (isTold && !this.series[at].data) this.toast(message);
        return this.answered();
      },
    }),
  );

  componentDidMount() {
    const opening = afterInteractions(this.params.load);
    this.life.endsWith(() => opening.cancel());
  }

  private get projectId() {
    return this.state.chosen[2]?.codeMark ?? '';
  }

  private answered() {
    const isAsking = [this.mainData, ...this.series].some((each) => each.isAsking);
    if (!isAsking && !this.state.isLoaded) this.setState({ isLoaded: true });
    return undefined;
  }

  private showNewest() {
    this.setState(({ views }) => ({ views: views.map((view) => ({ ...view, index: 1 })) }));
  }

  /** What is shown stays until the answers come. */
  private fetchAllData = () => {
    this.showNewest();
    for (const each of [this.mainData, ...this.series]) each.load();
  };

  /** Figures of another project or another day go at once. */
  private startAnew = () => {
    this.showNewest();
    for (const each of [this.mainData, ...this.series]) each.restart();
  };

  private refresh = () => (this.params.data?.length ? this.fetchAllData() : this.params.load());

  private refreshData = (level: number, place: Place) => {
    const { chosen } = this.state;
    this.setState({ openLevel: undefined });
    if (chosen[level] === place) return this.fetchAllData();
    this.setState({ chosen: [...chosen.slice(0, level), ...withFirst(place)] }, this.startAnew);
  };

  private change(at: number, changed: Partial<SectionView>, done?: () => void) {
    this.setState(
      ({ views }) => ({ views: views.map((view, each) => (each === at ? { ...view, ...changed } : view)) }),
      done,
    );
  }

  private step(at: number, by: 1 | -1) {
    const { index, mode } = this.state.views[at];
    const { labels } = this.series[at].data ?? { labels: labelsOf(mode) };
    if (index + by < 1) return this.toast('已显示最新日期');
    if (index + by <= windowsOf(labels.length)) this.change(at, { index: index + by });
  }

  private _pop = () => (this.props.isPush ? this.router.replace('EIPScene') : this.router.jumpPop());

  private renderFilter() {
    const { chosen, openLevel } = this.state;
    return [0, 1, 2].map((level) => (
      <Fragment key={level}>
        {level > 0 && <View style={styles.dash} />}
        <FilterButton
          name={chosen[level]?.name}
          most={5}
          isOpen={openLevel === level}
          isOnly={!level && this.params.data?.length === 1}
          style={styles.filter}
          onPress={() => this.setState({ openLevel: openLevel === level ? undefined : level })}
        />
      </Fragment>
    ));
  }

  private renderSection(at: number) {
    const Figures = figureViews[at];
    const series = this.series[at];
    const view = this.state.views[at];
    return (
      <ReportSection
        {...view}
        section={sections[at]}
        // The frame of the chart stays while its lines are on their way.
        drawSeries={(draw) =>
          series.isAsking && !series.data
            ? draw({ ...nothing, labels: labelsOf(view.mode) })
            : series.render(draw)
        }
        onFlip={() => this.change(at, { isChart: !view.isChart })}
        onMode={(mode) => this.change(at, { mode, index: 1 }, series.restart)}
        onStep={(by) => this.step(at, by)}
      >
        <Figures {...this.mainData.data} />
      </ReportSection>
    );
  }

  private renderContent() {
    const problem = this.mainData.problem && (this.params.problem ?? this.mainData.problem);
    if (problem) return <NetworkErrorView errMessage={problem} onRetry={this.refresh} />;
    return (
      <PullScrollView style={{ flex: 1 }} refreshing={false} onRefresh={this.refresh}>
        {sections.map(({ url }, at) => (
          <Fragment key={url}>
            {at > 0 && <SectionHeader />}
            {this.renderSection(at)}
          </Fragment>
        ))}
      </PullScrollView>
    );
  }

  render() {
    const { chosen, openLevel, isLoaded } = this.state;
    const places = openLevel ? chosen[openLevel - 1]?.places : this.params.data;
    return (
      <View style={this.styles.containerView}>
        {this.renderNavBar({
          title: chosen[2]?.name ?? '销售日报',
          leftButton: this.renderLeftButton({ onPress: this._pop }),
        })}
        {isLoaded && (
          <>
            <View style={styles.filters}>{this.renderFilter()}</View>
            <DividerLine />
            <View style={{ flex: 1 }}>
              {this.renderContent()}
              {openLevel !== undefined && (
                <SelectionPanel
                  key={openLevel}
                  data={places ?? []}
                  codeMark={chosen[openLevel]?.codeMark}
                  refreshState={(_, place) => this.refreshData(openLevel, place)}
                />
              )}
            </View>
            <BottomSpace />
          </>
        )}
        <BackKey onPress={this._pop} />
        <DayWatch onChange={this.startAnew} />
        {this.renderLoading()}
      </View>
    );
  }
}

export const MarketingDailyReport = tracked(trackEventNames.Track_MarketingDailyReport, DailyReport);

const styles = StyleSheet.create({
  filters: {
    height: 44,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: color.container,
  },
  filter: { width: 90 },
  dash: { width: 10, height: 1, marginHorizontal: 6, backgroundColor: color.textSecondary },
});
