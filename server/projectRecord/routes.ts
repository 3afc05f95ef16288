/*
 * Exposes the filings and the choices for them to the app, behind one check of the right. Handlers
 * work on the list that filingsOf keeps for the calling user, so saving through takeFiling or
 * takeCommunication shows in the next list or detail call.
 */
import { type Call, type Feature, hasRight, Reply, type RouteHandler } from '../types';
import { businessTypes, citiesOf, nations, provincesOf, stages } from './choices';
import { filingsOf, logOf, takeCommunication, takeFiling } from './filings';
import { picturesOf } from './pictures';

const PAGE = 10;

const own = ({ world, user }: Call) => filingsOf(world, user!);
/**
 * The search covers the user's own filings, so the code of somebody else's filing counts as
 * unknown.
 */
const called = (call: Call, code?: string) =>
  own(call).find((filing) => filing.establishmentRecordCode === code);

function list(call: Call) {
  const { keyword = '', startIndex, logOnName } = call.query;
  // The name in the query has to be that of the signed-in user; it cannot be used to ask for
  // another's list.
  if (logOnName !== call.user!.logonName) return new Reply(403);
  // startIndex counts rows from 1, not pages: 11 skips ten rows and gives the 11th to the 20th.
  const from = Math.max(1, Number(startIndex)) - 1;
  return own(call)
    .filter(({ projectName, prjContactor, projectOfCity, projectDetailAddress }) =>
      [projectName, prjContactor, projectOfCity, projectDetailAddress].some((text) => text.includes(keyword)),
    )
    .slice(from, from + PAGE)
    .map(({ pictures, communications, ...filing }) => filing);
}

async function detail(call: Call) {
  const filing = called(call, call.query.establishmentRecordCode);
  if (!filing) return new Reply(404);
  const { card, attachments } = await picturesOf(call.world, filing);
  // Pictures leave as card and attachments below, and the talks have a call of their own, so both
  // are taken out of the fields.
  const { pictures, communications, ...fields } = filing;
  return {
    ...fields,
    card: card ? { fileName: '名片.png', fileContent: card } : null,
    attachments: attachments.map((fileContent, at) => ({ fileName: `${at}.png`, fileContent })),
  };
}

function saveCommunication(call: Call) {
  const { EstablishmentRecordCode, Communication } = call.body ?? {};
  const filing = called(call, EstablishmentRecordCode);
  // A talk without content is refused in the same way as an unknown filing, and nothing is stored.
  if (!filing || !Communication?.CommunicationContent) return { result: false };
  takeCommunication(filing, Communication, call.user!);
  return { result: true };
}

/** Projects that a business team has filed. Its answers come without an envelope. */
const projectRecord: Feature = ({ on }) => {
  // Registers a handler so that the right is checked before it runs; a route added with `on`
  // directly would go without this check.
  const answer = (method: string, operation: string, handler: RouteHandler) =>
    on('BrantelGroupWebApi', `${method} Capital/establishmentRecordMobile/${operation}`, (call) =>
      hasRight(call.user, 'projectRecord') ? handler(call) : new Reply(403),
    );
  answer('GET', 'GetEstabRecords', list);
  answer('GET', 'GetEstabRecord', detail);
  answer('GET', 'GetBusinessTypes', () => businessTypes);
  answer('GET', 'GetProjectRecordStages', () => stages);
  answer('GET', 'GetCommunications', (call) => {
    const filing = called(call, call.query.EstablishmentRecordCode);
    // An unknown code gives an empty log here, where the detail call answers 404.
    return filing ? logOf(filing) : [];
  });
  answer('POST', 'SaveCommunication', saveCommunication);
  // Without a project name takeFiling is not reached. The result is also false when the code sent
  // matches no filing.
  answer('POST', 'SaveEstabRecord', (call) => ({
    result: !!call.body?.ProjectName && takeFiling(call.user!, own(call), call.body),
  }));
  answer('GET', 'GetNations', () => nations);
  answer('GET', 'GetProvinces', ({ query }) => provincesOf(query.nationCode));
  answer('GET', 'GetCitys', ({ query }) => citiesOf(query.provinceCode));
};
export default projectRecord;
