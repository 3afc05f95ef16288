import { rowsOf } from '@app/components/form';
import { Platform } from '@app/services/native/host';
import { generalTools } from '@app/services/tools/generalTools';
import { Vailidate } from '@app/services/tools/validate';
import { type MediaBasicData, namesOf } from '../records';
import { type ContactForm, isOther } from './contact';
import { MediaNameRow } from './MediaNameRow';

const { text, long, choice, either, date, own } = rowsOf<ContactForm>();
const { checkPhoneNumber, checkTel, checkIDCard } = Vailidate;

/** A landline number has hyphens, which not every number pad has. */
const phoneKeys = Platform.OS === 'ios' ? 'numbers-and-punctuation' : 'phone-pad';

/** `missing` asks for the choices that did not come. */
export function contactRows(choices: MediaBasicData, missing: () => void) {
  const { classification, mediaType, competent, rank = [] } = choices;
  const levels = rank.toSorted((a, b) => (a.year ?? 0) - (b.year ?? 0));
  return [
    text('name', '姓名', { maxLength: 12, required: '请输入姓名', keepsBlanks: true }),
    either('gender', '性别', { options: ['男', '女'], required: '请选择性别' }),
    text('phone', '手机号码', {
      maxLength: 14,
      keyboardType: phoneKeys,
      check: (phone) => (checkPhoneNumber(phone) || checkTel(phone) ? undefined : '请输入正确的手机号码'),
    }),
    choice('category', '分类', {
      group: '单位信息',
      options: namesOf(classification),
      missing,
      required: '请选择分类',
    }),
    choice('mediaType', '媒体类型', { options: namesOf(mediaType), missing, required: '请选择媒体类型' }),
    own('mediaName', '媒体名称', {
      required: ({ mediaName }) => !mediaName && '请输入媒体名称',
      draw: (name, set) => <MediaNameRow name={name} onChange={set} />,
    }),
    choice('positionLevel', '职级', { options: namesOf(levels), missing }),
    text('positionLevelDesc', '', { isShown: isOther, maxLength: 20, placeholder: '请输入职级' }),
    text('position', '职位', { maxLength: 50, required: '请输入职位', keepsBlanks: true }),
    choice('superWork', '主管工作', { options: namesOf(competent), missing, required: '请选择主管工作' }),
    text('station', '驻站', { maxLength: 20 }),
    long('officeAddress', '办公地址', { maxLength: 200 }),
    text('idCard', '身份证', {
      group: '个人信息',
      maxLength: 18,
      // The last sign may be an X.
      keyboardType: 'numbers-and-punctuation',
      check: (number) => (checkIDCard(number) ? undefined : '请输入正确的身份证号'),
    }),
    date('birthday', '生日', {
      minDate: () => generalTools.getMinDate(-100),
      maxDate: () => generalTools.getMaxDate(100),
    }),
    either('haveChildren', '是否有子女', {
      options: [
        { value: true, label: '有' },
        { value: false, label: '无' },
      ],
    }),
    long('homeAddress', '家庭地址', { maxLength: 200 }),
    long('mark', '备注', { group: '备注', hasNoLabel: true, maxLength: 200 }),
  ];
}
