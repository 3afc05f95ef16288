import { randomUUID } from 'node:crypto';
import { findAccount } from '../company/accounts';
import { partnerKeys } from '../settings';
import type { Call, Feature, World } from '../types';
import { linkTo } from './pages';

/** What the outside platform knows of the group: at first one account, and that one's colleagues' department. */
const schoolOf = (world: World) =>
  world.slice('businessSchool', () => ({
    tokens: new Set<string>(),
    users: new Set(['guchengyuan']),
    departments: new Map(
      [findAccount(world, 'guchengyuan')!, findAccount(world, 'zhouyu')!].map(({ departmentName }) => [
        departmentName,
        randomUUID(),
      ]),
    ),
  }));

type School = ReturnType<typeof schoolOf>;
const answer = (fields: object = {}) => ({ errcode: 0, errmsg: 'ok', ...fields });
const fail = (errcode: number) => ({ errcode, errmsg: 'error' });

const withToken = (handler: (school: School, call: Call) => unknown) => (call: Call) => {
  const school = schoolOf(call.world);
  return school.tokens.has(call.body?.access_token) ? handler(school, call) : fail(80003);
};

function addDepartment({ departments }: School, { body }: Call) {
  const { name, p_dpt_id } = body.dpt_info ?? {};
  if (!name || !p_dpt_id) return fail(40001);
  if (departments.has(name)) return fail(50013);
  const dpt_id = randomUUID();
  departments.set(name, dpt_id);
  return answer({ data: { dpt_id } });
}

function addUser({ users, departments }: School, { body }: Call) {
  const { accunt, name, dpt } = body.user_info ?? {};
  if (!accunt || !name) return fail(40001);
  if (users.has(accunt)) return fail(80006);
  if (![...departments.values()].includes(dpt)) return fail(80011);
  users.add(accunt);
  return answer();
}

/** Learning platform of the business school, an outside house with error codes of its own. */
export const school: Feature = ({ open }) => {
  open('BusinessShare', 'POST adminapi/getAccessToken', ({ world, body }) => {
    if (body?.api_key !== partnerKeys.businessSchool) return fail(80002);
    const access_token = randomUUID();
    schoolOf(world).tokens.add(access_token);
    return answer({ access_token });
  });
  open(
    'BusinessShare',
    'POST adminapi/getUser',
    withToken(({ users }, { body }) => (users.has(body.accunt) ? answer() : fail(80007))),
  );
  open(
    'BusinessShare',
    'POST adminapi/checkDpt',
    withToken(({ departments }, { body }) => {
      const dpt_id = departments.get(body.dpt_name);
      return answer({ data: { dpttree: dpt_id ? [{ dpt_id, name: body.dpt_name }] : null } });
    }),
  );
  open('BusinessShare', 'POST adminapi/addDpt', withToken(addDepartment));
  open('BusinessShare', 'POST adminapi/addUser', withToken(addUser));
  open(
    'BusinessShare',
    'POST openapi/getWebAppEnterUrl',
    withToken(({ users }, call) => {
      const { accunt } = call.body;
      if (!users.has(accunt)) return fail(80007);
      const url = linkTo(call, 'BusinessSchool/index.htm');
      return answer({ url });
    }),
  );
};
