/*
 * Asks the server for one box and shows its categories as tabs above a pager, with a
 * TreasureBoxCategoryList on each page. The state of tabs decides what is drawn: undefined before
 * an answer, empty for the error view, filled for the pages. current is the index that strip and
 * lists share; take resets it and onPage moves it. The lists are kept in a map by category code,
 * so that a tapped tab can reload its own list.
 */
import { BasePage } from '@app/components/base';
import { Pager, type PagerHandle } from '@app/components/kit/Pager';
import { NetworkErrorView } from '@app/components/lists';
import { TabStrip } from '@app/components/widgets/TabStrip';
import type { StripTab } from '@app/components/widgets/tabStripLayout';
import { WorkbenchHeader } from '@app/components/workbench';
import { apiTableIndex } from '@app/services/api';
import { eventBus } from '@app/services/events';
import type { globals } from '@app/services/globals';
import { color } from '@app/services/theme';
import { createRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { TreasureBoxCategoryList } from './TreasureBoxCategoryList';

interface Params {
  keyValue?: string;
  data?: NonNullable<typeof globals.moduleColl>[number];
}

interface TreasureBox {
  code: string;
  categoryList?: Array<{ cnName: string; code: string }>;
}

interface State {
  /** Of the box. */
  code: string;
  /** Its categories; undefined until there is an answer. */
  tabs?: StripTab[];
  current: number;
  /** Why there are none, in the words of the server. */
  problem?: string;
}

/** A folder of web links that the server configures: categories, and under each the links by letter. */
export class TreasureBoxPage extends BasePage<'main' | 'common', Params, State> {
  state: State = { code: '', current: 0 };
  private pages = createRef<PagerHandle>();
  private lists = new Map<string, TreasureBoxCategoryList>();

  componentDidMount() {
    const timer = setTimeout(this.load, 200);
    // The page may be gone within the 200 ms; the request is then not sent.
    this.life.endsWith(() => clearTimeout(timer));
  }

  private get module() {
    return this.props.data?.basicModule;
  }

  private load = () => {
    // Without a module there is no key to ask with, so tabs stays undefined and no error view
    // appears.
    if (!this.module) return;
    this.fetch<{ pageData?: TreasureBox[] }>({
      url: apiTableIndex.MainApi.getTreasureBox,
      body: { keyValue: this.module.keyValue },
      loading: true,
      take: (data) => {
        // Only the first box counts. A reply without one changes nothing: on a first load tabs
        // stays undefined, and the pager is empty instead of giving way to the error view.
        const box = data?.pageData?.[0];
        if (box) this.take(box);
      },
      failText: '',
      failed: (problem) => this.take(undefined, problem || undefined),
    });
  };

  /**
   * On failure the default box has no categories, so tabs becomes [] and renderPages offers a
   * retry. A later success passes no problem, which clears the old message.
   */
  private take({ code, categoryList = [] }: TreasureBox = { code: '' }, problem?: string) {
    const tabs = categoryList.map((category) => ({ name: category.cnName ?? '', keys: category.code }));
    this.setState({ code, tabs, current: 0, problem });
  }

  private onPage = (current: number) => {
    if (current === 0) eventBus.emit('refreshButtonCardNum');
    this.setState({ current });
  };

  /**
   * Reloads even the tab that is already open. current is not set here but in onPage, when the
   * pager reports its page.
   */
  private openTab = (at: number) => {
    this.lists.get(this.state.tabs![at].keys)?.load();
    this.pages.current?.goToPage(at);
  };

  private renderPages() {
    const { tabs, code, current, problem } = this.state;
    if (tabs?.length === 0) return <NetworkErrorView errMessage={problem} onRetry={this.load} />;
    return (
      <Pager ref={this.pages} siblings={2} onPageChange={this.onPage} style={styles.fill}>
        {tabs?.map(({ keys, name }, at) => (
          <TreasureBoxCategoryList
            key={keys}
            ref={(list: TreasureBoxCategoryList | null) => {
              // The callback is a new one at each render, so React calls the old one with null and
              // then this one with the list: the entry is removed and put back.
              if (list) this.lists.set(keys, list);
              else this.lists.delete(keys);
            }}
            boxCode={code}
            categoryCode={keys}
            categoryName={name}
            selected={at === current}
          />
        ))}
      </Pager>
    );
  }

  render() {
    const { tabs = [], current } = this.state;
    return (
      <View style={[styles.fill, styles.ground]}>
        <WorkbenchHeader title={this.module?.cnName ?? '百宝箱'} />
        <View style={styles.strip}>
          <TabStrip tabs={tabs} current={current} width={this.windowWidth} onPress={this.openTab} />
        </View>
        {this.renderPages()}
        {this.renderLoading()}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  strip: {
    borderBottomWidth: StyleSheet.hairlineWidth,
    backgroundColor: color.container,
    borderBottomColor: color.divider,
  },
  ground: { backgroundColor: color.background },
});
