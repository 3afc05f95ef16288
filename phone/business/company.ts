import { baseUrls } from '@app/services/config/baseUrls';
import type { PickedPerson } from '@app/services/native/types';
import { requestUtils } from '@app/services/request';
import type { TransportEnvelope } from '@app/services/request/types';

const { AddressBookUrl, HeadPortraitURLs, TROfficeApi } = baseUrls;

/** Asks the group's servers with the user's own session. */
function ask<T>(url: string, body: Record<string, unknown> = {}): Promise<T> {
  return new Promise((resolve, reject) => {
    const failed = (text?: string) => reject(new Error(text || '通讯录加载失败'));
    requestUtils.get({
      url,
      body,
      ensureHandler: true,
      success: ({ message }: TransportEnvelope) =>
        message?.state ? resolve(message.data) : failed(message?.message),
      error: () => failed(),
    });
  });
}

export interface CompanyEntry extends PickedPerson {
  /** Of an organisation: how many persons it has. */
  userCount?: number;
  position?: string;
}

type Entry = Partial<PickedPerson>;
export const isOrganization = (entry: Entry) => entry.objectType === 'Organizations';
/** A label of the user's own, with the colleagues under it. */
export const isLabel = ({ objectType, code, list }: Entry) => !objectType && !!code && Array.isArray(list);
export const isGroup = (entry: Entry) => isOrganization(entry) || isLabel(entry);

/** An answer without data is an empty list. */
const askList = async <T = CompanyEntry>(path: string, body?: Record<string, unknown>) =>
  (await ask<T[] | null>(path, body)) ?? [];

/** Organisations, then persons. Without an id it is the top of the tree. */
export const loadLevel = (organizationId = '') =>
  askList(`${AddressBookUrl}LoadChild`, { parentid: organizationId });
export const loadMyDepartment = () => askList(`${AddressBookUrl}GetMyDepartment`);
export const loadFrequent = () => askList(`${AddressBookUrl}GetContactList`);
export const loadLabels = async () =>
  (await askList<Entry>(`${TROfficeApi}ContactsLabel/GetList`)).map(
    (label): CompanyEntry => ({
      ...label,
      id: label.code!,
      displayName: label.name!,
      objectType: '',
      userCount: label.count,
    }),
  );

const FOUND_AT_MOST = 50;
export const searchPersons = async (text: string) =>
  (
    await ask<{ queryResult?: CompanyEntry[] | null } | null>(`${AddressBookUrl}Query`, {
      searchContent: text,
      pageIndex: 1,
      pageSize: FOUND_AT_MOST,
    })
  )?.queryResult ?? [];

export const photoOf = (userCode: string) =>
  `${HeadPortraitURLs}GetImage?userCode=${encodeURIComponent(userCode)}`;
