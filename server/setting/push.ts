import { type Call, type Routes, refuse } from '../types';

interface PushModule {
  id: number;
  pushModule: string;
  /** 1 on, 2 off. */
  moduleSwitch: number;
  /** "HH:mm", of the project daily report only. */
  startTimeInterval?: string;
}

/** In an order of the service's own; the app knows neither the last one nor its place. */
const modules = [
  'all flowPushNotification systemMessageReminder pelvaromail signReminder meetingReminder',
  'conferenceMessageReminder schedulemanage workreport Vote researchdata marketingDailyReport projectDaily',
  'usageStatistics canteenMenu',
]
  .join(' ')
  .split(' ');
/** Off until somebody wants them. */
const capitalModules = ['CapitalProjectApproval', 'CapitalProjectLoan', 'CapitalSignReport', 'meetingInfo'];

const newSettings = () => ({
  modules: [...modules, ...capitalModules].map((pushModule, at): PushModule => {
    const moduleSwitch = capitalModules.includes(pushModule) ? 2 : 1;
    const time = pushModule === 'projectDaily' && { startTimeInterval: '08:30' };
    return { id: 301 + at, pushModule, moduleSwitch, ...time };
  }),
  /** Of the sales daily report. */
  pushTime: '18:00',
  usage: { dayOfWeek: 1, remindTime: '09:00' },
});

const settingsOf = ({ world, user }: Call) => {
  const all = world.slice('pushSettings', () => new Map<string, ReturnType<typeof newSettings>>());
  const own = all.get(user!.id) ?? newSettings();
  all.set(user!.id, own);
  return own;
};

const service = 'tavrin.platform.pushservice/settings';
const salesTime = 'SaleV2Reports/DailyMoblie/api/SetPushTime';
const isTime = (text: unknown) => /^([01]\d|2[0-3]):[0-5]\d$/.test(String(text));

/** What each user is told of, and when. */
export function pushSettings({ on }: Routes) {
  const moduleOf = (call: Call) => settingsOf(call).modules.find(({ id }) => id === Number(call.query.id));

  on('TRPlatApi', `GET ${service}/GetAllModuleSettings`, (call) => ({
    isSuccess: true,
    message: '',
    data: settingsOf(call).modules,
  }));
  on('TRPlatApi', `GET ${service}/SavePushModuleSetting`, (call) => {
    const module = moduleOf(call);
    const mSwitch = Number(call.query.mSwitch);
    if (!module || ![1, 2].includes(mSwitch)) return { isSuccess: false, message: '推送模块不存在' };
    module.moduleSwitch = mSwitch;
    return { isSuccess: true, message: '' };
  });

  on('MarketDailyReport', `GET ${salesTime}`, (call) => ({
    state: true,
    data: { pushTime: settingsOf(call).pushTime },
  }));
  on('MarketDailyReport', `POST ${salesTime}`, (call) => {
    const { pushTime } = call.body ?? {};
    if (!isTime(pushTime)) return refuse('推送时间格式有误');
    settingsOf(call).pushTime = pushTime;
    return { state: true };
  });
  // This service begins its words with capitals.
  on('TROfficeApi', 'GET ProjectDayReport/StartPush', (call) => {
    const module = moduleOf(call);
    if (!module || !isTime(call.query.time)) return { state: false, Message: '推送时间格式有误' };
    module.startTimeInterval = call.query.time;
    return { state: true };
  });
  on('TROfficeApi', 'GET Usage/GetUserUsageStatisticsRemindSetting', (call) => ({
    state: true,
    data: settingsOf(call).usage,
  }));
  on('TROfficeApi', 'POST Usage/SaveUserSetting', (call) => {
    const [{ DayOfWeek, RemindTime }] = call.body;
    settingsOf(call).usage = { dayOfWeek: DayOfWeek, remindTime: RemindTime };
    return { state: true };
  });
}
