import { HeadedPostsPage } from '../post/HeadedPostsPage';
import { type CircleInfo, type CirclePost, OWN, userTypeOf } from '../records';
import { CircleDetailsHeader } from './CircleDetailsHeader';
import { isIn, type JoinReply, joinCircle } from './joinCircle';

interface CircleDetail {
  viewmode?: CircleInfo;
  actives?: CirclePost[];
  /** The user administers the circle. */
  isAdmin?: boolean;
}

/** A circle with its posts. */
export class CircleDetailsPage extends HeadedPostsPage<{ circle_id: string }> {
  protected heading = '圈子详情';
  private circle?: CircleInfo;
  private isAdmin = false;

  protected posts = this.postRows<CircleDetail>({
    url: () => this.apis.circlesDetail,
    size: 10,
    hasNoTime: true,
    wanted: () => ({ id: this.props.circle_id }),
    rowsOf: (detail) => detail?.actives,
    arrived: (detail) => {
      this.circle = detail?.viewmode ?? this.circle;
      this.isAdmin = detail?.isAdmin ?? this.isAdmin;
      this.forceUpdate();
    },
    failed: this.tell,
  });

  private get isOwn() {
    return userTypeOf(this.circle?.creator) === OWN;
  }

  protected deeds() {
    const { circle, isOwn, isAdmin } = this;
    if (!circle) return {};
    return {
      ...(circle.currentUserIsJoin && !isOwn && { 退出圈子: this.withdraw }),
      ...((isOwn || isAdmin) && { 编辑圈子: this.edit, 解散圈子: this.askToRemove }),
    };
  }

  protected removal = () => ({
    url: this.apis.dismissCircle,
    id: this.props.circle_id,
    isOwn: this.isOwn,
    question: '确认解散此圈子 ？',
    reason: ['解散原因', '请输入解散原因'] as [string, string],
  });

  private withdraw = () =>
    this.leaveBy({
      url: this.apis.withdrawCircle,
      by: 'get',
      mayLackState: true,
      body: { CircleID: this.props.circle_id },
    });

  private edit = () =>
    this.router.jumpToPage('createCircle', {
      editor: true,
      circle: this.circle,
      refreshCallback: this.changed,
    });

  private join = () =>
    this.submit<JoinReply>({
      ...joinCircle(this.props.circle_id),
      accepted: (reply) => isIn(reply) && this.props.refreshCallback?.(),
      done: (reply) => (isIn(reply) ? this.reload() : this.toast('已提交申请')),
    });

  protected renderHead() {
    return this.circle && <CircleDetailsHeader circle={this.circle} join={this.join} />;
  }
}
