/*
 * Registers the routes for step counts, rankings, likes and badges; the handlers take user, query
 * and body from the call and leave the reckoning to the step and badge functions. Steps that a
 * phone posts take the place of the computed figure for that person and day, so they show in
 * rankings, week sums and achievements alike. Likes of a person's day are one stored Set, which
 * the thumb route changes in place and which the ranking and the day and week results count.
 */
import { findEmployee } from '../company/employees';
import { pageOf } from '../lists';
import { type Feature, ok, Reply, refuse } from '../types';
import { badgePicture, badgesFor, newBadgesFor } from './badges';
import {
  achievementsOf,
  DAY,
  daysBefore,
  departmentsOf,
  isDepartment,
  keepSteps,
  likersOf,
  rankingOf,
  resultOf,
  stepsOn,
  weekBefore,
} from './steps';

/**
 * Tests the shape alone. A missing value becomes the text "undefined" and fails.
 */
const isDay = (text: unknown): text is string => /^\d{4}-\d\d-\d\d$/.test(String(text));

const sport: Feature = ({ on, open }) => {
  on('TROfficeApi', 'POST Sport/ImpUserSportSteps', ({ world, body }) => {
    // A later post for the same person and day replaces the earlier count and is not added to it.
    keepSteps(world, String(body.UserId), body.SportDate, Number(body.Steps));
    return ok();
  });
  on('TROfficeApi', 'GET Sport/GetMyDepartments', ({ user }) =>
    ok(departmentsOf(user!).map(({ id, name }) => ({ departmentId: id, departmentName: name }))),
  );

  on('TROfficeApi', 'GET Sport/rankList', ({ world, user, query }) => {
    const { date, id } = query;
    // An empty id means the whole company, while an unknown one is refused instead of giving an
    // empty ranking.
    if (!isDay(date) || (id && !isDepartment(id))) return refuse('查询条件有误');
    // The whole ranking is needed before paging: the total and the user's own place count rows
    // outside the page, too. A user who is not in the chosen department gets place 0, from -1 + 1.
    const all = rankingOf(world, [date], id);
    return ok({
      list: pageOf(all, query).map((row) => {
        // Looked up for the rows of the page only, because the first lookup of a person and day
        // also draws and stores its likers.
        const likers = likersOf(world, row.id, date);
        return { ...row, thumbs: likers.size, isThumbed: likers.has(user!.id) };
      }),
      total: all.length,
      rankNum: all.findIndex((row) => row.id === user!.id) + 1,
    });
  });
  on('TROfficeApi', 'POST Sport/thumb', ({ world, user, body }) => {
    const { thumberId, sportDate, mark } = body ?? {};
    if (!findEmployee(world, thumberId) || !isDay(sportDate)) return refuse('该同事不存在');
    const likers = likersOf(world, thumberId, sportDate);
    // This is the stored Set itself, so the change lasts, and liking twice counts once. Only the
    // number 1 likes; other marks take the like back.
    if (mark === 1) likers.add(user!.id);
    else likers.delete(user!.id);
    return ok();
  });

  on('TROfficeApi', 'GET Sport/GetCurUserDaySportInfo', ({ world, user, query }) =>
    isDay(query.sportDate) ? ok(resultOf(world, user!, [query.sportDate])) : refuse('日期格式有误'),
  );
  on('TROfficeApi', 'GET Sport/GetCurUserWeekSportInfo', ({ world, user, query }) => {
    // Keeps the first ten characters, so "2024-05-06T00:00:00" is compared as "2024-05-06".
    const first = String(query.weekStart).slice(0, DAY.length);
    // This week and the 59 before it. A date that is not the Monday of one of them finds no week
    // and is refused.
    const weeks = Array.from({ length: 60 }, (_, at) => weekBefore(world, at));
    const week = weeks.find((each) => each.first === first);
    return week ? ok(resultOf(world, user!, week.days)) : refuse('日期格式有误');
  });
  on('TROfficeApi', 'GET Sport/GetUserNDayBeforeSportSteps', ({ world, user, query }) => {
    // Missing, zero or unreadable counts become 7. The answer is keyed by day, today first.
    const days = daysBefore(world, Number(query.nDaysBefore) || 7);
    return ok(Object.fromEntries(days.map((day) => [day, stepsOn(world, user!.id, day)])));
  });
  // Newest week first. The sum of the current week stops at today, although its weekEnd already
  // names the coming Sunday.
  on('TROfficeApi', 'GET Sport/GetUserNWeekBeforeSportSteps', ({ world, user, query }) =>
    ok(
      Array.from({ length: Number(query.nWeeksBefore) || 4 }, (_, at) => weekBefore(world, at)).map(
        ({ days, first, last }) => ({
          weekStart: `${first}T00:00:00`,
          weekEnd: `${last}T00:00:00`,
          steps: days.reduce((sum, day) => sum + stepsOn(world, user!.id, day), 0),
        }),
      ),
    ),
  );
  on('TROfficeApi', 'GET Sport/MyAchievement', ({ world, user }) => ok(achievementsOf(world, user!)));

  on('TROfficeApi', 'GET Sport/GetBadage', (call) => ok(newBadgesFor(call)));
  on('TROfficeApi', 'GET Sport/MyBadges', (call) => ok(badgesFor(call)));
  open(
    'TROfficeApi',
    'GET Sport/BadgePicture',
    ({ query }) =>
      new Reply(200, badgePicture(Number(query.badge), query.won === '1'), {
        'content-type': 'image/svg+xml',
        'cache-control': 'max-age=3600',
      }),
  );
};
export default sport;
