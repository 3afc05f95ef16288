import { randomUUID } from 'node:crypto';
import dayjs from 'dayjs';
import { accountsOf, findAccount } from '../company/accounts';
import { pageOf, personal } from '../lists';
import { type Account, type Call, type Feature, ok, refuse, type World } from '../types';

/** Who wrote something in a thread. */
const SERVICE = 0;
const USER = 1;

interface Entry {
  replyWay: typeof SERVICE | typeof USER;
  replyContent: string;
  replyDateTime: string;
  /** Addresses, or files of the app. */
  imageList: string[];
}

interface Feedback {
  code: string;
  /** Newest first; the last one is what the user began with. */
  entries: Entry[];
}

const timeOf = (world: World, hoursAgo = 0) =>
  dayjs(world.now()).subtract(hoursAgo, 'hour').format('YYYY-MM-DD HH:mm');

/** Hours ago, who, what. */
type Told = [number, Entry['replyWay'], string, ...string[]];

const threads: Told[][] = [
  [[5, USER, '会议室日历左右滑动时，偶尔会停在两周中间，要再点一下才能对齐。', 'um_bookingRoom2']],
  [
    [
      26,
      SERVICE,
      '您好，问题已定位：手机开启省电模式后定位会变慢。请先在系统设置里允许移动办公使用精确定位，下个版本会在打卡页给出提示。',
    ],
    [29, USER, '今天早上又出现了一次，截图如附件。', 'um_attendance1', 'um_attendance3'],
    [50, SERVICE, '收到，麻烦您在下次出现时截一张图给我们，谢谢。'],
    [52, USER, '在公司楼下打卡，一直提示“不在打卡范围内”，走到前台才能打上。'],
  ],
  [
    [240, SERVICE, '已为您恢复，请在通讯录的标签里查看。如有其他问题，欢迎继续反馈。'],
    [243, USER, '换手机后，通讯录里自己建的标签不见了，能找回来吗？'],
  ],
];

const feedbackOf = personal<Feedback>('feedback', (world, user) =>
  threads.map((thread, at) => ({
    code: `feedback-${user.id}-${at + 1}`,
    entries: thread.map(([hours, replyWay, replyContent, ...pictures]) => ({
      replyWay,
      replyContent,
      replyDateTime: timeOf(world, hours),
      imageList: pictures.map((name) => `/images/userManual/${name}.png`),
    })),
  })),
);

const entryRecord = ({ origin }: Call, { imageList, ...entry }: Entry) => ({
  ...entry,
  imageList: imageList.map((address) => new URL(address, origin).href),
});

function listRecord({ code, entries }: Feedback) {
  const first = entries.at(-1)!;
  const latest = entries.length > 1 ? entries[0] : undefined;
  return {
    code,
    content: first.replyContent,
    dateTime: first.replyDateTime,
    replyContent: latest?.replyContent ?? null,
    replyDateTime: latest?.replyDateTime ?? null,
    replyWay: entries[0].replyWay,
    isReply: entries[0].replyWay === SERVICE,
  };
}

const told = ({ world, body }: Call): Entry => ({
  replyWay: USER,
  replyContent: String(body.Content),
  replyDateTime: timeOf(world),
  imageList: body.ImageList ?? [],
});

/** Who cannot sign in names an account, perhaps in other letters. */
const named = (world: World, name = ''): Account | undefined =>
  findAccount(world, name.trim()) ??
  accountsOf(world).find(({ logonName }) => logonName === name.trim().toLowerCase());

export const feedback: Feature = ({ on, open }) => {
  open('TROfficeApi', 'POST Feedback/Add', (call) => {
    const { world, user, body } = call;
    if (!body?.Content) return refuse('请填写问题详情');
    const account = user ?? named(world, body.Account);
    // A stranger's is read by customer service, too.
    if (account) feedbackOf(world, account).unshift({ code: randomUUID(), entries: [told(call)] });
    return ok();
  });
  on('TROfficeApi', 'GET Feedback/GetList', ({ world, user, query }) => {
    const all = feedbackOf(world, user!);
    return ok({ pageData: pageOf(all, query).map(listRecord), dataCount: all.length });
  });
  on('TROfficeApi', 'GET Feedback/GetFeedBackReplyList', (call) => {
    const found = feedbackOf(call.world, call.user!).find(({ code }) => code === call.query.code);
    return found ? ok(found.entries.map((entry) => entryRecord(call, entry))) : refuse('该反馈不存在');
  });
  on('TROfficeApi', 'POST Feedback/SendReply', (call) => {
    const all = feedbackOf(call.world, call.user!);
    const at = all.findIndex(({ code }) => code === call.body?.FeedBackCode);
    if (at < 0) return refuse('该反馈不存在');
    all[at].entries.unshift(told(call));
    return ok();
  });
};
