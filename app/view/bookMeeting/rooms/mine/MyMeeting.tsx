import { BasePage } from '@app/components/base';
import { DividerLine } from '@app/components/formRow';
import { afterInteractions } from '@app/components/kit/afterInteractions';
import { Image } from '@app/components/kit/Image';
import { globals } from '@app/services/globals';
import { color } from '@app/services/theme';
import dayjs from 'dayjs';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { bookingTime, isReception, type MyBookingEntry } from './myBookings';

const PAGE_SIZE = 10;

interface BookingsPage {
  data: MyBookingEntry[];
  total: number;
}

/** What the user has booked, from the time on at which the app was started. */
export class MyMeeting extends BasePage<'bookMeeting'> {
  private time = dayjs(performance.timeOrigin).format('YYYY-M-D HH:mm');
  private bookings = this.pagedRows<MyBookingEntry, BookingsPage>({
    url: () => this.apis.getMyMeetingList,
    firstPage: 0,
    pageSize: PAGE_SIZE,
    body: ({ pageIndex, pageSize }) => ({
      Userid: globals.userInfo?.id,
      meetingDate: this.time,
      index: pageIndex,
      page: pageSize,
    }),
    rowsOf: ({ data }) => data,
    isLast: ({ total }, _, { pageIndex }) => pageIndex * PAGE_SIZE >= total,
    keyOf: ({ code }) => code,
    failsWith: this.RefreshState.Error,
    failed: ({ body }) => this.toast(body ? '请求失败,请重试' : '请求失败'),
  });

  componentDidMount() {
    this.life.endsWith(afterInteractions(this.bookings.reload).cancel);
    this.hear('refreshMeetingData', this.bookings.reload);
  }

  private open = (info: MyBookingEntry) =>
    this.router.jumpToPage(isReception(info) ? 'eMeetingDetail' : 'newMeetingDetail', {
      title: '预定详情',
      info,
    });

  private renderBooking = ({ item }: { item: MyBookingEntry }) => {
    const line = (picture: { uri: string }, text: string) => (
      <View style={styles.line}>
        <Image source={picture} style={styles.icon} />
        <Text style={styles.text}>{text}</Text>
      </View>
    );
    return (
      <View style={styles.ground}>
        <TouchableOpacity style={styles.row} onPress={() => this.open(item)}>
          <Text numberOfLines={1} style={styles.title}>
            {item.subject || item.visitingReason}
          </Text>
          {line(this.Images.time.source, bookingTime(item))}
          {line(this.Images.bookRoom.source, item.meetingRoom)}
        </TouchableOpacity>
        <DividerLine />
      </View>
    );
  };

  render() {
    return (
      <View style={this.styles.containerView}>
        {this.renderNavBar({ title: '我的预订' })}
        {this.renderFlatList<MyBookingEntry>({
          ...this.bookings.list,
          renderItem: this.renderBooking,
          usualRowHeight: 92,
        })}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  row: { paddingHorizontal: 16, paddingVertical: 12, gap: 6 },
  title: { fontSize: 16, lineHeight: 22, color: color.textPrimary },
  line: { flexDirection: 'row', gap: 8 },
  icon: { width: 14, height: 14, marginTop: 2 },
  text: { flex: 1, fontSize: 13, lineHeight: 18, color: color.textLevel },
  ground: { backgroundColor: color.container },
});
