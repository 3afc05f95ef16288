export { CalendarMonthSection } from './CalendarMonthSection';
export { CalendarPopup } from './CalendarPopup';
export { type DateParts, type DateTriple, today } from './dates';
export { EndlessMonths } from './EndlessMonths';
export { type DateInfo, holidayCalendar } from './holidayCalendar';
export type { MonthSectionData } from './months';
export { WeekdayRow } from './WeekdayRow';
