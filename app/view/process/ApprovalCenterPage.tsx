import { BasePage, DayWatch } from '@app/components/base';
import { type BadgeTab, BadgeTabBar } from '@app/components/noticePopup';
import { eventBus } from '@app/services/events';
import { createRef } from 'react';
import { View } from 'react-native';
import { FlowList } from './FlowList';
import { newFlowTabs, withCounts, withSelected } from './flowCounts';
import { flowTabs } from './flowRecords';

/** All workflow items of the user, in five lists. */
export class ApprovalCenterPage extends BasePage<'main', {}, { tabs: readonly BadgeTab[] }> {
  state = { tabs: newFlowTabs() };
  private list = createRef<FlowList>();

  componentDidMount() {
    this.list.current?._onFetchData(0, { pageIndex: 0, pageSize: 20, type: flowTabs[0].type });
    this.count();
    // Flows were sent or hung up meanwhile.
    this.hear('Global_VodOrorRefresh', this.refresh);
  }

  private refresh = () => {
    this.count();
    this.list.current?.refresh();
  };

  private count() {
    this.fetch<Record<string, number>>({
      url: this.apis.getCount,
      take: (counts) => this.setState(({ tabs }) => ({ tabs: withCounts(tabs, counts) })),
      failed: () => {},
    });
  }

  private leave = () => {
    this.router.jumpPop();
    eventBus.emit('updateCommonPageData');
  };

  private changeTab = (index: number) => {
    this.list.current?.tabChange(index);
    if (this.state.tabs[index].selected) return;
    this.setState(({ tabs }) => ({ tabs: withSelected(tabs, index) }));
    this.list.current?.goToPage(index);
  };

  render() {
    return (
      <View style={this.styles.containerView}>
        {this.renderNavBar({
          title: '流程审批',
          leftButton: this.renderLeftButton({ onPress: this.leave }),
          rightButton: this.renderRightButton({
            images: [
              {
                source: this.Images.icon_navBtn.nav_search,
                onPress: () => this.router.jumpToPage('jobSearchList'),
              },
            ],
          }),
        })}
        <BadgeTabBar tabs={this.state.tabs} tabOnChange={this.changeTab} />
        <FlowList ref={this.list} apis={this.apis} tabOnChange={this.changeTab} />
        <DayWatch onChange={this.refresh} />
      </View>
    );
  }
}
