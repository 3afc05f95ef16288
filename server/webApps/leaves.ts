import dayjs from 'dayjs';
import { personal } from '../lists';
import { type Call, ok, refuse } from '../types';
import { daysIn, kinds } from '../vacation/kinds';
import { leavesOf } from '../vacation/leaves';
import { enter } from '../vacation/routes';
import { userOfKey } from './readers';

interface Application {
  kind: string;
  from: string;
  to: string;
  reason: string;
}

/** First days of the user's outings, which are no leaves. */
const outingsOf = personal<string>('outings', () => []);

/** Why it can't be had. */
function apply(call: Call, { kind, from, to, reason }: Application) {
  const known = kinds.find(({ attendenceItemName }) => attendenceItemName === kind);
  if (known) {
    const span = { startDate: from, startTypeCode: 'AM', endDate: to, endTypeCode: 'PM' };
    const { attendenceItemName, attendenceItemCode, countsEveryDay } = known;
    const daysCount = daysIn(span, countsEveryDay);
    const item = { ...span, attendenceItemName, attendenceItemCode, daysCount, remark: reason };
    return enter(call, [{ ...item, masterCode: '' }]);
  }
  const outings = outingsOf(call.world, call.user!);
  if (outings.includes(from)) return '所选日期已有申请，请勿重复提交';
  outings.push(from);
}

/** Also gives those that can still be withdrawn. */
export function changeLeaves(call: Call) {
  const { world, body } = call;
  const user = userOfKey(world, body?.key);
  if (!user) return refuse('登录已失效，请重新打开页面');
  const problem = body.add && apply({ ...call, user }, body.add);
  if (problem) return refuse(problem);
  const leaves = leavesOf(world, user);
  const at = leaves.findIndex(({ code }) => code === body.remove);
  if (at >= 0) leaves.splice(at, 1);
  const today = dayjs(world.now()).format('YYYY-MM-DD');
  return ok(
    leaves
      .filter(({ items }) => items.at(-1)!.endDate >= today)
      .map(({ code, items: [{ attendenceItemName, startDate, endDate }] }) => ({
        code,
        kind: attendenceItemName,
        from: startDate,
        to: endDate,
      })),
  );
}
