import type { Feature } from '../types';
import { customerRoutes } from './customers';
import { statisticsRoutes } from './statistics';
import { visitRoutes } from './visits';

const crm: Feature = (routes) => {
  customerRoutes(routes);
  statisticsRoutes(routes);
  visitRoutes(routes);
};
export default crm;
