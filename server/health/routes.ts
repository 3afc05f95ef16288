import { type Feature, ok } from '../types';

const health: Feature = (routes) => {
  routes.open('TROfficeApi', 'GET Health/Check', () => ok('well'));
};
export default health;
