/*
 * Serves the visits to customers: the log of a customer, single records, saving, deleting and the
 * check for clashing times. The handlers work on the array from visitsOf and change it in place,
 * so the statistics and logs see the result at once. A visit may be changed or deleted by its
 * creator and also by the creator of its customer.
 */
import { calendarOf } from '../scheduleManage/store';
import { type Call, ok, type Routes, refuse } from '../types';
import { findCustomer, isOwn, logOf, minuteText, nowText, type Visit, visitNumber, visitsOf } from './store';
import { interviewStyles } from './tables';

/** Whether somebody is at another visit then, or has something else in the calendar. */
function clashes({ world, query }: Call) {
  const { visitRecordCode, visitTime, visitEndTime, visitorCode } = query;
  // The visit being edited is left out, or it would clash with its own old times.
  const others = visitsOf(world)
    .filter(({ visitCode, creatorCode }) => creatorCode === visitorCode && visitCode !== visitRecordCode)
    .map((visit) => ({ start: visit.visitTime, end: visit.visitEndTime }));
  // Touching ends do not clash: 10:00 to 11:00 and 11:00 to 12:00 go together, while 10:30 to
  // 11:30 clashes with both. The text comparison needs times in the form of the stored ones.
  return [...others, ...calendarOf(world, visitorCode)].some(
    ({ start, end }) => start < visitEndTime && end > visitTime,
  );
}

function save({ world, user, body }: Call) {
  // Both spellings are taken out of the body; the value of the capitalised one is stored, under
  // the name with the small letter.
  const { interviewStyleCode, InterviewStyleCode, ...sent } = body ?? {};
  const customer = findCustomer(world, sent.customerCode);
  if (!customer) return refuse('该客户已被删除');
  const visits = visitsOf(world);
  const known = visits.find(({ visitCode }) => visitCode === sent.visitCode);
  // A code that finds nothing is refused, so a visit deleted meanwhile does not come back as a new
  // one.
  if (sent.visitCode && !known) return refuse('该拜访记录已被删除');
  if (known && !isOwn(user!, known) && !isOwn(user!, customer)) return refuse('您没有修改该拜访记录的权限');
  const written: Visit = {
    ...sent,
    visitTime: minuteText(sent.visitTime),
    visitEndTime: minuteText(sent.visitEndTime),
    interviewStyleCode: InterviewStyleCode,
    interviewStyleName: interviewStyles.find(({ code }) => code === InterviewStyleCode)?.name ?? '',
  };
  // Alters the object that the list already holds; fields that were not sent keep their values.
  if (known) Object.assign(known, written, { modifyTime: nowText(world) });
  else {
    // Counted before the push, hence the 1: with 12 visits stored the new one gets 013.
    const number = visitNumber(written.visitTime, visits.length + 1);
    const own = { creatorCode: user!.id, creatorName: user!.displayName };
    // Creator, code and number come after the sent fields and so win over them.
    visits.push({
      ...written,
      ...own,
      visitCode: `V${crypto.randomUUID().slice(0, 8)}`,
      visitNumber: number,
    });
  }
  return ok(null, '保存成功');
}

function remove({ world, user, query }: Call) {
  const visits = visitsOf(world);
  const visit = visits.find(({ visitCode }) => visitCode === query.visitRecordCode);
  if (!visit) return refuse('该拜访记录已被删除');
  const customer = findCustomer(world, visit.customerCode);
  // If the customer is not found, the right to delete rests with the visit's creator alone.
  if (!isOwn(user!, visit) && !(customer && isOwn(user!, customer)))
    return refuse('您没有删除该拜访记录的权限');
  visits.splice(visits.indexOf(visit), 1);
  return ok();
}

/** What happened with each customer, and the visits that tell of it. */
export function visitRoutes({ on }: Routes) {
  on('BrantelGroupWebApi', 'GET Capital/CustomerMgmt/GetCustomerLogs', ({ world, query }) => {
    const customer = findCustomer(world, query.customerCode);
    return customer ? ok(logOf(world, customer)) : refuse('该客户已被删除');
  });
  on('BrantelGroupWebApi', 'GET Capital/CustomerMgmt/GetCustomerVisitRecord', ({ world, query }) => {
    const visit = visitsOf(world).find(({ visitCode }) => visitCode === query.visitCode);
    return visit ? ok(visit) : refuse('该拜访记录已被删除');
  });
  // Unlike its neighbours this route answers with the bare visit, or null, without the wrapping of
  // ok.
  on(
    'BrantelGroupWebApi',
    'GET Capital/CustomerStatis/GetCustomerVisit',
    ({ world, query }) => visitsOf(world).find(({ visitCode }) => visitCode === query.code) ?? null,
  );
  on('BrantelGroupWebApi', 'GET Capital/CustomerMgmt/GetInterviewStyles', () => ok(interviewStyles));
  // Here ok means that there is a clash, and the refusal without a message that the time is free.
  on('BrantelGroupWebApi', 'GET Capital/CustomerMgmt/HasCalendarConflict', (call) =>
    clashes(call) ? ok() : refuse(''),
  );
  on('BrantelGroupWebApi', 'POST Capital/CustomerMgmt/SaveCustomerVisitRecord', save);
  on('BrantelGroupWebApi', 'GET Capital/CustomerMgmt/DeleteCustomerVisitRecord', remove);
}
