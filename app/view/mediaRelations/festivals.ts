import type { SubmitOptions } from '@app/components/base/life';
import { MediaRelationsApi } from '@app/services/api/MediaRelationsApi';

/** Whether a contact was greeted at one festival. */
export interface HolidayMaintainItem {
  /** Of the contact. */
  code: string;
  year: string | number;
  holiday: string;
  validStatus?: boolean;
}

export interface YearHolidayMaintainInfo {
  year: string | number;
  holidayInfo?: readonly HolidayMaintainItem[];
}

const keyOf = ({ code, year, holiday }: HolidayMaintainItem) => `${code} ${year} ${holiday}`;

/** Chips have room for two characters. */
export const shortName = (festival: string) =>
  festival.length > 2 ? festival.replaceAll('节', '') : festival;

/** The year with the other state of one festival. */
export const withTurned = (year: YearHolidayMaintainInfo, turned: HolidayMaintainItem) => ({
  ...year,
  holidayInfo: year.holidayInfo?.map((item) =>
    keyOf(item) === keyOf(turned) ? { ...item, validStatus: !turned.validStatus } : item,
  ),
});

/** Tells the server the other state of a festival. Only an answer with data says that it has changed. */
export const turning = (
  item: HolidayMaintainItem,
  { done, accepted }: Record<'done', () => void> & { accepted?: () => void },
): SubmitOptions<unknown> => {
  const { code: Code, year: MaintainYear, holiday: Holiday, validStatus } = item;
  return {
    url: MediaRelationsApi.maintain,
    by: 'post',
    body: { Code, MaintainYear, Holiday, ValidStatus: !validStatus },
    mayLackState: true,
    work: keyOf(item),
    accepted: (data) => data !== undefined && accepted?.(),
    done: (data) => data !== undefined && done(),
  };
};
