import { globals } from '@app/services/globals';

export interface MeetingOrgNode {
  code: string;
  cnName: string;
  /** 0 at the top level. */
  parentCode: string | number;
}

/** The units that have rooms, and the one that the user looks in first. */
export interface MeetingOrgRecord {
  defaultOrgCode?: string;
  defaultOrgName?: string;
  dataColl?: MeetingOrgNode[] | null;
}

const CENTRE = '职能中心';

/** Who has no unit of their own begins with the head office. */
export function withDefaultUnit(record: MeetingOrgRecord): MeetingOrgRecord {
  const centre = record.dataColl?.find(({ cnName }) => cnName === CENTRE);
  if (record.defaultOrgCode || !centre) return record;
  return { ...record, defaultOrgCode: centre.code, defaultOrgName: centre.cnName };
}

const read = <T>(key: string): Promise<T | undefined> =>
  globals.storageUtil.getValue<T>(key).catch(() => undefined);
const write = (key: string, data: unknown) => void globals.storageUtil.setKeyValue(key, data).catch(() => {});

export const orgStore = {
  read: () => read<MeetingOrgRecord>('meetingOrgData'),
  write: (record: MeetingOrgRecord) => write('meetingOrgData', record),
};

/** Codes of the units below which the choice may go on. */
export const checkStore = {
  read: () => read<string[]>('checkMeetingOrgArr'),
  write: (codes: string[]) => write('checkMeetingOrgArr', codes),
};
