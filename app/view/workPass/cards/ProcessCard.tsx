import { CoverWatch } from '@app/components/kit/coverage';
import { type BadgeTab, BadgeTabBar } from '@app/components/noticePopup';
import { color } from '@app/services/theme';
import { FlowList, flowTabs, newFlowTabs, withCounts, withSelected } from '@app/view/process';
import { createRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { CardFrame } from './CardFrame';
import { CardPage } from './CardPage';
import { recall } from './recall';

/** Of the tabs with so many flows under them. */
const heights = [62, 82, 132, 172];

interface ProcessCardState {
  tabs: readonly BadgeTab[];
  currentHeight: number;
}

/** The approval centre in small: its tabs with their counts, and the first flows of one. */
export class ProcessCard extends CardPage<ProcessCardState> {
  isGuarded = false;
  reloadsOn = ['refreshCount', 'Global_VodOrorRefresh'] as const;
  private list = createRef<FlowList>();

  state: ProcessCardState = { tabs: newFlowTabs(), currentHeight: heights[0] };

  componentDidMount() {
    super.componentDidMount();
    this.hear('updateWaitDataCount', (dataCount = 0) =>
      this.setState(({ tabs: [toDo, ...others] }) => ({ tabs: [{ ...toDo, dataCount }, ...others] })),
    );
  }

  load() {
    const index = this.state.tabs.findIndex(({ selected }) => selected);
    this.list.current?._onFetchData(index, { pageIndex: 0, pageSize: 20, type: flowTabs[index].type });
    this.fetch<Parameters<typeof withCounts>[1]>({
      url: this.apis.getCount,
      take: (counts) => counts && this.setState(({ tabs }) => ({ tabs: withCounts(tabs, counts) })),
      failed: this.log,
    });
  }

  /** The user may come back from an application, which is a flow now. */
  private onCover = (isCovered: boolean) => isCovered || this.reload();

  private changeTab = (index: number) => {
    this.list.current?.tabChange(index);
    if (this.state.tabs[index].selected) return;
    this.setState(({ tabs }) => ({ tabs: withSelected(tabs, index) }));
    this.list.current?.goToPage(index);
  };

  private fit = (rows: readonly unknown[]) =>
    this.setState({ currentHeight: heights[Math.min(rows.length, 3)] });

  render() {
    const { tabs, currentHeight } = this.state;
    return (
      <CardFrame title="流程审批" onMore={this.opener('process')}>
        <CoverWatch onChange={this.onCover} />
        <View style={[styles.area, { height: currentHeight }]}>
          <BadgeTabBar tabs={tabs} tabOnChange={this.changeTab} searchShow tabBarStyle={styles.tabs} />
          <FlowList
            ref={this.list}
            apis={this.apis}
            biggestType
            recall={recall}
            tabOnChange={this.changeTab}
            getListData={this.fit}
          />
        </View>
      </CardFrame>
    );
  }
}

const styles = StyleSheet.create({
  // The tabs and rows bring margins of their own.
  area: { marginHorizontal: -16 },
  // Every point of width keeps the counts off the titles.
  tabs: { marginHorizontal: 0, borderColor: color.circleItemLine },
});
