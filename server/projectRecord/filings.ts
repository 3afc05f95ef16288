/*
 * Keeps each user's project filings in the world and changes them in place. filingsOf fills a
 * user's list with examples on first use; takeFiling then creates or updates an entry, and
 * takeCommunication adds a talk to one. Talks are kept newest first, an order that logOf relies on
 * when it groups them by year and day.
 */
import { randomUUID } from 'node:crypto';
import dayjs from 'dayjs';
import { companyOf } from '../company/organizations';
import type { Account, World } from '../types';
import { stages, typeCalled } from './choices';
import { samples } from './samples';

/** What was said with the other side of a project. */
interface Communication {
  /** YYYY-MM-DD */
  day: string;
  prjContactorInfor: string;
  communicationContent: string;
  ourPartName: string;
}

export interface Filing {
  establishmentRecordCode: string;
  applicantCode: string;
  applicantName: string;
  projectName: string;
  /** Base64; absent for a sample, whose pictures are drawn when somebody looks. */
  pictures?: { card?: string; attachments: string[] };
  communications: Communication[];
  [field: string]: any;
}

const exampleOf = (world: World, { id, displayName, organizationId }: Account): Filing[] =>
  samples.map((sample, at) => {
    const [projectName, kind, stage, place, projectSize, investments, contact, mobilePhone, about, talks] =
      sample;
    const { id: businessTypeCode, fullName: businessTypeName } = typeCalled(kind);
    // Days are counted back from the world's clock, so the examples look recent whenever they are
    // made.
    const dayOf = (ago: number) => dayjs(world.now()).subtract(ago, 'day');
    // The numbers go up by 7 from one sample to the next: BA2024061, BA2024068, BA2024075.
    return {
      establishmentRecordCode: `BA${String(2024061 + at * 7)}`,
      applicantCode: id,
      applicantName: displayName,
      busiGroupCode: organizationId,
      busiGroupName: companyOf(organizationId).name,
      applyDate: dayOf(talks.at(-1)![0]).format('YYYY-MM-DDT09:20:00'),
      prjContactor: contact,
      mobilePhone,
      email: '',
      projectName,
      businessTypeCode,
      businessTypeName,
      projectRecordStageCode: stages[stage - 1].code,
      projectRecordStageName: stages[stage - 1].name,
      projectOfProvince: place[0],
      projectOfCity: place[1],
      projectDetailAddress: place[2],
      projectSize,
      isStockInvest: investments.includes('股'),
      isDebtInvest: investments.includes('债'),
      baseInformation: about,
      communications: talks.map(([ago, communicationContent]) => ({
        day: dayOf(ago).format('YYYY-MM-DD'),
        prjContactorInfor: `${contact} ${mobilePhone}`,
        communicationContent,
        ourPartName: displayName,
      })),
    };
  });

/** Those of a user, the newest first. */
export function filingsOf(world: World, user: Account): Filing[] {
  const all = world.slice('projectFilings', () => new Map<string, Filing[]>());
  // The examples are made once per user and then stored. Callers get the stored array itself, so
  // what takeFiling puts in front of it stays.
  const own = all.get(user.id) ?? exampleOf(world, user);
  all.set(user.id, own);
  return own;
}

/** The field names of a saved filing begin with a capital. */
export function takeFiling(user: Account, filings: Filing[], body: Record<string, any>) {
  // The names taken out here need handling of their own; the rest are copied as they come. The
  // code is among them so that a blank one in the body cannot replace the code of the filing.
  const { Card, Attachments, Communication, EstablishmentRecordCode, ApplyDate, ...fields } = body;
  const old = filings.find((filing) => filing.establishmentRecordCode === EstablishmentRecordCode);
  // A code that matches nothing is refused before any change; no code at all means a new filing.
  if (EstablishmentRecordCode && !old) return false;
  const lower = Object.entries(fields).map(([name, value]) => [name[0].toLowerCase() + name.slice(1), value]);
  // Later entries win: sent fields replace old ones, but an existing filing keeps its applyDate.
  // Pictures are replaced as a whole by what was sent, so they are set even when there are none,
  // and picturesOf then draws nothing.
  const filing: Filing = {
    ...(old ?? { establishmentRecordCode: randomUUID(), communications: [] }),
    ...Object.fromEntries(lower),
    applyDate: old?.applyDate ?? `${ApplyDate}T00:00:00`,
    pictures: {
      card: Card?.FileContent,
      attachments: (Attachments ?? []).map(({ FileContent }: any) => FileContent),
    },
  };
  // Copying into the old object keeps its place in the list and its identity for whoever holds it.
  if (old) Object.assign(old, filing);
  else filings.unshift(filing);
  // With an old filing, the merged `filing` is just a copy outside the list, so the talk has to go
  // to `old`.
  if (Communication) takeCommunication(old ?? filing, Communication, user);
  return true;
}

/**
 * The new talk goes in front before sorting; as the sort is stable, it stays ahead of others from
 * the same day. Days as YYYY-MM-DD sort correctly as text.
 */
export function takeCommunication(filing: Filing, said: Record<string, any>, user: Account) {
  const { OurPartName, PrjContactorInfor, CommunicationContent, CommunicationTime } = said;
  filing.communications = [
    {
      day: CommunicationTime,
      prjContactorInfor: PrjContactorInfor,
      communicationContent: CommunicationContent,
      ourPartName: OurPartName || user.displayName,
    },
    ...filing.communications,
  ].sort((one, other) => other.day.localeCompare(one.day));
}

/**
 * Groups come in the order in which their keys first appear. A Map is needed for that: a plain
 * object would put keys like 2023 and 2024 in ascending order and turn the years round.
 */
const groupedBy = <T>(all: readonly T[], keyOf: (each: T) => string) => {
  const groups = new Map<string, T[]>();
  for (const each of all) groups.set(keyOf(each), [...(groups.get(keyOf(each)) ?? []), each]);
  return [...groups];
};

/** The log of a filing by years and their days. */
export const logOf = ({ communications }: Filing) =>
  groupedBy(communications, ({ day }) => day.slice(0, 4)).map(([year, ofYear]) => ({
    year,
    dayCommunications: groupedBy(ofYear, ({ day }) => day).map(([day, said]) => ({
      day: dayjs(day).format('MM月DD日'),
      communications: said.map(({ day: _, ...communication }) => communication),
    })),
  }));
