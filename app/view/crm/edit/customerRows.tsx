/*
 * Describes the customer form as a list of rows: which field a row holds, for whom it is shown,
 * what makes it required and what its button opens. The page passes in its actions and the levels
 * it has loaded; the rows hold no state and read the form through the functions they carry. Their
 * order matters twice, on the screen and in the check before saving, where the first row with a
 * problem is the one reported.
 */
import { type FormField, rowsOf } from '@app/components/form';
import { Images, pictureFile } from '@app/components/images';
import { generalTools } from '@app/services/tools/generalTools';
import type { Member } from '../members';
import type { CustomerTag } from '../records';
import { CustomerTagsRow } from './CustomerTagsRow';
import { type CustomerForm, type EstablishmentLevel, isInstitution, isServiceCustomer } from './customerForm';

/** What the rows open, and what follows a choice. */
interface CustomerRowActions {
  chooseType: () => void;
  fillFromContact: () => void;
  scanCard: () => void;
  chooseCompany: () => void;
  chooseProject: () => void;
  /**
   * `set` writes the place into the row that asked for it, here the address.
   */
  choosePlace: (set: (place: string) => void) => void;
  chooseTags: (tags: CustomerTag[], set: (tags: CustomerTag[]) => void) => void;
  chooseMembers: (members: Member[]) => void;
  /**
   * Runs when the level row has no options to offer, because the levels have not come.
   */
  awaitLevels: () => void;
  /** The user writes another company than the chosen one, or another project. */
  writeCompany: () => void;
  /**
   * Runs when the row gets the focus, before anything is typed, as does `writeCompany`.
   */
  writeProject: () => void;
}

/**
 * Bound to `CustomerForm`, so a key that the form does not have fails to compile.
 */
const { text, long, date, choice, opened, people, own } = rowsOf<CustomerForm>();

const LONGEST = 2000;
/** As high as it needs, and without line breaks. */
const paragraph = { maxLength: LONGEST, isOneParagraph: true };
const number = { maxLength: 17, keyboardType: 'numeric' } as const;
/** An English name will do. */
const nameNeeded = ({ englishName }: CustomerForm) => !englishName.trim() && '请将姓名填写完整';
/**
 * The exact opposite of `isInstitution`. Two rows below share the key 'name', and this keeps them
 * from being shown together.
 */
const isPerson = (form: CustomerForm) => !isInstitution(form);
/** Who gets good wishes, and what else one knows of such people. */
const isKnownWell = (form: CustomerForm) =>
  isInstitution(form) || (!!form.customerProperties && !isServiceCustomer(form));

/** The rows of a customer, who is a person or an institution. */
export function customerRows(
  act: CustomerRowActions,
  levels: readonly EstablishmentLevel[] = [],
): FormField<CustomerForm>[] {
  // `more` is spread last and so replaces the defaults: the Chinese name takes 20 characters and
  // the phone numbers 17, where a plain row such as the city takes 2000.
  const line = (key: keyof CustomerForm, label: string, placeholder: string, more = {}) =>
    text(key, label, { placeholder, maxLength: LONGEST, ...more });
  // The same for longer texts, which grow with what is written; `more` can replace these defaults
  // too.
  const lines = (key: keyof CustomerForm, label: string, placeholder: string, more = {}) =>
    long(key, label, { ...paragraph, placeholder, ...more });
  const ofInstitution = { maxLength: 20, isShown: isInstitution };
  // Shown for an institution, and for a person whose kind is chosen and is not 服务类客户. While no
  // kind is chosen these rows stay hidden.
  const known = { isShown: isKnownWell };
  return [
    opened('customerProperties', '客户属性', {
      placeholder: '请选择客户属性',
      required: '请选择客户属性',
      // The row holds the code, which tells the user nothing, so the name kept beside it is shown.
      shown: (_, { customerPropertiesName }) => customerPropertiesName,
      open: act.chooseType,
    }),
    line('name', '中文名', '请填写真实姓名 (必填)', {
      maxLength: 20,
      isShown: isPerson,
      required: nameNeeded,
      pick: [
        { name: '从通讯录选择', icon: Images.CRM_SelectPeople.source, open: act.fillFromContact },
        { name: '扫描名片', icon: pictureFile('crm/CRM_scan.png'), open: act.scanCard },
      ],
    }),
    line('englishName', '英文名', '请填写英文名 (选填)', { maxLength: 20, isShown: isPerson }),
    line('name', '机构名称', '请填写机构名称 (必填)', {
      ...ofInstitution,
      required: nameNeeded,
    }),
    levelRow(levels, act.awaitLevels),
    line('headquarters', '总部机构', '请填写总部机构 (选填)', ofInstitution),
    line('contactName', '联系人', '请填写联系人 (选填)', ofInstitution),
    line('contactDepartment', '联系人部门', '请填写联系部门 (选填)', ofInstitution),
    line('contactPosition', '联系人职位', '请填写联系人职位 (选填)', ofInstitution),
    line('mobilePhone', '手机号', '请填写电话号码 (必填)', { ...number, required: '请将手机号码填写完整' }),
    line('tel', '电话', '请填写电话号码 (选填)', number),
    line('email', '邮箱', '请填写邮箱 (选填)', { keyboardType: 'email-address' }),
    line('zipCode', '邮编', '请填写邮编 (选填)'),
    date('birthday', '生日', {
      ...known,
      group: true,
      placeholder: '请选择生日',
      // A function, so the limit is worked out when it is asked for and not when the rows are
      // built.
      minDate: () => generalTools.getMinDate(-100),
    }),
    line('birthplace', '出生地', '请填写出生地 (选填)', known),
    line('investmentPreference', '投资偏好', '请填写投资偏好 (选填)', known),
    lines('call', '行业内对客户称呼', '请填写行业内对客户称呼 (选填)', known),
    line('cooperationProject', '合作项目', '请填写合作项目 (选填)', known),
    line('cooperationNum', '合作次数', '请填写合作次数 (选填)', known),
    lines('companyName', '所属公司', '请选择或填写所属公司 (必填)', {
      group: true,
      required: '请将所属公司填写完整',
      pick: { icon: Images.CRM_SelectCompany.source, open: act.chooseCompany },
      onFocus: act.writeCompany,
    }),
    line('department', '所在部门', '请填写部门 (选填)'),
    line('position', '所在职位', '请填写职位 (选填)'),
    line('industry', '行业', '请填写行业 (选填)'),
    line('city', '所在城市', '请填写城市 (选填)'),
    lines('address', '联系地址 (详细)', '支持地图上定位 (选填)', {
      pick: { icon: Images.CRM_SelectPosition.source, open: act.choosePlace },
    }),
    lines('projectName', '所属项目', '请填写 (选填)', {
      pick: { icon: Images.CRM_SelectProject.source, open: act.chooseProject },
      onFocus: act.writeProject,
    }),
    lines('backupInfor', '备注', '选填'),
    own('customerTags', '标签', {
      group: true,
      required: '请选择标签',
      note: '标签能够对联系人进行分类和管理，也可以用于筛选和搜索',
      // The picker gets the present tags and the setter of this row, so it can start from them and
      // write the new choice back.
      draw: (tags, set) => <CustomerTagsRow tabs={tags} onclick={() => act.chooseTags(tags, set)} />,
    }),
    people('customerShares', '共享范围', {
      group: true,
      isShared: true,
      placeholder: '请选择共享范围',
      hint: '( 点击人名可取消对其共享 )',
      note: '被共享的同事/部门可查看、跟进该联系人',
      pick: act.chooseMembers,
    }),
  ];
}

/** How high an institution stands. Its own level stays when the list of them did not come. */
const levelRow = (levels: readonly EstablishmentLevel[], missing: () => void) =>
  choice('establishmentLevelCode', '机构层次', {
    isShown: isInstitution,
    placeholder: '请选择机构层次 (必填)',
    options: levels.map(({ code, name }) => ({ value: code, label: name })),
    // The form keeps the name beside the code, so it is at hand even when `levels` is empty and no
    // option carries it.
    stored: ({ establishmentLevelName }) => establishmentLevelName,
    missing,
  });
