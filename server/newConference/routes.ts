/*
 * Serves the list of conferences, their details and groups, the sign-in, and the pictures and PDFs
 * that belong to them. A conference is looked up by its code and handed on to the functions that
 * build the answer. The sign-ins are what these routes write; they are kept per world as one key
 * for each user and conference. Pictures and materials that are not found answer with 404, the
 * other routes with a refusal and its message.
 */
import { pageOf } from '../lists';
import { type Feature, ok, Reply, refuse, type World } from '../types';
import { pdfOf } from '../webApps/pdf';
import { conferencesOf } from './conferences';
import { detailOf, materials, teamOf } from './details';
import { addressOf, pictureNamed } from './pictures';

/** Who has signed in where: user and conference. */
const signInsOf = (world: World) => world.slice('conferenceSignIns', () => new Set<string>());

const conference: Feature = ({ on, open }) => {
  // Codes follow from the row in the table, C-2001 being the first. An unknown or missing code
  // gives undefined, which the callers turn into a refusal.
  const find = (world: World, code: string) => conferencesOf(world).find((each) => each.code === code);

  on('TROfficeApi', 'GET Conference/GetConferenceListForApp', (call) => {
    // Filtered before paging, so that pages are counted over what the caller may see in this list.
    const list = conferencesOf(call.world).filter(({ isForAll }) => isForAll || call.query.type === 'all');
    return ok(
      pageOf(list, call.query).map(({ code, name, cover, startDate, endDate, city }) => ({
        code,
        name,
        image: addressOf(call, cover),
        startDate,
        endDate,
        city,
      })),
    );
  });
  on('TROfficeApi', 'GET Conference/GetConferenceDetailForApp', (call) => {
    const found = find(call.world, call.query.code);
    return found ? ok(detailOf(call, found)) : refuse('会议不存在或已取消');
  });
  // Also for those who get the invitation to it and are not signed in.
  open('TROfficeApi', 'GET Conference/GetTeamInfo', (call) => {
    // The first group is greedy and splits at the last hyphen: "C-2001-3" gives "C-2001" and "3".
    // An id of another form leaves the code undefined, and no conference is found.
    const [, code, number] = /^(.+)-(\d+)$/.exec(call.query.tid) ?? [];
    const found = find(call.world, code);
    // Ids count groups from 1, teamOf from 0.
    const team = found && teamOf(call, found, Number(number) - 1);
    return team ? ok(team) : refuse('该分组不存在');
  });
  on('TROfficeApi', 'POST Conference/AddConferenceSignIn', ({ world, user, query }) => {
    const found = find(world, query.ConferenceID);
    if (!found) return refuse('未找到该会议，请核对二维码');
    if (!found.isForAll) return refuse('您不在本次会议的参会名单中');
    const key = `${user!.id} ${found.code}`;
    // Asked before adding, since a Set would take the same key again without a word.
    if (signInsOf(world).has(key)) return refuse('您已签到，无需重复签到');
    signInsOf(world).add(key);
    return ok(null, '签到成功，欢迎参加会议');
  });

  open('TROfficeApi', 'GET Conference/Picture', ({ query }) => {
    const picture = pictureNamed(query.name);
    return picture ? new Reply(200, picture, { 'content-type': 'image/svg+xml' }) : new Reply(404);
  });
  // Only own keys count, so pdfOf gets a list of lines and not something inherited.
  open('TROfficeApi', 'GET Conference/Material', ({ query }) =>
    Object.hasOwn(materials, query.name) ? pdfOf(materials[query.name]) : new Reply(404),
  );
};
export default conference;
