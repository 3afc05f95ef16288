export { EngineeringPlanTab } from './EngineeringPlanTab';
