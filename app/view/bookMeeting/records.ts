import { globals } from '@app/services/globals';

declare module '@app/services/globals' {
  interface Globals {
    /** Code of the unit whose rooms, or whose booking, was shown last. */
    meetingOrgCode?: string;
    /** Diners and recreation places of the user's reception room. */
    dinerNumber?: number;
    enterTainmentNumber?: number;
  }
}

export interface RoomBooking {
  /** Date, blank, time; a booking may go over several days. */
  startTime: string;
  endTime: string;
}

export interface MeetingRoomEntry {
  meetingRoomCode: string;
  meetingRoom: string;
  meetingRoomAddress?: string;
  /** Seats. */
  userNumber?: number;
  /** Names of the equipment, each followed by a comma. */
  meetingSupplyType?: string;
  /** Pictures that show where the room is. */
  meetingRoomMapLoadUrl?: string[];
  /** Set on reception rooms alone, which is what tells them from the others. */
  dinerNumber?: number;
  enterTainmentNumber?: number;
  /** The bookings of the day that was asked for. */
  meetinList?: RoomBooking[];
}

export const isReceptionRoom = ({ dinerNumber }: Pick<MeetingRoomEntry, 'dinerNumber'>) => !!dinerNumber;

/** A unit that the user looks for rooms in. */
export interface CommonUnitEntry {
  itemData: string;
  unitCode: string;
  /** How often it was chosen. */
  count: number;
}

const MOST_UNITS = 5;

/** The list after one more choice of a unit. Units are told apart by name. */
export function withUnitCounted(units: CommonUnitEntry[], name: string, code: string): CommonUnitEntry[] {
  const known = units.findIndex(({ itemData }) => itemData === name);
  const counted =
    known >= 0
      ? units.map((unit, at) => (at === known ? { ...unit, count: unit.count + 1 } : unit))
      : [{ itemData: name, unitCode: code, count: 1 }, ...units.slice(0, MOST_UNITS - 1)];
  return counted.sort((a, b) => b.count - a.count);
}

/** Every user's units, under their ids. */
const UNITS_KEY = 'unitData';

export async function commonUnits(): Promise<CommonUnitEntry[]> {
  const stored = await globals.storageUtil.getValue(UNITS_KEY).catch(() => undefined);
  return stored?.[globals.userInfo?.id ?? ''] ?? [];
}

/** Remembers that the user has chosen a unit. */
export async function countUnit(name: string, code: string) {
  const id = globals.userInfo?.id;
  if (!id || !name) return;
  await globals.storageUtil.changeValue<Record<string, CommonUnitEntry[]>>(UNITS_KEY, (all) => ({
    ...all,
    [id]: withUnitCounted(all?.[id] ?? [], name, code),
  }));
}
