export { resetTries } from './lock';
