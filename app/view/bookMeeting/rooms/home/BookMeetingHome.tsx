/*
 * Shows the meeting rooms of one unit on one day, with ways to change the day, the unit and the
 * filter. After mounting it looks for the units, first in the store and then on the server, and
 * loads the rooms once they are in the state. Two requests bring the usual rooms and the reception
 * rooms, and the list changes only when both are settled. A new day, unit or filter goes through
 * load, which asks for the units again as long as there are none. The day of the listed bookings
 * is kept apart from the chosen day, so that old bookings are not taken for those of the new one.
 */
import { BasePage, daily, tracked } from '@app/components/base';
import { DividerLine } from '@app/components/formRow';
import { pictureFile } from '@app/components/images';
import { FlatList } from '@app/components/kit/FlatList';
import { Image } from '@app/components/kit/Image';
import { EmptyDataView, NetworkErrorView } from '@app/components/lists';
import { globals } from '@app/services/globals';
import { trackEventNames } from '@app/services/strings';
import { color } from '@app/services/theme';
import { today } from '@app/services/tools/days';
import { createRef } from 'react';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { RoomMap } from '../../RoomMap';
import { countUnit, isReceptionRoom, type MeetingRoomEntry } from '../../records';
import { type MeetingFilter, roomQuery } from '../meetingFilter';
import { DayRow } from './DayRow';
import { MeetingRoomCard } from './MeetingRoomCard';
import { UnitSelectPopup } from './UnitSelectPopup';
import type { UnitPathEntry } from './unitPath';
import { checkStore, type MeetingOrgNode, type MeetingOrgRecord, orgStore, withDefaultUnit } from './units';

interface State {
  /** YYYY-MM-DD */
  selectDay: string;
  /** Name and code of the current unit. */
  defaultOrg: string;
  /**
   * Empty until a unit is known; takeUnits fills in the default only while it is empty.
   */
  orgcode: string;
  /**
   * An empty list means that the units have not come: load then asks for them, and neither the
   * unit pop-up nor the filter can be opened.
   */
  orgData: MeetingOrgNode[];
  /**
   * Handed on to the unit pop-up and the filter page. It stays empty when its request fails.
   */
  checkOrgArr: string[];
  /**
   * The last filter taken, from which roomQuery builds the request. A unit from the pop-up
   * replaces only its unit fields.
   */
  selectData: Partial<MeetingFilter>;
  dataSource: MeetingRoomEntry[];
  /** The day whose bookings the rooms have. */
  roomsDay?: string;
  /**
   * True from the start, so that no empty view shows before the first answer.
   */
  loading: boolean;
  /**
   * Decides, for an empty list that is not loading, between "no data" and the network error with
   * its retry.
   */
  fetchIsOk: boolean;
}

const place = pictureFile('meeting-room/CombinedShape.png');

/** The rooms of a unit on a day. */
class Home extends BasePage<'bookMeeting', object, State> {
  state: State = {
    selectDay: today(),
    defaultOrg: '',
    orgcode: '',
    orgData: [],
    checkOrgArr: [],
    selectData: {},
    dataSource: [],
    loading: true,
    fetchIsOk: false,
  };
  /** The units that the last choice led through. */
  private sealItems: UnitPathEntry[] = [];
  private units = createRef<UnitSelectPopup>();
  private map = createRef<RoomMap>();

  componentDidMount() {
    this.manageIntegralData('meeting');
    this.hear('refreshMeetingData', this.load);
    // The two searches run side by side; the rooms wait for the units but not for this list.
    void this.findCheckUnits();
    void this.findUnits();
  }

  componentDidUpdate() {
    // Runs after every update, so the global follows the unit whichever way it was changed.
    globals.meetingOrgCode = this.state.orgcode;
  }

  private async findCheckUnits() {
    const known = await checkStore.read();
    // The page may have been left while the store was read.
    if (this.life.isOver) return;
    if (known?.length) return this.setState({ checkOrgArr: known });
    this.fetch<{ obj1?: Array<{ value: string }> }>({
      url: this.apis.getCheckMeetingRoomPosition,
      // What it has to say stands beside the usual data.
      isBare: true,
      take: (reply) => {
        // A reply without the list changes nothing and is not stored, so the next opening asks
        // again.
        if (!Array.isArray(reply?.obj1)) return;
        const checkOrgArr = reply.obj1.map(({ value }) => value);
        this.setState({ checkOrgArr });
        checkStore.write(checkOrgArr);
        // A filter page that is already open was given the list as it stood when it opened, so it
        // has to be handed the new one.
        if (globals.myActions.currentScene === 'bookMeetingSelect')
          this.router.refresh({ checkOrgData: checkOrgArr });
      },
      failed: () => {},
    });
  }

  private findUnits = async () => {
    const known = await orgStore.read();
    if (this.life.isOver) return;
    // An answer without units is not remembered: it would stay for good.
    if (known?.dataColl?.length) return this.takeUnits(known);
    this.fetch<MeetingOrgRecord | null>({
      url: this.apis.getMeetingRoomPosition,
      body: { Userid: globals.userInfo?.id },
      take: (data) => {
        // An answer without data ends the loading as a failure, which offers the retry.
        if (!data) return this.showFailure();
        // The default unit is worked in before storing, because a record read from the store goes
        // to takeUnits without this step.
        const record = withDefaultUnit(data);
        orgStore.write(record);
        this.takeUnits(record);
      },
      failed: this.showFailure,
    });
  };

  private takeUnits({ defaultOrgName = '', defaultOrgCode = '', dataColl }: MeetingOrgRecord) {
    const { defaultOrg, orgcode } = this.state;
    // One that was chosen in the filter meanwhile stays.
    const unit = orgcode ? { defaultOrg, orgcode } : { defaultOrg: defaultOrgName, orgcode: defaultOrgCode };
    // loadRooms reads the unit from the state, so it has to wait for the callback; called
    // directly, it could still ask with the old code.
    this.setState({ ...unit, orgData: dataColl ?? [] }, this.loadRooms);
  }

  /** As long as no unit is known, there are no rooms to ask for. */
  private load = () => {
    this.setState({ loading: true });
    if (this.state.orgData.length) this.loadRooms();
    else void this.findUnits();
  };

  private loadRooms = () => {
    // The day is fixed here for both requests, and showRooms gets this one even if the user has
    // moved on meanwhile.
    const { selectData, selectDay, orgcode } = this.state;
    let rooms: MeetingRoomEntry[] | undefined;
    let receptionRooms: MeetingRoomEntry[] | undefined;
    // Undefined means "not settled yet", while an empty array is truthy and counts as an answer.
    // Whichever request is settled second therefore shows the list.
    const show = () => rooms && receptionRooms && this.showRooms(selectDay, receptionRooms, rooms);
    this.fetch<MeetingRoomEntry[]>({
      url: this.apis.getMeetingRoomList,
      kind: 'rooms',
      body: roomQuery(selectData, selectDay, orgcode),
      take: (found = []) => {
        rooms = found;
        show();
      },
      failed: this.showFailure,
    });
    // Depends only on the user and the day; the unit and the filter do not narrow these rooms.
    this.fetch<MeetingRoomEntry[]>({
      url: this.apis.getSpecialMeetingRoomList,
      kind: 'receptionRooms',
      body: { Userid: globals.userInfo?.id, AapplyDate: selectDay },
      take: (found = []) => {
        receptionRooms = found;
        show();
      },
      // Not everybody may book them, and the others can be booked without.
      failed: (_, { body }) => {
        // A failure that brings a body passes without a message and counts as "no reception
        // rooms". One without a body is reported.
        if (!body) this.toast(globals.strings.MeetingRoom.err);
        const { roomsDay, dataSource } = this.state;
        // Without a body, the reception rooms already listed are kept if they are of the same day.
        // Either way the variable gets a list, as the usual rooms would otherwise never be shown.
        receptionRooms = body || roomsDay !== selectDay ? [] : dataSource.filter(isReceptionRoom);
        show();
      },
    });
  };

  private showRooms(roomsDay: string, receptionRooms: MeetingRoomEntry[], rooms: MeetingRoomEntry[]) {
    // The globals are taken from the first reception room. Without one they keep their former
    // values.
    if (receptionRooms.length) {
      globals.enterTainmentNumber = receptionRooms[0].enterTainmentNumber ?? 20;
      globals.dinerNumber = receptionRooms[0].dinerNumber;
    }
    this.setState({
      dataSource: [...receptionRooms, ...rooms],
      roomsDay,
      loading: false,
      fetchIsOk: true,
    });
  }

  /** Rooms of the shown day stay; those of another one would be read as its. */
  private showFailure = () =>
    this.setState(({ dataSource, roomsDay, selectDay }) => ({
      dataSource: roomsDay === selectDay ? dataSource : [],
      loading: false,
      fetchIsOk: false,
    }));

  /**
   * The rooms of the old day stay listed while the new ones load, but their cards hide the
   * bookings. The callback makes load see the new day.
   */
  private showDay = (selectDay: string) => this.setState({ selectDay }, this.load);

  private takeUnit = (unit: MeetingOrgNode, path: UnitPathEntry[]) => {
    const { cnName, code } = unit;
    this.sealItems = path;
    // All three unit fields change together, and the rest of the filter, such as its times, stays
    // in force.
    const selectData = { ...this.state.selectData, unitData: cnName, unitName: cnName, unitCode: code };
    // The list is emptied here, unlike on a change of day, since its rooms were asked for another
    // unit.
    this.setState({ selectData, defaultOrg: cnName, orgcode: code, dataSource: [] }, this.load);
    void countUnit(cnName, code);
  };

  private takeFilter = (filter: MeetingFilter) => {
    const { unitName, unitCode } = filter;
    // The path belongs to the unit chosen in the pop-up. If the filter brings another unit, the
    // path no longer leads to it, and an empty one makes the pop-up open at the top.
    if (unitCode && unitCode !== this.state.orgcode) this.sealItems = [];
    this.setState({ selectData: filter, defaultOrg: unitName, orgcode: unitCode, dataSource: [] }, this.load);
  };

  private chooseUnit = () => {
    // The pop-up is rendered only once there are units, so the check comes before the ref is used.
    if (this.hasUnits()) this.units.current?.modalShow();
  };

  private hasUnits() {
    const hasCome = this.state.orgData.length > 0;
    if (!hasCome) this.toast('请等待组织加载完毕再进行选择!');
    return hasCome;
  }

  private openFilter = () => {
    // The filter begins with the unit of the rooms, and hands it back.
    if (!this.hasUnits()) return;
    const { defaultOrg, orgcode, selectData, checkOrgArr, selectDay } = this.state;
    this.router.jumpToPage('bookMeetingSelect', {
      orgData: { defaultOrg, orgcode },
      callBack: this.takeFilter,
      data: selectData,
      checkOrgData: checkOrgArr,
      selectDate: selectDay,
    });
  };

  private renderUnitRow() {
    return (
      <View style={styles.row}>
        <TouchableOpacity
          role="button"
          aria-label={`单位：${this.state.defaultOrg}`}
          style={styles.unit}
          onPress={this.chooseUnit}
        >
          <Image source={place} style={styles.icon} />
          <Text numberOfLines={1} style={styles.unitName}>
            {this.state.defaultOrg}
          </Text>
        </TouchableOpacity>
        <TouchableOpacity role="button" style={styles.side} onPress={this.openFilter}>
          <Text style={styles.link}>筛选</Text>
        </TouchableOpacity>
      </View>
    );
  }

  private renderRoom = ({ item }: { item: MeetingRoomEntry }) => {
    // While the bookings are of another day, each card is told so and hides its bar.
    const { selectDay, orgcode, roomsDay } = this.state;
    return (
      <MeetingRoomCard
        data={item}
        selectDay={selectDay}
        orgCode={orgcode}
        isOutdated={roomsDay !== selectDay}
        callback={({ imgUrls }) => this.map.current?.show(imgUrls)}
      />
    );
  };

  private renderEmpty() {
    // Nothing is drawn while loading, as the list shows its own refresh sign then.
    const { loading, fetchIsOk } = this.state;
    if (loading) return null;
    if (fetchIsOk) return <EmptyDataView style={styles.empty} />;
    return (
      <NetworkErrorView errMessage={this.config.alertRequestFail} onRetry={this.load} style={styles.empty} />
    );
  }

  render() {
    const { selectDay, defaultOrg, orgData, checkOrgArr, dataSource, loading } = this.state;
    return (
      <View style={this.styles.containerView}>
        {this.renderNavBar({
          title: '会议室',
          rightButton: this.renderRightButton({
            title: '我的预订',
            tintColor: color.primary,
            onPress: () => this.router.jumpToPage('myMeeting'),
          }),
        })}
        {this.renderUnitRow()}
        <DividerLine />
        <DayRow day={selectDay} onDay={this.showDay} />
        <DividerLine />
        <FlatList<MeetingRoomEntry>
          data={dataSource}
          renderItem={this.renderRoom}
          keyExtractor={({ meetingRoomCode }) => meetingRoomCode}
          ItemSeparatorComponent={DividerLine}
          ListEmptyComponent={this.renderEmpty()}
          refreshing={loading}
          onRefresh={this.load}
          usualRowHeight={140}
          style={{ flex: 1 }}
        />
        {orgData.length > 0 && (
          <UnitSelectPopup
            ref={this.units}
            checkOrgData={checkOrgArr}
            changeName={this.takeUnit}
            defaultValue={this.sealItems}
            defaultOrg={defaultOrg}
          />
        )}
        <RoomMap ref={this.map} />
      </View>
    );
  }
}

export const BookMeetingHome = tracked(trackEventNames.Track_MeetingPage, daily(Home));

const styles = StyleSheet.create({
  row: { minHeight: 44, flexDirection: 'row', alignItems: 'stretch', backgroundColor: color.container },
  unit: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: 6, paddingLeft: 16 },
  unitName: { flexShrink: 1, fontSize: 15, color: color.textPrimary },
  icon: { width: 18, height: 18 },
  side: { paddingHorizontal: 16, justifyContent: 'center' },
  empty: { height: 440 },
  link: { fontSize: 15, color: color.primary },
});
