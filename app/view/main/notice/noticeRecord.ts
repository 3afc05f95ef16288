import { globals } from '@app/services/globals';
import dayjs from 'dayjs';

declare module '@app/services/globals' {
  interface Globals {
    /** Where the notices of the signed-in user are stored. */
    workPassmodalData?: string;
    isForceUpgrad?: boolean;
  }
}

/** A pop-up that the server publishes with the version reply. */
export interface WorkPassNotice {
  id: string | number;
  image?: string;
  /** A web address, or JSON that names a target in the app. */
  link?: string;
  /** Of the page behind a web address. */
  title?: string;
  startTime: string;
  endTime: string;
  /** 2 comes back after every version check. */
  viewStyle?: number;
  /** Keeps it out of every look but the first. */
  hasShowView?: boolean;
  /** Kept by the app: this user has seen it. */
  show?: boolean;
}

export interface VersionReply {
  /** The installed app is current. */
  isNew?: boolean;
  /** When a script update takes effect: 1 at once, 2 after the next trip to the background, else at the next start. */
  updateType?: number;
  useCodePush?: boolean;
  silentUpdate?: boolean;
  isForceUpgrad?: boolean;
  newVersionInfo?: { description?: string; downLoadUrl?: string };
  workPass?: WorkPassNotice[];
}

/** A reply as it is stored, with the notices that the user has seen marked. */
export type WorkPassNoticeRecord = VersionReply;

/** The reply with the notices as this user knows them; undefined when either side has no list. */
export function mergeNotices(
  stored: WorkPassNoticeRecord | null,
  reply: VersionReply,
): WorkPassNoticeRecord | undefined {
  if (!Array.isArray(stored?.workPass) || !Array.isArray(reply.workPass)) return undefined;
  const fresh = new Map(reply.workPass.map((notice) => [notice.id, notice]));
  const known = stored.workPass.flatMap(({ id, show }) => {
    const notice = fresh.get(id);
    fresh.delete(id);
    return notice ? [{ ...notice, show }] : [];
  });
  const workPass = [...known, ...fresh.values()].map((notice) =>
    notice.viewStyle === 2 ? { ...notice, show: false } : notice,
  );
  return { ...stored, isNew: reply.isNew, newVersionInfo: reply.newVersionInfo, workPass };
}

const textOf = (time?: dayjs.ConfigType) => dayjs(time).format('YYYY-MM-DD HH:mm:ss');

/** The first notice that this user has not seen and whose time has come. */
export function dueNotice(notices?: WorkPassNotice[]): WorkPassNotice | undefined {
  const now = textOf();
  return notices?.find(
    ({ id, show, startTime, endTime }) => id && !show && textOf(startTime) < now && now < textOf(endTime),
  );
}

/** Each user has a record, also one who signs in after another. */
export const recordKey = () => `workPassmodal${globals.userInfo?.logonName ?? ''}`;

/** It is kept as JSON text. */
export async function readRecord(): Promise<WorkPassNoticeRecord | null> {
  try {
    return JSON.parse(await globals.storageUtil.getValue(recordKey()));
  } catch {
    return null;
  }
}

export const storeRecord = (record: WorkPassNoticeRecord) =>
  globals.storageUtil
    .setKeyValue(recordKey(), JSON.stringify(record))
    .catch((error) => globals.publicToast.log('持久化首页弹框失败:', error));
