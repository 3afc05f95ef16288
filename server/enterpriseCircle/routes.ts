/*
 * Registers the handlers for posts, comments, replies, topics, circles and membership on the
 * routes it is given, so that the server can take them as one feature.
 */
import type { Feature } from '../types';
import { circles } from './circles';
import { comments } from './comments';
import { membership } from './membership';
import { posts } from './posts';
import { replies } from './replies';
import { topicEditing } from './topicEditing';
import { topics } from './topics';

const enterpriseCircle: Feature = (routes) => {
  posts(routes);
  comments(routes);
  replies(routes);
  topics(routes);
  topicEditing(routes);
  circles(routes);
  membership(routes);
};
export default enterpriseCircle;
