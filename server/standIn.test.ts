/*
 * Checks the server from the client's side, with real requests from a page that has a DOM. One
 * sign-in supplies the token for most calls, and the helpers build addresses from the app's own
 * host settings. Tests prepare faults or settings through the control functions, call the routes,
 * then compare the answers or the server's log. Those that hold calls or switch the puzzle on undo
 * it themselves, since later requests and sign-ins would otherwise be caught by it.
 */
import { hostAddress, readSettings } from '@app/services/config/settings';
import { clearFaults, failNext, serverLog, setServer, signIn } from '@tests/server';
import { beforeAll, expect, test } from 'vitest';

/**
 * Filled before the first test runs. The helpers read it when they are called, so it must not be
 * used while the module is still loading, for instance in the table of test.each.
 */
let headers: Record<string, string>;
beforeAll(async () => {
  headers = { Authorization: `Bearer ${(await signIn()).access_token}` };
});

const office = (path: string) => `${hostAddress('TROfficeApi')}/OmbrixWebApi/tavrinapi/${path}`;
const platform = (path: string) => `${hostAddress('TRPlatApi')}/MobileBusiness/${path}`;
const get = async (address: string) => (await fetch(address, { headers })).json();
/**
 * A FormData body goes through untouched so that fetch can write the multipart boundary itself;
 * anything else is sent as JSON text.
 */
const post = async (address: string, body?: unknown) =>
  (
    await fetch(address, {
      method: 'POST',
      headers,
      body: body instanceof FormData ? body : JSON.stringify(body),
    })
  ).json();

// The first segment names the host, the rest is the path. Differences in case, slashes and
// environment must still reach the route, while near misses must not. The constructor row covers a
// host lookup in a plain object, where an inherited property would pass for an entry.
test.each([
  ['as written', 'TROfficeApi/OmbrixWebApi/tavrinapi/Employee/GetUserInfo', 200],
  ['other case and doubled slashes', 'TROfficeApi/ombrixwebapi/TavrinApi//employee//getuserinfo', 200],
  ['path of another environment', 'TROfficeApi/TavrinOfficeApi/Employee/GetUserInfo', 200],
  ['without the own path of the host', 'TROfficeApi/Employee/GetUserInfo', 404],
  ['a path that only ends like a route', 'TROfficeApi/OmbrixWebApi/tavrinapi/My/Employee/GetUserInfo', 404],
  ['a host that is none, but a name that every object has', 'constructor/Employee/GetUserInfo', 404],
  ['another host with the same path', 'BrantelGroupWebApi/OmbrixWebApi/Employee/GetUserInfo', 404],
])('routes: %s', async (_, path, status) => {
  expect((await fetch(hostAddress(path), { headers })).status).toBe(status);
});

test('a call without a valid token is refused, an open one is not', async () => {
  // Both calls leave out the headers, so the difference in status comes from the routes
  // themselves.
  expect((await fetch(office('AddressBook/LoadChild'))).status).toBe(401);
  expect((await fetch(office('UserHeadPhoto/GetImage?userCode=10001'))).status).toBe(200);
});

test('faults strike as often as asked, in the way asked', async () => {
  const path = 'Employee/GetUserInfo';
  // Five characters are enough to tell a JSON answer from a page or an empty body. A broken
  // connection rejects in fetch or in text(), and both end up as 'no reply'.
  const answer = async () => {
    try {
      const reply = await fetch(office(path), { headers });
      return [reply.status, (await reply.text()).slice(0, 5)];
    } catch {
      return 'no reply';
    }
  };
  // Faults for one path queue up and are used in the order they were set: two calls get 503, then
  // one each gets the page, the empty body, the cut and the delay.
  await failNext(path, { status: 503, times: 2 });
  await failNext(path, { kind: 'page' });
  await failNext(path, { kind: 'empty' });
  await failNext(path, { kind: 'cut' });
  await failNext(path, { delay: 50 });
  // The awaits run one after another, so the calls do not overlap and each one meets the fault
  // meant for it.
  const answers = [await answer(), await answer(), await answer(), await answer()];
  expect(answers).toEqual([
    [503, '{"sta'],
    [503, '{"sta'],
    [200, '<!doc'],
    [200, ''],
  ]);
  expect(await answer()).toBe('no reply');
  const start = performance.now();
  expect(await answer()).toEqual([200, '{"sta']);
  // The bound lies 5 ms under the requested delay to leave room for timer rounding.
  expect(performance.now() - start).toBeGreaterThan(45);

  await failNext(path, { isHeld: true });
  const calls = async () => (await serverLog(path)).length;
  const before = await calls();
  // Not awaited, because the answer cannot come before clearFaults releases it.
  const held = answer();
  // Waits until the log shows the call. Releasing earlier could clear the fault before the request
  // had met it.
  await expect.poll(calls).toBe(before + 1);
  // A pending call loses the race to a fresh log request. Had it been answered already, the race
  // could yield its array instead of the number.
  expect(await Promise.race([held, calls()])).toBe(before + 1);
  await clearFaults();
  expect(await held).toEqual([200, '{"sta']);
});

test('forms arrive as the app sends them', async () => {
  // Covers three conversions: a value of two quotes arrives as an empty string, an encoded & stays
  // inside its value, and JSON under a form content type is still read as JSON.
  await fetch(office('Any?none=%27%27&text=R%26D'), {
    method: 'POST',
    headers: { 'Content-Type': 'application/x-www-form-urlencoded', 'X-Host-User-Agent': 'app' },
    body: '{"json":"in a form"}',
  });
  // URLSearchParams sets the form content type itself. The repeated b is gathered into an array,
  // while the single c stays a string.
  await fetch(office('Any'), { method: 'POST', body: new URLSearchParams('b=a&b=z&c=%20') });
  const [first, second] = await serverLog('Any');
  // Multipart content cannot be split without a boundary, so the server has to answer 400.
  const noBoundary = { 'Content-Type': 'multipart/form-data' };
  expect((await fetch(office('Any'), { method: 'POST', headers: noBoundary, body: 'x' })).status).toBe(400);
  expect(first).toMatchObject({ query: { none: '', text: 'R&D' }, body: { json: 'in a form' } });
  expect(first.headers['user-agent']).toBe('app');
  expect(second.body).toEqual({ b: ['a', 'z'], c: ' ' });
});

test('a large call is noted at once and in short', async () => {
  const send = (body: BodyInit) => fetch(office('Large'), { method: 'POST', headers, body });
  const start = performance.now();
  // Only this call is timed; the text is not JSON, so it also covers a body that cannot be parsed.
  await send('a'.repeat(80_000));
  expect(performance.now() - start).toBeLessThan(1000);
  await send(JSON.stringify(Array(100_000).fill('row')));
  // Length applies to a noted string as well as to a noted array, so the limit covers both calls,
  // including the list of 100,000 rows.
  const sizes = (await serverLog('Large')).map(({ body }) => body.length);
  expect(Math.max(...sizes)).toBeLessThan(3000);
});

test('a page of another origin cannot set the server', async () => {
  const frame = document.createElement('iframe');
  const address = `${location.origin}${readSettings().root}/control/settings`;
  // Without allow-same-origin the frame gets an opaque origin, so its request counts as coming
  // from elsewhere.
  frame.setAttribute('sandbox', 'allow-scripts');
  // A no-cors POST with a text body goes out without a preflight, so the browser does not hold it
  // back and the server itself has to ignore it. The message is posted whether the request
  // succeeds or fails.
  frame.srcdoc = `<script>
    fetch('${address}', { method: 'POST', mode: 'no-cors', body: '{"puzzle":true}' })
      .finally(() => parent.postMessage('sent', '*'));
  </script>`;
  // The listener is in place before the frame is added, or the message could be missed.
  const sent = new Promise((resolve) => window.addEventListener('message', resolve, { once: true }));
  document.body.append(frame);
  await sent;
  frame.remove();
  // Read from the page's own origin. The check has meaning because the puzzle is off beforehand.
  expect(await (await fetch(address)).json()).toMatchObject({ puzzle: false });
});

test('the tree of organisations leads to every employee, each with a face of their own', async () => {
  const people: any[] = [];
  // Goes down depth first and waits for each branch. An empty parent leaves the parameter out and
  // so asks for the top; every entry that is not a user is opened as a further parent.
  const walk = async (parent: string) => {
    const { data } = await get(office(`AddressBook/LoadChild${parent && `?parentid=${parent}`}`));
    for (const entry of data) {
      if (entry.objectType === 'Users') people.push(entry);
      else await walk(entry.id);
    }
  };
  await walk('');
  const [group] = (await get(office('AddressBook/LoadChild'))).data;
  // The top entry states its own count, so a person who is missed or listed twice shows up here.
  expect(people).toHaveLength(group.userCount);
  // The large teams are many, and some of their faces are alike.
  const staff = people.filter(({ id }) => id < '20000');
  const faces = await Promise.all(
    staff.map(async ({ id }) => (await fetch(office(`UserHeadPhoto/GetImage?userCode=${id}`))).text()),
  );
  // The faces are compared as whole texts; two alike would make the set smaller than the staff.
  expect(new Set(faces).size).toBe(staff.length);

  const { data } = await get(office('AddressBook/Query?pageIndex=1&pageSize=15&searchContent=周宇'));
  const person = await get(office(`AddressBook/Info?userId=${data.queryResult[0].id}`));
  expect(person).toMatchObject({ name: '周宇', logonName: 'zhouyu', isContact: false });
  await post(office('AddressBook/AddContect'), { ContactID: person.id });
  expect(await get(office(`AddressBook/Info?userId=${person.id}`))).toMatchObject({ isContact: true });
});

test('a group and its member become persons once', async () => {
  const { data } = await get(office('AddressBook/GetMyDepartment'));
  // The member already belongs to the department, so the conversion must return the department's
  // own list, in its order and without a second copy.
  const entries = [
    { Type: 'Orgization', Code: '1041' },
    { Type: 'User', Code: data[0].id },
  ];
  const converted = await post(office('AddressBook/ConvertToUser'), entries);
  expect(converted.data.map((each: any) => each.code)).toEqual(data.map((each: any) => each.id));
});

test('points: a used module can be claimed once', async () => {
  const points = () => get(office('Integral/GetMyIntegralInfo'));
  const pick = (type: number, module: string | number) =>
    post(office(`Integral/PickIntegral?type=${type}&module=${module}&useTime=0`));
  // The total is read first, so the final check depends on what was gained here and not on the
  // starting balance.
  const { total } = (await points()).data;
  // Type 1 claims and type 0 records the use. The claim fails before the use, succeeds once after
  // it, and then fails again.
  expect((await pick(1, 'meeting')).state).toBe(false);
  expect((await pick(0, 'meeting')).state).toBe(true);
  expect((await pick(1, 'meeting')).state).toBe(true);
  expect((await pick(1, 'meeting')).state).toBe(false);
  await pick(1, 0);
  expect((await points()).data).toMatchObject({ total: total + 2 + 3, signin: { status: 2 } });
});

test('holidays are those announced, or else follow the lunar calendar; no worked day lies inside them', async () => {
  const holidays = async (year: number) =>
    (
      await get(
        `${hostAddress('BrantelGroupWebApi')}/OmbrixWebApi/Attendence/OguUnit/GetCalendarByYear?year=${year}`,
      )
    ).data;
  const names = ['春节', '清明节', '端午节', '中秋节'];
  for (const [year, first] of [
    [1999, ['1999-02-15', '1999-04-05', '1999-06-18', '1999-09-24']],
    [2026, ['2026-02-15', '2026-04-04', '2026-06-19', '2026-09-25']],
  ] as const) {
    const days = await holidays(year);
    const free = days.filter((day: any) => !day.isWorkDay);
    const firstOf = (name: string) => free.find((day: any) => day.dateTypeName === name).startDate;
    expect(names.map((name) => firstOf(name).slice(0, 10))).toEqual(first);
    // Each holiday has to be one entry with a start and an end; a holiday split into several would
    // repeat its name.
    expect(new Set(free.map((day: any) => day.dateTypeName)).size).toBe(free.length);
    // The dates share one format that sorts as text, so plain string comparison finds a worked day
    // within a free range.
    for (const { startDate } of days.filter((day: any) => day.isWorkDay))
      expect(free.some((day: any) => day.startDate <= startDate && startDate <= day.endDate)).toBe(false);
  }
  expect(await holidays(new Date().getFullYear() + 2)).toEqual([]);
});

test('an uploaded file comes back as it was, and can become the head photo', async () => {
  // Bytes such as 137 and 255 are not valid UTF-8 here, so content that had passed through text
  // decoding would come back changed.
  const content = new Uint8Array([137, 80, 78, 71, 0, 255]);
  const form = new FormData();
  // The File has no type of its own, so image/png in the answer must be worked out by the server.
  // The name adds a space and Chinese characters.
  form.append('file', new File([content], '合同 1.png'));
  const [id] = await post(platform('FileUploadService/api/upload'), form);
  // The size after the comma must not be taken as part of the id, and the bytes still come back
  // unscaled.
  const back = await fetch(platform(`FileDownService/down/file?parment=${id},w_750,h_750`));
  expect(back.headers.get('content-type')).toBe('image/png');
  expect(new Uint8Array(await back.arrayBuffer())).toEqual(content);
  await post(office('UserHeadPhoto/Save'), { Url: id });
  const { url } = (await get(office('UserHeadPhoto/GetUserHeadPhoto'))).data;
  expect((await fetch(url)).headers.get('content-type')).toBe('image/png');
});

test('a puzzle is judged once, by where the piece was dropped', async () => {
  await setServer({ puzzle: true });
  const puzzle = `${hostAddress('TRPacApi')}/MobileBusiness/tavrin.platform.oauthservice/TuringVerification`;
  expect(await post(`${puzzle}/verification`, {})).toEqual({ Data: { requireVerification: true } });
  const { Data } = await post(`${puzzle}/getverificationpic?width=288`, { width: 288 });
  // decode() rejects unless the address yields a real picture, so this checks more than the
  // numbers.
  const size = async (address: string) => {
    const picture = new Image();
    picture.src = address;
    await picture.decode();
    return [picture.naturalWidth, picture.naturalHeight];
  };
  expect(await size(Data.BackgroundImageUrl)).toEqual([288, 170]);
  expect(await size(Data.SlideImageUrl)).toEqual([50, 170]);

  // The horizontal start of the piece's viewBox is the place where it was cut out, which makes it
  // the expected answer.
  const pieceAt = async (address: string) =>
    Number(/viewBox="(\d+) /.exec(await (await fetch(address)).text())![1]);
  const solution = {
    verificationKey: Data.VerificationKey,
    verification: String(await pieceAt(Data.SlideImageUrl)),
  };
  // The same sign-in is tried without a solution, with the right one, and with that one again; the
  // last fails because the key is used up.
  await expect(signIn()).rejects.toThrow('验证失败');
  expect((await signIn('zhouyu', undefined, solution)).logonName).toBe('zhouyu');
  await expect(signIn('zhouyu', undefined, solution)).rejects.toThrow('验证失败');
  // Has to be switched off again, because the next test signs in without a solution.
  await setServer({ puzzle: false });
});

test('a device is bound to who signed in last, until it is unbound', async () => {
  const settings = (name: string, body: object) =>
    post(`${hostAddress('PushService')}/tavrin.platform.pushService/settings/${name}`, body);
  // Binding reads pushToken and uploading reads PushToken; both carry the same value.
  const device = { pushToken: 't1', PushChannel: 'huawei' };
  // A device has to be uploaded before it can be bound, so the first attempt fails.
  expect(await settings('bindingUser', device)).toEqual({ isSuccess: false });
  await settings('uploadDevice', { PushToken: 't1', PushChannel: 'huawei' });
  expect(await settings('bindingUser', device)).toEqual({ isSuccess: true });
  const { open_id } = await signIn();
  expect(await settings('unbindingUser', { ...device, userId: open_id })).toEqual({ isSuccess: true });
  // The binding is gone after the first call, so the same request now reports failure.
  expect(await settings('unbindingUser', { ...device, userId: open_id })).toEqual({ isSuccess: false });
});
