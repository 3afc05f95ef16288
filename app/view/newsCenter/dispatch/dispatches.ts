import { Images, type Picture } from '@app/components/images';
import type { NewsCardAction } from '@app/components/share';
import { trackEventNames } from '@app/services/strings';

/** What a dispatch is known by, beside whatever else the page before knows of it. */
export interface DispatchKey {
  webId: string;
  listId: string;
  id: string;
  /** "Important", "Unit", "Department", "Meeting" or "PartyNotice". */
  type?: string;
  [field: string]: unknown;
}

export interface DispatchDetailParams {
  /** Of the navigation bar. */
  title?: string;
  detailData: DispatchKey;
}

export interface Attachment {
  name: string;
  url: string;
}

export interface DispatchRecord {
  title?: string;
  /** Who issued it. */
  organization?: string;
  created?: string;
  /** Among the user's favourites. */
  isFav?: boolean;
  attachments?: Array<Partial<Attachment>>;
}

const isBody = ({ name }: Partial<Attachment>) => !!name?.startsWith('[正文]');

/** The dispatch itself comes as one of its attachments. */
export const bodyOf = ({ attachments }: DispatchRecord) => attachments?.find(isBody);

export const attachmentsOf = ({ attachments = [] }: DispatchRecord): Attachment[] =>
  attachments
    .filter((attachment) => attachment.url && !isBody(attachment))
    .map(({ name, url = '' }) => ({ name: name || '附件', url }));

export const namesPdf = (text: string) => /pdf/i.test(text);

const icons: Array<[part: string, icon: Picture]> = [
  ['ppt', Images.information_ppt],
  ['jpg', Images.information_picture],
  ['doc', Images.information_word],
  ['xls', Images.information_xls],
  ['pdf', Images.information_pdf],
];

/** By the first part of the list that the text holds. */
export function iconOf(text: string): Picture {
  const lower = text.toLowerCase();
  return icons.find(([part]) => lower.includes(part))?.[1] ?? Images.information_word;
}

const { Track_Important, Track_Unit, Track_Department, Track_Meeting, Track_PartyNotice } = trackEventNames;

/** Under which a stay is recorded, by type. */
export const trackNames: Record<string, string | undefined> = {
  Important: Track_Important,
  Unit: Track_Unit,
  Department: Track_Department,
  Meeting: Track_Meeting,
  PartyNotice: Track_PartyNotice,
};

/** Opens the dispatch again from a card. */
export const dispatchCardAction = ({ title, detailData }: DispatchDetailParams): NewsCardAction => ({
  action: 'ImportDispatchDetails',
  title,
  detailData,
});

/** What the server is asked to keep among the favourites, or to take out. */
export const favouriteOf = ({ type, webId, listId, id }: DispatchKey) => ({
  Type: type,
  webId,
  listId,
  listItemId: id,
});
