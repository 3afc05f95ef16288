import { employeesOf, findEmployee } from '../company/employees';
import { type Feature, ok, refuse, type World } from '../types';
import { completeGoal, goalsToday, monthOfGoals, removeGoals, saveGoal } from './goals';
import { pick, pointsOf } from './points';

/** Who likes whose points. Some have been liked before. */
const likesOf = (world: World) =>
  world.slice('pointLikes', () => {
    const staff = employeesOf(world).filter(({ logonName }) => logonName !== 'zhouyu');
    return new Map(
      staff.map(({ id }, at) => [
        id,
        new Set(
          staff.filter((_, other) => (at + other * 3) % (4 + ((at * 7) % 13)) === 0).map((each) => each.id),
        ),
      ]),
    );
  });

const points: Feature = ({ on }) => {
  on('TROfficeApi', 'GET Integral/GetMyIntegralInfo', ({ world, user }) => ok(pointsOf(world, user!)));
  on('TROfficeApi', 'POST Integral/PickIntegral', ({ world, user, query }) =>
    pick(pointsOf(world, user!), query.module, query.type, Number(query.useTime))
      ? ok()
      : refuse('积分已领取或任务未完成'),
  );

  on('TROfficeApi', 'GET Integral/getRanking', ({ world, user }) => {
    const likes = likesOf(world);
    const rows = employeesOf(world).map((employee) => ({
      userCode: employee.id,
      name: employee.displayName,
      total: pointsOf(world, employee).total,
      likeTotal: likes.get(employee.id)?.size ?? 0,
      myIsLike: likes.get(employee.id)?.has(user!.id) ?? false,
    }));
    return ok(rows.sort((one, other) => other.total - one.total));
  });
  on('TROfficeApi', 'GET Integral/likeRanking', ({ world, user, query }) => {
    if (!findEmployee(world, query.code)) return refuse('该同事不存在');
    const likes = likesOf(world);
    const own = likes.get(query.code) ?? new Set();
    if (query.like === '1') own.add(user!.id);
    else own.delete(user!.id);
    likes.set(query.code, own);
    return ok();
  });

  on('TROfficeApi', 'GET MyGoal/GetMyGoals', ({ world, user }) => ok(goalsToday(world, user!)));
  on('TROfficeApi', 'GET MyGoal/GoalCalendar', ({ world, user, query }) =>
    ok(monthOfGoals(world, user!, Number(query.year), Number(query.month))),
  );
  on('TROfficeApi', 'POST MyGoal/SaveMyGoal', ({ world, user, body }) => {
    const { title, reminder = null, id } = body ?? {};
    if (!title || title.length > 6) return refuse('目标名称应为1至6个字');
    return saveGoal(world, user!, { title, reminder }, id) ? ok() : refuse('目标已被删除');
  });
  on('TROfficeApi', 'POST MyGoal/CompleteGoal', ({ world, user, body }) =>
    completeGoal(world, user!, body?.id, body?.goalStatus === true) ? ok() : refuse('目标已被删除'),
  );
  on('TROfficeApi', 'POST MyGoal/DelGoals', ({ world, user, body }) => {
    if (!Array.isArray(body)) return refuse('请选择目标');
    removeGoals(world, user!, body);
    return ok();
  });
};
export default points;
