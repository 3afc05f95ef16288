import { newConference as strings } from '@app/services/strings/newConference';
import { words } from '@app/services/tools/words';

/** A row of the conference list; the dates are texts for people. */
export interface ConferenceItem {
  code: string;
  name: string;
  /** The same, for the page of the conference. */
  mettingName?: string;
  image?: string;
  startDate: string;
  endDate: string;
  city: string;
}

export interface AgendaItem {
  time: string;
  title: string;
}
/** By day, in order: "MM月DD日". */
export type Agenda = Record<string, AgendaItem[]>;

export interface ConferenceWorker {
  /** User code. */
  code: string;
  name: string;
  type: string;
  phone?: string;
}

export interface TrafficItem {
  title: string;
  date: string;
  time: string;
  phone?: string;
  address: string;
}

export interface DiscussTeamItem {
  id: string;
  title: string;
  /** The user belongs to it. */
  isMe?: boolean;
  startTime: string;
  endTime: string;
}

export interface MaterialItem {
  name: string;
  url: string;
}

/** What is missing may be null. */
export interface ConferenceDetail {
  name: string;
  startDate: string;
  endDate: string;
  images?: string[] | null;
  hotel?: string;
  ballroom?: string;
  /** Row and seat: "3-12". */
  seatNumber?: string;
  /** Rows of the hall and seats of a row: "12-24". */
  layout?: string | null;
  entertainHall?: string;
  /** Number of the user's table. */
  e_SeatNumber?: string;
  /** Picture of where that table stands. */
  enterImg?: string;
  currentDeskList?: string[] | null;
  address?: string;
  lat?: number | string;
  lng?: number | string;
  agenda?: Agenda | null;
  worker?: ConferenceWorker[] | null;
  bus?: TrafficItem[] | null;
  teams?: DiscussTeamItem[] | null;
  notice?: string;
  materialList?: MaterialItem[] | null;
}

/** "3-12" and the like, apart. */
export function pairOf(text?: string | null) {
  const [x = '', y = ''] = (text ?? '').split('-');
  return { x, y };
}

export const hallText = ({ ballroom, seatNumber }: ConferenceDetail) =>
  seatNumber ? words`${ballroom}~${seatNumber.replace('-', strings.rows)}${strings.columns}` : ballroom;

export const diningText = ({ entertainHall, e_SeatNumber }: ConferenceDetail) =>
  e_SeatNumber ? words`${entertainHall}~${e_SeatNumber}桌` : entertainHall;
