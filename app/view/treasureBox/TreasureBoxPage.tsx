import { BasePage } from '@app/components/base';
import { Pager, type PagerHandle } from '@app/components/kit/Pager';
import { NetworkErrorView } from '@app/components/lists';
import { WorkbenchHeader } from '@app/components/workbench';
import { apiTableIndex } from '@app/services/api';
import { eventBus } from '@app/services/events';
import type { globals } from '@app/services/globals';
import { color } from '@app/services/theme';
import { createRef } from 'react';
import { type LayoutChangeEvent, ScrollView, StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { type CategoryTab, layoutStrip, scrollFor, underlineAt } from './strip';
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
  tabs?: CategoryTab[];
  current: number;
  /** Why there are none, in the words of the server. */
  problem?: string;
}

/** A folder of web links that the server configures: categories, and under each the links by letter. */
export class TreasureBoxPage extends BasePage<'main' | 'common', Params, State> {
  state: State = { code: '', current: 0 };
  private strip = createRef<ScrollView>();
  private pages = createRef<PagerHandle>();
  private lists = new Map<string, TreasureBoxCategoryList>();

  componentDidMount() {
    const timer = setTimeout(this.load, 200);
    this.life.endsWith(() => clearTimeout(timer));
  }

  private get module() {
    return this.props.data?.basicModule;
  }

  private load = () => {
    if (!this.module) return;
    this.fetch<{ pageData?: TreasureBox[] }>({
      url: apiTableIndex.MainApi.getTreasureBox,
      body: { keyValue: this.module.keyValue },
      loading: true,
      take: (data) => {
        const box = data?.pageData?.[0];
        if (box) this.take(box);
      },
      failText: '',
      failed: (problem) => this.take(undefined, problem || undefined),
    });
  };

  private take({ code, categoryList = [] }: TreasureBox = { code: '' }, problem?: string) {
    const tabs = categoryList.map((category) => ({ name: category.cnName ?? '', keys: category.code }));
    this.setState({ code, tabs, current: 0, problem });
  }

  private measure(at: number, { nativeEvent }: LayoutChangeEvent) {
    const { width } = nativeEvent.layout;
    this.setState(({ tabs = [] }) => ({
      tabs: tabs.map((tab, index) => (index === at ? { ...tab, width } : tab)),
    }));
  }

  private onPage = (current: number) => {
    if (current === 0) eventBus.emit('refreshButtonCardNum');
    if (current === this.state.current) return;
    this.setState({ current });
    const { tabs = [] } = this.state;
    const place = scrollFor(layoutStrip(tabs, this.windowWidth), current, this.windowWidth);
    if (place === 'end') this.strip.current?.scrollToEnd({ animated: true });
    else this.strip.current?.scrollTo({ x: place, animated: true });
  };

  private openTab(at: number, { keys }: CategoryTab) {
    this.lists.get(keys)?.load();
    this.pages.current?.goToPage(at);
  }

  private renderStrip() {
    const { tabs = [], current } = this.state;
    const layout = layoutStrip(tabs, this.windowWidth);
    return (
      <View style={styles.strip}>
        <ScrollView ref={this.strip} horizontal showsHorizontalScrollIndicator={false}>
          {tabs.map((tab, at) => (
            <TouchableOpacity
              key={tab.keys}
              accessibilityRole="tab"
              accessibilityState={{ selected: at === current }}
              style={[styles.tab, { width: layout.widths[at] + layout.share }]}
              onPress={() => this.openTab(at, tab)}
            >
              <Text
                numberOfLines={1}
                onLayout={(event) => tab.width ?? this.measure(at, event)}
                style={{ fontSize: 15, color: at === current ? color.primary : color.textPrimary }}
              >
                {tab.name}
              </Text>
            </TouchableOpacity>
          ))}
          {tabs.length > 0 && (
            <View
              style={[
                styles.underline,
                { width: layout.widths[current], backgroundColor: color.primary },
                { transform: [{ translateX: underlineAt(layout, current) }] },
              ]}
            />
          )}
        </ScrollView>
      </View>
    );
  }

  private renderPages() {
    const { tabs, code, current, problem } = this.state;
    if (tabs?.length === 0) return <NetworkErrorView errMessage={problem} onRetry={this.load} />;
    return (
      <Pager ref={this.pages} siblings={2} onPageChange={this.onPage} style={styles.fill}>
        {tabs?.map(({ keys, name }, at) => (
          <TreasureBoxCategoryList
            key={keys}
            ref={(list: TreasureBoxCategoryList | null) => {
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
    return (
      <View style={[styles.fill, styles.ground]}>
        <WorkbenchHeader title={this.module?.cnName ?? '百宝箱'} />
        {this.renderStrip()}
        {this.renderPages()}
        {this.renderLoading()}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  strip: {
    height: 44,
    borderBottomWidth: StyleSheet.hairlineWidth,
    backgroundColor: color.container,
    borderBottomColor: color.divider,
  },
  tab: { height: 44, alignItems: 'center', justifyContent: 'center' },
  underline: {
    position: 'absolute',
    left: 0,
    bottom: 0,
    height: 2,
    transitionProperty: 'transform',
    transitionDuration: '100ms',
  } as any,
  ground: { backgroundColor: color.background },
});
