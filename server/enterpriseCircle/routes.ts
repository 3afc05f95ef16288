import type { Feature } from '../types';
import { circles } from './circles';
import { comments } from './comments';
import { posts } from './posts';
import { topics } from './topics';

const enterpriseCircle: Feature = (routes) => {
  posts(routes);
  comments(routes);
  topics(routes);
  circles(routes);
};
export default enterpriseCircle;
