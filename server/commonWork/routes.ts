import { type Call, type Feature, hasRight, ok, Reply, refuse } from '../types';
import { knowsWorkbench } from '../workbench/routes';
import { menusOf } from './menus';

/** Of the workbench that the call names, or of the user's own choice. */
const menus = (call: Call) =>
  knowsWorkbench(call, call.query.workbenchCode)
    ? ok(menusOf(call, call.user!))
    : refuse('工作台不存在或已停用');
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
