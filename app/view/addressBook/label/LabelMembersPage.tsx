import { photoOf } from '@app/components/addressBook/Avatar';
import { keyOf, type PersonEntry } from '@app/services/personSelection';
import { nameOf } from '@app/services/tools/plainName';
import { GroupPage, type GroupParams } from '../GroupPage';

interface LabelMembersParams extends GroupParams {
  /** Told after each removal: the key of the group, and who is left. */
  callBackLabelData?: (code: string, left: PersonEntry[]) => void;
  callBackOrgData?: (id: string, left: PersonEntry[]) => void;
}

/** The members behind a label or organisation, to leave some of them out of another label. */
export class LabelMembersPage extends GroupPage<LabelMembersParams> {
  protected open = (member: PersonEntry) =>
    this.router.jumpToPage('addressBookDetail', {
      canshu: keyOf(member),
      headUrl: photoOf(member),
      isEdit: true,
    });

  protected async remove(member: PersonEntry) {
    if (await this.confirmed('确定删除此成员?', { title: nameOf(member) })) {
      this.leaveOut(member);
      const { callBackLabelData, callBackOrgData } = this.props;
      const left = this.members.rows.map((row) => ({ ...row, userCode: keyOf(row) }));
      (callBackLabelData ?? callBackOrgData)?.(keyOf(this.group), left);
    }
  }
}
