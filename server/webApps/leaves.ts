import { randomUUID } from 'node:crypto';
import { type Account, type Call, ok, refuse, type World } from '../types';

interface Leave {
  id: string;
  kind: string;
  span: string;
  days: string;
  reason: string;
}

const leavesOf = (world: World) => world.slice('webFlowLeaves', () => new Map<string, Leave[]>());
/** A page that was opened by a signed-in user may speak for them. */
const openPages = (world: World) => world.slice('webFlowPages', () => new Map<string, Account>());

export function keyFor(world: World, user: Account): string {
  const key = randomUUID();
  openPages(world).set(key, user);
  return key;
}

export function changeLeaves({ world, body }: Call) {
  const user = openPages(world).get(body?.key);
  if (!user) return refuse('登录已失效，请重新打开页面');
  const { add, remove } = body;
  const former = leavesOf(world).get(user.id) ?? [];
  if (add && former.some(({ span }) => span === add.span)) return refuse('所选日期已有申请，请勿重复提交');
  const kept = former.filter(({ id }) => id !== remove);
  const leaves = add ? [{ ...add, id: randomUUID() }, ...kept] : kept;
  leavesOf(world).set(user.id, leaves);
  return ok(leaves);
}
