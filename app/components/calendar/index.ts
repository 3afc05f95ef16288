export { CalendarMonthSection, type CalendarMonthSectionProps } from './CalendarMonthSection';
export { CalendarPopup, type CalendarPopupProps } from './CalendarPopup';
export { type DateParts, type DateTriple, today } from './dates';
export { type DateInfo, type DayItem, holidayCalendar } from './holidayCalendar';
export { type MonthSection, monthLayout, monthSection } from './months';
export { WeekdayRow } from './WeekdayRow';
