export { capitalTitles } from './records';
