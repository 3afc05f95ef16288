/*
 * Draws the communication log of one filing as a timeline. Mounting loads the log, `logRows`
 * flattens its years and days into rows, and `renderRecord` draws each with its date, a dot and
 * the text. A year or day appears only on the row where it begins, so the rows depend on their
 * order. The page for adding a record gets `reload`, to bring the list up to date afterwards.
 */
import { BasePage } from '@app/components/base';
import { points, web } from '@app/components/kit/web';
import { color } from '@app/services/theme';
import { StyleSheet, Text, View } from 'react-native';
import { type CommunicationYear, type LogRow, logRows } from './log';

/** What was said with the other side of a project. */
export class CommunicationRecordList extends BasePage<'projectRecord', { code: string }> {
  private records = this.pagedRows<LogRow, CommunicationYear[]>({
    url: () => this.apis.getCommunications,
    body: () => ({ EstablishmentRecordCode: this.props.code }),
    isBare: true,
    // Anything but an array, such as an error object, counts as an empty log.
    rowsOf: (years) => (Array.isArray(years) ? logRows(years) : []),
    // The request names no page, so one reply holds the whole log; asking for more would bring the
    // same rows again.
    isLast: () => true,
    failsWith: 'Error',
  });

  componentDidMount() {
    this.records.reload();
  }

  private add = () =>
    this.router.jumpToPage('projectCommunicationRecord', {
      title: '项目沟通记录',
      code: this.props.code,
      refresh: this.records.reload,
    });

  private renderRecord = ({ item, index }: { item: LogRow; index: number }) => {
    // `logRows` gives the first row of a year an empty text if the server sent no year, and such a
    // row is laid out without the year's space.
    const hasYear = !!item.year;
    // The first row hides the line above its dot and the last row the one below, so the timeline
    // ends at its outer dots.
    const isLast = index === this.records.rows.length - 1;
    return (
      <View style={styles.row}>
        <View style={styles.time}>
          {hasYear && <Text style={styles.year}>{item.year}</Text>}
          <Text style={styles.day}>{item.time}</Text>
        </View>
        <View style={styles.marks}>
          <View style={[styles.above, hasYear && styles.besideYear, !index && styles.none]} />
          <View style={styles.dot} />
          <View style={[styles.below, isLast && styles.none]} />
        </View>
        <View style={[styles.record, hasYear && styles.underYear]}>
          <Text style={styles.contact}>{`联络人：${item.contactUser ?? ''}`}</Text>
          <Text style={styles.content}>{item.content}</Text>
          <Text style={styles.applicant}>{`申请人：${item.applicant ?? ''}`}</Text>
        </View>
      </View>
    );
  };

  render() {
    return (
      <View style={styles.page}>
        {this.renderNavBar({
          title: '沟通记录',
          rightButton: this.renderRightButton({
            images: [{ source: this.Images.icon_navBtn.nav_add, onPress: this.add }],
          }),
        })}
        {this.renderFlatList({
          ...this.records.list,
          renderItem: this.renderRecord,
          usualRowHeight: 110,
          hideFooter: true,
          contentContainerStyle: this.records.rows.length > 0 && styles.list,
        })}
      </View>
    );
  }
}

/**
 * Height of the year label. A row that bears one moves its dot and its text down by as much, to
 * keep them level with the day: the line above the dot grows from 7 to 41. The dot is 6 high, so
 * its centre lies at 10, half the day's line height of 20, or at 44 under a year.
 */
const YEAR = 34;
/**
 * `none` only makes a line transparent, since a line taken away would let the dot move up. It
 * stands last in the style arrays, so its colour wins.
 */
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: color.container },
  list: { paddingTop: 54, paddingBottom: 24 },
  row: { flexDirection: 'row', paddingRight: 16 },
  time: { ...web({ width: points(70) }), alignItems: 'flex-end' },
  year: { height: YEAR, fontSize: 17, lineHeight: 24, fontWeight: '500', color: color.textPrimary },
  day: { fontSize: 14, lineHeight: 20, color: color.textSecondary },
  marks: { width: 6, marginHorizontal: 10, alignItems: 'center' },
  above: { width: 1, height: 7, backgroundColor: color.divider },
  besideYear: { height: YEAR + 7 },
  dot: { width: 6, height: 6, borderRadius: 3, backgroundColor: color.primary },
  below: { flex: 1, width: 1, backgroundColor: color.divider },
  none: { backgroundColor: 'transparent' },
  record: { flex: 1, minWidth: 0, paddingBottom: 24, gap: 4 },
  underYear: { paddingTop: YEAR },
  contact: { fontSize: 14, lineHeight: 20, color: color.textPrimary },
  content: { fontSize: 12, lineHeight: 18, color: color.textPrimary },
  applicant: { fontSize: 12, lineHeight: 18, textAlign: 'right', color: color.textSecondary },
});
