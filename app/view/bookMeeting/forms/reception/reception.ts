import { globals } from '@app/services/globals';
import type { PersonEntry } from '@app/services/personSelection';
import { plainName } from '@app/services/tools/plainName';

export interface Contact {
  displayName: string;
  id: string;
}

/** Equipment and articles of the booking service. */
export interface SupplyItem {
  /** "1" for the meeting, "2" for the meal. */
  typeCode: string;
  typeName: string;
  name: string;
  value: string;
}

/** A reception booking as the server takes it. */
export interface ReceptionBooking {
  meetingCode?: string;
  creatorCode?: string;
  meetingRoomCode: string;
  meetingRoomName: string;
  /** YYYY-MM-DD */
  meetingDate: string;
  startTime: string;
  endTime: string;
  visitingUnit: string;
  leaders: string;
  visitingReason: string;
  arrange: string;
  meetingNumber: string | number;
  dinerNumber: string | number;
  specialRequire: string;
  meetingSupplySpecialCodes?: string;
  isDiner?: boolean;
  isEnterTainment?: boolean;
  bookPeople?: string;
  bookPeoplePhone?: string;
  contact?: readonly Contact[];
}

export interface ReceptionValues {
  visitingUnit: string;
  leaders: string;
  visitingReason: string;
  arrange: string;
  meetingNumber: string;
  dinerNumber?: number;
  specialRequire: string;
  contactsSelect: readonly Contact[];
  isDiner: boolean;
  recreation: boolean;
  /** Chosen equipment and articles. */
  codes: readonly string[];
}

const text = (value: unknown) => (value === null || value === undefined ? '' : String(value));
export const codesOf = (joined?: string) => (joined ?? '').split(',').filter(Boolean);

export function receptionValues(data?: ReceptionBooking): ReceptionValues {
  const { displayName = '', id = '' } = globals.userInfo ?? {};
  return {
    visitingUnit: text(data?.visitingUnit),
    leaders: text(data?.leaders),
    visitingReason: text(data?.visitingReason),
    arrange: text(data?.arrange),
    meetingNumber: text(data?.meetingNumber),
    dinerNumber: data?.dinerNumber ? Number(data.dinerNumber) : undefined,
    specialRequire: text(data?.specialRequire),
    contactsSelect: data ? (data.contact ?? []) : [{ displayName, id }],
    isDiner: !!data?.isDiner,
    recreation: !!data?.isEnterTainment,
    codes: codesOf(data?.meetingSupplySpecialCodes),
  };
}

export const contactOf = ({ displayName, name, id, code }: PersonEntry): Contact => ({
  displayName: displayName || name || '',
  id: id || code || '',
});

/** Without a meal nothing of it is kept. */
export const withoutMeal = ({ codes }: ReceptionValues, supply: readonly SupplyItem[] = []) => ({
  dinerNumber: undefined,
  codes: codes.filter((code) => !supply.some(({ typeCode, value }) => typeCode === '2' && value === code)),
});

/** In the order of the supply list: of the meeting first, then of the meal. Without the list they stay as they were. */
function joinedCodes(codes: readonly string[], supply: readonly SupplyItem[]) {
  if (!supply.length) return codes.join(',');
  const known = (type: string) =>
    supply
      .filter(({ typeCode, value }) => typeCode === type && codes.includes(value))
      .map(({ value }) => value);
  return [...known('1'), ...known('2')].join(',');
}

export function receptionBody(
  values: ReceptionValues,
  room: Pick<
    ReceptionBooking,
    'meetingRoomCode' | 'meetingRoomName' | 'meetingDate' | 'startTime' | 'endTime' | 'meetingCode'
  >,
  supply: readonly SupplyItem[],
) {
  const { contactsSelect, codes, recreation, isDiner, dinerNumber, ...texts } = values;
  const { id, displayName, mp } = globals.userInfo ?? {};
  return {
    creatorCode: id,
    ...room,
    ...texts,
    contact: contactsSelect.map((contact) => contact.id).join(','),
    dinerNumber: dinerNumber ?? '',
    meetingSupplySpecialCodes: joinedCodes(codes, supply),
    bookPeople: plainName(displayName),
    bookPeoplePhone: mp,
    isDiner,
    isEnterTainment: recreation,
  };
}
