import sharp from 'sharp';

/** Half the points of a phone: texts can still be told from each other. */
const scale = 0.5;
const width = 360 * scale;
const height = 800 * scale;
/** Without the clock and what stands beside it. */
const page = { x: 0, y: 28, width: 360, height: 772 };
/** A point has changed by more steps of grey than the packing of the pictures makes of it. */
const step = 24;
/** A page has its layout while photos and numbers still come into their places: that is so much of it. */
const details = 0.015;

function differ(one, other, box) {
  const [left, top, right, bottom] = [box.x, box.y, box.x + box.width, box.y + box.height].map((side) =>
    Math.round(side * scale),
  );
  let points = 0;
  for (let y = top; y < bottom; y += 1)
    for (let at = y * width + left; at < y * width + right; at += 1)
      if (Math.abs(one[at] - other[at]) > step) points += 1;
  return points > details * (right - left) * (bottom - top);
}

/**
 * Takes a picture of the screen whenever it changes. The answer ends that, and tells since when a part of the screen
 * has its layout: in milliseconds after the given moment.
 */
export async function watchScreen(user) {
  const taken = [];
  user.hear('Page.screencastFrame', ({ data, metadata, sessionId }) => {
    taken.push({ data, at: metadata.timestamp * 1000 });
    user.send('Page.screencastFrameAck', { sessionId }).catch(() => {});
  });
  await user.send('Page.startScreencast', {
    format: 'jpeg',
    quality: 90,
    maxWidth: width,
    maxHeight: height,
  });
  return async (since, box = page) => {
    await user.send('Page.stopScreencast');
    const pictures = await Promise.all(
      taken.map(({ data }) => sharp(Buffer.from(data, 'base64')).greyscale().raw().toBuffer()),
    );
    const before = pictures.findLastIndex((each) => differ(each, pictures.at(-1), box));
    return before < 0 ? Number.NaN : taken[before + 1].at - since;
  };
}

/** In the page: the button of this name that a finger reaches; `beside` stands next to it where several have the name. */
export function buttonCalled(name, beside = '') {
  return [...document.querySelectorAll('[role=button], [role=tab]')].find((each) => {
    const { x, y, width, height } = each.getBoundingClientRect();
    return (
      each.textContent.trim() === name &&
      each.parentElement.textContent.includes(beside) &&
      each.contains(document.elementFromPoint(x + width / 2, y + height / 2))
    );
  });
}
