import { menusOf } from '../commonWork/menus';
import { type Call, type Feature, ok, refuse } from '../types';
import { channelsOf, chooseChannels } from './channels';

/** Apps whose name contains the text; each one once, though it stands in more than one category. */
function search(call: Call) {
  const key = (call.query.key ?? '').trim().toLowerCase();
  const found = menusOf(call, call.user!)
    .flatMap(({ menus }) => menus)
    .filter(({ visible, name }) => visible && name.toLowerCase().includes(key));
  return ok([...new Map(found.map((menu) => [menu.code, menu])).values()]);
}

const appSearch: Feature = (routes) => {
  routes.on('TROfficeApi', 'GET WorkRegionMenu/GetListSearchForAppNew', search);
  routes.on('TROfficeApi', 'GET Channel/GetListForAPP', ({ world, user }) => ok(channelsOf(world, user!)));
  routes.on('TROfficeApi', 'POST Channel/CollectionChannel', ({ world, user, body }) =>
    Array.isArray(body) && chooseChannels(world, user!, body) ? ok() : refuse('频道不存在'),
  );
};
export default appSearch;
