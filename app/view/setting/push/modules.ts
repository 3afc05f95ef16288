import { SettingApi } from '@app/services/api/SettingApi';
import { ask, Refusal } from '@app/services/request/ask';
import { capitalTitles } from '@app/view/message';

/** Whether the user is told of something, as the push service keeps it. */
export interface PushModuleSetting {
  id: string | number;
  pushModule: string;
  /** 1 on, 2 off. */
  moduleSwitch: number;
  /** "HH:mm", of the project daily report only. */
  startTimeInterval?: string;
}

type Names = Readonly<Record<string, string>>;

const systemNames: Names = {
  flowPushNotification: '待办',
  systemMessageReminder: '系统消息',
  Vote: '投票问卷',
  schedulemanage: '日程管理',
  workreport: '工作汇报',
  researchdata: '城市数据',
  marketingDailyReport: '销售日报',
  projectDaily: '项目日报',
  usageStatistics: '使用统计',
};
const reminderNames: Names = {
  signReminder: '打卡提醒',
  meetingReminder: '会议提醒',
  conferenceMessageReminder: '会务提醒',
  pelvaromail: '邮箱',
};
const capitalNames: Names = {
  ...capitalTitles,
  investRatioInfo: '投立比情况',
  meetingInfo: '过会情况',
  loanInfo: '放款情况',
};

export const nameOfModule = ({ pushModule }: PushModuleSetting) =>
  systemNames[pushModule] ?? reminderNames[pushModule] ?? capitalNames[pushModule];

export const isOn = (module?: PushModuleSetting) => Number(module?.moduleSwitch) === 1;

const inOrderOf = (names: Names, modules: readonly PushModuleSetting[]) =>
  Object.keys(names).flatMap((key) => modules.filter(({ pushModule }) => pushModule === key));

/** The modules as they stand on the page; those that this version does not know are left out. */
export const groupsOf = (modules: readonly PushModuleSetting[]) => ({
  master: modules.find(({ pushModule }) => pushModule === 'all'),
  system: inOrderOf(systemNames, modules),
  reminders: inOrderOf(reminderNames, modules),
  capital: modules.filter(({ pushModule }) => Object.hasOwn(capitalNames, pushModule)),
});

/** This service has a word of its own for yes. */
interface PushServiceReply {
  isSuccess?: boolean;
  message?: string;
  data?: PushModuleSetting[];
}

export async function fetchModules() {
  const reply = await ask<PushServiceReply>({ url: SettingApi.getPushModuleApi, isBare: true });
  if (!reply?.isSuccess) throw new Refusal(reply?.message, reply);
  return reply.data ?? [];
}

export async function saveModule({ id, moduleSwitch }: PushModuleSetting) {
  const body = { id, mSwitch: moduleSwitch };
  const reply = await ask<PushServiceReply>({ url: SettingApi.settingModulePush, body, isBare: true });
  if (reply?.isSuccess === false) throw new Refusal(reply.message, reply);
}
