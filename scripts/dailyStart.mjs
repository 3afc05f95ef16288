const starts = 12;
/** One of the user's apps, and texts that the cards get from the servers. */
const app = '会议预订';
const cards = ['费用报销单', '主体封顶'];

/** Notes when a finger reaches the app, and when the cards are complete. */
function watchStart(appName, texts) {
  const seen = {};
  window.seen = seen;
  const isReached = (element) => {
    const { x, y, width, height } = element.getBoundingClientRect();
    return height > 0 && element.contains(document.elementFromPoint(x + width / 2, y + height / 2));
  };
  const look = () => {
    const text = document.getElementById('root')?.textContent ?? '';
    const buttons = [...document.querySelectorAll('[role=button]')];
    // Each look at a place makes the browser lay out the page.
    if (!seen.apps && buttons.some((each) => each.textContent.trim() === appName && isReached(each)))
      seen.apps = performance.now();
    if (texts.every((each) => text.includes(each))) seen.cards ??= performance.now();
    if (!seen.apps || !seen.cards) requestAnimationFrame(look);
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
    await phone.before(watchStart, app, cards);
    await phone.open(address);
    await phone.rest(4000);
    found.push(await phone.run(() => window.seen));
  }
  await phone.close();
  return found;
}
