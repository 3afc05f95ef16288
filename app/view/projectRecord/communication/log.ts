import { ProjectRecordApi } from '@app/services/api/ProjectRecordApi';
import { ask } from '@app/services/request/ask';

interface CommunicationRecord {
  prjContactorInfor?: string;
  communicationContent?: string;
  ourPartName?: string;
}

/** What was said in a year, as the server groups it. */
export interface CommunicationYear {
  year?: string | number;
  dayCommunications?: { day: string; communications?: CommunicationRecord[] | null }[] | null;
}

export interface LogRow {
  /** Only where it differs from the row above. */
  year?: string;
  time?: string;
  contactUser?: string;
  content?: string;
  applicant?: string;
}

/** What is said on a day, YYYY-MM-DD, as it is sent. */
interface SentCommunication {
  PrjContactorInfor: string;
  CommunicationContent: string;
  CommunicationTime: string;
}

/** Month and day, with or without zeros, whatever stands between them. */
const dayIn = (text = '') => (text.match(/\d+/g) ?? []).slice(-2).map(Number).join('-');

/** Whether the log of a filing has it. */
export async function hasSaid(EstablishmentRecordCode: string | undefined, said: SentCommunication) {
  const question = {
    url: ProjectRecordApi.getCommunications,
    body: { EstablishmentRecordCode },
    isBare: true,
  };
  const years = await ask<CommunicationYear[]>(question);
  if (!Array.isArray(years)) return false;
  const [year] = said.CommunicationTime.split('-');
  const ofYear = years.find((each) => String(each.year) === year)?.dayCommunications ?? [];
  return ofYear
    .filter((each) => dayIn(each.day) === dayIn(said.CommunicationTime))
    .flatMap(({ communications }) => communications ?? [])
    .some(
      ({ prjContactorInfor, communicationContent }) =>
        prjContactorInfor === said.PrjContactorInfor && communicationContent === said.CommunicationContent,
    );
}

/** A row for each record, in the server's order. */
export const logRows = (years: readonly CommunicationYear[]): LogRow[] =>
  years.flatMap(({ year, dayCommunications }) =>
    (dayCommunications ?? [])
      .flatMap(({ day, communications }) =>
        (communications ?? []).map((record, at) => ({
          time: at ? undefined : day,
          contactUser: record.prjContactorInfor,
          content: record.communicationContent,
          applicant: record.ourPartName,
        })),
      )
      .map((row, at) => ({ ...row, year: at ? undefined : String(year ?? '') })),
  );
