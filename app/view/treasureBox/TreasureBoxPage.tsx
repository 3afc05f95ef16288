import { BasePage } from '@app/components/base';
import { Pager, type PagerHandle } from '@app/components/kit/Pager';
import { NetworkErrorView } from '@app/components/lists';
import { WorkbenchHeader } from '@app/components/workbench';
import { apiTableIndex } from '@app/services/api';
import { eventBus } from '@app/services/events';
import { appStyles } from '@app/services/theme';
import type { TabBarModuleItem } from '@app/view/main/host/globals';
import { createRef } from 'react';
import { type LayoutChangeEvent, ScrollView, StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { type CategoryTab, layoutStrip, scrollFor, underlineAt } from './strip';
import { TreasureBoxCategoryList } from './TreasureBoxCategoryList';

interface Params {
  keyValue?: string;
  data?: TabBarModuleItem;
}

interface State {
  title: string;
  code: string;
  tabs: CategoryTab[];
  current: number;
  loading: boolean;
}

/** A folder of web links that the server configures: categories, and under each the links by letter. */
export class TreasureBoxPage extends BasePage<'main', Params, State> {
  state: State = { title: '', code: '', tabs: [], current: 0, loading: true };
  private strip = createRef<ScrollView>();
  private pages = createRef<PagerHandle>();
  private lists = new Map<string, TreasureBoxCategoryList>();
  private timer?: ReturnType<typeof setTimeout>;

  componentDidMount() {
    this.timer = setTimeout(this.load, 200);
  }

  componentWillUnmount() {
    clearTimeout(this.timer);
    this.loading?.hide();
  }

  private load = () => {
    const module = this.props.data?.basicModule;
    this.setState({ title: module?.cnName ?? '百宝箱' });
    if (!module) return;
    this.loading?.show();
    this.request.sendGet({
      url: `${apiTableIndex.MainApi.getTreasureBox}?keyValue=${module.keyValue}`,
      success: ({ message }) => {
        this.loading?.hide();
        const box = message?.data?.pageData?.[0];
        if (!box) return this.setState({ loading: false });
        const tabs = (box.categoryList ?? []).map(({ cnName, code }: Record<string, string>) => ({
          name: cnName,
          keys: code,
        }));
        this.setState({ code: box.code, tabs, current: 0, loading: false });
      },
      error: () => {
        this.loading?.hide();
        this.setState({ loading: false });
      },
    });
  };

  private measure(at: number, { nativeEvent }: LayoutChangeEvent) {
    const { width } = nativeEvent.layout;
    this.setState(({ tabs }) => ({
      tabs: tabs.map((tab, index) => (index === at ? { ...tab, width } : tab)),
    }));
  }

  private onPage = (current: number) => {
    if (current === 0) eventBus.emit('refreshButtonCardNum');
    if (current === this.state.current) return;
    this.setState({ current });
    const place = scrollFor(layoutStrip(this.state.tabs, this.windowWidth), current, this.windowWidth);
    if (place === 'end') this.strip.current?.scrollToEnd({ animated: true });
    else this.strip.current?.scrollTo({ x: place, animated: true });
  };

  private openTab(at: number) {
    this.lists.get(this.state.tabs[at].keys)?.load();
    this.pages.current?.goToPage(at);
  }

  private renderStrip() {
    const { color } = appStyles;
    const { tabs, current, loading } = this.state;
    const layout = layoutStrip(tabs, this.windowWidth);
    return (
      <View style={[styles.strip, { backgroundColor: color.container, borderBottomColor: color.divider }]}>
        <ScrollView ref={this.strip} horizontal showsHorizontalScrollIndicator={false}>
          {tabs.map((tab, at) => (
            <TouchableOpacity
              key={tab.keys}
              accessibilityRole="tab"
              accessibilityState={{ selected: at === current }}
              style={[styles.tab, { width: layout.widths[at] + layout.share }]}
              onPress={() => this.openTab(at)}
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
          {!loading && tabs.length > 0 && (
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
    const { tabs, code, current, loading } = this.state;
    if (!loading && tabs.length === 0) return <NetworkErrorView onRetry={this.load} />;
    return (
      <Pager ref={this.pages} siblings={2} onPageChange={this.onPage} style={styles.fill}>
        {tabs.map(({ keys, name }, at) => (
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
      <View style={[styles.fill, { backgroundColor: appStyles.color.background }]}>
        <WorkbenchHeader title={this.state.title} />
        {this.renderStrip()}
        {this.renderPages()}
        {this.renderLoading()}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  strip: { height: 44, borderBottomWidth: StyleSheet.hairlineWidth },
  tab: { height: 44, alignItems: 'center', justifyContent: 'center' },
  underline: {
    position: 'absolute',
    left: 0,
    bottom: 0,
    height: 2,
    transitionProperty: 'transform',
    transitionDuration: '100ms',
  } as any,
});
