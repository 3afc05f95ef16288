import { createHash, randomUUID } from 'node:crypto';
import { accountsOf, findAccount } from '../company/accounts';
import { partnerKeys } from '../settings';
import { type Call, type Feature, Reply, type World } from '../types';
import { controlsOf } from '../world';
import { appOrigin, webPage } from './pages';

const { travel: appKey } = partnerKeys;
const ticketsOf = (world: World) => world.slice('travelTickets', () => new Set<string>());
const md5 = (text: string) => createHash('md5').update(text).digest('hex');

const travelPage = (title: string, guest: string) => webPage('travel', { title, guest });

/** The control `travelVendor` names the vendor of everybody's company. */
function vendorOf(call: Call) {
  const data = controlsOf(call.world).travelVendor ?? 'Alibtrip';
  const url = `${appOrigin(call)}${call.root}/to/BrantelGroupWebApp/OmbrixWebApp/Travel/index.htm?user=${call.user?.id}`;
  return { data, ...(data === 'Alibtrip' && { aliAddres: { module: { url } } }) };
}

function giveTicket({ world, query }: Call) {
  if (query.AppKey !== appKey || query.AppSecurity !== appKey) return { ErrorCode: 'AppKey', Ticket: '' };
  const ticket = randomUUID();
  ticketsOf(world).add(ticket);
  return { ErrorCode: '', Ticket: ticket };
}

/** The form that the app's page sends by itself. A ticket opens the door once. */
function signOn({ world, body }: Call) {
  const { accessuserid, employeeid = '', token, signature } = body ?? {};
  const guest = findAccount(world, employeeid);
  const isSigned = signature === md5(`${appKey}${employeeid}public${md5(appKey)}`);
  if (accessuserid !== appKey || !guest || !isSigned || !ticketsOf(world).delete(token))
    return webPage('note', { title: '登录失败', text: '差旅账号验证未通过，请返回后重试。' }, 403);
  return travelPage('机票预订', guest.displayName);
}

/** The group's own question who the vendor is, and the two vendors. */
export const travel: Feature = (routes) => {
  routes.on('BrantelGroupWebApi', 'GET OfficeSpace/AliBData/GetUserIsAli', vendorOf);
  routes.open('BrantelGroupWebApp', 'GET Travel/index.htm', ({ world, query }) => {
    const guest = accountsOf(world).find(({ id }) => id === query.user);
    return guest ? travelPage('企业差旅', guest.displayName) : new Reply(404);
  });
  routes.open('TravelTicket', 'POST SwitchAPI/Order/Ticket', giveTicket);
  routes.open('TravelSite', 'POST m/SingleSignOn/H5SignInfo', signOn);
};
