import { rowsOf } from '@app/components/form';
import { Vailidate } from '@app/services/tools/validate';
import { CommunicationDay } from './CommunicationDay';
import { applyDay, type Choice, type FilingForm, type Origin } from './filingForm';

interface Around {
  origin: Origin;
  writer?: string;
  isNew: boolean;
  codes: Record<string, string>;
  openTypes: () => void;
  openStages: () => void;
  openPlaces: () => void;
}

const { shown, text, long, pictures, opened, several, own } = rowsOf<FilingForm>();

const needed = (label: string) => `${label}不能为空`;
const nameOf = (choice?: Choice) => choice?.name;
const typed = { placeholder: '请输入', keepsBlanks: true };
const chosen = { placeholder: '请选择' };
const size = /^\d+(\.\d+)?$/;

export const filingRows = ({ origin, writer, isNew, codes, ...open }: Around) => [
  shown('申请人', origin.applicantName, { group: '申请信息' }),
  shown('所属业务团队', origin.busiGroupName),
  shown('申请日期', applyDay(origin)),

  text('prjContactor', '项目方联络人', {
    ...typed,
    group: '项目方联络人信息',
    required: needed('项目方联络人'),
  }),
  text('mobilePhone', '电话号码', {
    placeholder: '请输入',
    keyboardType: 'number-pad',
    maxLength: 11,
    required: needed('电话号码'),
    check: (number) => (Vailidate.checkTelephoneNumber(number) ? undefined : '电话号码格式不正确'),
  }),
  text('email', '邮箱地址', {
    placeholder: '请输入',
    keyboardType: 'email-address',
    check: (email) => (Vailidate.checkEmail(email) ? undefined : '邮箱格式不正确'),
  }),
  pictures('card', '名片上传', { most: 1, codes }),

  text('projectName', '项目名称', { ...typed, group: '项目基本信息', required: needed('项目名称') }),
  opened('businessType', '业务类型', {
    ...chosen,
    required: needed('业务类型'),
    shown: nameOf,
    open: open.openTypes,
  }),
  opened('stage', '项目阶段', {
    ...chosen,
    required: needed('项目阶段'),
    shown: nameOf,
    open: open.openStages,
  }),
  opened('projectOfCity', '项目所在城市', {
    ...chosen,
    required: needed('项目所在城市'),
    open: open.openPlaces,
  }),
  text('projectDetailAddress', '详细地址', {
    ...typed,
    placeholder: '请输入详细地址',
    required: needed('详细地址'),
  }),

  text('projectSize', '项目规模', {
    placeholder: '请输入',
    group: '交易结构',
    keyboardType: 'numeric',
    unit: '万元',
    required: needed('项目规模'),
    check: (amount) => (size.test(amount) ? undefined : '项目规模格式不正确'),
  }),
  several('investments', '投资类型', {
    options: [
      { value: 'isStockInvest', label: '股' },
      { value: 'isDebtInvest', label: '债' },
    ],
    required: '请至少选择一种投资类型',
  }),
  long('baseInformation', '项目基本情况', { ...typed, isWide: true, minHeight: 80 }),

  long('communication', '项目沟通记录', {
    ...typed,
    placeholder: '请编辑沟通内容',
    group: '项目沟通记录',
    hasNoLabel: true,
    minHeight: 80,
    required: isNew && needed('项目沟通记录'),
  }),
  own('selectDate', '沟通日期', {
    draw: (day: string, set) => <CommunicationDay day={day} writer={writer} onChange={set} />,
  }),

  pictures('attachments', '文件', { group: '文件', hasNoLabel: true, most: 9, codes }),
];
