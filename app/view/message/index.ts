export { MessageSummaryCard } from './lists/MessageSummaryCard';
export { capitalTitles } from './records';
