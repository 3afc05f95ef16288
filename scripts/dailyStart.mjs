import { buttonCalled, watchScreen } from './screen.mjs';

const starts = 12;
/** One of the user's apps, and texts that the cards get from the servers. */
const app = '会议预订';
const cards = ['费用报销单', '主体封顶'];

/** Notes when the cards are complete: most of them lie below the screen. */
function watchCards(texts) {
  const look = () => {
    const text = document.getElementById('root')?.textContent ?? '';
    if (texts.every((each) => text.includes(each))) window.cardsComplete = performance.now();
    else requestAnimationFrame(look);
  };
  look();
}

/**
 * How people begin their day: signed in, the whole app on the phone. `user` is at the main tabs. Answers the
 * milliseconds of each start.
 */
export async function dailyStarts(user, address) {
  await user.run(() => navigator.serviceWorker.ready.then(() => true));
  const found = [];
  let phone = user;
  for (let start = 0; start < starts; start += 1) {
    phone = await phone.restart();
    await phone.before(watchCards, cards);
    const stop = await watchScreen(phone);
    await phone.open(address);
    await phone.rest(4000);
    const { x, y } = await phone.place(buttonCalled, app);
    const begun = await phone.run(() => performance.timeOrigin);
    found.push({
      apps: await stop(begun, { x: x - 30, y: y - 30, width: 60, height: 60 }),
      cards: await phone.run(() => window.cardsComplete),
    });
  }
  await phone.close();
  return found;
}
