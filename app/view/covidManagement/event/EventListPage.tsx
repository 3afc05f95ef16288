import { BasePage } from '@app/components/base';
import { color } from '@app/services/theme';
import { dateText, MINUTES } from '@app/services/tools/days';
import { StyleSheet, TouchableOpacity, View } from 'react-native';
import { FactLines, type Facts } from '../FactLines';
import { type EpidemicEventRecord, namesOf } from './records';

const PAGE = 10;
/** The end of a short list is seen anyway. */
const MANY_PAGES = 3;

/** The epidemic events that the user has received, and those they have sent. */
export class EventListPage extends BasePage<'covidManagement'> {
  private received = this.events(0);
  private sent = this.events(1);

  private events(type: 0 | 1) {
    return this.pagedRows<EpidemicEventRecord, EpidemicEventRecord[]>({
      url: () => this.apis.eventList,
      body: ({ pageIndex, pageSize }) => ({ size: pageSize, index: pageIndex, type }),
      pageSize: PAGE,
      firstPage: 0,
      keyOf: ({ code }) => code,
      isLast: (_, page) => !page.length,
      arrived: (page, { length }) => {
        if (!page?.length && length > PAGE * MANY_PAGES) this.toast('没有更多了');
      },
      failed: ({ body }) => {
        if (!body) this.toast('获取事件列表失败');
      },
    });
  }

  componentDidMount() {
    this.received.reload();
  }

  private turned = ({ i }: { i: number }) => {
    const shown = i ? this.sent : this.received;
    if (!shown.rows.length) shown.reload();
  };

  private renderEvent = (event: EpidemicEventRecord, isSent: boolean) => {
    const { code, creator, receivePerson, happenTime, city, business } = event;
    const facts: Facts = [
      isSent ? ['接收人', namesOf(receivePerson)] : ['发送人', creator],
      ['事件时间', dateText(happenTime, MINUTES)],
      ['所在城市', city],
      ['事业部', business],
    ];
    return (
      <TouchableOpacity
        style={styles.card}
        onPress={() => this.router.jumpToPage('covidReportDetail', { code })}
      >
        <FactLines facts={facts} />
      </TouchableOpacity>
    );
  };

  private renderTab(tabLabel: string, events: typeof this.received) {
    return (
      <View key={tabLabel} tabLabel={tabLabel} style={styles.tab}>
        {this.renderFlatList<EpidemicEventRecord>({
          ...events.list,
          renderItem: ({ item }) => this.renderEvent(item, events === this.sent),
          usualRowHeight: 144,
        })}
      </View>
    );
  }

  render() {
    return (
      <View style={styles.page}>
        {this.renderNavBar({ title: '报送结果' })}
        {this.renderScrollableTabView(
          [this.renderTab('我接收的', this.received), this.renderTab('我发送的', this.sent)],
          { onChangeTab: this.turned },
        )}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: color.colorBgGray },
  tab: { flex: 1 },
  card: {
    marginTop: 12,
    marginHorizontal: 16,
    padding: 16,
    borderRadius: 8,
    backgroundColor: color.container,
  },
});
