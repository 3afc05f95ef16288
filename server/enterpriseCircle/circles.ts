/*
 * Answers the questions about circles: those of the user, those that a search finds, and one
 * circle with its posts. Each list is filtered from the shared records, put in order, cut to the
 * asked page and only then converted for the user who asks.
 */
import { ok, Reply, type Routes, refuse } from '../types';
import { pictureOf } from './pictures';
import { circleOf, isCircleAdmin, newestFirst, pageAt, sentCircle, sentPost } from './store';

export function circles({ on, open }: Routes) {
  on('TROfficeApi', 'GET Circle/GetMyCircles', (call) => {
    const own = circleOf(call.world).circles.filter(({ members }) => members.includes(call.user!.id));
    return ok(pageAt(call, newestFirst(own)).map((circle) => sentCircle(call, circle)));
  });
  on('TROfficeApi', 'GET Circle/FindCircles', (call) => {
    const { key = '' } = call.query;
    // A circle without the find mark stays out of the search, though its members still get it in
    // their own list.
    const found = circleOf(call.world).circles.filter(({ find, title }) => find && title.includes(key));
    return ok(pageAt(call, newestFirst(found)).map((circle) => sentCircle(call, circle)));
  });
  on('TROfficeApi', 'GET Circle/CirclesDetail', (call) => {
    const { posts, circles: all } = circleOf(call.world);
    const circle = all.find(({ id }) => id === call.query.id);
    if (!circle) return refuse('该圈子已解散');
    // A deleted post remains in the records, so it has to be left out here.
    const within = posts.filter(({ circleIds, isDeleted }) => !isDeleted && circleIds.includes(circle.id));
    return ok({
      viewmode: sentCircle(call, circle),
      actives: pageAt(call, newestFirst(within)).map((post) => sentPost(call, post)),
      isAdmin: isCircleAdmin(call.user),
    });
  });
  open(
    'TROfficeApi',
    'GET Circle/defaultImg',
    () =>
      new Reply(200, pictureOf('office'), {
        'content-type': 'image/svg+xml',
        'cache-control': 'max-age=86400',
      }),
  );
}
