import { buttonCalled, watchScreen } from './screen.mjs';

/** What many open every day: the button, and what stands beside it where several have its name. */
const taps = {
  'address book': ['通讯录'],
  approvals: ['更多', '流程审批'],
  calendar: ['日程'],
  tasks: ['任务管理'],
  rooms: ['会议预订'],
  buildings: ['交付验房'],
};
/** Where the apps are that the first screen has no place for. */
const allApps = '全部应用';
const rounds = 6;
const enough = 2000;

function scrollDown() {
  const { innerWidth: width, innerHeight: height } = window;
  for (let at = document.elementFromPoint(width / 2, height / 2); at; at = at.parentElement)
    at.scrollTop = height / 2;
}

async function timeOf(user, button) {
  const place = await user.place(buttonCalled, ...button);
  const stop = await watchScreen(user);
  await user.rest(200);
  const tapped = Date.now();
  await user.tap(place);
  await user.rest(enough);
  return stop(tapped);
}

/**
 * From a tap until the page has its layout, on a phone that has opened it before, in milliseconds. `user` is signed in.
 */
export async function tapTimes(user, address) {
  await user.run(() => navigator.serviceWorker.ready.then(() => true));
  const found = Object.fromEntries(Object.keys(taps).map((name) => [name, []]));
  let phone = user;
  for (let round = 0; round < rounds; round += 1) {
    phone = await phone.restart();
    await phone.open(address);
    await phone.rest(5000);
    for (const [name, button] of Object.entries(taps)) {
      if (name === 'buildings') {
        await phone.tap(await phone.place(buttonCalled, allApps));
        await phone.rest(enough);
        await phone.run(scrollDown);
      }
      const time = await timeOf(phone, button);
      if (round) found[name].push(time);
      if (name === 'address book') await phone.tap(await phone.place(buttonCalled, '工作'));
      else await phone.run(() => history.back());
      await phone.rest(1000);
    }
  }
  await phone.close();
  return found;
}
