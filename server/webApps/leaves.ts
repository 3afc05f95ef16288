import { randomUUID } from 'node:crypto';
import { type Call, ok, refuse, type World } from '../types';
import { userOfKey } from './readers';

interface Leave {
  id: string;
  kind: string;
  span: string;
  days: string;
  reason: string;
}

const leavesOf = (world: World) => world.slice('webFlowLeaves', () => new Map<string, Leave[]>());

export function changeLeaves({ world, body }: Call) {
  const user = userOfKey(world, body?.key);
  if (!user) return refuse('登录已失效，请重新打开页面');
  const { add, remove } = body;
  const former = leavesOf(world).get(user.id) ?? [];
  if (add && former.some(({ span }) => span === add.span)) return refuse('所选日期已有申请，请勿重复提交');
  const kept = former.filter(({ id }) => id !== remove);
  const leaves = add ? [{ ...add, id: randomUUID() }, ...kept] : kept;
  leavesOf(world).set(user.id, leaves);
  return ok(leaves);
}
