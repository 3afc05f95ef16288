import { BasePage } from '@app/components/base';
import { DividerLine } from '@app/components/formRow';
import { Image } from '@app/components/kit/Image';
import { globals } from '@app/services/globals';
import { host, Platform } from '@app/services/native/host';
import { appStyles, color } from '@app/services/theme';
import { createRef } from 'react';
import { ScrollView, StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { type CommonUnitEntry, commonUnits, countUnit } from '../../records';
import { UnitSelectPopup } from '../home/UnitSelectPopup';
import type { UnitPathEntry } from '../home/unitPath';
import type { MeetingOrgNode } from '../home/units';
import type { EquipmentItem, MeetingFilter } from '../meetingFilter';
import { CombinationMarks } from './CombinationMarks';
import { saveCombination, savedCombinations } from './combinations';
import {
  choicesOf,
  type FilterChoices,
  filterOf,
  markedAs,
  newChoices,
  type OwnUnit,
  problemWith,
} from './filterChoices';
import { NewCombination } from './NewCombination';
import { OptionChipGrid } from './OptionChipGrid';
import { TimeSpanField } from './TimeSpanField';

interface FilterParams {
  /** The unit that the rooms are shown of. */
  orgData: OwnUnit;
  callBack: (filter: MeetingFilter) => void;
  /** The last filter; an empty record before the first. */
  data: Partial<MeetingFilter>;
  checkOrgData?: string[];
  /** YYYY-MM-DD */
  selectDate: string;
}

interface State extends FilterChoices {
  devices: EquipmentItem[];
  groups: MeetingFilter[];
  units: CommonUnitEntry[];
  /** The buttons, which give way to the keyboard. */
  isShow: boolean;
}

const DEVICES = 'deviceData';
const choices = (texts: string) => texts.split(' ').map((itemData) => ({ itemData }));
const durations = choices('半小时 1小时 2小时 3小时');
const sizes = choices('≤10人 10-30人 30-50人 ≥50人');

/** What rooms must be like; combinations of it can be kept. */
export class BookMeetingSelect extends BasePage<'bookMeeting', FilterParams, State> {
  private texts = globals.strings.MeetingRoom;
  state: State = {
    ...newChoices(this.props.orgData),
    unitSelected: this.props.orgData.defaultOrg,
    groupName: '',
    devices: [],
    groups: [],
    units: [],
    isShow: true,
  };
  private path: UnitPathEntry[] = [];
  private unitPopup = createRef<UnitSelectPopup>();

  componentDidMount() {
    if (Platform.OS === 'android') {
      const show = (isShow: boolean) => () => this.setState({ isShow });
      const { Keyboard } = host;
      this.life.endsWith(Keyboard.addListener('keyboardDidShow', show(false)).remove);
      this.life.endsWith(Keyboard.addListener('keyboardDidHide', show(true)).remove);
    }
    void this.open();
  }

  private async open() {
    const known = globals.storageUtil.getValue<EquipmentItem[]>(DEVICES).catch(() => undefined);
    const [devices, groups, units] = await Promise.all([known, savedCombinations(), commonUnits()]);
    if (this.life.isOver) return;
    const { data, orgData } = this.props;
    // A unit that was chosen elsewhere meanwhile says that the former filter is over.
    const restored = data.unitName === orgData.defaultOrg ? choicesOf(data) : {};
    this.setState({
      ...(restored as FilterChoices),
      devices: markedAs(devices ?? [], restored.deviceSelected),
      groups,
      units,
    });
    if (!devices?.length) this._fetchDeviceData();
  }

  private _fetchDeviceData() {
    this.fetch<EquipmentItem[]>({
      url: this.apis.selectMeetingRoomData,
      take: (devices) => {
        if (!Array.isArray(devices)) return;
        this.setState({ devices });
        void globals.storageUtil.setKeyValue(DEVICES, devices).catch(() => {});
      },
      failed: () => this.toast(this.texts.requestError),
    });
  }

  /** Whatever is changed is no longer the combination that it came from. */
  private change = (changed: Partial<State> = {}) =>
    this.setState({ ...(changed as State), selectedGroup: undefined });

  private takeUnit = (unitName: string, unitCode: string) =>
    this.change({ unitName, unitCode, unitSelected: unitName });

  _onChangeOrgName = ({ cnName, code }: MeetingOrgNode, path: UnitPathEntry[]) => {
    this.path = path;
    this.takeUnit(cnName, code);
  };

  private toggleDevice = ({ description }: EquipmentItem) =>
    this.change({
      devices: this.state.devices.map((device) =>
        device.description === description ? { ...device, isSelect: !device.isSelect } : device,
      ),
    });

  private openUnits = () => {
    this.change();
    this.unitPopup.current?.modalShow();
  };

  private _onSetData = () =>
    this.setState(({ devices }) => ({
      ...newChoices(this.props.orgData),
      unitSelected: '',
      devices: markedAs(devices),
    }));

  private _onSelectGroup = (group: MeetingFilter) => {
    if (group.group === this.state.selectedGroup) return this._onSetData();
    this.setState(({ devices }) => ({
      ...(choicesOf(group) as FilterChoices),
      devices: markedAs(devices, group.deviceData),
    }));
  };

  private _onSure = () => {
    host.Keyboard.dismiss();
    const { devices, groups, selectedGroup, isAdd, unitName, unitCode } = this.state;
    const names = groups.map(({ group }) => group);
    const problem = problemWith(this.state, names, this.props.selectDate, this.texts);
    if (problem) return this.toast(problem);
    const filter = filterOf(this.state, devices);
    if (!selectedGroup) {
      void countUnit(unitName, unitCode);
      if (isAdd) void saveCombination(filter);
    }
    this.props.callBack(filter);
    this.router.jumpPop();
  };

  private renderUnits() {
    const { unitName, units, unitSelected } = this.state;
    return (
      <View style={styles.ground}>
        <TouchableOpacity role="button" style={styles.row} onPress={this.openUnits}>
          <Text style={styles.text}>{this.texts.curUnit}</Text>
          <Text numberOfLines={1} style={styles.unit}>
            {unitName}
          </Text>
          <Image source={this.Images.arowr.source} style={styles.arrow} />
        </TouchableOpacity>
        {units.length > 0 && (
          <OptionChipGrid
            data={units}
            selected={unitSelected}
            onSelected={({ itemData, unitCode }) => this.takeUnit(itemData, unitCode)}
          />
        )}
      </View>
    );
  }

  private renderButtons() {
    const paddingBottom = appStyles.kDefine.IsIphoneX ? 34 : 0;
    return (
      <View style={[styles.buttons, { paddingBottom }]}>
        <TouchableOpacity role="button" style={[styles.button, styles.reset]} onPress={this._onSetData}>
          <Text style={[styles.buttonText, styles.resetText]}>{this.texts.reset}</Text>
        </TouchableOpacity>
        <TouchableOpacity role="button" style={[styles.button, styles.confirm]} onPress={this._onSure}>
          <Text style={styles.buttonText}>{this.texts.sure}</Text>
        </TouchableOpacity>
      </View>
    );
  }

  render() {
    const { groups, selectedGroup, startTime, endTime, timeData, personData } = this.state;
    const { devices, isAdd, groupName, isShow } = this.state;
    const { meetingTime, meetingPeople, meetingDevices } = this.texts;
    const oneOrNone = (field: 'timeData' | 'personData') => (item: { itemData: string }) =>
      this.change({ [field]: item.itemData === this.state[field] ? '' : item.itemData });
    return (
      <View style={this.styles.containerView}>
        {this.renderNavBar({ title: this.texts.filter })}
        <ScrollView style={{ flex: 1 }} contentContainerStyle={{ gap: 8, paddingBottom: 16 }}>
          <CombinationMarks groups={groups} selected={selectedGroup} onSelect={this._onSelectGroup} />
          {this.renderUnits()}
          <View style={styles.ground}>
            <TimeSpanField
              startTime={startTime}
              endTime={endTime}
              onOpen={this.change}
              onChange={(changed) => this.setState(changed as State)}
            />
            <DividerLine />
            <OptionChipGrid
              title={meetingTime}
              data={durations}
              selected={timeData}
              onSelected={oneOrNone('timeData')}
            />
            <OptionChipGrid
              title={meetingPeople}
              data={sizes}
              selected={personData}
              onSelected={oneOrNone('personData')}
            />
            <OptionChipGrid title={meetingDevices} data={devices} isMultiple onSelected={this.toggleDevice} />
          </View>
          <NewCombination
            isAdd={isAdd}
            name={groupName}
            onToggle={() => this.change({ isAdd: !isAdd })}
            onName={(name) => this.setState({ groupName: name })}
          />
        </ScrollView>
        {isShow && this.renderButtons()}
        <UnitSelectPopup
          ref={this.unitPopup}
          changeName={this._onChangeOrgName}
          checkOrgData={this.props.checkOrgData}
          defaultValue={this.path}
        />
      </View>
    );
  }
}

const styles = StyleSheet.create({
  row: { minHeight: 44, paddingHorizontal: 16, flexDirection: 'row', alignItems: 'center', gap: 8 },
  unit: { flex: 1, fontSize: 15, textAlign: 'right', color: color.colorBlueMain },
  arrow: { width: 16, height: 16 },
  buttons: { flexDirection: 'row', backgroundColor: color.container },
  button: { minHeight: 48, alignItems: 'center', justifyContent: 'center' },
  ground: { backgroundColor: color.container },
  text: { fontSize: 15, color: color.textPrimary },
  reset: { width: 135 },
  resetText: { color: color.textPrimary },
  buttonText: { fontSize: 16, color: color.textPureWhite },
  confirm: { flex: 1, backgroundColor: color.colorBlueMain },
});
