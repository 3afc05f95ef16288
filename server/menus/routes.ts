/*
 * Answers requests for the user's menu and for the right to open a mini program. Two addresses
 * share the menu handler, and the right is read from the query for GET and POST alike.
 */
import { type Call, type Feature, hasRight, ok, Reply } from '../types';
import { menusOf } from './menus';

const menus = (call: Call) => ok(menusOf(call, call.user!));
/** A mini program may be opened exactly when the answer is 200. */
const authority = ({ user, query }: Call) =>
  hasRight(user, query.right) ? ok({ code: 200 }) : new Reply(204);

const menu: Feature = (routes) => {
  routes.on('TROfficeApi', 'GET WorkRegionMenu/GetUserApp', menus);
  routes.on('TROfficeApi', 'GET WorkRegionMenu/GetUserAppNew', menus);
  routes.on('TROfficeApi', 'GET MiniProgram/Authority', authority);
  routes.on('TROfficeApi', 'POST MiniProgram/Authority', authority);
};
export default menu;
