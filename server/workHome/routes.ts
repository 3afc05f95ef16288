import dayjs from 'dayjs';
import { unreadMails } from '../enterPriseEmail/boxes';
import { unseenBy } from '../enterpriseCircle/store';
import { tasksOf } from '../taskManage/store';
import { type Call, type Feature, ok, Reply, refuse } from '../types';
import { controlsOf } from '../world';
import { bannerPicture } from './banners';

const banner = ({ origin, root }: Call, name: string, title: string, more: object) => ({
  images: `${origin}${root}/to/TROfficeApi/OmbrixWebApi/tavrinapi/WorkRegion/Banner?name=${name}`,
  title,
  link: '',
  newLink: '',
  ...more,
});

function greeting({ world, user }: Call) {
  const hour = dayjs(world.now()).hour();
  const part =
    hour < 6 ? '夜深了' : hour < 11 ? '早上好' : hour < 13 ? '中午好' : hour < 18 ? '下午好' : '晚上好';
  return `${part}，${user!.displayName}`;
}

const quickEntries = ['扫一扫', '语音助手', '新建邮件', '新建日程', '填写工作汇报', '切换工作台'];

const workHome: Feature = ({ on, open }) => {
  on('TROfficeApi', 'GET WorkRegion/HomeNew', (call) => {
    const web = (name: string) =>
      `${call.origin}${call.root}/to/BrantelGroupWebApp/OmbrixWebApp/TreasureBox/page.html?name=${encodeURIComponent(name)}`;
    return ok({
      greet: greeting(call),
      quickentry: quickEntries.map((name) => ({ name })),
      operationChart: [
        banner(call, 'city', '滨江中心封顶', { link: web('滨江中心封顶') }),
        banner(call, 'safety', '安全生产月', { newLink: JSON.stringify({ key: 'ConferenceList' }) }),
      ],
      advertisement: [
        banner(call, 'course', '差旅制度', { link: web('差旅制度解读') }),
        banner(call, 'survey', '食堂问卷', {
          newLink: JSON.stringify({ key: 'VoteNew', parameters: [{ key: 'canteen' }] }),
        }),
      ],
    });
  });
  open('TROfficeApi', 'GET WorkRegion/Banner', ({ query }) => {
    const picture = bannerPicture(query.name);
    return picture
      ? new Reply(200, picture, { 'content-type': 'image/svg+xml', 'cache-control': 'max-age=86400' })
      : new Reply(404);
  });
  // The former net disk knows one account for everybody; any will do here.
  open('OnlineDiskOld', 'POST user/login', ({ body }) =>
    body?.user_slug && body?.password ? ok() : new Reply(401, refuse('账号或密码错误')),
  );
  // Two screens read it: the badges on the app icons, and the counts of today.
  on('TROfficeApi', 'GET SubscriptNotice/GetNotice', (call) => {
    const { world, user } = call;
    const { labels } = controlsOf(world);
    return ok({
      voteCount: 2,
      delvarine: 1,
      circleCount: unseenBy(world, user!),
      taskCount: tasksOf(world, user!).filter(({ isDone }) => !isDone).length,
      unreadCount: unreadMails(call),
      ...labels,
    });
  });
};
export default workHome;
