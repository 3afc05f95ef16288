import { rowsOf } from '@app/components/form';
import type { ExternalContactEntry } from '../contacts';
import { badEmail, badPhone, nameProblem } from './checks';
import { ValueInputs } from './ValueInputs';

export interface FilledContact extends ExternalContactEntry {
  /** The picture is a file of the phone. */
  type: boolean;
  /** That file is still to be uploaded. */
  completeType: boolean;
}

const { text, own, opened } = rowsOf<FilledContact>();

type Check = (value: string) => string | undefined;

/** Any number of values of one kind, of which the last one is looked at. */
const several = (
  key: 'phones' | 'emails',
  label: string,
  noun: string,
  keyboardType: 'phone-pad' | 'email-address',
  problemOf: Check,
) =>
  own(key, label, {
    check: (values: string[]) => problemOf(values.at(-1)!),
    draw: (values, onChange) => (
      <ValueInputs {...{ label, noun, keyboardType, values, onChange, problemOf }} />
    ),
  });

export const contactRows = (chooseLabels: (set: (label: string) => void) => void) => [
  text('name', '姓名', { required: '请输入联系人姓名', check: nameProblem, keepsBlanks: true }),
  several('phones', '手机', '手机号', 'phone-pad', badPhone),
  several('emails', '邮箱', '邮箱', 'email-address', badEmail),
  text('company', '公司', { group: true, placeholder: '请输入公司名称', keepsBlanks: true }),
  text('position', '职位', { keepsBlanks: true }),
  text('address', '位置', { keepsBlanks: true }),
  text('mark', '备注', { group: true, keepsBlanks: true }),
  opened('label', '标签', { placeholder: '', open: chooseLabels }),
];
