export {
  isBirthdayToday,
  launchGreetingCheck,
  openGreeting,
  showBirthdayModal,
  yearsToday,
} from './greetings';
