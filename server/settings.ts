import { readFileSync } from 'node:fs';
import { type Environment, hostPaths } from '@app/services/config/environments';
import { missingHosts, withoutOwnPath } from './hosts';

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

function readFile(): ServerSettings {
  try {
    return JSON.parse(readFileSync(process.env.SETTINGS ?? 'settings.json', 'utf8'));
  } catch (error) {
    if ((error as NodeJS.ErrnoException).code === 'ENOENT') return {};
    throw error;
  }
}

const fromFile = readFile();
const isAddress = (text = '') => /^https?:/.test(text) && URL.canParse(text);

/** Machines have others of that beginning, too, such as HOST_IP. */
const fromVariables = Object.entries(process.env)
  .filter(([name]) => name.startsWith('HOST_'))
  .map(([name, value = '']) => [name.slice('HOST_'.length), value])
  .filter(([hostKey, value]) => isAddress(value) || (value && Object.hasOwn(hostPaths, hostKey)));

const environment = fromFile.environment ?? 'PROD';
const hosts: Record<string, string> = { ...fromFile.hosts, ...Object.fromEntries(fromVariables) };
for (const [hostKey, address] of Object.entries(hosts)) {
  if (!isAddress(address))
    throw new Error(`The host ${hostKey} needs an address like https://..., not ${address}`);
  hosts[hostKey] = withoutOwnPath(hostKey, address, environment);
}

/** Real servers stand behind the app: whatever has none is not made up, neither here nor in the page. */
export const hasRealServers = Object.keys(hosts).length > 0;
if (hosts.TRPacApi && !fromFile.rsaLoginKey)
  throw new Error('The settings name the sign-in service TRPacApi, but not its rsaLoginKey');

/** Host keys that the deployment has left out. */
export const unsetHosts = hasRealServers ? missingHosts(hosts, environment) : [];

if (!fromFile.appOrigin !== !fromFile.webOrigin)
  throw new Error('The settings need both or none of appOrigin and webOrigin');

const { ocrClientId = '', ocrClientSecret = '', ...constants } = fromFile.constants ?? {};

/** What the text recognition knows this server by. No browser may have it. */
export const ocrClient = { client_id: String(ocrClientId), client_secret: String(ocrClientSecret) };

const originOf = (address?: string) => address && new URL(address).origin;

export const serverSettings = {
  ...fromFile,
  environment,
  constants,
  hosts,
  appOrigin: originOf(fromFile.appOrigin),
  webOrigin: originOf(fromFile.webOrigin),
};
