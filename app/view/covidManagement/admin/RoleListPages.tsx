import { FormPage, rowsOf } from '@app/components/form';
import { ask } from '@app/services/request/ask';
import type { ReactNode } from 'react';
import { flags } from '../records';
import { MembersHeading } from './MembersHeading';

interface ManagerEntry {
  code: string;
  name?: string;
}

interface Roles {
  group: ManagerEntry[];
}

interface RoleTexts {
  /** What the role is for. */
  text: string;
  label: string;
  placeholder: string;
  done: string;
}

const { people } = rowsOf<Roles>();

const managerOf = ({ code, id, displayName, name }: any): ManagerEntry => ({
  code: code || id,
  name: displayName || name,
});

const without = (entries: readonly ManagerEntry[], others: readonly ManagerEntry[]) => {
  const codes = new Set(others.map(({ code }) => code));
  return entries.map(({ code }) => code).filter((code) => !codes.has(code));
};

/** The people who have one of the roles in health reports. What was changed is sent, not the list. */
abstract class RoleListPage<P extends object = {}> extends FormPage<'covidManagement', P, Roles> {
  state = this.begin({ group: [] });
  protected abstract texts: RoleTexts;
  protected abstract flag: number;
  protected sending = { text: '完 成' };

  protected record = this.loaded<ManagerEntry[], { data?: ManagerEntry[] }>({
    url: () => this.apis.getMagUser,
    body: () => ({ flag: this.flag }),
    read: (found) => found?.data ?? [],
    arrived: (group) => this.fill({ group }),
  });

  componentDidMount() {
    this.record.load();
  }

  protected rows = () => [
    people('group', this.texts.label, {
      placeholder: this.texts.placeholder,
      hint: this.strings.clickToDel.trim(),
      isCounted: true,
      keep: managerOf,
    }),
  ];

  protected around = (rows: ReactNode) => (
    <>
      <MembersHeading title={this.title ?? ''} text={this.texts.text} />
      {rows}
    </>
  );

  protected async send({ group }: Roles) {
    const stored = this.record.data ?? [];
    const change = async (url: string, codes: string[]) => {
      if (codes.length)
        await ask({ url: `${url}?flag=${this.flag}`, by: 'post', body: codes, mayLackState: true });
    };
    await Promise.all([
      change(this.apis.updateMagUser, without(group, stored)),
      change(this.apis.delMagUser, without(stored, group)),
    ]);
    return this.texts.done;
  }
}

/** Who may change the group's template, or make custom ones. */
export class ManagersPage extends RoleListPage<{ companyManager?: boolean }> {
  protected flag = this.props.companyManager ? flags.group : flags.custom;
  protected title = '设置管理员';
  protected failText = '更新管理员失败';
  protected texts = {
    text: '管理员可进行模板的修改',
    label: '选择管理人员',
    placeholder: '请选择管理人员',
    done: '设置管理员成功',
  };
}

/** Who hears of every epidemic event. */
export class NotifiedPage extends RoleListPage {
  protected flag = flags.events;
  protected title = '设置通知人';
  protected failText = '更新通知人失败';
  protected texts = {
    text: '通知人可收到事件报送通知及邮件',
    label: '选择通知人员',
    placeholder: '请选择通知人员',
    done: '设置通知人成功',
  };
}
