import { FormPage, rowsOf } from '@app/components/form';
import { eventBus } from '@app/services/events';
import { globals } from '@app/services/globals';
import { ask, Declined, Refusal } from '@app/services/request/ask';
import { Delivery } from '@app/services/request/delivery';
import type { ActivityDetail, ActivitySummary } from '../activities';
import { EnroleeRows } from './EnroleeRows';
import { type Enrolee, isSame, newEnrolee, problemWith } from './enrolees';

interface EnrolParams {
  ActivityCode: string;
  /** For the page that tells of the success. */
  data: ActivitySummary;
}

interface Enrolment {
  userList: readonly Enrolee[];
}

const { own } = rowsOf<Enrolment>();

/** The user's own record may be newer than the draft. */
function asUser(): Enrolee {
  const { displayName = '', mp = '' } = globals.userInfo ?? {};
  return { ...newEnrolee, UserName: displayName, PhoneNumber: mp };
}

/** The user enrols in an activity, alone or with others. */
export class ActivityEnroll extends FormPage<'activityNew', EnrolParams, Enrolment> {
  state = this.begin({ userList: [asUser()] });
  protected kept = { as: 'activityEnrolment', of: this.props.ActivityCode };
  protected sending = { text: '完成', isInBar: true };
  protected failText = '请求失败';

  /** Those who were enrolled although the answer was lost. */
  private enrolled = async ({ UserList }: { UserList: readonly Enrolee[] }) => {
    const url = this.apis.urlForActiveInfo + this.props.ActivityCode;
    const { isApply, applyUserList = [] } = (await ask<ActivityDetail>({ url })) ?? {};
    const names = applyUserList.flatMap(({ userName }) => userName ?? []);
    // Where nobody is named, whoever takes part came with the others.
    const takesPart = ({ UserName }: Enrolee) => !names.length || names.includes(UserName);
    return isApply && UserList.slice(1).every(takesPart) ? UserList : undefined;
  };

  protected delivery = new Delivery(this.enrolled);
  protected rows = () => [
    own('userList', '报名人员', {
      draw: (people: readonly Enrolee[], set) => (
        <EnroleeRows people={people} onChange={set} wrong={this.wrongPlace} />
      ),
    }),
  ];

  private get wrongPlace() {
    const [, place] = this.state.wrong?.split('.') ?? [];
    return place === undefined ? undefined : Number(place);
  }

  protected problemIn({ userList }: Enrolment) {
    const problem = problemWith(userList);
    return problem && { text: problem.text, at: `userList.${problem.place}` };
  }

  protected async send({ userList: [, ...companions] }: Enrolment) {
    const { ActivityCode, data } = this.props;
    const UserList = [asUser(), ...companions];
    let isDone = false;
    const answer = await this.delivery.send<{ success?: unknown[] }>(async (enrolled) => {
      isDone = !!enrolled;
      // Only the organiser can take them out again.
      const others = enrolled?.filter((one) => !UserList.some((each) => isSame(one, each))) ?? [];
      const names = others.map(({ UserName }) => UserName).join('、');
      const question = `${names}已报名成功，如需取消请联系主办方。是否继续为其他人员报名？`;
      if (names && !(await this.confirmed(question))) throw new Declined();
      const url = this.apis.urlForActivityEnroll;
      return { url, by: 'post', mayLackState: true, body: { UserList, ActivityCode } };
    });
    const applyCount = answer?.success?.length || (isDone ? UserList.length : 0);
    if (!applyCount) throw new Refusal('本次报名不成功');
    eventBus.emit('addEnrollData', { ActivityCode, applyCount });
    eventBus.emit('updateDataDetail');
    return () => this.router.jumpToPage('activeComplete', { title: '报名成功', data });
  }
}
