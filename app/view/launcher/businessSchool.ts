import { MainApi } from '@app/services/api/MainApi';
import { setting } from '@app/services/config';
import { globals } from '@app/services/globals';
import { ask } from '@app/services/request/ask';

const requestFailed = '请求失败,请重试';
const userFailed = '获取用户信息失败，请重试';

/** Department under which new ones are made. */
const rootDepartment = '10000000000000000';
const NO_ACCOUNT = 80007;

const codeTexts: Record<number, string> = {
  40001: '参数错误',
  80002: '密钥错误',
  80003: '认证错误',
  80004: '用户无权限',
  80006: '账号重复',
  [NO_ACCOUNT]: '用户账号不存在',
  80011: '部门不存在',
  80012: '岗位不存在',
  80013: '标签不存在',
  80016: '用户数量已到上线',
  80021: '添加用户失败',
  50013: '部门已存在,请点击重试',
};

export const getCodeText = (code: unknown): string =>
  (typeof code === 'number' && codeTexts[code]) || requestFailed;

/** The platform said no; the message is for the user. */
export class SchoolRefusal extends Error {}

async function send(path: string, body: object, failure = requestFailed): Promise<any> {
  try {
    return await ask({ url: MainApi.businessShare + path, by: 'post', isBare: true, body });
  } catch {
    throw new SchoolRefusal(failure);
  }
}

function accept(body: any) {
  if (body.errcode !== 0) throw new SchoolRefusal(getCodeText(body.errcode));
  return body;
}

async function getBSToken(): Promise<string> {
  const api_key = setting('businessSchoolKey', 'demo0business0school0key0lanfeng0000');
  const body = await send('adminapi/getAccessToken', { api_key }, userFailed);
  if (body.errcode === undefined) throw new SchoolRefusal(userFailed);
  return accept(body).access_token;
}

async function checkDepartmentExist(access_token: string, dpt_name?: string): Promise<string | undefined> {
  const body = accept(await send('adminapi/checkDpt', { access_token, dpt_name }));
  const departments = body.data?.dpttree;
  if (departments === undefined || departments === null) return undefined;
  if (!departments.length) throw new SchoolRefusal(getCodeText(body.errcode));
  return departments[0].dpt_id;
}

async function addDepartment(access_token: string, name?: string): Promise<string> {
  const dpt_info = { name, p_dpt_id: rootDepartment };
  return accept(await send('adminapi/addDpt', { access_token, dpt_info })).data.dpt_id;
}

async function addUser(access_token: string, accunt?: string) {
  const { departmentName, displayName: name } = globals.userInfo ?? {};
  const dpt =
    (await checkDepartmentExist(access_token, departmentName)) ??
    (await addDepartment(access_token, departmentName));
  accept(await send('adminapi/addUser', { access_token, user_info: { accunt, name, dpt } }));
}

/** Signs the user in at the learning platform, with a new account there if need be, and gives the entry link. */
export async function getLoginURL(): Promise<string> {
  // The platform spells the field so.
  const accunt = globals.accountInfo?.userName;
  const access_token = await getBSToken();
  const known = await send('adminapi/getUser', { access_token, accunt });
  if (known.errcode === NO_ACCOUNT) await addUser(access_token, accunt);
  else accept(known);
  return accept(await send('openapi/getWebAppEnterUrl', { access_token, accunt })).url;
}
