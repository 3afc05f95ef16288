import { randomUUID } from 'node:crypto';
import dayjs from 'dayjs';
import { cardPage } from '../businessCard/routes';
import { customerPage } from '../crm/share';
import { reportPage } from '../personalData/reportPage';
import { type Call, type Feature, ok, Reply, refuse } from '../types';
import { appFile, files } from './files';
import { changeLeaves } from './leaves';
import { photo, picture, webPage } from './pages';
import { pdfOf } from './pdf';
import { keyFor, readerOf } from './readers';
import { travel } from './travel';

const today = ({ world }: Call) => dayjs(world.now()).format('YYYY-MM-DD');

const leaveRules = [
  '年度休假制度',
  '一、入职满一年的员工每年享有五天带薪年休假。',
  '二、满十年不满二十年的，年休假为十天；满二十年的为十五天。',
  '三、休假须提前三个工作日在移动办公提交申请。',
  '四、当年未休的年休假可以延至次年三月底。',
];

const flowPage = (title: string, kinds: string[]) => (call: Call) => {
  const user = readerOf(call);
  if (!user) return webPage('note', { title, text: '登录已失效，请从移动办公重新打开。' });
  return webPage('leave', {
    title,
    kinds,
    name: user.displayName,
    department: user.departmentName,
    photo: `${call.root}/to/TROfficeApi/OmbrixWebApi/tavrinapi/UserHeadPhoto/GetImage?userCode=${user.id}`,
    today: today(call),
    address: `${call.root}/to/BrantelGroupWebApi/OmbrixWebApi/Attendence/WebFlow/Change`,
    key: keyFor(call.world, user),
  });
};

const ownPicture = ({ root }: Call) => `${root}/to/BrantelGroupWebApp/OmbrixWebApp/Files/picture.svg`;

const article = (call: Call) =>
  webPage('article', {
    today: today(call),
    picture: ownPicture(call),
    attachment: appFile(call, 'Files/award.htm'),
    files: files(call),
  });

const report = ({ world }: Call) =>
  webPage('report', {
    months: [5, 4, 3, 2, 1, 0].map((ago) => `${dayjs(world.now()).subtract(ago, 'month').month() + 1}月`),
  });

/** What the messages about capital projects tell of. */
const projects = [
  ['vote-77', '苏州湖畔商业综合体', '投决会议', '表决中，今天 18:00 截止', '江苏苏州', '12.6 亿元'],
  ['contract-12', '杭州云栖产业园', '合同订立', '合同待查阅', '浙江杭州', '8.4 亿元'],
  ['approval-5', '广州琶洲办公楼', '立项会议', '表决通过', '广东广州', '15.2 亿元'],
].map(([id, name, step, state, place, sum]) => ({ id, name, step, state, place, sum }));

const note = (title: string, text: string) => () => webPage('note', { title, text });

/** Texts behind the system messages, by message code. */
const systemMessages: Record<string, { title: string; content: string }> = {
  upgrade: {
    title: '系统升级通知',
    content:
      '<p>各位同事：</p><p>移动办公将于本周六 22:00 至次日 2:00 升级，期间审批与邮件暂停使用。</p><p style="text-align:right">信息技术中心</p>',
  },
  congress: {
    title: '年度经营大会',
    content: '<p>年度经营大会在杭州召开，会期三天。</p><p style="text-align:right">总裁办公室</p>',
  },
  greeting: {
    title: '节日问候',
    content: '<p>祝大家假期愉快，出行平安。</p><p style="text-align:right">人力资源中心</p>',
  },
};

/** Small web apps of the group, as the app opens them, and what they ask of their servers. */
const webApps: Feature = (routes) => {
  const { open } = routes;
  open(
    'BrantelGroupWebApp',
    'GET Attendence/default.htm',
    flowPage('休假申请', ['年假', '事假', '病假', '调休假', '婚假']),
  );
  open(
    'BrantelGroupWebApp',
    'GET EmpService/default.htm',
    flowPage('外出申请', ['市内公出', '拜访客户', '培训学习']),
  );
  open('BrantelGroupWebApi', 'POST Attendence/WebFlow/Change', changeLeaves);
  open('BrantelGroupWebApp', 'GET InfoShare/index.htm', (call) =>
    webPage('share', { picture: ownPicture(call) }),
  );
  open('BrantelGroupWebApp', 'GET News/article.htm', article);
  open('BrantelGroupWebApp', 'GET Capital/project.htm', () => webPage('project', { projects }));
  open('BrantelGroupWebApp', 'GET Capital/projects.htm', () =>
    webPage('project', { projects, isList: true }),
  );
  open(
    'TavrinShare',
    'GET',
    (call) => customerPage(call) ?? cardPage(call) ?? (call.query.data ? reportPage(call) : article(call)),
  );
  open('CapitalWeb', 'GET OmbrixWebApp/capital', report);
  open('CapitalWeb', 'GET MobileBusiness/capital', report);
  open('InvoiceWeb', 'GET front/auth/app', () => webPage('invoice'));

  open('BrantelGroupWebApp', 'GET Files/rules.pdf', () => pdfOf(leaveRules));
  open('BrantelGroupWebApp', 'GET Files/picture.svg', picture);
  for (const name of ['riverside', 'site'])
    open('BrantelGroupWebApp', `GET Files/${name}.jpg`, () => photo(name));
  open('BrantelGroupWebApp', 'GET Files/sheet.htm', () => webPage('sheet', { title: '排班表' }));
  open(
    'BrantelGroupWebApp',
    'GET Files/award.htm',
    note(
      '评选说明',
      '奖项每年评选一次，由行业协会邀请三十位专家评审。\n\n评分包括设计、能耗、运营和使用者反馈四个部分。',
    ),
  );
  open(
    'BrantelGroupWebApp',
    'GET News/guide.htm',
    note(
      '新版使用指南',
      '下拉工作台可以看到全部应用；点“编辑”可以调整常用应用。\n\n自定义卡片在工作台底部，添加、移除和排序立即生效。\n\n更多功能请见个人菜单中的使用手册。',
    ),
  );
  open(
    'BrantelGroupWebApp',
    'GET News/congress.htm',
    note(
      '年度经营大会',
      '大会在杭州国际会议中心举行，会期三天。\n\n首日 9:00 开幕，8:00 起在一层大厅签到。\n\n外地同事入住国际会议酒店，每天 7:40 由酒店大堂发车。',
    ),
  );
  open(
    'BrantelGroupWebApp',
    'GET Page/userageement.html',
    note(
      '用户协议',
      '欢迎使用岚峰移动办公。\n\n本应用供集团员工处理日常工作使用，请妥善保管个人账号，不要转借他人。',
    ),
  );
  open(
    'BrantelGroupWebApp',
    'GET Page/privacypolicies.html',
    note(
      '隐私权政策',
      '我们只收集提供办公服务所需的信息。\n\n位置、相机与存储权限仅在使用相应功能时申请，可随时在系统设置中关闭。',
    ),
  );

  // Signs the user in at the former platform's pages.
  routes.on(
    'BrantelGroupWebApi',
    'GET passport/Shim/GetPreviousVersionTicket',
    () => new Reply(200, `${randomUUID()}+/=`, { 'content-type': 'text/plain' }),
  );
  routes.on('TROfficeApi', 'GET MessagePush/GetDetailMsg', ({ query }) => {
    const message = systemMessages[query.code];
    return message ? ok(message) : refuse('消息不存在或已被撤回');
  });
  travel(routes);
};
export default webApps;
