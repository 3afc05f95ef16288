export { DevelopmentPlanTab } from './DevelopmentPlanTab';
