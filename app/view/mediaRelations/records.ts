import { RefreshState } from '@app/components/lists';
import { services } from '@app/services/registry';
import type { Refusal } from '@app/services/request/ask';

interface BasicDataEntry {
  categoryValue?: string;
}

/** What one can choose from in the library. It comes one level deeper than other data. */
export interface MediaBasicData {
  classification?: readonly BasicDataEntry[];
  mediaType?: readonly BasicDataEntry[];
  station?: readonly BasicDataEntry[];
  /** Fields of work. */
  competent?: readonly BasicDataEntry[];
  /** `year` orders them. */
  rank?: readonly (BasicDataEntry & { year?: number })[];
  holidayInfo?: readonly HolidayYearEntry[];
}

interface HolidayYearEntry {
  /** The year. */
  key: string | number;
  holidays?: readonly BasicDataEntry[];
}

export const namesOf = (entries: readonly BasicDataEntry[] = []) =>
  entries.flatMap(({ categoryValue }) => categoryValue ?? []);

/** The festivals of a year; none when the library lacks it. */
export const festivalsOf = ({ holidayInfo = [] }: MediaBasicData, year?: string | number) =>
  namesOf(holidayInfo.find(({ key }) => String(key) === String(year))?.holidays);

/** This year as the library writes it; undefined when it has no festivals yet. */
export const currentYearIn = ({ holidayInfo = [] }: MediaBasicData) =>
  holidayInfo.find(({ key }) => Number(key) === new Date().getFullYear())?.key;

/** How all lists of the library come: there may be another page until one is empty. */
export const mediaPages = {
  pageSize: 10,
  firstPage: 0,
  isLast: (_: unknown, page: readonly unknown[]) => !page.length,
  failsWith: RefreshState.Error,
  failed: ({ isTold, message }: Refusal) => isTold && services.utils.showMessage(message),
} as const;

/** A contact as the server keeps it. */
export interface MediaContactDetail {
  code: string;
  name?: string;
  gender?: string;
  phone?: string;
  createTime?: string;
  /** Absent when it was never changed. */
  modifyTime?: string;
  category?: string;
  mediaType?: string;
  mediaName?: string;
  /** 其他 for one that `positionLevelDesc` describes. */
  positionLevel?: string;
  positionLevelDesc?: string;
  position?: string;
  /** Field of work. */
  superWork?: string;
  station?: string;
  officeAddress?: string;
  idCard?: string;
  birthday?: string;
  haveChildren?: boolean;
  homeAddress?: string;
  mark?: string;
}
