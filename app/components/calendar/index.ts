export { CalendarMonthSection, type CalendarMonthSectionProps } from './CalendarMonthSection';
export { CalendarPopup, type CalendarPopupProps } from './CalendarPopup';
export { type DateParts, type DateTriple, today } from './dates';
export { EndlessMonths } from './EndlessMonths';
export { type DateInfo, type DayItem, holidayCalendar } from './holidayCalendar';
export { MonthList } from './MonthList';
export {
  type Grow,
  type MonthSection,
  monthLayout,
  monthSection,
  singly,
  withEarlierMonths,
  withLaterMonths,
} from './months';
export { WeekdayRow } from './WeekdayRow';
