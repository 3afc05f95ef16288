/*
 * Joins the scene lists of the five parts of the travel application into one, in this order.
 */
import { domesticScenes } from './domestic/scenes';
import { overseasScenes } from './overseas/scenes';
import { pickScenes } from './pick/scenes';
import { ruleScenes } from './rules/scenes';
import { tripScenes } from './trip/scenes';

export const travelApplicationScenes = [
  ...tripScenes,
  ...domesticScenes,
  ...overseasScenes,
  ...pickScenes,
  ...ruleScenes,
];
