export { MessageSummaryCard } from './lists/MessageSummaryCard';
export { openPushSettings } from './openMessageSettings';
export { capitalTitles } from './records';
