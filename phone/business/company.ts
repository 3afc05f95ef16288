import { baseUrls } from '@app/services/config/baseUrls';
import type { PickedPerson } from '@app/services/native/types';
import { requestUtils } from '@app/services/request';
import type { TransportEnvelope } from '@app/services/request/types';

/** Asks the group's address book with the user's own session. */
function ask<T>(operation: string, body: Record<string, unknown> = {}): Promise<T> {
  return new Promise((resolve, reject) => {
    const failed = (text?: string) => reject(new Error(text || '通讯录加载失败'));
    requestUtils.get({
      url: baseUrls.AddressBookUrl + operation,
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

export const isOrganization = (entry: Partial<PickedPerson>) => entry.objectType === 'Organizations';

/** Organisations, then persons. Without an id it is the top of the tree. */
export const loadLevel = (organizationId = '') =>
  ask<CompanyEntry[]>('LoadChild', { parentid: organizationId });
export const loadMyDepartment = () => ask<CompanyEntry[]>('GetMyDepartment');
export const loadFrequent = () => ask<CompanyEntry[]>('GetContactList');

const FOUND_AT_MOST = 50;
export const searchPersons = async (text: string) =>
  (
    await ask<{ queryResult: CompanyEntry[] }>('Query', {
      searchContent: text,
      pageIndex: 1,
      pageSize: FOUND_AT_MOST,
    })
  ).queryResult;

export const photoOf = (userCode: string) =>
  `${baseUrls.HeadPortraitURLs}GetImage?userCode=${encodeURIComponent(userCode)}`;
