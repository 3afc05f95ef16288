import dayjs from 'dayjs';
import { employeesOf, findEmployee } from '../company/employees';
import { type Call, type Feature, ok, Reply, refuse } from '../types';
import { type Booking, bookingsOf, hasFreeTime, isDuring, keepBooking, timeText } from './bookings';
import {
  defaultUnitOf,
  equipment,
  openUnits,
  type Room,
  receptionRoomsOf,
  roomOf,
  roomPlan,
  roomsUnder,
  units,
} from './rooms';

const MISSING = '会议不存在或已取消';

/** Items for the reception form: of the meeting (1) and of the table (2). */
const supplies = [
  ...['茶水', '瓜果', '鲜花', '席卡', '欢迎屏', '矿泉水'].map((name) => ['1', '会议设备', name]),
  ...['圆桌', '分餐', '酒具', '素食', '儿童座椅'].map((name) => ['2', '用餐设备', name]),
].map(([typeCode, typeName, name], at) => ({ typeCode, typeName, name, value: String(at + 1) }));

const dayOf = (text = '') => dayjs(text).format('YYYY-MM-DD');

/** What the filter and the day's question leave out arrives as an empty text, or as two quotes. */
const given = (value = '') => (value === "''" ? '' : value);

const nameOf = ({ world }: Call, code: string) => findEmployee(world, code)?.displayName ?? '';

/** A room with its bookings of a day, as both lists show it. */
function roomEntry(call: Call, room: Room, day: string) {
  const { code, name, address, seats, equipment: names, diners, relaxing } = room;
  const plan = `${call.origin}${call.root}/to/BrantelGroupWebApi/OmbrixWebApi/Sealnew/RoomPlan?code=${code}`;
  return {
    meetingRoomCode: code,
    meetingRoom: name,
    meetingRoomAddress: address,
    userNumber: seats,
    meetingSupplyType: names.map((each) => `${each},`).join(''),
    meetingRoomMapLoadUrl: address.includes('滨江中心') ? [plan] : [],
    ...(diners && { dinerNumber: diners, enterTainmentNumber: relaxing }),
    meetinList: bookingsAt(call, code, day).map(({ start, end }) => ({
      startTime: `${start}:00`,
      endTime: `${end}:00`,
    })),
  };
}

const bookingOf = ({ world }: Call, code: string) =>
  bookingsOf(world).find((booking) => booking.code === code);

const bookingsAt = ({ world }: Call, code: string, day: string) =>
  bookingsOf(world).filter(
    (booking) => booking.roomCode === code && isDuring(booking, `${day} 00:00`, `${day} 24:00`),
  );

function freeRooms(call: Call) {
  const { orgcode, startTime, endTime, timelength, userNumber, equipment: wanted } = call.query;
  const day = dayOf(startTime);
  const [from, to] = [startTime, endTime].map((text) => timeText(text).slice(11));
  const hasSpan = from !== '00:00' || to !== '23:59';
  const hours = Number(given(timelength)) || (hasSpan ? 0.5 : 0);
  const [least = 0, most = Number.POSITIVE_INFINITY] = given(userNumber)
    .split('-')
    .filter(Boolean)
    .map(Number);
  const names = equipment
    .filter(({ enumValue }) => given(wanted).split(',').includes(enumValue))
    .map(({ description }) => description);
  const opening = `${day} ${from < '08:00' ? '08:00' : from}`;
  const closing = `${day} ${to > '18:00' ? '18:00' : to}`;
  return roomsUnder(given(orgcode)).filter(
    (room) =>
      room.seats >= least &&
      room.seats <= most &&
      names.every((name) => room.equipment.includes(name)) &&
      (!hours || hasFreeTime(bookingsAt(call, room.code, day), opening, closing, hours)),
  );
}

function ordinaryDetail(call: Call, { code, roomCode, start, end, subject, creatorCode, meeting }: Booking) {
  const { hostCode = '', serviceCode = '', guestCodes = [], topic, isSecret, contactPhone } = meeting ?? {};
  const room = roomOf(roomCode)!;
  return {
    code,
    meetingCode: code,
    subject,
    startTime: `${start}:00`,
    endTime: `${end}:00`,
    creator: { Code: creatorCode, DisplayName: nameOf(call, creatorCode) },
    meetingRoomName: room.name,
    meetingRoomLocation: room.name,
    meetingRoomLocationCode: roomCode,
    meetingCompanyCode: room.unit,
    moderatorCode: hostCode,
    moderatorName: nameOf(call, hostCode),
    serverCode: serviceCode,
    serverName: nameOf(call, serviceCode),
    meetingTopics: topic ? [{ cnName: topic }] : [],
    meetingMen: guestCodes.map((attendeeCode) => ({
      attendeeCode,
      attendeeName: nameOf(call, attendeeCode),
    })),
    iskeepSecret: isSecret ?? false,
    contactPersonID: creatorCode,
    contactPersonName: nameOf(call, creatorCode),
    contactPersonPhoneCode: contactPhone ?? '',
  };
}

function myBooking(call: Call, booking: Booking) {
  const { code, roomCode, start, end, subject, reception } = booking;
  const room = roomOf(roomCode)!;
  return {
    id: code,
    code,
    type: reception ? '特殊会议' : '普通会议',
    ...(reception ? { visitingReason: reception.visitingReason } : { subject }),
    // Of receptions the list shows the times as they are written.
    startTime: reception ? start : `${start}:00`,
    endTime: reception ? end : `${end}:00`,
    week: new Intl.DateTimeFormat('en', { weekday: 'long' }).format(dayjs(start).toDate()),
    meetingRoom: room.name,
    meetingRoomMapLoadUrl: roomEntry(call, room, dayOf(start)).meetingRoomMapLoadUrl,
  };
}

function cancel({ world }: Call, code: string) {
  const all = bookingsOf(world);
  const at = all.findIndex((booking) => booking.code === code);
  if (at < 0) return refuse(MISSING);
  all.splice(at, 1);
  return ok();
}

function cancelOwn(call: Call, code: string) {
  const booking = bookingOf(call, code);
  if (booking && booking.creatorCode !== call.user!.id) return refuse('只有预订人可以取消会议');
  return cancel(call, code);
}

/** Whoever changes a booking is its booker from then on. */
function keep(call: Call, code: string | undefined, booking: Omit<Booking, 'code' | 'creatorCode'>) {
  if (code && !bookingOf(call, code)) return refuse(MISSING);
  const kept = { ...booking, code: code || `M-${crypto.randomUUID()}`, creatorCode: call.user!.id };
  const problem = keepBooking(call.world, kept);
  return problem ? refuse(problem) : ok(kept.code);
}

const bookMeeting: Feature = ({ on, open }) => {
  const rooms = 'Sealnew/OrdinaryMeetingService';
  const meetings = 'Sealnew/Meeting';

  on('BrantelGroupWebApi', `GET ${rooms}/GetMeetingOrgList`, ({ user }) => {
    const { code = '', cnName = '' } = defaultUnitOf(user!.organizationId) ?? {};
    return ok({ defaultOrgCode: code, defaultOrgName: cnName, dataColl: units });
  });
  on('TROfficeApi', 'GET Meeting/Index', () => ({ ...ok(), obj1: openUnits.map((value) => ({ value })) }));
  on('BrantelGroupWebApi', `GET ${rooms}/GetMeetingSupplyTypeEnum`, () => ok(equipment));
  on('BrantelGroupWebApi', `GET ${rooms}/GetMeetingRoomList`, (call) =>
    ok(freeRooms(call).map((room) => roomEntry(call, room, dayOf(call.query.startTime)))),
  );
  on('BrantelGroupWebApi', `GET ${rooms}/GetMeetingRoomListSpecial`, (call) =>
    ok(
      receptionRoomsOf(call.user!.organizationId).map((room) =>
        roomEntry(call, room, dayOf(call.query.AapplyDate)),
      ),
    ),
  );
  open('BrantelGroupWebApi', 'GET Sealnew/RoomPlan', ({ query }) => {
    const room = roomOf(query.code);
    return room ? new Reply(200, roomPlan(room), { 'content-type': 'image/svg+xml' }) : new Reply(404);
  });
  on('BrantelGroupWebApi', `GET ${rooms}/GetMeetingList`, (call) =>
    ok(
      bookingsAt(call, call.query.meetingRoomCode, dayOf(call.query.meetingDate)).map((booking) => ({
        startTime: `${booking.start}:00`,
        endTime: `${booking.end}:00`,
        creatorID: booking.creatorCode,
        creatorName: nameOf(call, booking.creatorCode),
        contactPersonPhoneCode: findEmployee(call.world, booking.creatorCode)?.mobile ?? '',
        subject: booking.subject,
      })),
    ),
  );
  on('BrantelGroupWebApi', `GET ${rooms}/GetMyMeetingList`, (call) => {
    const { world, user, query } = call;
    const from = timeText(query.meetingDate);
    const own = bookingsOf(world)
      .filter((booking) => booking.creatorCode === user!.id && booking.end > from)
      .toSorted((a, b) => (a.start < b.start ? -1 : 1));
    const size = Number(query.page) || 10;
    const first = (Number(query.index) || 0) * size;
    return ok({
      data: own.slice(first, first + size).map((booking) => myBooking(call, booking)),
      total: own.length,
    });
  });

  on('TROfficeApi', 'GET Meeting/userCheck', ({ world, query }) => {
    const text = given(query.loginName).trim().toLowerCase();
    return employeesOf(world)
      .filter(({ displayName, logonName }) => text && `${displayName} ${logonName}`.includes(text))
      .map(({ id, displayName, departmentName }) => ({ id, displayName, departmentName }));
  });
  on('BrantelGroupWebApi', `POST ${meetings}/GetMeetingService`, (call) => {
    const body = call.body ?? {};
    if (!body.subject) return refuse('会议名称不能为空');
    return keep(call, body.id, {
      roomCode: body.meetingRoomLocationCode,
      start: timeText(body.startTime),
      end: timeText(body.endTime),
      subject: body.subject,
      meeting: {
        hostCode: body.moderatorID,
        serviceCode: body.serverCode,
        guestCodes: String(body.meetingMenCodeList ?? '')
          .split(';')
          .filter(Boolean),
        topic: body.meetingTopic,
        isSecret: body.iskeepSecret === true,
        contactPhone: body.contactPersonPhoneCode,
      },
    });
  });
  on('BrantelGroupWebApi', `GET ${meetings}/LoadMeetingsInfoM`, (call) => {
    const { code = call.query.Code } = call.query;
    const booking = bookingOf(call, code);
    return booking ? ok(ordinaryDetail(call, booking)) : refuse(MISSING);
  });
  on('BrantelGroupWebApi', `GET ${meetings}/DeleteMeetingService`, (call) =>
    cancelOwn(call, call.query.code),
  );
  // The page that a message opens shows the button to the meeting's creator alone.
  on('TROfficeApi', 'GET Meeting/DeleteTavrinMeetingsByCode', (call) => cancel(call, call.query.Code));

  on('BrantelGroupWebApi', `GET ${rooms}/GetMeetingSupply`, () => ok(supplies));
  on('BrantelGroupWebApi', `POST ${rooms}/ReserveMeetingSpecial`, (call) => {
    const { meetingCode, ...reception } = call.body ?? {};
    return keep(call, meetingCode, {
      roomCode: reception.meetingRoomCode,
      start: timeText(`${reception.meetingDate} ${reception.startTime}`),
      end: timeText(`${reception.meetingDate} ${reception.endTime}`),
      subject: reception.visitingReason,
      reception,
    });
  });
  on('BrantelGroupWebApi', `GET ${rooms}/GetMeetingSpecial`, (call) => {
    const booking = bookingOf(call, call.query.MeetingCode);
    // The app tells an empty answer from a refusal.
    if (!booking?.reception) return ok();
    const ids = String(booking.reception.contact ?? '')
      .split(',')
      .filter(Boolean);
    const contactName = ids.map((id) => nameOf(call, id)).join(',');
    return ok({ ...booking.reception, contactName, meetingCode: booking.code });
  });
  on('BrantelGroupWebApi', `GET ${rooms}/DeleteMeetingSpecial`, (call) =>
    cancelOwn(call, call.query.MeetingCode),
  );
};
export default bookMeeting;
