import { Solar } from 'lunar-typescript';

export interface LunarFields {
  lYear: number;
  /** A leap month bears the number of the month that it repeats. */
  lMonth: number;
  lDay: number;
  isLeap: boolean;
  IMonthCn: string;
  IDayCn: string;
  /** The solar term that falls on the day, else empty. */
  Term: string;
}

export function lunarFieldsOf(year: number, month: number, day: number): LunarFields {
  const lunar = Solar.fromYmd(year, month, day).getLunar();
  return {
    lYear: lunar.getYear(),
    lMonth: Math.abs(lunar.getMonth()),
    lDay: lunar.getDay(),
    isLeap: lunar.getMonth() < 0,
    IMonthCn: `${lunar.getMonthInChinese()}月`,
    IDayCn: lunar.getDayInChinese(),
    Term: lunar.getJieQi(),
  };
}
