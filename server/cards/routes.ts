import { type Feature, ok, Reply } from '../types';
import { newsOf } from './news';
import { cardPictures, pictureOf } from './pictures';
import { usageOfDays, usageToday } from './usage';

/** What the cards of the work tab show of memos, news and use. */
const cards: Feature = ({ on, open }) => {
  on('TROfficeApi', 'GET News/GetImageNewsFirst', (call) => {
    const first = newsOf(call.world).find(({ imageUrl }) => imageUrl);
    return ok(first ? { ...first, imageUrl: pictureOf(call, first.imageUrl) } : null);
  });
  open('TROfficeApi', 'GET News/Picture', ({ query }) =>
    Object.hasOwn(cardPictures, query.name)
      ? new Reply(200, cardPictures[query.name], { 'content-type': 'image/svg+xml' })
      : new Reply(404),
  );
  on('TROfficeApi', 'POST Usage/GetUsageEventSameDay', ({ world, user }) => ok(usageToday(world, user!)));
  on('TROfficeApi', 'POST Usage/GetUsageEventPastTimes', ({ world, user, body }) =>
    ok(usageOfDays(world, user!, body.StartTime, body.EndTime)),
  );
};
export default cards;
