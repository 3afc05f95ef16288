export { ButtonCard } from './AppGridCard';
export { openAllApps } from './launching';
export { PullDownAppsCard } from './PullDownApps';
