import {
  cantCancelList,
  chooseList,
  keyOf,
  type PersonEntry,
  ruleAgainst,
  takeOut,
} from '@app/services/personSelection';
import { GroupPage, type GroupParams } from '../../GroupPage';

interface GroupMembersParams extends GroupParams {
  /** The selection has changed. */
  reloadList?: () => void;
}

/** The members of a group that is chosen as a whole. Taking one out leaves the others chosen one by one. */
export class GroupMembersPage extends GroupPage<GroupMembersParams> {
  protected remove(member: PersonEntry) {
    const refusal = ruleAgainst(member, { choosenData: [...cantCancelList().values()] });
    if (refusal) return this.toast(refusal);
    this.leaveOut(member);
    const parentID = keyOf(this.group);
    chooseList().delete(parentID);
    takeOut(member);
    for (const each of this.members.rows)
      chooseList().set(keyOf(each), { objectType: 'Users', ...each, parentID });
    this.props.reloadList?.();
  }
}
