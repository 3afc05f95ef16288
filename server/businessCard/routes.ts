/*
 * Keeps business cards per user and gives each saved card a share link and a QR picture of that
 * link. Saving checks the fields, settles the code, builds the addresses from it and writes the
 * list back before the count is taken. Link and picture address carry the code alone, so cardPage
 * and the picture route look a card up among the cards of every user.
 */
import { randomUUID } from 'node:crypto';
import { toBuffer } from 'qrcode';
import { ownFieldsOf } from '../account/userInfo';
import { type Call, type Feature, ok, Reply, refuse, type World } from '../types';
import { webPage } from '../webApps/pages';
import { answerTitles } from './titles';

interface BusinessCard {
  code: string;
  name: string;
  company: string;
  /**
   * Other fields of a saved body are kept as sent; cardPage reads its titles and contacts from
   * them.
   */
  [field: string]: any;
}

/** Each user's cards, by the user's id. */
const cardsOf = (world: World) => world.slice('businessCards', () => new Map<string, BusinessCard[]>());

const findCard = (world: World, wanted: unknown) =>
  [...cardsOf(world).values()].flat().find(({ code }) => code === wanted);

const shareLink = ({ origin, root }: Call, code: string) => {
  const data = encodeURIComponent(JSON.stringify({ pageType: 'businessCard', code }));
  return `${origin}${root}/to/TavrinShare/OmbrixWebApp/TavrinShare/index.html?data=${data}`;
};

/** The page that a shared link of a card leads to. */
export function cardPage({ world, query }: Call) {
  // Looks for the exact text that JSON.stringify writes in shareLink, so spelling and spacing must
  // agree there. A link to something else gives undefined.
  if (!query.data?.includes('"pageType":"businessCard"')) return undefined;
  const card = findCard(world, JSON.parse(query.data).code);
  if (!card) return webPage('note', { title: '名片不存在', text: '这张名片已被删除。' });
  const titles = [card.profession_OutName, card.appoint_OutName, card.project_OutName, card.projectFlockName];
  const contacts = [card.mobile, ...(card.phone ?? []), card.email, ...(card.address ?? [])];
  const lines = [card.company, ...titles, ...contacts];
  return webPage('note', { title: card.name, text: lines.filter(Boolean).join('\n') });
}

const businessCard: Feature = (routes) => {
  const { on, open } = routes;
  on('TROfficeApi', 'GET BusinessCard/GetList', ({ world, user }) => ok(cardsOf(world).get(user!.id) ?? []));
  on('TROfficeApi', 'POST BusinessCard/Save', (call) => {
    const { world, user, body, origin, root } = call;
    if (!body?.name || !body.company) return refuse('姓名和公司不能为空');
    const own = cardsOf(world).get(user!.id) ?? [];
    const at = own.findIndex(({ code }) => code === body.code);
    // The search covered the user's own list alone, so the code of another user's card is refused
    // too and cannot overwrite it.
    if (body.code && at < 0) return refuse('名片不存在');
    const code = body.code || randomUUID();
    const picture = `${origin}${root}/to/TROfficeApi/OmbrixWebApi/tavrinapi/BusinessCard/GetCode?code=${code}`;
    // The computed fields follow the body and win over values sent for them.
    const card = { ...body, code, shareUrl: shareLink(call, code), qrCodeUrl: picture };
    // A new card (at is -1) goes to the front, an edited one keeps its position.
    cardsOf(world).set(user!.id, at < 0 ? [card, ...own] : own.with(at, card));
    ownFieldsOf(world, user!).businessCardCount = cardsOf(world).get(user!.id)!.length;
    return ok();
  });
  open('TROfficeApi', 'GET BusinessCard/GetCode', async (call) => {
    const card = findCard(call.world, call.query.code);
    if (!card) return new Reply(404);
    return new Reply(200, await toBuffer(shareLink(call, card.code), { width: 600 }), {
      'content-type': 'image/png',
    });
  });
  answerTitles(routes);
};
export default businessCard;
