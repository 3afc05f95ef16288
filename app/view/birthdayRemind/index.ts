export { GreetingFloatIcons } from '@app/view/workPass/GreetingFloatIcons';
export { launchGreetingCheck, showBirthdayModal } from './greetings';
