import type { CookieManagerFace, CookieRecord } from '@app/services/native/types';
import { CredentialVault } from '../../credentialVault';
import { createListeners } from '../../listeners';
import { randomUUID } from '../../uuid';

/**
 * The cookies that the app gives its web pages. Each jar has an address of its own on the web origin, and every
 * cookie there is bound to it: a new jar leaves behind what the pages of the former one had kept.
 */
interface Jar {
  name: string;
  cookies: CookieRecord[];
  /** What the browser is to forget before the next page: "storage", "cache". */
  forget: string[];
}

const RECORD = 'phone.webCookies';
const emptyJar = (): Jar => ({ name: randomUUID().slice(0, 8), cookies: [], forget: [] });

let jar: Promise<Jar> | undefined;

async function openJar(): Promise<Jar> {
  const kept = await CredentialVault.read(RECORD).catch(() => null);
  return kept ? JSON.parse(kept.jar) : emptyJar();
}

export function currentJar() {
  jar ??= openJar();
  return jar;
}

/** One change after the other. The cookies work in this run, too, when they cannot be kept for the next one. */
function change(next: (jar: Jar) => Jar): Promise<Jar> {
  const changed = currentJar().then(next);
  jar = changed;
  void changed.then((value) => CredentialVault.save(RECORD, { jar: JSON.stringify(value) })).catch(() => {});
  return changed;
}

const isSame = (one: CookieRecord, other: CookieRecord) =>
  one.name === other.name && one.domain === other.domain && one.path === other.path;

const newCookies = createListeners<CookieRecord>();
/** Pages that are open get a new cookie at once. */
export const onNewCookie = newCookies.add;

export const CookieManager: CookieManagerFace = {
  set(cookie, callback) {
    newCookies.emit(cookie);
    void change((old) => ({
      ...old,
      cookies: [...old.cookies.filter((other) => !isSame(other, cookie)), cookie],
    })).then(() => callback?.(null));
  },
  clearAll(callback) {
    void change(() => ({ ...emptyJar(), forget: ['storage'] })).then(() => callback?.(null));
  },
  clearWebviewCache(callback) {
    void change((old) => ({ ...old, forget: [...old.forget, 'cache'] })).then(() => callback?.(null));
  },
};

/** The browser was told to forget. */
export const forgotten = () => change((old) => ({ ...old, forget: [] }));

const startWithSlash = (path: string) => `/${path.replace(/^\//, '')}`;

/** Whether a cookie belongs to a path of its host. */
function covers({ path }: CookieRecord, pagePath: string) {
  const own = startWithSlash(path).replace(/\/$/, '');
  return pagePath === own || pagePath.startsWith(`${own}/`);
}

/** A cookie as a page under `folder` sets it. What no cookie may hold, such as JSON text, is escaped. */
export function cookieText(cookie: CookieRecord, folder: string) {
  const value = /^[!#-+\--:<-[\]-~]*$/.test(cookie.value) ? cookie.value : encodeURIComponent(cookie.value);
  const expires = new Date(cookie.expiration);
  const end = Number.isNaN(expires.valueOf()) ? '' : `; expires=${expires.toUTCString()}`;
  return `${cookie.name}=${value}; path=${folder}${startWithSlash(cookie.path)}${end}`;
}

export const cookiesFor = ({ cookies }: Jar, pagePath: string) =>
  cookies.filter((cookie) => covers(cookie, pagePath) && !(Date.parse(cookie.expiration) < Date.now()));
