export { GreetingFloatIcons } from './GreetingFloatIcons';
export { launchGreetingCheck, showBirthdayModal } from './greetings';
