export { LaunchAdPage } from './LaunchAdPage';
export { askForAdvert } from './launchAdvert';
