import { type FormField, halfHours, rowsOf } from '@app/components/form';
import { Images } from '@app/components/images';
import { type InterviewStyle, type LongText, longTexts, type VisitForm } from './visitForm';

interface VisitRowActions {
  choosePlace: (set: (place: string) => void) => void;
  write: (field: LongText) => void;
  loadStyles: () => void;
}

const { long, date, either, opened, people } = rowsOf<VisitForm>();

const HINT = '( 点击人名可删除对应人员 )';
const LONGEST = 2000;

export function visitRows(
  { choosePlace, write, loadStyles }: VisitRowActions,
  styles?: readonly InterviewStyle[],
): FormField<VisitForm>[] {
  const written = (key: LongText) => ({ placeholder: longTexts[key], open: () => write(key) });
  return [
    date('visitTime', '开始时间', {
      ...halfHours,
      placeholder: '请选择拜访开始时间',
      required: true,
      check: (start: string, { visitEndTime }) =>
        start < visitEndTime ? undefined : '开始时间应该小于结束时间',
    }),
    date('visitEndTime', '结束时间', { ...halfHours, placeholder: '请选择拜访结束时间', required: true }),
    long('visitAddress', '拜访地点', {
      placeholder: '请选择或填写拜访地址',
      required: '请选择或填写拜访地址',
      maxLength: LONGEST,
      isOneParagraph: true,
      pick: { icon: Images.CRM_SelectPosition.source, open: choosePlace },
    }),
    long('visitObject', '对方人员', {
      placeholder: '请填写对方人员，人员间以逗号分割',
      required: '请将对方人员填写完整',
      maxLength: LONGEST,
    }),
    styleRow(loadStyles, styles),
    people('ourParts', '我方人员', {
      group: true,
      hint: HINT,
      placeholder: '请选择我方人员',
      required: '请选择我方人员',
    }),
    people('recParts', '记录人员', { hint: HINT, placeholder: '请选择记录人员', required: '请选择记录人员' }),
    opened('visitBackground', '访谈背景', { ...written('visitBackground'), group: true }),
    opened('visitContent', '访谈主要内容', {
      ...written('visitContent'),
      required: '请将访谈主要内容填写完整',
      check: (words: string) => (words.length > 50 ? undefined : '访谈主要内容字数需大于50'),
    }),
    opened('followMatter', '后续跟进事项', written('followMatter')),
    people('visitShares', '共享范围', {
      group: true,
      isShared: true,
      withoutOwn: true,
      hint: '( 点击人名可取消对其共享 )',
      placeholder: '请选择共享范围',
    }),
  ];
}

/** How the talk was held. Ways that did not come are asked for again by a tap: nobody writes a visit twice. */
function styleRow(loadStyles: () => void, styles?: readonly InterviewStyle[]) {
  const required = '请选择访谈方式';
  if (styles && !styles.length)
    return opened('interviewStyleCode', '访谈方式', {
      required,
      placeholder: required,
      shown: (_, { interviewStyleName }) => interviewStyleName,
      open: loadStyles,
    });
  const options = (styles ?? []).map(({ code, name }) => ({ value: code, label: name }));
  return either('interviewStyleCode', '访谈方式', {
    required,
    options,
    stored: ({ interviewStyleName }) => interviewStyleName,
  });
}
