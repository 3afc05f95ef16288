/*
 * Shows the plan kinds that are switched on as tabs of one locked scroll view, in the order of a
 * fixed table. The switches come with the page and are read once, when the instance is built. A
 * tab without a `draw` has no content here: choosing it jumps to another scene, with a callback
 * that can bring the tab view back to where it was. With nothing switched on, an empty view stands
 * in place of the tabs.
 */
import { BasePage } from '@app/components/base';
import type { ScrollableTabView, TabChange } from '@app/components/kit/ScrollableTabView';
import { EmptyDataView } from '@app/components/lists';
import { DevelopmentPlanTab } from '@app/view/planManage';
import { EngineeringPlanTab } from '@app/view/projectKeyPoints';
import { createRef } from 'react';
import { View } from 'react-native';
import { SpecialPlanTab } from './SpecialPlanTab';

type PlanTabSwitches = Partial<
  Record<'developmentPlan' | 'specialPlan' | 'engineeringPlan' | 'graphicProgress', boolean>
>;

/** Whoever comes by a message has not asked which plans there are. */
const usualTabs: PlanTabSwitches = { developmentPlan: true, specialPlan: true };

const tabs: { isOn: keyof PlanTabSwitches; label: string; draw?: () => React.ReactNode }[] = [
  {
    isOn: 'developmentPlan',
    label: '非住宅项目计划',
    draw: () => <DevelopmentPlanTab moduleName="planManage" />,
  },
  { isOn: 'specialPlan', label: '专项计划', draw: () => <SpecialPlanTab moduleName="specificPlanManage" /> },
  {
    isOn: 'engineeringPlan',
    label: '工程节点',
    draw: () => <EngineeringPlanTab moduleName="projectKeyPoints" />,
  },
  // A scene of its own, which covers the home.
  { isOn: 'graphicProgress', label: '形象进度' },
];

/** The plans that the user has a part in, by their kinds. */
export class MyPlansHome extends BasePage<'specificPlanManage', { data?: PlanTabSwitches | null }> {
  /**
   * Only null or absent data gives the usual tabs; an empty object is kept and leads to the empty
   * view. It must stay above `tabs`, whose filter reads it while the fields are being set.
   */
  private switches = this.props.data ?? usualTabs;
  private tabs = tabs.filter(({ isOn }) => this.switches[isOn]);
  private view = createRef<ScrollableTabView>();

  /**
   * Both numbers count the filtered tabs, not the table. With special, engineering and progress
   * on, choosing the last gives i = 2 and, coming from the middle one, from = 1, so the callback
   * goes to page 1.
   */
  private changed = ({ i, from }: TabChange) => {
    if (this.tabs[i].draw) return;
    this.router.jumpToPage('figureSchedule', {
      resetTabView: () => {
        if (from !== i) this.view.current?.goToPage(from);
      },
    });
  };

  render() {
    return (
      <View style={this.styles.containerView}>
        {this.renderNavBar({ title: '计划管理' })}
        {this.tabs.length ? (
          this.renderScrollableTabView(
            this.tabs.map(({ label, draw }) => (
              <View key={label} tabLabel={label} style={{ flex: 1 }}>
                {draw?.()}
              </View>
            )),
            {
              ref: this.view,
              locked: true,
              // Each asks for its plans at once.
              prerenderingSiblingsNumber: tabs.length,
              onChangeTab: this.changed,
            },
          )
        ) : (
          <EmptyDataView />
        )}
      </View>
    );
  }
}
