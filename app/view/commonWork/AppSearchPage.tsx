/*
 * Sends each change of the search text to the server and draws the answer as a wrapping grid of
 * app cells. Typing runs through `search`, which keeps the text, starts the request and later puts
 * the found apps into the state. A press on a cell runs through `open`, where `openApp` gets two
 * ways to go on: launching the app or opening a page with its sub-apps.
 */
import { AppCell } from '@app/components/appGrid';
import { BasePage } from '@app/components/base';
import { SearchBar } from '@app/components/searchBar';
import type { AppMenuItem } from '@app/services/appMenus';
import { appStyles, color } from '@app/services/theme';
import { ScrollView, StyleSheet, View } from 'react-native';
import { cardWidth } from './CategoryCard';
import { type Launch, launchByGrid, openApp } from './launching';

interface AppSearchParams {
  _GoToWorkDetail?: Launch;
}

interface AppSearchState {
  text: string;
  apps: AppMenuItem[];
}

/** Finds apps by name while the user types. */
export class AppSearchPage extends BasePage<'common', AppSearchParams, AppSearchState> {
  state: AppSearchState = { text: '', apps: [] };

  /**
   * The text goes into the state before the request starts, because the search bar shows `text`
   * from there and would not follow the typing otherwise.
   */
  private search = (text: string) => {
    this.setState({ text });
    this.fetch<AppMenuItem[]>({
      url: `${this.apis.newSearchList}${encodeURIComponent(text)}&version=${this.config.Version || ''}`,
      kind: 'search',
      loading: true,
      // An answer of undefined counts as an empty list, so it clears the former hits and shows the
      // toast.
      take: (apps = []) => {
        this.setState({ apps });
        if (!apps.length) this.toast('没有搜索到该应用');
      },
    });
  };

  private open = (item: AppMenuItem) => {
    const { _GoToWorkDetail: launch = launchByGrid } = this.props;
    // The launcher reports its status to an empty function, since this page neither counts
    // launches nor shows their progress.
    openApp(
      item,
      () => launch(item, () => {}),
      () =>
        this.router.jumpToPage('commonWork', { title: '全部', data: item.dataSourceForMenus, fun: () => {} }),
    );
  };

  render() {
    const { text, apps } = this.state;
    return (
      <View style={appStyles.containerView}>
        <SearchBar
          isTop
          placeholder="请输入应用名字"
          value={text}
          onChangeText={this.search}
          btnContent=""
          autoFocus
        />
        <ScrollView style={{ flex: 1 }} keyboardShouldPersistTaps="handled">
          <View style={styles.apps}>
            {apps.map((item, at) => (
              <AppCell
                key={`${item.code}${at}`}
                type="list"
                data={item}
                appKey={item.appKey}
                cardWidth={cardWidth()}
                onPressBtn={this.open}
              />
            ))}
          </View>
        </ScrollView>
        {this.renderLoading()}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  apps: {
    margin: 10,
    borderRadius: 12,
    flexDirection: 'row',
    flexWrap: 'wrap',
    backgroundColor: color.container,
  },
});
