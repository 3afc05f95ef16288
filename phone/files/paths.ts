import { profile } from '../profile';

const androidFiles = '/data/user/0/com.harvelo.office';
const androidShared = '/storage/emulated/0';
const iosFiles = '/var/mobile/Containers/Data/Application/harvelo';

const onIos = () => profile.platform === 'ios';

export const directories = {
  get document() {
    return onIos() ? `${iosFiles}/Documents` : `${androidFiles}/files`;
  },
  get external() {
    return onIos() ? `${iosFiles}/Documents` : `${androidShared}/Android/data/com.harvelo.office/files`;
  },
  get cache() {
    return onIos() ? `${iosFiles}/Library/Caches` : `${androidFiles}/cache`;
  },
  get photos() {
    return onIos() ? '/var/mobile/Media/DCIM' : `${androidShared}/DCIM/Camera`;
  },
};

/** A phone's file, told from an address of the page. */
export const isLocalFile = (address: string) => /^(file:|\/(storage|data|var\/mobile)\/)/.test(address);

/** The plain path of a path or "file://" address. */
export const plainPath = (address: string) =>
  `/${address
    .replace(/^file:/, '')
    .replace(/\/+/g, '/')
    .replace(/^\/|\/$/g, '')}`;

const types: Record<string, string> = {
  jpg: 'image/jpeg',
  jpeg: 'image/jpeg',
  png: 'image/png',
  gif: 'image/gif',
  webp: 'image/webp',
  bmp: 'image/bmp',
  svg: 'image/svg+xml',
  mp4: 'video/mp4',
  mov: 'video/quicktime',
  webm: 'video/webm',
  mp3: 'audio/mpeg',
  pdf: 'application/pdf',
  txt: 'text/plain',
  csv: 'text/csv',
  json: 'application/json',
  html: 'text/html',
};

export const extensionOf = (path: string) => /\.([^./]+)$/.exec(path)?.[1].toLowerCase() ?? '';
export const mediaType = (path: string) => types[extensionOf(path)] ?? '';
/** What the name of a file of that type ends in. */
export const extensionFor = (type: string) => Object.keys(types).find((ending) => types[ending] === type);

export const sizeText = (bytes: number) =>
  bytes < 1024 * 1024 ? `${Math.ceil(bytes / 1024)} KB` : `${(bytes / 1024 / 1024).toFixed(1)} MB`;
