import { readSettings } from '@app/services/config/settings';
import { createListeners } from '@app/services/events/listeners';
import { globals } from '@app/services/globals';
import type { CookieManagerFace, CookieRecord } from '@app/services/native/types';
import { sessionCookies } from '@app/services/request/cookies';
import { isOwnSession, lastUser, onEndElsewhere } from '@app/services/session/userInfo';
import { CredentialVault } from '../../credentialVault';
import { randomUUID } from '../../uuid';

/**
 * The cookies that the app gives its web pages. Each jar has an address of its own on the web origin, and every
 * cookie there is bound to it: a new jar leaves behind what the pages of the former one had kept.
 */
interface Jar {
  name: string;
  /** The user whose cookies it holds. */
  owner?: string;
  cookies: CookieRecord[];
  /** What the browser is to forget before the next page: "storage", "cache". */
  forget: string[];
  /** Paths on the web origin where the browser may hold these cookies. */
  places: string[];
  /** Of the former jar, each as a page takes it back. */
  expired: string[];
}

const RECORD = 'phone.webCookies';
/** What the gateway adds to them: it names the user, too. */
const added = ['header.user-agent', 'header.proxy_token'];
const emptyJar = (): Jar => ({
  name: randomUUID().slice(0, 8),
  owner: lastUser(),
  cookies: [],
  forget: [],
  places: [],
  expired: [],
});

let jar: Promise<Jar> | undefined;

async function openJar(): Promise<Jar> {
  const kept = await CredentialVault.read(RECORD).catch(() => null);
  return { ...emptyJar(), ...(kept && JSON.parse(kept.jar)) };
}

const heldJar = () => (jar ??= openJar());

/** The tabs share what is kept: another one may have left the jar of somebody else, as whom no page may act here. */
const ownJar = (held: Jar): Jar =>
  isOwnSession(held.owner) ? held : { ...emptyJar(), cookies: sessionCookies(globals.userInfo) };

export function currentJar() {
  jar = heldJar().then(ownJar);
  return jar;
}

/** One change after the other. The cookies work in this run, too, when they cannot be kept for the next one. */
function change(next: (jar: Jar) => Jar, held = currentJar()): Promise<Jar> {
  const changed = held.then(next);
  jar = changed;
  void changed.then((value) => CredentialVault.save(RECORD, { jar: JSON.stringify(value) })).catch(() => {});
  return changed;
}

const isSame = (one: CookieRecord, other: CookieRecord) =>
  one.name === other.name && one.domain === other.domain && one.path === other.path;

/** Nothing else makes a browser forget single cookies. */
function endsOf({ cookies, places, expired }: Jar) {
  const names = new Set([...added, ...cookies.map(({ name }) => name)]);
  return [
    ...expired,
    ...[...names].flatMap((name) => places.map((path) => `${name}=; path=${path}; max-age=0`)),
  ];
}

/** The browser was told to forget what the jar named then: what has come to it since is still to be forgotten. */
const withoutTold = (old: Jar, told: Jar): Jar => ({
  ...old,
  forget: old.forget === told.forget ? [] : old.forget,
  expired: old.expired === told.expired ? [] : old.expired,
});

/** At once: nobody may visit another page for long. */
const takeBack = async (expired: string[], forget?: string[]) =>
  (await import('./visit')).takeBack(expired, forget);

/** What is kept belongs to another tab by now, which does not know where the pages of this one were. */
export function leaveJar() {
  jar?.then((left) => takeBack(endsOf(left))).catch(() => {});
  jar = Promise.resolve(emptyJar());
}
onEndElsewhere(leaveJar);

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
    const empty = (old: Jar) => ({ ...emptyJar(), forget: ['storage'], expired: endsOf(old) });
    void change(empty, heldJar()).then((told) => {
      callback?.(null);
      if (!told.expired.length) return;
      const forgotten = () => change((old) => withoutTold(old, told), heldJar());
      // Without a network the next visit sees to it.
      takeBack(told.expired, told.forget).then(forgotten, () => {});
    });
  },
  clearWebviewCache(callback) {
    void change((old) => ({ ...old, forget: [...old.forget, 'cache'] })).then(() => callback?.(null));
  },
};

const startWithSlash = (path: string) => `/${path.replace(/^\//, '')}`;

/** A page was opened. Its script may set cookies for its own directory. */
export const noteVisit = (told: Jar, folder: string, pagePath: string) =>
  change((old) => {
    const own = [pagePath.replace(/(.)\/[^/]*$/, '$1'), ...old.cookies.map(({ path }) => path)];
    const jarFolder = folder.slice(0, folder.lastIndexOf('/'));
    const places = [jarFolder, folder, ...own.map((path) => folder + startWithSlash(path))];
    return { ...withoutTold(old, told), places: [...new Set([...old.places, ...places])] };
  });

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
  const secure = readSettings().webOrigin.startsWith('https:') ? '; secure' : '';
  // No page of another site acts for the user.
  return `${cookie.name}=${value}; path=${folder}${startWithSlash(cookie.path)}${end}; samesite=strict${secure}`;
}

export const cookiesFor = ({ cookies }: Jar, pagePath: string) =>
  cookies.filter((cookie) => covers(cookie, pagePath) && !(Date.parse(cookie.expiration) < Date.now()));
