/*
 * Handles joining, leaving, founding, changing and dismissing circles. A circle that asks for
 * consent turns a join into a message to its creator, and that message is the application: its
 * msgView tells whether it is still open, and answer closes it. Members are stored as user ids on
 * the circle. The creator stays among them, because save puts the creator in and leaving is
 * refused to the creator.
 */
import { messagesOf } from '../message/store';
import { type Call, ok, type Routes, refuse } from '../types';
import { ANSWERED, APPLICATION, notify } from './notices';
import { type Circle, circleOf, isCircleAdmin, newId, nowText } from './store';

const GONE = '该圈子已解散';
/** The message centre opens the circle from such a message. */
const ABOUT_CIRCLE = { mj: 3 };

const circleBy = ({ world }: Call, id: unknown) => circleOf(world).circles.find((each) => each.id === id);

/**
 * A message without a view is read as an empty object, whose missing mt matches no application.
 */
const isOpenApplication = (msgView: string) => Number(JSON.parse(msgView || '{}').mt) === APPLICATION;

function join(call: Call) {
  const { world, user, query } = call;
  const circle = circleBy(call, query.CircleID);
  if (!circle) return refuse(GONE);
  const { id: creator, displayName: creatorName } = user!;
  if (circle.members.includes(creator)) return refuse('您已在圈子中');
  // Without the need for consent the user is in at once and gets 0; otherwise 1 tells that the
  // application is on its way.
  if (!circle.agreeJoin) {
    circle.members.push(creator);
    return ok(0, 'success.');
  }
  // An answered application no longer counts, so someone who was turned down can apply again.
  const isWaiting = messagesOf(world, circle.creator).some(
    (each) => each.meetingCode === circle.id && each.creator === creator && isOpenApplication(each.msgView),
  );
  if (isWaiting) return refuse('您已提交过申请，请等待圈主同意');
  notify(
    world,
    circle.creator,
    {
      messageTitleName: '入圈申请',
      messageContent: `${creatorName}申请加入您的圈子“${circle.title}”。`,
      meetingCode: circle.id,
      creator,
      creatorName,
    },
    { mt: APPLICATION, ...ABOUT_CIRCLE },
  );
  return ok(1, '已提交申请');
}

/** The answer to an application; it stays written on the message. */
function answer(call: Call) {
  const { world, user, body } = call;
  // Looks through the user's own messages, so an application can be answered by the one it was
  // sent to.
  const message = messagesOf(world, user!.id).find(({ code }) => code === body?.msgID);
  if (!message) return refuse('该申请不存在');
  if (!isOpenApplication(message.msgView)) return refuse('该申请已处理');
  const circle = circleBy(call, message.meetingCode);
  if (!circle) return refuse(GONE);
  const { creator: applicant } = message;
  const isAccepted = body.Agree === true;
  // Closes the application, and a second answer is then refused above. It comes after the check
  // for the circle, so a dismissed circle leaves the message as it was.
  message.msgView = JSON.stringify({ mt: ANSWERED, ag: isAccepted ? 1 : 0, ...ABOUT_CIRCLE });
  // The applicant may have become a member by another way since applying, such as through save.
  if (isAccepted && !circle.members.includes(applicant)) circle.members.push(applicant);
  notify(
    world,
    applicant,
    {
      messageTitleName: '入圈申请',
      messageContent: `圈主${isAccepted ? '已同意' : '未同意'}您加入圈子“${circle.title}”。`,
      meetingCode: circle.id,
    },
    { mt: 1, ...ABOUT_CIRCLE },
  );
  return ok();
}

function save(call: Call) {
  const { world, user, body } = call;
  const { ID, Title: title, Describe: describe, Img: img = '', Find, AgreeJoin, Members } = body ?? {};
  if (!title || !describe || !Members?.length) return refuse('请填写圈子名称、描述和成员');
  const entered = { title, describe, img, find: Find === true, agreeJoin: AgreeJoin === true };
  // The set drops repeated ids: creator A with the members B, A, B gives A, B.
  const membersWith = (creator: string) => [
    ...new Set([creator, ...Members.map((member: { ID: string }) => member.ID)]),
  ];
  if (!ID) {
    const creator = user!.id;
    const circle: Circle = {
      id: newId(),
      creator,
      createTime: nowText(world),
      members: membersWith(creator),
      ...entered,
    };
    circleOf(world).circles.push(circle);
    return ok();
  }
  const circle = circleBy(call, ID);
  if (!circle) return refuse(GONE);
  if (circle.creator !== user!.id && !isCircleAdmin(user)) return refuse('您无权修改此圈子');
  // The entered list replaces the old one, so anyone missing from it is out, applicants accepted
  // meanwhile included. The circle's creator is put in, not the administrator who may be saving.
  Object.assign(circle, entered, { members: membersWith(circle.creator) });
  return ok();
}

function dismiss(call: Call) {
  const { world, user, body } = call;
  const circle = circleBy(call, body?.id);
  if (!circle) return refuse(GONE);
  // The request says in which role it comes: as administrator the user needs that right, otherwise
  // they must be the creator.
  if (body.isAdmin ? !isCircleAdmin(user) : circle.creator !== user!.id) return refuse('您无权解散此圈子');
  const records = circleOf(world);
  // A new array takes the place of the old one, so it has to be set on the records. The circle
  // held here still has the members to notify.
  records.circles = records.circles.filter((each) => each !== circle);
  const messageContent = body.isAdmin
    ? `圈子“${circle.title}”已被管理员解散，原因：${body.Cause}`
    : `圈子“${circle.title}”已被圈主解散。`;
  for (const member of circle.members)
    if (member !== user!.id) notify(world, member, { messageTitleName: '圈子解散', messageContent });
  return ok();
}

/** Who belongs to a circle, and whether it is there at all. */
export function membership({ on }: Routes) {
  on('TROfficeApi', 'GET Circle/JoinCircle', join);
  on('TROfficeApi', 'GET Circle/WithdrawCircle', (call) => {
    const circle = circleBy(call, call.query.CircleID);
    if (!circle) return refuse(GONE);
    if (circle.creator === call.user!.id) return refuse('圈主不能退出圈子');
    circle.members = circle.members.filter((id) => id !== call.user!.id);
    return ok();
  });
  on('TROfficeApi', 'POST Circle/MsgJoinCircle', answer);
  on('TROfficeApi', 'POST Circle/SaveCircle', save);
  on('TROfficeApi', 'POST Circle/DismissCircle', dismiss);
  // "h" is a topic, "q" a circle.
  on('TROfficeApi', 'GET Circle/ObjectIsExist', ({ world, query: { flag, id } }) => {
    // Any flag other than "h" is looked up among the circles.
    const { topics, circles } = circleOf(world);
    const isThere = (flag === 'h' ? topics : circles).some((each) => each.id === id);
    return isThere ? ok(true) : refuse(flag === 'h' ? '该话题已被作者或管理员删除' : GONE);
  });
}
