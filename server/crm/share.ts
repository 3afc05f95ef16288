import { accountsOf } from '../company/accounts';
import { type Call, ok, Reply, type Routes, refuse, type World } from '../types';
import { pageOf } from '../webApps/pages';
import { save } from './customers';
import html from './pages/customer.html?raw';
import script from './pages/customer.js?raw';
import { findCustomer } from './store';

/** Who has made each id: it lets an outsider save one customer for that user, and then never again. */
const idsOf = (world: World) => world.slice('crmShareIds', () => new Map<string, string>());
const userOf = (world: World, guid: unknown) => {
  const id = idsOf(world).get(String(guid));
  return id === undefined ? undefined : accountsOf(world).find((account) => account.id === id);
};

function createGuid({ world, user }: Call) {
  const guid = crypto.randomUUID();
  idsOf(world).set(guid, user!.id);
  return ok(null, guid);
}

/** What an outsider has written lies over what is known of the customer; tags and shares stay the user's own. */
function saveFor(call: Call) {
  if (call.user) return save(call);
  const { guid, customerCode, name, ...written } = call.body ?? {};
  const user = userOf(call.world, guid);
  if (!user) return new Reply(401, { message: 'Authorization has been denied for this request.' });
  const known = findCustomer(call.world, customerCode);
  const body = {
    ...written,
    name,
    customerCode,
    customerTags: known?.tags.map((code) => ({ code })),
    customerShares: known?.shares,
  };
  const reply = save({ ...call, user, body });
  if (reply.state) idsOf(call.world).delete(guid);
  return reply;
}

/** The page behind a shared link, if the link is one of these. */
export function customerPage({ world, query }: Call) {
  let asked: any;
  try {
    asked = JSON.parse(query.data);
  } catch {
    return undefined;
  }
  if (asked?.pageType !== 6) return undefined;
  const { guid, customerCode, saveUrl } = asked;
  const user = userOf(world, guid);
  return pageOf(html, script, { guid, customerCode, saveUrl, isOpen: !!user, user: user?.displayName ?? '' });
}

/** Customers that write their particulars themselves. */
export function shareRoutes({ on, open }: Routes) {
  on('BrantelGroupWebApi', 'GET Capital/CustomerMgmt/CreateGuid', createGuid);
  open('BrantelGroupWebApi', 'GET Capital/CustomerMgmt/CheckGuid', ({ world, query }) =>
    userOf(world, query.guid) ? ok() : refuse('该链接已失效'),
  );
  open('BrantelGroupWebApi', 'POST Capital/CustomerMgmt/SaveCustomer', saveFor);
}
