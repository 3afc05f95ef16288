export { BirthdayModal } from './BirthdayModal';
export { EntryDelvarineRemindModal } from './EntryDelvarineRemindModal';
