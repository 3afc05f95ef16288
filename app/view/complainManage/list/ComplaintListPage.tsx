/*
 * Shows two lists of complaints under two tabs and decides when each is loaded. The lists don't
 * load by themselves: this page calls reload through their refs, once after mounting for the first
 * tab and then on each tab change.
 */
import { BasePage, tracked } from '@app/components/base';
import type { ScrollableTabView } from '@app/components/kit/ScrollableTabView';
import { trackEventNames } from '@app/services/strings/trackEventNames';
import { createRef } from 'react';
import { View } from 'react-native';
import { ComplaintRows } from './ComplaintRows';

/** Complaints of customers that reach the user. */
class ListPage extends BasePage<'complainManage'> {
  private tabs = createRef<ScrollableTabView>();
  /**
   * The position is tab index and stage number at once, so both must keep the order 0, 1.
   */
  private stages = [createRef<ComplaintRows>(), createRef<ComplaintRows>()];

  componentDidMount() {
    // The tab opened first is loaded here; the second waits until it is visited.
    this.stages[0].current?.reload();
    // Which loads them anew, whichever tab is shown.
    this.hear('cm_refreshListLeft', () => this.tabs.current?.goToPage(0));
  }

  render() {
    // Indexed by stage, so the order must follow that of the refs.
    const labels = [this.strings.CMUntreated, this.strings.CMHandled];
    return (
      <View style={this.styles.containerView}>
        {this.renderNavBar({ title: this.strings.CMManage })}
        {this.renderScrollableTabView(
          ([0, 1] as const).map((stage) => (
            <View key={stage} tabLabel={labels[stage]} style={{ flex: 1 }}>
              <ComplaintRows ref={this.stages[stage]} stage={stage} />
            </View>
          )),
          {
            ref: this.tabs,
            // Also called for the tab that is shown already.
            onChangeTab: ({ i }) => this.stages[i].current?.reload(),
          },
        )}
      </View>
    );
  }
}

export const ComplaintListPage = tracked(trackEventNames.Track_ComplainManage, ListPage);
