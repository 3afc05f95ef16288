import { BasePage } from '@app/components/base';
import { FlatList } from '@app/components/kit/FlatList';
import { EmptyDataView, NetworkErrorView } from '@app/components/lists';
import { color } from '@app/services/theme';
import { ActivityIndicator, StyleSheet, Text, View } from 'react-native';
import type { ConferenceItem } from '../conference';
import { ConferenceCard } from './ConferenceCard';

interface ConferenceRowsProps {
  /** The user's own, or every conference. */
  type: 'my' | 'all';
}

interface State {
  rows: readonly ConferenceItem[];
  isRefreshing: boolean;
  /** The last page came back empty. */
  isLast: boolean;
  isOk: boolean;
}

/**
 * One list of conferences. The server alone knows how long its pages are, so that only an empty one is the last, and
 * new rows may follow that later: the end of the list always asks.
 */
export class ConferenceRows extends BasePage<'newConference', ConferenceRowsProps, State> {
  state: State = { rows: [], isRefreshing: false, isLast: false, isOk: false };
  /** The last page that had rows. */
  private pageIndex = 0;
  private isLoading = false;

  componentDidMount() {
    this.reload();
  }

  reload = () => {
    this.setState({ isRefreshing: true });
    this.load(1);
  };

  private loadNext = () => {
    if (this.state.rows.length && !this.isLoading) this.load(this.pageIndex + 1);
  };

  private load(pageIndex: number) {
    this.isLoading = true;
    this.fetch<ConferenceItem[]>({
      url: this.apis.getAllConferenceList,
      kind: 'conferences',
      body: { pageIndex, type: this.props.type },
      take: (page) => {
        this.isLoading = false;
        const found = Array.isArray(page) ? page : [];
        if (found.length) this.pageIndex = pageIndex;
        this.setState(({ rows }) => ({
          // What is on the screen outlives a refresh that brings nothing.
          rows: pageIndex === 1 && found.length ? found : [...rows, ...found],
          isLast: !found.length,
          isRefreshing: false,
          isOk: true,
        }));
      },
      failed: () => {
        this.isLoading = false;
        this.setState({ isRefreshing: false, isOk: false });
      },
    });
  }

  private open = (conference: ConferenceItem) =>
    this.router.jumpToPage('newConferenceDetail', { ...conference, mettingName: conference.name });

  private renderEmpty() {
    const { isRefreshing, isOk } = this.state;
    const style = { height: this.windowHeight * 0.7 };
    if (isRefreshing) return null;
    if (isOk) return <EmptyDataView style={style} />;
    return <NetworkErrorView errMessage={this.config.alertRequestFail} onRetry={this.reload} style={style} />;
  }

  private renderFooter() {
    const { rows, isLast } = this.state;
    if (!rows.length) return null;
    return (
      <View style={styles.footer}>
        {isLast ? null : <ActivityIndicator size="small" color="#888888" />}
        <Text style={styles.footerText}>
          {isLast ? this.strings.footerNoMoreDataText : this.strings.footerRefreshingText}
        </Text>
      </View>
    );
  }

  render() {
    const { rows, isRefreshing } = this.state;
    return (
      <FlatList
        data={rows}
        renderItem={({ item }) => <ConferenceCard conference={item} onPress={() => this.open(item)} />}
        keyExtractor={({ code }, index) => `${code}${index}`}
        usualRowHeight={290}
        refreshing={isRefreshing}
        onRefresh={this.reload}
        onEndReached={this.loadNext}
        onEndReachedThreshold={0.1}
        ListEmptyComponent={this.renderEmpty()}
        ListFooterComponent={this.renderFooter()}
        style={{ flex: 1 }}
      />
    );
  }
}

const styles = StyleSheet.create({
  footer: { padding: 20, flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 8 },
  footerText: { fontSize: 14, lineHeight: 20, color: color.refreshFooterText },
});
