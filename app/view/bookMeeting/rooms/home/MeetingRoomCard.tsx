/*
 * Draws one room of the list with its capacities, address, equipment and a bar of the day's half
 * hours. The bookings become one flag per half hour, and these flags give both the coloured cells
 * and the label for screen readers. A tap on the card opens the page of the room and hands the
 * whole entry along, while the map button passes the pictures to the parent, which shows them. The
 * card keeps no state, so everything it draws follows from its props.
 */
import './roomDay.css';
import { BaseComponent } from '@app/components/base';
import { pictureFile } from '@app/components/images';
import { Image } from '@app/components/kit/Image';
import { color } from '@app/services/theme';
import type { CSSProperties } from 'react';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import type { MapPicture } from '../../RoomMap';
import type { MeetingRoomEntry } from '../../records';
import { slotLabels } from '../halfHours';
import { freeTimes, occupiedCells } from './occupancy';

interface MeetingRoomCardProps {
  data: MeetingRoomEntry;
  selectDay: string;
  /**
   * Not shown here, only handed on to the page of the room.
   */
  orgCode: string;
  callback: (request: { isShow: true; imgUrls: MapPicture[] }) => void;
  /** The bookings are those of another day: the bar keeps its place, unseen. */
  isOutdated?: boolean;
}

/** The server ends its list with a comma. */
export const equipmentLine = (names: string) => names.split(',').join(' | ').replace(/\| $/, '');

const device = pictureFile('meeting-room/ic_bookMeeting_device.png');

/** Half hours of the day: free ones in the primary colour, under the hour that they begin. */
function OccupancyBar({ data, selectDay }: Pick<MeetingRoomCardProps, 'data' | 'selectDay'>) {
  // A room without a list is treated as one without bookings.
  const cells = occupiedCells(data.meetinList ?? [], selectDay);
  // Custom properties bring the theme's colours to the style sheet. The cast is needed because
  // CSSProperties does not know names that begin with two dashes.
  const colors = {
    '--free': color.primary,
    '--on-free': color.textPureWhite,
    '--taken': color.background,
    '--on-taken': color.textSecondary,
  } as CSSProperties;
  // Only even cells have a text: cell 0 reads 08:00, cell 1 nothing and cell 2 09:00. The position
  // can serve as the key because a cell stands for the same half hour in every rendering.
  return (
    <div role="img" aria-label={`空闲时间：${freeTimes(cells) || '无'}`} className="room-day" style={colors}>
      {cells.map((isOccupied, at) => (
        <i key={at} className={isOccupied ? 'taken' : undefined}>
          {at % 2 ? '' : slotLabels[at]}
        </i>
      ))}
    </div>
  );
}

/** A room with its day at a glance; a tap leads to its week. */
export class MeetingRoomCard extends BaseComponent<MeetingRoomCardProps> {
  private open = () => {
    // isSpecial receives the number of diners itself and not a boolean, so it is truthy just where
    // that number is set.
    const { data, orgCode, selectDay } = this.props;
    this.router.jumpToPage('bookMeetingDetail', {
      meetingRoomCode: data.meetingRoomCode,
      meetRoomName: data.meetingRoom,
      orgCode,
      selectDay,
      isSpecial: data.dinerNumber,
      meetRoomData: data,
    });
  };

  private showMap = () => {
    // The callback expects objects with a url, while the entry has bare addresses.
    const imgUrls = (this.props.data.meetingRoomMapLoadUrl ?? []).map((url) => ({ url }));
    this.props.callback({ isShow: true, imgUrls });
  };

  private renderLine(picture: { uri: string }, text: string) {
    return (
      <View style={styles.line}>
        <Image source={picture} style={styles.icon} />
        <Text style={styles.text}>{text}</Text>
      </View>
    );
  }

  render() {
    const { data, selectDay, isOutdated } = this.props;
    const { bm_dinnerNum, bm_playerNum, bm_seatNum } = this.Images.ic_bookMeeting;
    // A missing or zero dinerNumber leaves out the line of diners and entertainment. The choices
    // below end in null and not in &&, since a bare 0 would be rendered as text outside a Text. An
    // entertainment number of 0 or none is shown as 20.
    const { dinerNumber, userNumber, meetingSupplyType } = data;
    return (
      <TouchableOpacity style={styles.card} onPress={this.open}>
        <View style={styles.header}>
          <Text style={styles.name}>{data.meetingRoom}</Text>
          {data.meetingRoomMapLoadUrl?.length ? (
            <TouchableOpacity role="button" hitSlop={10} onPress={this.showMap}>
              <Text style={styles.buttonText}>位置图</Text>
            </TouchableOpacity>
          ) : null}
        </View>
        {dinerNumber ? (
          <View style={styles.pair}>
            {this.renderLine(bm_dinnerNum, `${dinerNumber}人 | 可用餐人数`)}
            {this.renderLine(bm_playerNum, `${data.enterTainmentNumber || 20}人 | 娱乐人数`)}
          </View>
        ) : null}
        {this.renderLine(
          bm_seatNum,
          `${userNumber ? `${userNumber}人` : ''} | ${data.meetingRoomAddress ?? ''}`,
        )}
        {meetingSupplyType ? this.renderLine(device, equipmentLine(meetingSupplyType)) : null}
        <View style={styles.day}>
          <View style={{ flex: 1, opacity: isOutdated ? 0 : 1 }}>
            <OccupancyBar data={data} selectDay={selectDay} />
          </View>
          <View style={styles.swatch} />
          <Text style={styles.text}>空闲</Text>
        </View>
      </TouchableOpacity>
    );
  }
}

/**
 * A line of text is 18 high and an icon 14, so the icon's top margin of 2 centres it on the first
 * line. The text may shrink, which lets a long address wrap beside its icon.
 */
const styles = StyleSheet.create({
  card: { paddingHorizontal: 16, paddingVertical: 10, gap: 2, backgroundColor: color.container },
  header: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  name: { flex: 1, fontSize: 16, lineHeight: 22, fontWeight: '500', color: color.textPrimary },
  pair: { flexDirection: 'row', flexWrap: 'wrap', columnGap: 20 },
  line: { flexDirection: 'row', gap: 6 },
  icon: { width: 14, height: 14, marginTop: 2 },
  text: { flexShrink: 1, fontSize: 12, lineHeight: 18, color: color.textLevel },
  day: { marginTop: 4, flexDirection: 'row', alignItems: 'center' },
  swatch: {
    width: 10,
    height: 10,
    marginLeft: 12,
    marginRight: 4,
    borderRadius: 1,
    backgroundColor: color.primary,
  },
  buttonText: { fontSize: 13, color: color.primary },
});
