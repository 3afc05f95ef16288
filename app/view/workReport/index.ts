export { sceneOf, type WorkReportRecord } from './reports';
