import { randomUUID } from 'node:crypto';
import { findAccount } from '../company/accounts';
import { type Account, type Feature, ok, type World } from '../types';

interface Reset {
  account: Account;
  /** Sent by SMS. */
  code?: string;
}

const resetsOf = (world: World) => world.slice('passwordResets', () => new Map<string, Reset>());

/** These services answer with JSON text inside the envelope. */
const answer = (error = '', rest = {}) => ok(JSON.stringify({ error, ...rest }));

const masked = (mobile: string) => `${mobile.slice(0, 3)}****${mobile.slice(-4)}`;

function checkAccount(world: World, userName = '', lastDigits = '') {
  const account = findAccount(world, userName.trim().toLowerCase());
  if (!account || lastDigits.length !== 4 || !account.mobile.endsWith(lastDigits))
    return ok({ session: '', jsonResult: JSON.stringify({ error: '账号或手机号不匹配', other: null }) });
  const session = randomUUID();
  resetsOf(world).set(session, { account });
  const other = { samAccountName: account.logonName, mobile: masked(account.mobile) };
  return ok({ session, jsonResult: JSON.stringify({ error: '', other }) });
}

/** Nobody receives an SMS here, so the code is always the same. */
function sendCode(world: World, session: string) {
  const reset = resetsOf(world).get(session);
  if (!reset) return answer('会话已失效，请重新验证账号');
  reset.code = '123456';
  return answer();
}

function savePassword(world: World, { session, vCode, nPwd, nPwdOk }: Record<string, string> = {}) {
  const reset = resetsOf(world).get(session);
  if (!reset) return answer('会话已失效，请重新验证账号');
  if (!reset.code || vCode !== reset.code) return answer('验证码错误');
  if (!nPwd || nPwd !== nPwdOk) return answer('两次密码不一致');
  if (nPwd.toLowerCase().includes(reset.account.logonName)) return answer('密码中不能包含用户名');
  reset.account.password = nPwd;
  resetsOf(world).delete(session);
  return answer();
}

/** A forgotten password is set anew without a sign-in: last digits of the phone, then a code by SMS. */
const login: Feature = (routes) => {
  routes.open('TROfficeApi', 'POST ChangePwd/AccountValid', ({ world, body }) =>
    checkAccount(world, body?.userName, body?.mpf),
  );
  routes.open('TROfficeApi', 'POST ChangePwd/SendMobileVcode', ({ world, body }) =>
    sendCode(world, body?.session),
  );
  routes.open('TROfficeApi', 'POST ChangePwd/SaveNewPwd', ({ world, body }) => savePassword(world, body));
};
export default login;
