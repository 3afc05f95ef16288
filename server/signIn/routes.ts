import { addressOf, distance } from '@phone/business/map/geography';
import dayjs from 'dayjs';
import { personal } from '../lists';
import { type Call, type Feature, ok, refuse } from '../types';
import { type Day, dayOf, daysOf, isIrregular, office, type Punch } from './days';
import { remindersOf } from './reminders';

/** Where people clock in: within so many metres of the head office. */
const place = { latitude: 39.9087, longitude: 116.4605 };
const RANGE = 500;

const isInRange = ({ body }: Call) =>
  distance({ latitude: Number(body?.Lat), longitude: Number(body?.Lng) }, place) <= RANGE;

interface Speed {
  isEnable: boolean;
  offWorkIsOn: boolean;
}
const speedOf = ({ world, user }: Call) =>
  personal<Speed>('speedPunch', () => [{ isEnable: true, offWorkIsOn: true }])(world, user!)[0];

/** The text in front of a refusal tells the app what to offer. */
const OUT_OF_RANGE = '[NotInRange]当前位置不在打卡范围内';

function punch(call: Call) {
  const { body, world, user } = call;
  const now = dayjs(world.now());
  const time = now.format('HH:mm');
  const isOff = now.hour() >= 12;
  const { am, pm } = dayOf(world, user!, now.format('YYYY-MM-DD'));
  const half = isOff ? pm : am;
  const isNear = isInRange(call);
  if (body.IsQuickPunch) {
    const { isEnable, offWorkIsOn } = speedOf(call);
    const isTime = isOff ? offWorkIsOn && time >= '17:30' : isEnable && time >= '07:00';
    if (!isTime || !isNear || half.punchTime) return ok({ isRedirect: false, msg: '' });
  }
  if (!isNear && !body.IsUnusual) return refuse(OUT_OF_RANGE);
  if (!isOff && am.punchTime) {
    return ok({ isRedirect: false, msg: `您今天${am.punchTime}已打上班卡，如需更新请到“我的考勤”` });
  }
  record(half, call, isNear, isOff, time);
  return ok({
    isRedirect: true,
    currentTime: now.format('YYYY-MM-DD HH:mm:ss'),
    punchType: isOff ? 1 : 0,
    msg: '',
  });
}

function record(half: Punch, { body }: Call, isNear: boolean, isOff: boolean, time: string) {
  Object.assign(half, {
    isPunch: true,
    isValid: true,
    standardAddress: isNear ? office : '',
    punchAddress: body.Address,
    punchTime: time,
    isRegular: isNear && isIrregular(isOff, time),
    isUnusual: !isNear,
    unusualType: isNear ? '' : body.UnusualType,
    unusualDesc: isNear ? '' : body.UnusualDesc,
    code: half.code || crypto.randomUUID(),
  });
}

/** All days of a month. */
function monthOf({ world, user }: Call, text: string): Day[] {
  const first = dayjs(new Date(text.replaceAll('-', '/')));
  return Array.from({ length: first.daysInMonth() }, (_, at) =>
    dayOf(world, user!, first.add(at, 'day').format('YYYY-MM-DD')),
  );
}

const kinds: Array<[name: string, of: (day: Day) => Punch[]]> = [
  ['迟到', ({ am }) => (am.isRegular ? [am] : [])],
  ['早退', ({ pm }) => (pm.isRegular ? [pm] : [])],
  ['异常打卡', ({ am, pm }) => [am, pm].filter(({ isUnusual }) => isUnusual)],
  ['未打卡', ({ am, pm }) => [am, pm].filter(({ isPunch }) => !isPunch)],
];

const rowsOf = ({ world, user }: Call, month: string) => {
  const first = dayjs(new Date(`${month.replaceAll('-', '/')}/1`)).format('YYYY-MM');
  return daysOf(world, user!)
    .filter(({ day, am, pm }) => day.startsWith(first) && (am.punchTime || pm.punchTime))
    .reverse();
};
const pageOf = <T>(rows: T[], page: string, size: string) =>
  rows.slice(Number(page) * Number(size), (Number(page) + 1) * Number(size));

const attendance: Feature = ({ on }) => {
  // The address service answers without the usual envelope.
  on('MoaPublicHost', 'GET mapservice/geocoder', ({ query }) => ({
    success: true,
    data: {
      formatted_address: addressOf({ latitude: Number(query.lat), longitude: Number(query.lng) }).address,
    },
  }));
  on('TROfficeApi', 'POST Sign/Punch', punch);
  on('TROfficeApi', 'POST Sign/IsInRangeNew', (call) => ok({ isHaveUnit: true, isInRange: isInRange(call) }));
  on('TROfficeApi', 'GET Sign/GetResultByMonth', (call) => ok(monthOf(call, call.query.month)));
  on('TROfficeApi', 'POST Sign/UpdatePunch', (call) => {
    const now = dayjs(call.world.now());
    const { am } = dayOf(call.world, call.user!, now.format('YYYY-MM-DD'));
    if (!am.punchTime || am.code !== call.body.code) return refuse('没有可更新的打卡记录');
    if (now.hour() >= 12) return refuse('已过上班卡更新时间');
    record(am, call, isInRange(call), false, now.format('HH:mm'));
    return ok();
  });
  on('TROfficeApi', 'POST Sign/UpdateUnusual', ({ body, world, user }) => {
    const day = dayOf(world, user!, dayjs(body.PunchDate).format('YYYY-MM-DD'));
    const half = body.PunchType === 0 ? day.am : day.pm;
    // Who says why there is no punch has an entry without a time.
    if (!half.isPunch) Object.assign(half, { isPunch: true, isUnusual: true, code: crypto.randomUUID() });
    Object.assign(half, { unusualType: body.UnusualType, unusualDesc: body.UnusualDesc });
    return ok();
  });
  on('TROfficeApi', 'GET Sign/GetResultByMonthv1', (call) => {
    const today = dayjs(call.world.now()).format('YYYY-MM-DD');
    const month = monthOf(call, call.query.month).filter(
      ({ day }) => day < today && dayjs(day).day() % 6 !== 0,
    );
    const groups = kinds.map(([untype, halves]) => ({
      untype,
      data: month.flatMap((day) =>
        halves(day).map((half) => ({
          pdate: day.day,
          wd: `星期${'日一二三四五六'[dayjs(day.day).day()]}`,
          ptime: half.punchTime,
          desc: half.unusualDesc,
        })),
      ),
    }));
    return ok(groups.filter(({ data }) => data.length));
  });
  on('TROfficeApi', 'GET Sign/QueryComparePurchList', (call) =>
    pageOf(rowsOf(call, call.query.queryMonth), call.query.page1, call.query.pagesize).map(
      ({ day, am, pm }) => ({
        creatTime: day,
        amSignTime: am.punchTime,
        pmSignTime: pm.punchTime,
      }),
    ),
  );
  on('TROfficeApi', 'GET Sign/PunchList', (call) => {
    const punches = rowsOf(call, call.query.queryMonth).flatMap(({ day, am, pm }) =>
      [pm, am]
        .filter(({ punchTime }) => punchTime)
        .map(({ punchTime, punchAddress }) => ({
          creatTime: day,
          signTime: punchTime,
          signAddress: punchAddress,
        })),
    );
    return pageOf(punches, call.query.page, call.query.pagesize);
  });

  on('TROfficeApi', 'GET Sign/GetUserPunchQuickSetting', (call) => ok(speedOf(call)));
  on('TROfficeApi', 'POST Sign/SaveUserPunchQuickSetting', (call) => {
    const { IsEnable, Flag } = call.body;
    speedOf(call)[Flag === 0 ? 'isEnable' : 'offWorkIsOn'] = IsEnable;
    return ok();
  });
  on('TROfficeApi', 'GET Sign/GetUserPunchRemindSetting', (call) => ok(remindersOf(call.world, call.user!)));
  on('TROfficeApi', 'POST Sign/SaveUserPunchRemindSetting', (call) => {
    const [{ RemindTime, ...changed }] = call.body;
    const reminder = remindersOf(call.world, call.user!).find(({ code }) => code === changed.code);
    if (!reminder) return refuse('提醒不存在');
    Object.assign(reminder, changed, RemindTime && { remindTime: RemindTime });
    return ok();
  });
  // Which city the user works from, for the market research.
  on('TROfficeApi', 'GET ResearchData/UrbanChange', () => ok());
};
export default attendance;
