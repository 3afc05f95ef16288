export { openEntry } from './opening';
export { mayOpen } from './schedules';
