import { tellCalendars } from '@app/services/events/calendars';
import { Refusal } from '@app/services/request/ask';
import { words } from '@app/services/tools/words';
import { View } from 'react-native';
import { LeaveList } from './LeaveList';
import type { LeaveRecord } from './records';

interface CheckResult {
  title?: string;
  message?: string;
}

const failed = '取消休假失败';

const nameOf = ({ details }: LeaveRecord) =>
  details
    ?.map((detail) => words`${detail.attendenceItemName} ${detail.startDate} ${detail.startTypeName}`)
    .join('\n');

/** Leaves that can still be changed or cancelled. */
export class VacationChangeList extends LeaveList {
  protected address = this.apis.GetEmployeeChangeableRecords;
  protected refusalText = '获取不到当前信息，您的基础信息和在职状态可能有误';

  private openForm = (title: string, taskType: 'change' | 'cancel', { code }: LeaveRecord) =>
    this.router.jumpToPage('applyForVacation', {
      title,
      taskType,
      vacationCode: code,
      refresh: () => this.life.isOver || this.leaves.reload(),
    });

  private cancel = (leave: LeaveRecord) =>
    this.busily(
      async () => {
        try {
          await this.leaves.removing(leave)({
            url: this.apis.CancelAttendenceLeaveDetail,
            by: 'get',
            body: { leaveCode: leave.code },
          });
        } catch (problem) {
          if (!(problem instanceof Refusal && problem.isNo)) throw problem;
          return this.refused(leave, problem.body.data);
        }
        tellCalendars();
        this.toast('取消休假成功');
        this.leaves.reload();
      },
      { failText: failed },
    );

  /** Some leaves are only cancelled by an application; of the others the first check says why not. */
  private refused(leave: LeaveRecord, results: unknown) {
    const checks: CheckResult[] = Array.isArray(results) ? results : [];
    const needsForm = checks.some(({ title }) => title === 'cancel_needRedirctCancelUrl');
    if (needsForm && !this.life.isOver) {
      this.openForm('取消休假', 'cancel', leave);
    } else this.toast(checks[0]?.message || failed);
  }

  protected actions = {
    change: (leave: LeaveRecord) => this.openForm('变更休假', 'change', leave),
    cancel: async (leave: LeaveRecord) => {
      if (await this.confirmed('确认取消本次休假吗？', { title: nameOf(leave) })) void this.cancel(leave);
    },
  };

  render() {
    return (
      <View style={this.styles.containerView}>
        {this.renderNavBar({ title: '变更休假' })}
        {this.renderLeaves()}
        {this.renderLoading()}
      </View>
    );
  }
}
