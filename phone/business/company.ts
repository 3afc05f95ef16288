/*
 * Asks the address book's services for organisations, persons and labels, and brings them into the
 * one shape CompanyEntry. The requests run through askCompany, which words refusals for the user,
 * and missing data become an empty list. The predicates tell the kinds of entry apart, which
 * decides whether an entry opens a further list or a person.
 */
import { baseUrls } from '@app/services/config/baseUrls';
import type { PickedPerson } from '@app/services/native/types';
import { ask, type Question, Refusal } from '@app/services/request/ask';

const { AddressBookUrl, HeadPortraitURLs, TROfficeApi } = baseUrls;

async function askCompany<T>(url: string, body?: Question['body']): Promise<T | undefined> {
  try {
    return await ask<T>({ url, body });
  } catch (problem) {
    // Only a Refusal is worded anew, with a general text to fall back on; other problems are
    // thrown on as they came.
    throw problem instanceof Refusal ? new Error(problem.textOr('通讯录加载失败')) : problem;
  }
}

/** An answer without data is an empty list. */
const askList = async <T = CompanyEntry>(url: string, body?: Question['body']) =>
  (await askCompany<T[]>(url, body)) ?? [];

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

/** Organisations, then persons. Without an id it is the top of the tree. */
export const loadLevel = (parentid?: string) =>
  askList(`${AddressBookUrl}LoadChild`, parentid ? { parentid } : undefined);
export const loadMyDepartment = () => askList(`${AddressBookUrl}GetMyDepartment`);
export const loadFrequent = () => askList(`${AddressBookUrl}GetContactList`);
/**
 * The empty objectType matters: isLabel knows a label by it, together with the code and list that
 * the spread keeps. The code also serves as the id.
 */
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

/**
 * The page index stays 1, so matches beyond this number are not asked for.
 */
const FOUND_AT_MOST = 50;
export const searchPersons = async (text: string) =>
  (
    await askCompany<{ queryResult?: CompanyEntry[] }>(`${AddressBookUrl}Query`, {
      searchContent: text,
      pageIndex: 1,
      pageSize: FOUND_AT_MOST,
    })
  )?.queryResult ?? [];

/**
 * Encoding keeps a code from breaking the query: 'a&b' is sent as 'a%26b'.
 */
export const photoOf = (userCode: string) =>
  `${HeadPortraitURLs}GetImage?userCode=${encodeURIComponent(userCode)}`;
