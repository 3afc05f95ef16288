import { type Feature, ok } from '../types';
import { holidaysOf } from './calendar';

const holidays: Feature = (routes) => {
  routes.on('BrantelGroupWebApi', 'GET Attendence/OguUnit/GetCalendarByYear', ({ world, query }) => {
    const year = Number(query.year);
    // Nobody has published later years yet.
    return ok(year >= 1901 && year <= world.now().getFullYear() + 1 ? holidaysOf(year) : []);
  });
};
export default holidays;
