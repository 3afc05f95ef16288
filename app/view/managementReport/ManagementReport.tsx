import { BasePage } from '@app/components/base';
import { Image } from '@app/components/kit/Image';
import { color } from '@app/services/theme';
import type { ReactNode } from 'react';
import { type ImageSourcePropType, StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import type { ManagementReportItem } from './reports';

/** Reports of the management, newest first. */
export class ManagementReport extends BasePage<'managementReport'> {
  private reports = this.pagedRows<ManagementReportItem>({
    url: () => this.apis.urlManagementReportList,
    body: ({ last }) => (last ? { date: last.dateFull } : {}),
    pageSize: 10,
    keyOf: ({ id }) => id,
    loading: true,
  });

  componentDidMount() {
    this.reports.reload();
    this.hear('reportPraised', (praised) =>
      this.reports.change((rows) =>
        rows.map((row) => (row.id === praised.id ? { ...row, ...praised } : row)),
      ),
    );
  }

  private renderFact = (picture: { source: ImageSourcePropType }, text: ReactNode) => (
    <View style={styles.fact}>
      <Image source={picture.source} style={styles.icon} />
      <Text style={styles.quiet}>{text}</Text>
    </View>
  );

  private renderReport = ({ item }: { item: ManagementReportItem }) => {
    const { date, read, praise } = this.Images;
    return (
      <TouchableOpacity
        style={styles.card}
        onPress={() => this.router.jumpToPage('reportDetails', { data: item, title: '管理报告' })}
      >
        <Text numberOfLines={2} style={styles.title}>
          {item.title}
        </Text>
        <View style={styles.facts}>
          {item.date && this.renderFact(date, item.date)}
          {this.renderFact(read, item.viewCount ?? 0)}
          {this.renderFact(praise, item.praiseCount ?? 0)}
        </View>
        <Text numberOfLines={3} style={styles.summary}>
          {item.summary}
        </Text>
      </TouchableOpacity>
    );
  };

  render() {
    return (
      <View style={this.styles.containerView}>
        {this.renderNavBar({ title: '管理报告' })}
        {this.renderFlatList<ManagementReportItem>({
          ...this.reports.list,
          renderItem: this.renderReport,
          usualRowHeight: 142,
        })}
        {this.renderLoading()}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  card: {
    marginHorizontal: 16,
    marginTop: 12,
    padding: 16,
    borderRadius: 8,
    backgroundColor: color.container,
  },
  title: { fontSize: 16, lineHeight: 23, fontWeight: '600', color: color.textPrimary },
  facts: { flexDirection: 'row', marginTop: 8, gap: 16 },
  fact: { flexDirection: 'row', alignItems: 'center' },
  icon: { width: 14, height: 14, marginRight: 4 },
  quiet: { fontSize: 12, color: color.textSecondary },
  summary: { marginTop: 8, fontSize: 14, lineHeight: 21, color: color.textLevel },
});
