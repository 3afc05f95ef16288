import { ok, type Routes, refuse } from '../types';
import { findCustomer, logOf, visitsOf } from './store';

/** What happened with each customer. */
export function visitRoutes({ on }: Routes) {
  on('BrantelGroupWebApi', 'GET Capital/CustomerMgmt/GetCustomerLogs', ({ world, query }) => {
    const customer = findCustomer(world, query.customerCode);
    return customer ? ok(logOf(world, customer)) : refuse('该客户已被删除');
  });
  on('BrantelGroupWebApi', 'GET Capital/CustomerMgmt/GetCustomerVisitRecord', ({ world, query }) => {
    const visit = visitsOf(world).find(({ visitCode }) => visitCode === query.visitCode);
    return visit ? ok(visit) : refuse('该拜访记录已被删除');
  });
  on(
    'BrantelGroupWebApi',
    'GET Capital/CustomerStatis/GetCustomerVisit',
    ({ world, query }) => visitsOf(world).find(({ visitCode }) => visitCode === query.code) ?? null,
  );
}
