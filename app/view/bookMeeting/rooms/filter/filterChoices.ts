import type { meetingRoom } from '@app/services/strings/meetingRoom';
import dayjs from 'dayjs';
import type { EquipmentItem, MeetingFilter } from '../meetingFilter';

/** What is chosen on the page. */
export interface FilterChoices {
  unitName: string;
  unitCode: string;
  /** Name of the marked unit; none after a reset. */
  unitSelected: string;
  timeData: string;
  personData: string;
  startTime: string;
  endTime: string;
  /** Name of the combination that the choices are of; absent as soon as one is changed. */
  selectedGroup?: string;
  /** The equipment of that combination. */
  deviceSelected: EquipmentItem[];
  /** The choices are to be kept under a name. */
  isAdd: boolean;
  groupName: string;
}

export interface OwnUnit {
  defaultOrg: string;
  orgcode: string;
}

/** How the page opens, and what a reset leads back to. */
export const newChoices = ({ defaultOrg, orgcode }: OwnUnit) => ({
  unitName: defaultOrg,
  unitCode: orgcode,
  timeData: '',
  personData: '',
  startTime: '08:00',
  endTime: '18:00',
  selectedGroup: undefined,
  deviceSelected: [],
  isAdd: false,
});

/** The choices of a filter; fields that it lacks stay as they are. */
export function choicesOf(filter: Partial<MeetingFilter>): Partial<FilterChoices> {
  const { unitName, unitCode, timeData, personData, startTime, endTime, deviceData, group } = filter;
  const found = {
    unitName,
    unitCode,
    unitSelected: unitName,
    timeData,
    personData,
    startTime,
    endTime,
    deviceSelected: deviceData,
    selectedGroup: group || undefined,
  };
  return Object.fromEntries(Object.entries(found).filter(([, value]) => value !== undefined));
}

/** The equipment with the marks of a filter. */
export const markedAs = (devices: EquipmentItem[], marked: EquipmentItem[] = []) =>
  devices.map((device) => ({
    ...device,
    isSelect: marked.some(({ description }) => description === device.description),
  }));

export function filterOf(choices: FilterChoices, devices: EquipmentItem[]): MeetingFilter {
  const { unitName, unitCode, unitSelected, timeData, personData, startTime, endTime } = choices;
  const { selectedGroup, deviceSelected, groupName } = choices;
  return {
    group: selectedGroup ?? groupName,
    unitName,
    unitCode,
    unitData: unitSelected,
    timeData,
    personData,
    deviceData: selectedGroup ? deviceSelected : devices.filter(({ isSelect }) => isSelect),
    startTime,
    endTime,
  };
}

const hoursOf = (timeData: string) => (timeData === '半小时' ? 0.5 : Number.parseInt(timeData, 10));

/** Why the choices cannot be taken. */
export function problemWith(
  choices: FilterChoices,
  names: string[],
  day: string,
  texts: typeof meetingRoom,
): string | undefined {
  const { startTime, endTime, timeData, groupName, selectedGroup, isAdd } = choices;
  const hours = dayjs(`${day} ${endTime}`).diff(`${day} ${startTime}`, 'hour', true);
  if (hours <= 0) return texts.remindTime;
  if (timeData && hours < hoursOf(timeData)) return texts.remindTimeSection;
  if (names.includes(groupName)) return texts.changeGroupName;
  if (isAdd && !selectedGroup && !groupName) return texts.inputGroupName;
}
