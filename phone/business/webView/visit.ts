import { publicAddress, readSettings } from '@app/services/config/settings';
import { hostPageOf, mayHostReceiveSession } from '@app/services/native/mayReceiveSession';
import { foldersOf } from '@app/services/tools/foldersOf';
import { tell } from '../../systemDialog';
import { cookiesFor, cookieText, currentJar, noteVisit } from './cookieJar';

/** How the gateway on the web origin is to fetch a page. */
export interface Visit {
  /** Path of the page on its host, with the query. */
  page: string;
  /** Go with the first request, as a phone's web view sends them. */
  headers: Record<string, string>;
  cookies: string[];
  userAgent?: string;
  /** What the browser forgets of the pages before: "storage", "cache". */
  forget: string[];
}

interface VisitRequest {
  /** Anybody may have written the address. */
  isLink?: boolean;
  headers?: Record<string, string>;
  userAgent?: string;
  sendCookies?: boolean;
}

/** Jar of the hosts that have no part in the sign-in. */
const STRANGERS = 'guest';

/**
 * By their folders: `OmbrixWebApi/tavrinapi`, `api`. The pages of the group lie in others, and so does that of the
 * learning site below `basic-api`.
 */
export const isService = (path: string) => foldersOf(path).some((name) => /^[\w.]*api$/i.test(name));

const webRoot = () => {
  const { webOrigin, root } = readSettings();
  return `${webOrigin}${root}/web`;
};

/** Characters of a cookie, beyond which browsers drop it without a word. */
const LONGEST_COOKIE = 4096;
let isTold = false;

/** Web apps don't know a user whose tokens are too long for that. */
function checkLength({ cookies, headers, userAgent = '' }: Visit) {
  const given = Object.entries({ ...headers, 'user-agent': userAgent });
  const all = [...cookies, ...given.map(([name, value]) => `header.${name}=${encodeURIComponent(value)}`)];
  if (isTold || all.every((cookie) => cookie.split(';')[0].length <= LONGEST_COOKIE)) return;
  isTold = true;
  void tell('网页无法识别您的身份', '登录信息过长，浏览器无法交给网页。请联系管理员。');
}

/** It answers with cookies, which the request for the page then bears. */
async function tellGateway(place: string, visit: Visit) {
  checkLength(visit);
  const reply = await fetch(place, { method: 'POST', credentials: 'include', body: JSON.stringify(visit) });
  if (!reply.ok) throw new Error(`The gateway refused the visit: ${reply.status}`);
}

/**
 * The address that a frame loads for a web page. Pages of the group are visited through the gateway on the web
 * origin, with what the screen gives them; any other page gets nothing. Nor does a service that a link leads to: it would
 * act in the name of whoever opens that.
 */
export async function openVisit(address: string, request: VisitRequest): Promise<string> {
  const page = hostPageOf(address);
  if (!page) return address;
  const { hostKey, rest } = page;
  const path = rest.split('#')[0];
  const { isLink, headers = {}, userAgent, sendCookies } = request;
  const isOwn = mayHostReceiveSession(hostKey);
  if (!isOwn && readSettings().hosts?.[hostKey]) return publicAddress(hostKey) + rest;
  if (!isOwn || (isLink && isService(rest))) return `${webRoot()}/${STRANGERS}/${hostKey}${rest}`;
  const jar = await currentJar();
  const place = `${webRoot()}/${jar.name}/${hostKey}`;
  const folder = new URL(place).pathname;
  const [pagePath] = path.split('?');
  const given = sendCookies ? cookiesFor(jar, pagePath) : [];
  const cookies = given.map((cookie) => cookieText(cookie, folder));
  await takeBack(jar.expired);
  await tellGateway(place, { page: path, headers, userAgent, cookies, forget: jar.forget });
  void noteVisit(jar, folder, pagePath);
  return place + rest;
}

/** Cookies of one answer: a proxy may refuse one with a longer head. */
const MOST = 20;

/** Has the browser drop cookies of the pages before, and what they have kept. */
export async function takeBack(expired: readonly string[], forget: string[] = []) {
  const told: Array<Promise<void>> = [];
  for (let at = 0; at < expired.length; at += MOST) {
    const visit = { page: '/', headers: {}, cookies: expired.slice(at, at + MOST), forget: at ? [] : forget };
    told.push(tellGateway(`${webRoot()}/${STRANGERS}/none`, visit));
  }
  await Promise.all(told);
}

/** Web pages only, and never the app itself. */
export const isLoadable = (address: string) =>
  /^https?:/i.test(address) && (new URL(address).origin !== location.origin || !!hostPageOf(address));

/** Folder of a host's pages on the web origin, or undefined for an address elsewhere. */
export function folderOf(frameAddress: string): string | undefined {
  const root = webRoot();
  if (!frameAddress.startsWith(`${root}/`)) return undefined;
  const [jarName, hostKey] = frameAddress.slice(root.length + 1).split(/[/?#]/);
  return new URL(`${root}/${jarName}/${hostKey}`).pathname;
}

/** The address by which the app knows a page that a frame shows. */
export function appAddress(frameAddress: string): string {
  const folder = folderOf(frameAddress);
  if (!folder) return frameAddress;
  const { root, webOrigin } = readSettings();
  const rest = frameAddress.slice(webOrigin.length + folder.length);
  return `${location.origin}${root}/to/${folder.split('/').at(-1)}${rest}`;
}
