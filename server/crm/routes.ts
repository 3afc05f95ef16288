/*
 * Joins customers, statistics, visits, partners and shares into one feature by handing the same
 * routes object to each group.
 */
import type { Feature } from '../types';
import { customerRoutes } from './customers';
import { partnerRoutes } from './partners';
import { shareRoutes } from './share';
import { statisticsRoutes } from './statistics';
import { visitRoutes } from './visits';

const crm: Feature = (routes) => {
  customerRoutes(routes);
  statisticsRoutes(routes);
  visitRoutes(routes);
  partnerRoutes(routes);
  shareRoutes(routes);
};
export default crm;
