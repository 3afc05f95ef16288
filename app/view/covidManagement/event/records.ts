import { rowsOf } from '@app/components/form';
import { type RecordLine, section } from '@app/components/records';
import { dateText, MINUTES } from '@app/services/tools/days';
import { nameOf } from '@app/services/tools/plainName';

interface EventPerson {
  id?: string;
  code?: string;
  displayName?: string;
  name?: string;
}

/** What somebody reports of an epidemic at a workplace. */
export interface EpidemicEventRecord {
  happenTime: string;
  city: string;
  address: string;
  business: string;
  projectName: string;
  involveUnite: string;
  employeeName: string;
  outEmployeeName: string;
  eventType: string;
  summarize: string;
  governmentClaim: string;
  enentedStep: string;
  receivePerson: EventPerson[];
  /** The last three are the server's. */
  code?: string;
  creator?: string;
  createTime?: string;
}

export const newEvent: EpidemicEventRecord = {
  happenTime: '',
  city: '',
  address: '',
  business: '',
  projectName: '',
  involveUnite: '',
  employeeName: '',
  outEmployeeName: '',
  eventType: '',
  summarize: '',
  governmentClaim: '',
  enentedStep: '',
  receivePerson: [],
};

export const namesOf = (persons: readonly EventPerson[] = []) => persons.map(nameOf).join(' ');

const { long, date, choice, people } = rowsOf<EpidemicEventRecord>();
const required = '除员工姓名与外部人员姓名外均不可为空';

const written = (
  key: Parameters<typeof long>[0],
  label: string,
  maxLength: number,
  more: Parameters<typeof long>[2] = {},
) => long(key, label, { placeholder: `请填写${label}`, maxLength, keepsBlanks: true, required, ...more });

export const eventRows = [
  date('happenTime', '事件发生时间', {
    mode: 'datetime',
    title: '请选择事件日期',
    placeholder: '请选择事件时间',
    required,
    maxDate: () => new Date(),
  }),
  written('city', '所在城市及区域', 90),
  written('address', '详细地址', 90),
  written('business', '所属事业部', 49),
  written('projectName', '项目名称', 90),
  written('involveUnite', '事件涉及的供方、租户、客户等单位名称', 400, { group: true }),
  written('employeeName', '员工', 90, { placeholder: '请填写员工姓名', required: false }),
  written('outEmployeeName', '外部人员', 90, {
    placeholder: '请填写外部人员姓名',
    required: false,
    note: '提示：如超过10人，后续请以邮件形式将名单进行详细上报',
  }),
  choice('eventType', '事件类型', {
    group: true,
    title: '请选择事件类型',
    placeholder: '请选择',
    required,
    options: ['确诊', '密接', '次密接', '区域封控', '其它'],
  }),
  written('summarize', '事件简要经过', 400),
  written('governmentClaim', '属地政府要求', 400),
  written('enentedStep', '事件发生后采取的措施及控制情况', 400),
  people('receivePerson', '接收人', {
    group: true,
    hint: '（点击人员可删除）',
    isCounted: true,
    note: '提示：防疫小组内成员无需填写，会自动通知',
  }),
];

/** The event as it is sent. */
export const sentEvent = ({ happenTime, receivePerson, ...event }: EpidemicEventRecord) => ({
  ...event,
  happenTime: dateText(happenTime, 'YYYY-MM-DDTHH:mm:ss'),
  receivePerson: receivePerson.map(({ id, code, displayName, name }) => ({
    id: id || code,
    displayName: displayName || name,
  })),
});

const line = (
  label: string,
  value: Extract<keyof EpidemicEventRecord, string> | ((event: EpidemicEventRecord) => string),
): RecordLine<EpidemicEventRecord> => ({ label, value, kind: 'under', empty: '' });

const card = (...lines: RecordLine<EpidemicEventRecord>[]) =>
  section<EpidemicEventRecord, EpidemicEventRecord>(undefined, (event) => event, lines);

export const eventSections = [
  card(
    line('事件发生时间', ({ happenTime }) => dateText(happenTime, MINUTES)),
    line('所在城市及区域', 'city'),
    line('详细地址', 'address'),
    line('所属事业部', 'business'),
    line('项目名称', 'projectName'),
  ),
  card(
    line('事件涉及的供方、租户、客户等单位名称', 'involveUnite'),
    line('员工', 'employeeName'),
    line('外部人员', 'outEmployeeName'),
  ),
  card(
    line('事件类型', 'eventType'),
    line('事件简要经过', 'summarize'),
    line('属地政府要求', 'governmentClaim'),
    line('事件发生后采取的措施及控制情况', 'enentedStep'),
  ),
  card(
    line('接收人', ({ receivePerson }) => namesOf(receivePerson)),
    line('发送人', 'creator'),
    line('发送时间', ({ createTime }) => dateText(createTime, MINUTES)),
  ),
];
