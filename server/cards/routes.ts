/*
 * Serves the card pictures and the usage figures of the signed-in user, taking drawings and
 * numbers from the two modules beside it.
 */
import { type Feature, ok, Reply } from '../types';
import { cardPictures } from './pictures';
import { usageOfDays, usageToday } from './usage';

/** What the cards of the work tab show of use, and their pictures. */
const cards: Feature = ({ on, open }) => {
  // hasOwn keeps inherited names such as toString from being taken for a picture; they get 404.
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
