/** An equipment that rooms can be looked for by, with whatever else the server says of it. */
export interface EquipmentItem {
  description: string;
  enumValue: string;
  /** Mark of the filter page. */
  isSelect?: boolean;
  [field: string]: unknown;
}

/** What the filter page hands back, and keeps as a combination. */
export interface MeetingFilter {
  /** Name of the combination that it came from, or that it was saved as. */
  group: string;
  unitName: string;
  unitCode: string;
  /** Name of the marked unit. */
  unitData: string;
  timeData: string;
  personData: string;
  deviceData: EquipmentItem[];
  /** HH:mm */
  startTime: string;
  endTime: string;
}

const seats: Record<string, string> = {
  '≤10人': '0-10',
  '10-30人': '10-30',
  '30-50人': '30-50',
  '≥50人': '50-1000',
};

/** What the room list is asked for; choices that were not made are left out. */
export function roomQuery(filter: Partial<MeetingFilter>, selectDay: string, orgcode: string) {
  const { unitCode, startTime, endTime, timeData, personData = '', deviceData } = filter;
  return {
    orgcode: unitCode || orgcode,
    startTime: `${selectDay} ${startTime || '00:00:00'}`,
    endTime: `${selectDay} ${endTime || '23:59:59'}`,
    ...(timeData && { timelength: timeData === '半小时' ? '0.5' : timeData[0] }),
    ...(Object.hasOwn(seats, personData) && { userNumber: seats[personData] }),
    ...(deviceData?.length && { equipment: deviceData.map(({ enumValue }) => enumValue).join(',') }),
  };
}
