import { createPublicKey } from 'node:crypto';
import { readFileSync } from 'node:fs';
import type { Environment } from '@app/services/config/environments';
import { isPartner } from '@app/services/native/mayReceiveSession';
import { isRecord } from '@app/services/tools/isRecord';
import { isHostKey, missingConstants, missingHosts, withoutOwnPath } from './hosts';

/** What `settings.json` may hold. Each host can also be set by a variable: HOST_TROfficeApi=https://... */
interface ServerSettings {
  /** Real addresses by host key. As soon as there is one, the stand-in answers for no other. */
  hosts?: Record<string, string>;
  environment?: Environment;
  /** Where the app is reached, and where its web pages are framed from, when it is not this host on two ports. */
  appOrigin?: string;
  webOrigin?: string;
  /** Key of the real sign-in service. */
  rsaLoginKey?: string;
  /** App constants of this deployment. */
  constants?: Record<string, unknown>;
}

const file = process.env.SETTINGS ?? 'settings.json';

/** Ends the start with one line: with a guess at what was meant the stand-in could answer for real servers. */
function refuse(problem: string): never {
  console.error(problem);
  process.exit(1);
}

function readFile(): ServerSettings {
  try {
    // Some editors put a mark of the encoding before the text.
    return JSON.parse(readFileSync(file, 'utf8').replace(/^\uFEFF/, ''));
  } catch (error) {
    const { code, message } = error as NodeJS.ErrnoException;
    if (code === 'ENOENT' && !process.env.SETTINGS) return {};
    return refuse(`${file} cannot be read: ${message.split('\n')[0]}`);
  }
}

const environments: Environment[] = ['PROD', 'UAT', 'TEST', 'DEV', 'IP'];
const anAddress = 'an address like https://...';
const isAddress = (value: unknown) =>
  typeof value === 'string' && /^https?:\/\//.test(value) && URL.canParse(value);

function isSignInKey(value: unknown) {
  const key = Buffer.from(String(value).replace(/-----[^-]+-----/g, ''), 'base64');
  try {
    return createPublicKey({ key, format: 'der', type: 'spki' }).asymmetricKeyType === 'rsa';
  } catch {
    return false;
  }
}

/** What each entry has to be, and whether it is. */
const entries: Record<keyof ServerSettings, [expected: string, isRight: (value: unknown) => boolean]> = {
  hosts: ['a record of addresses by host key', isRecord],
  environment: [`one of ${environments.join(', ')}`, (value) => environments.some((each) => each === value)],
  appOrigin: [anAddress, isAddress],
  webOrigin: [anAddress, isAddress],
  rsaLoginKey: ['an RSA public key, as PEM (BEGIN PUBLIC KEY) or its bare Base64', isSignInKey],
  constants: ['a record of values by name', isRecord],
};

const isKnown = (hostKey: string, { constants }: ServerSettings) =>
  isHostKey(hostKey) || isPartner(hostKey, String(constants?.sessionPartners ?? ''));

function checked(settings: ServerSettings): ServerSettings {
  if (!isRecord(settings)) refuse(`${file} has to hold a record: { "hosts": { ... } }`);
  for (const [name, value] of Object.entries(settings)) {
    if (!Object.hasOwn(entries, name))
      refuse(`${file}: "${name}" is none of its entries, which are ${Object.keys(entries).join(', ')}`);
    const [expected, isRight] = entries[name as keyof ServerSettings];
    if (!isRight(value)) refuse(`${file}: "${name}" has to be ${expected}`);
  }
  for (const [hostKey, address] of Object.entries(settings.hosts ?? {})) {
    if (!isKnown(hostKey, settings))
      refuse(
        `${file}: "${hostKey}" in "hosts" is no host key, nor one of the sessionPartners: see README.md`,
      );
    if (!isAddress(address)) refuse(`${file}: "${hostKey}" in "hosts" has to be ${anAddress}`);
  }
  return settings;
}

const fromFile = checked(readFile());

/** Machines have others of that beginning, too, such as HOST_URL. */
const fromVariables = Object.entries(process.env)
  .filter(([name]) => name.startsWith('HOST_'))
  .map(([name, value = '']) => [name.slice('HOST_'.length), value])
  .filter(([hostKey, value]) => value && isKnown(hostKey, fromFile));

const environment = fromFile.environment ?? 'PROD';
const hosts: Record<string, string> = { ...fromFile.hosts, ...Object.fromEntries(fromVariables) };
for (const [hostKey, address] of Object.entries(hosts)) {
  if (!isAddress(address)) refuse(`The variable HOST_${hostKey} has to be ${anAddress}`);
  hosts[hostKey] = withoutOwnPath(hostKey, address, environment);
}

/** Real servers stand behind the app: whatever has none is not made up, neither here nor in the page. */
export const hasRealServers = Object.keys(hosts).length > 0;
if (hosts.TRPacApi && !fromFile.rsaLoginKey)
  refuse(`${file}: "rsaLoginKey" has to be there for the sign-in service TRPacApi`);

/** Host keys that the deployment has left out. */
export const unsetHosts = hasRealServers ? missingHosts(hosts, environment) : [];
/** Constants that its hosts can't do without. */
export const unsetConstants = missingConstants(hosts, fromFile.constants);

const originOf = (address?: string) => address && new URL(address).origin;
const appOrigin = originOf(fromFile.appOrigin);
const webOrigin = originOf(fromFile.webOrigin);
if ((appOrigin || webOrigin) && (!appOrigin || !webOrigin || appOrigin === webOrigin))
  refuse(`${file}: "appOrigin" and "webOrigin" have to be two different addresses, or not there`);

const constants = { ...fromFile.constants };

/** Taken out of what the page gets: no browser may have it. The second text is what the stand-in's partners know. */
function secret(name: string, madeUp = '') {
  const value = constants[name] ?? (hasRealServers ? '' : madeUp);
  delete constants[name];
  return String(value);
}

/** What the text recognition knows this server by. */
export const ocrClient = { client_id: secret('ocrClientId'), client_secret: secret('ocrClientSecret') };

/** What partners know the group by: `partners.ts` signs its users on with it. */
export const partnerKeys = {
  networkDisk: secret('networkDiskMarker', 'lanfeng-disk-'),
  businessSchool: secret('businessSchoolKey', 'demo0business0school0key0lanfeng0000'),
  travel: secret('travelAppKey', 'rqx_Lomberand'),
  oldDisk: secret('oldDiskPassword', 'demo-disk'),
};

export const serverSettings = {
  ...fromFile,
  environment,
  constants,
  hosts,
  appOrigin,
  webOrigin,
};
