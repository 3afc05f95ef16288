import { createHash } from 'node:crypto';
import { hostsOf } from '@app/services/config/environments';
import { mayHostReceiveSession } from '@app/services/native/mayReceiveSession';
import { isRecord } from '@app/services/tools/isRecord';
import { partnerKeys, serverSettings } from './settings';
import { ok, refuse } from './types';

/** The user of the session that asks, as the office server knows them. */
export interface Guest {
  logonName?: string;
  displayName?: string;
  departmentName?: string;
}

/** Sends a text to a host, by its key and path, and gives what it answers: without a record, an empty one. */
type Post = (path: string, body: string, headers: Record<string, string>) => Promise<any>;

/** The message is for the user. */
class Refused extends Error {}

const requestFailed = '请求失败,请重试';
const md5 = (text: string) => createHash('md5').update(text).digest('hex');
const pathsOf = () => hostsOf(serverSettings.environment, (hostKey) => hostKey);

/** Query of a link that lets the user in. The digest in it holds for this moment. */
function networkDisk(_: Post, { logonName = '' }: Guest) {
  const now = Date.now();
  const digest = md5(`${logonName}${partnerKeys.networkDisk}${now}`).toUpperCase();
  return `user_slug=${encodeURIComponent(logonName)}&lenovo_token=${digest}&timestamp=${now}&client=H5`;
}

/** The former net disk knows one account for everybody. */
async function oldDisk(post: Post) {
  const { oldDiskAccount = 'office' } = serverSettings.constants;
  const [password, account] = [partnerKeys.oldDisk, String(oldDiskAccount)].map(encodeURIComponent);
  await post(`${pathsOf().OnlineDiskOld}user/login`, `password=${password}&user_slug=${account}`, {
    'content-type': 'application/x-www-form-urlencoded',
    accept: 'application/json',
  });
}

/** Fields of the form that signs the user on at the travel vendor, who wants the key itself in one of them. */
async function travel(post: Post, { logonName = '' }: Guest) {
  const { travel: key } = partnerKeys;
  // The vendor expects the doubled separators.
  const place = `TravelTicket/SwitchAPI/Order/Ticket?AppKey=${key}&&AppSecurity=${key}&&version=1.0`;
  const { Ticket } = await post(place, '', { 'content-type': 'application/json;charset=UTF-8' });
  if (!Ticket) throw new Refused(requestFailed);
  return {
    accessuserid: key,
    employeeid: logonName,
    token: String(Ticket),
    signature: md5(`${key}${logonName}public${md5(key)}`),
    appid: 'delvarine',
    initpage: 'Home',
    onerror: 'errorcode',
  };
}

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

function accept(answer: any) {
  if (answer.errcode !== 0) throw new Refused(codeTexts[answer.errcode] ?? requestFailed);
  return answer;
}

/**
 * Entry link of the business school, with a new account there if need be. Its token is that of an administrator, who
 * may enter as anybody.
 */
async function businessSchool(post: Post, { logonName = '', displayName: name, departmentName }: Guest) {
  const send = (path: string, body: object) =>
    post(pathsOf().BusinessShare + path, JSON.stringify(body), {
      'content-type': 'application/json;charset=UTF-8',
    });
  const noUser = () => new Refused('获取用户信息失败，请重试');
  const known = await send('adminapi/getAccessToken', { api_key: partnerKeys.businessSchool }).catch(() => {
    throw noUser();
  });
  if (known.errcode === undefined) throw noUser();
  const { access_token } = accept(known);

  async function department(): Promise<string> {
    const { data } = accept(await send('adminapi/checkDpt', { access_token, dpt_name: departmentName }));
    const found = data?.dpttree;
    if (found?.length) return found[0].dpt_id;
    if (found) throw new Refused(requestFailed);
    const dpt_info = { name: departmentName, p_dpt_id: rootDepartment };
    return accept(await send('adminapi/addDpt', { access_token, dpt_info })).data.dpt_id;
  }

  // The platform spells the field so.
  const accunt = logonName.toLowerCase();
  const user = await send('adminapi/getUser', { access_token, accunt });
  if (user.errcode !== NO_ACCOUNT) accept(user);
  else {
    const user_info = { accunt, name, dpt: await department() };
    accept(await send('adminapi/addUser', { access_token, user_info }));
  }
  return accept(await send('openapi/getWebAppEnterUrl', { access_token, accunt })).url;
}

const signOns = { networkDisk, oldDisk, travel, businessSchool };

const ofBrowser = ['user-agent', 'accept', 'accept-language'];
const ofSession = ['authorization', 'proxy_token', 'x-host-user-agent'];

/** What a host learns of whoever asks: only the group's own get to know the session. */
export function headersTo(isOwn: boolean, asked: Headers): Record<string, string> {
  const names = isOwn ? [...ofBrowser, ...ofSession] : ofBrowser;
  return Object.fromEntries([...asked].filter(([name]) => names.includes(name)));
}

/**
 * Signs the user on at a partner who knows the group by a key. The browser gets what lets this one user in: with the
 * key it could go there as anybody.
 */
export async function signOn(
  partner: string,
  guest: Guest,
  headers: Headers,
  ask: (path: string, init: RequestInit) => Response | Promise<Response>,
) {
  if (!Object.hasOwn(signOns, partner)) return refuse(requestFailed);
  const post: Post = async (path, body, more) => {
    const passedOn = headersTo(mayHostReceiveSession(path.split('/')[0], ''), headers);
    const reply = await ask(path, {
      method: 'POST',
      // Some servers read no text whose length isn't told.
      headers: { ...passedOn, 'content-length': `${Buffer.byteLength(body)}`, ...more },
      body,
    });
    if (!reply.ok) throw new Refused(requestFailed);
    const answer = await reply.json().catch(() => undefined);
    return isRecord(answer) ? answer : {};
  };
  try {
    return ok(await signOns[partner as keyof typeof signOns](post, guest));
  } catch (problem) {
    if (problem instanceof Refused) return refuse(problem.message);
    throw problem;
  }
}
