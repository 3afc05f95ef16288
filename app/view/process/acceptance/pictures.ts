import { ProjectAcceptanceApi } from '@app/services/api/ProjectAcceptanceApi';
import { downloadTools } from '@app/services/files';
import { host, Platform } from '@app/services/native/host';
import { ask } from '@app/services/request/ask';
import { sql } from '@app/services/sqlite/sql';
import { uuidGenerator } from '@app/services/tools/uuidGenerator';
import { IMAGES, imageFolder } from './store';

/** An entry of a check list, with the addresses of its pictures. */
interface CheckEntry {
  code: string;
  materialsStr?: string[];
  [field: string]: unknown;
}

/** What the phone keeps of one acceptance. */
export interface StoredItem {
  code: string;
  problemResourceID: string;
  userCode: string;
  /** 0 measurement, 1 key process, 2 major hazards, 3 civilised construction. */
  type: number;
  /** 3 for an inspection that is repeated. */
  nodeState: number;
  [field: string]: any;
}

const materialClasses = [
  'RealityMeasureAcceptanceMaterials',
  'KeyProcessAcceptanceMaterials',
  'SignificantROfAcceptanceMaterials',
  'CivilizationAcceptanceMaterials',
];

/** The server names its pictures by their id. */
export const pictureName = (address: string) => address.slice(address.lastIndexOf('id=') + 3).split('&')[0];

export const asAddress = (path: string) => (Platform.OS === 'android' ? `file://${path}` : path);

interface PictureOptions {
  downloadImgPath?: string;
  downloadParams?: Record<string, unknown>;
}

async function download(address: string, name: string, options: PictureOptions = {}): Promise<string> {
  const { downloadImgPath: folder = imageFolder(), downloadParams = {} } = options;
  await host.files.mkdir(folder, { NSURLIsExcludedFromBackupKey: true });
  const query = Object.entries(downloadParams).map(([field, value]) => `${field}=${value}`);
  const joint = address.includes('?') ? '&' : '?';
  const url = query.length ? address + joint + query.join('&') : address;
  const isRaw = /[\s+\u4e00-\u9fa5]/.test(address);
  return downloadTools[isRaw ? 'downloadFile' : 'downloadFileUnhandleUrl'](url, folder, `${name}.png`);
}

/** Answers the picture's path, or what went wrong. */
export function downPic(
  address: string,
  options: PictureOptions | undefined,
  fileName: string,
  callback: (ok: boolean, answer: string) => void,
) {
  download(address, fileName, options).then(
    (path) => callback(true, path),
    (error) => callback(false, String(error?.message ?? error)),
  );
}

/** The path of a picture that could be fetched. */
export const pathOf = (address: string, options?: PictureOptions) =>
  download(address, pictureName(address), options).catch(() => undefined);

interface PictureOwner {
  resourceID: string;
  materialClass: string;
}

/** Fetches pictures side by side. What could not be fetched keeps its address. */
async function keepPictures(item: StoredItem, addresses: string[], owner: PictureOwner) {
  return Promise.all(
    addresses.map(async (remotePath) => {
      const path = await pathOf(remotePath);
      if (!path) return remotePath;
      await sql.insert(IMAGES, {
        code: await uuidGenerator.getRandomUUID(),
        userCode: item.userCode,
        type: item.type,
        localPath: owner.materialClass === materialClasses[0] ? asAddress(path) : path,
        remotePath,
        fileName: pictureName(remotePath),
        base64str: '',
        status: -1,
        ...owner,
        acceptanceContentDataCode: item.code,
      });
      return asAddress(path);
    }),
  );
}

/** Addresses of the pictures that an item has as a whole. */
export const requestGetCommonMaterials = async ({ code, type }: StoredItem) =>
  (await ask<string[]>({
    url: `${ProjectAcceptanceApi.projectAcceptanceURL}GetCommonMaterials`,
    by: 'filePost',
    body: { ResourceID: code, MaterialClass: materialClasses[type] },
    isBare: true,
  })) ?? [];

export async function initAcceptanceContentImages(item: StoredItem): Promise<string[]> {
  const addresses = await requestGetCommonMaterials(item).catch(() => []);
  return keepPictures(item, addresses, { resourceID: item.code, materialClass: materialClasses[item.type] });
}

/** The entries with the paths of their pictures in place of the addresses. */
const keepEntries = (item: StoredItem, entries: CheckEntry[] = []) =>
  Promise.all(
    entries.map(async (entry) => ({
      ...entry,
      materialsStr: await keepPictures(item, entry.materialsStr ?? [], {
        resourceID: item.problemResourceID,
        materialClass: entry.code,
      }),
    })),
  );

/** Of a key process: a list of entries. */
export const initAcceptanceItemImages = (item: StoredItem) => keepEntries(item, item.acceptanceItem);

/** Of major hazards: one list, or one that the buildings share. */
export async function initMajorHazardsAcceptanceItemImages(item: StoredItem) {
  const { acceptanceItem, acceptanceContent, accptanceBuilding } = item;
  if (acceptanceContent.processCode === '128') {
    const listS = await keepEntries(item, acceptanceItem.se?.listS);
    return { ...acceptanceItem, se: { ...acceptanceItem.se, listS } };
  }
  const groups: Array<{ listS?: CheckEntry[] }> = acceptanceItem ?? [];
  const entries = await keepEntries(
    item,
    groups.flatMap(({ listS = [] }) => listS),
  );
  const buildings: Array<{ code: string; flootResourceID: string }> = accptanceBuilding?.listBuildings ?? [];
  const upTo = (place: number) => Math.floor((place * entries.length) / buildings.length);
  const shares = buildings.map(({ code, flootResourceID }, place) => ({
    buildingCode: code,
    guarantineCount: 0,
    disqualification: 0,
    qualifiedCount: 0,
    score: 0,
    stringGDQ: '',
    id: flootResourceID,
    listS: entries.slice(upTo(place), upTo(place + 1)),
  }));
  return [...shares, ...groups.slice(buildings.length)];
}

/** Of civilised construction: a list, which one process keeps a level deeper. */
export async function initCivilizationAcceptanceItemImages(item: StoredItem) {
  const { acceptanceItem, acceptanceContent } = item;
  if (acceptanceContent.processCode !== '6') return keepEntries(item, acceptanceItem);
  return { ...acceptanceItem, se: await keepEntries(item, acceptanceItem.se) };
}
