import { FormPage, halfHours, rowsOf } from '@app/components/form';
import { globals } from '@app/services/globals';
import { host } from '@app/services/native/host';
import type { PickedPerson } from '@app/services/native/types';
import { color } from '@app/services/theme';
import { Vailidate } from '@app/services/tools/validate';
import { StyleSheet, Text, TouchableOpacity } from 'react-native';
import type { ScopeEntry } from '../activities';
import { type EnrolmentRules, IS_SET, newActivity } from './activityForm';

type Scope = Pick<EnrolmentRules, 'applySetList' | 'isApplyAll' | 'enrollSet'>;

declare module '@app/services/globals' {
  interface Globals {
    /** For whom an activity was opened last. */
    activityScope?: Scope;
  }
}

interface SettingsParams extends Partial<Scope> {
  tel?: string;
  hasEndTime?: boolean;
  applyEndTime?: string;
  applySetting: (
    contact: string,
    scope: readonly ScopeEntry[],
    applyEndTime: string,
    isApplyAll: boolean,
    hasEndTime: boolean,
    enrollSet: string,
  ) => void;
}

const { text, toggle, date, own } = rowsOf<EnrolmentRules>();

/** The user's number without the prefix of the country. */
const ownNumber = () => globals.userInfo?.mp?.slice(3, 14) ?? '';

function scopeOf({ isApplyAll, applySetList = [], enrollSet = '' }: SettingsParams): Scope {
  // Whoever says nothing of an activity's own scope goes on with the last one.
  if (isApplyAll === undefined) return globals.activityScope ?? newActivity;
  return { isApplyAll, applySetList, enrollSet };
}

/** Whom one may ask about an activity, who may enrol and until when. */
export class ApplicationSettings extends FormPage<'activityNew', SettingsParams, EnrolmentRules> {
  state = this.begin({
    ...scopeOf(this.props),
    contact: this.props.tel || ownNumber(),
    hasEndTime: this.props.hasEndTime ?? true,
    applyEndTime: this.props.applyEndTime ?? '',
  });
  protected sending = { text: '完成', isInBar: true, tellsItself: true };
  private selectedMembers: readonly PickedPerson[] = [];

  protected rows = () => [
    text('contact', '咨询电话', {
      group: '设置活动咨询方式',
      placeholder: '请输入电话号码',
      required: '请输入电话号码',
      check: this.checkNumber,
      maxLength: 11,
      keyboardType: 'numbers-and-punctuation',
      onBlur: this.checkTyped,
    }),
    own('applySetList', '报名范围', {
      group: '选择报名范围',
      draw: (_, __, { enrollSet }) => (
        <TouchableOpacity role="button" style={styles.scope} onPress={this.choose}>
          <Text style={styles.choose}>请选择</Text>
          <Text style={styles.set}>{enrollSet}</Text>
        </TouchableOpacity>
      ),
    }),
    toggle('hasEndTime', '活动结束前均可报名', { group: '活动结束前均可报名' }),
    date('applyEndTime', '报名截止时间', {
      ...halfHours,
      isShown: ({ hasEndTime }) => !hasEndTime,
    }),
  ];

  /** What the group's records say of the user is never wrong here. */
  private checkNumber = (number: string) =>
    Vailidate.checkTelephoneNumber(number) || number === ownNumber() ? undefined : '电话号码格式不正确';

  private checkTyped = () => {
    const { contact } = this.values;
    const problem = contact ? this.checkNumber(contact) : '请输入电话号码';
    if (problem) this.toast(problem);
  };

  private choose = () => {
    host.Keyboard.dismiss();
    const currentSelection = [...this.selectedMembers];
    this.utils.selectUsers(
      { currentSelection, multipleSelection: true, organizationSelection: true },
      (chosen) => {
        if (this.life.isOver) return;
        this.selectedMembers = chosen;
        const applySetList = chosen.map(({ id, objectType }) => ({ Code: id, Type: objectType }));
        const isApplyAll = !chosen.length;
        globals.activityScope = { applySetList, isApplyAll, enrollSet: isApplyAll ? '' : IS_SET };
        this.enter(globals.activityScope);
      },
    );
  };

  protected async send(rules: EnrolmentRules) {
    const { contact, applySetList, applyEndTime, isApplyAll, hasEndTime, enrollSet } = rules;
    this.props.applySetting(contact, applySetList, applyEndTime, isApplyAll, hasEndTime, enrollSet);
  }
}

const styles = StyleSheet.create({
  scope: { minHeight: 44, paddingHorizontal: 16, flexDirection: 'row', alignItems: 'center' },
  choose: { flex: 1, fontSize: 14, lineHeight: 20, color: color.primary },
  set: { fontSize: 14, lineHeight: 20, color: color.textSecondary },
});
