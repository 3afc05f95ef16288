/** The pages share most of their code and lead to each other: one file is there sooner than a dozen. */
export { CertainTypeMessage } from './lists/CertainTypeMessage';
export { ClassificationMessage } from './lists/ClassificationMessage';
export { NewMessagePage } from './lists/NewMessagePage';
export { OldMessagePage } from './lists/OldMessagePage';
export { MeetingReminder } from './reminder/MeetingReminder';
export { MessagePage } from './reminder/MessagePage';
export { ConferenceReminder, PlanManageReminder, SignReminder } from './reminder/ReminderListPage';
export { SystemMessageReminder } from './reminder/SystemMessageReminder';
