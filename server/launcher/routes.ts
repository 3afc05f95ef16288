import { randomUUID } from 'node:crypto';
import { findAccount } from '../company/accounts';
import { type Account, type Call, type Feature, hasRight, ok, Reply, refuse } from '../types';
import { entryPages, linkTo } from './pages';
import { school } from './school';

const text = (body: string) => new Reply(200, body, { 'content-type': 'text/html; charset=utf-8' });
const digit = (is: boolean) => (is ? 1 : 0);

/** Answers by a right of the signed-in user. */
const by =
  (right: string, answer: (may: boolean, call: Call) => unknown) =>
  (call: Call): unknown =>
    answer(hasRight(call.user, right), call);

const businessGroup = ({ companyName, organizationId }: Account) => ({
  busiGroupCode: organizationId,
  busiGroupName: companyName,
});

/** A record, and behind it the page that a browser would show. */
const infoShare = by('crm', (may, call) => {
  const reply = { state: digit(may), data: may ? linkTo(call, 'InfoShare/index.htm') : '' };
  return text(`${JSON.stringify(reply)}\r\n<!DOCTYPE html><html><body></body></html>`);
});

const timeManagement = ({ world, query }: Call) => hasRight(findAccount(world, query.GUID), 'timeManagement');

const travelCar = by('workReport', (may, call) =>
  may ? ok(linkTo(call, 'TravelCar/index.htm')) : refuse('您所在的公司尚未开通差旅用车'),
);

const preAcceptance = ({ world, query }: Call) => {
  const account = findAccount(world, query.username);
  return { IsSuccess: digit(account?.password === query.userpwd && hasRight(account, 'deliveryCheck')) };
};

/** Both rights stand beside `state`, not in `data`. */
const payment = by('projectRecord', (may, { query, body, user }) => {
  const isOwn = query.logon_name === user!.logonName && body?.logon_name === user!.logonName;
  return isOwn ? { state: true, finance: may, infoMakeUp: may } : refuse('账号不一致');
});

/** Who may use an entry of the work home, in the form of each feature's own server. */
const entryChecks: Feature = (routes) => {
  const { on, open } = routes;
  on(
    'BrantelGroupWebApi',
    'GET SealNew/SealStampService/LogonValidate',
    by('seal', (may) => ({ state: digit(may) })),
  );
  on(
    'BrantelGroupWebApi',
    'GET Capital/CustomerMgmt/CheckPermission',
    by('crm', (may) => ({ state: digit(may) })),
  );
  on(
    'BrantelGroupWebApi',
    'GET Capital/establishmentRecordMobile/CheckPermission',
    by('projectRecord', (may, { user }) => ({ havePermission: digit(may), ...businessGroup(user!) })),
  );
  on(
    'BrantelGroupWebApi',
    'GET Attendence/OguUnit/GetLeaveRole',
    by('holiday', (may, { user }) => ({ result: digit(may), ...businessGroup(user!) })),
  );
  on('XZL', 'GET', infoShare);
  open('MoaWebApi', 'GET SecretaryServiceApi/WorkWrite/APermission', timeManagement);
  on(
    'LogisticsApi',
    'GET Logistics/Permission/IsPermissionNew',
    by('planManage', (isPermission) => ok({ isPermission, permissionScope: isPermission ? ['杭州'] : [] })),
  );
  on(
    'MarketReport',
    'GET SaleV2Reports/DailyMoblie/api/HasProviligesSalesBriefing',
    by('salesDaily', (state) => ({ state })),
  );
  on(
    'MarketDailyReport',
    'POST SaleV2Reports/DailyMoblie/api/Permission',
    by('salesDaily', (may) => may),
  );
  on(
    'SupplyDomain',
    'GET SupplierV2/SupplierInspectForMobile/authority',
    by('supplyInvest', (message) => ({ state: true, message })),
  );
  on('BrantelGroupWebApi', 'GET OfficeSpace/BusinessTripService/SingleSignOn', travelCar);
  on(
    'CapitalInfoChart',
    'GET capital-mobile/common/user',
    by('salesDaily', (may) => ok(may)),
  );
  on('MOA10086', 'GET HouseAcceptance/Authentication/GetAuthentication', preAcceptance);
  on('BrantelGroupWebApi', 'POST Payment/MobileAuthorization/GetAuthorizationByUser', payment);

  on('BrantelGroupWebApi', 'GET PlanManageV2/DisplayStatusMobile/Get', () =>
    ok({ developmentPlan: true, engineeringPlan: true, graphicProgress: true, specialPlan: true }),
  );
  on('LearningSite', 'GET account/login', (call) => ({
    isSuccess: true,
    // The app adds where it leads on to.
    data: linkTo(call, `Learning/index.htm?ticket=${randomUUID()}`),
  }));
  on('TROfficeApi', 'POST PhysicalExamination/GetFescoUrl', (call) =>
    ok(linkTo(call, 'Examination/index.htm')),
  );
  const welfare = 'EmployeeSelfService/MobileAppEmpSelf';
  on('BrantelGroupWebApi', `GET ${welfare}/GetUserShowWelFarePlatformData`, () => ok(true));
  on('BrantelGroupWebApi', `GET ${welfare}/FescoMTLoginUrl`, (call) =>
    text(linkTo(call, 'Welfare/index.htm')),
  );
  on('BrantelGroupWebApi', `GET ${welfare}/RegisterLog`, () => ok());

  school(routes);
  entryPages(routes);
};
export default entryChecks;
