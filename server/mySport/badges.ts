/*
 * Works out which badges a user has won, draws their shields and picks the ones to announce. All
 * of it rests on the position in `badges`: a user with n badges has the first n, and the same
 * index goes into the picture's address. Reordering the table therefore changes who has won what.
 */
import dayjs from 'dayjs';
import type { Account, Call, World } from '../types';

/**
 * The icons are loaded as text along with the module. A symbol named in `badges` must also stand
 * in this pattern, or drawing it fails.
 */
const symbols = import.meta.glob<string>(
  '/node_modules/@tabler/icons/icons/filled/{bolt,calendar,crown,diamond,flame,heart,map-route,mountain,star,trophy}.svg',
  { eager: true, query: '?raw', import: 'default' },
);

/** Name, symbol and the two colours of the shield; the ones that are won first stand first. */
const badges = [
  ['初次启程', 'map-route', '#5BD6A4', '#1FA37A'],
  ['日行万步', 'star', '#FFC65C', '#F28A1E'],
  ['七日不断', 'calendar', '#6FC3FF', '#2C7BE5'],
  ['健步如飞', 'bolt', '#FF9E7A', '#E5533D'],
  ['百里之行', 'mountain', '#8FD3C1', '#2F8F83'],
  ['人气之星', 'heart', '#FF9DB5', '#E04A78'],
  ['部门冠军', 'trophy', '#FFD76A', '#D99A12'],
  ['千里之行', 'flame', '#FFA46B', '#D9480F'],
  ['集团冠军', 'crown', '#C9A6FF', '#7A4FD0'],
  ['年度健行者', 'diamond', '#9DB7FF', '#4263EB'],
];

/**
 * Badges won by logon name; others have six. A 0 counts as given, because the fallback is only for
 * a missing name.
 */
const won: Record<string, number> = { bailu: 0, linshuyao: 4 };
/** Of those the last ones are told when the app is opened. */
const NEW = 2;

/** A shield with a symbol; grey as long as it is not won. */
export function badgePicture(at: number, isWon: boolean) {
  // An index outside the table draws the first badge.
  const [, symbol, light, dark] = badges[at] ?? badges[0];
  const [from, to] = isWon ? [light, dark] : ['#E3E6EB', '#B9C0CA'];
  // Drops the icon's outer tag and all before it, across line breaks, so that the bare shapes fit
  // into the shield's group.
  const drawing = symbols[`/node_modules/@tabler/icons/icons/filled/${symbol}.svg`]
    .replace(/^.*?<svg[^>]*>/s, '')
    .replace('</svg>', '');
  // The 24-unit icon at scale 2 spans 31 to 79 and is thus centred on 55, the middle of the
  // shield.
  return `<svg xmlns="http://www.w3.org/2000/svg" width="330" height="350" viewBox="0 0 110 117">
<defs><linearGradient id="g" x2="1" y2="1"><stop stop-color="${from}"/><stop offset="1" stop-color="${to}"/></linearGradient></defs>
<path d="M36 78 28 114l16-8 11 9 11-9 16 8-8-36z" fill="${to}" opacity=".75"/>
<path d="M55 3 99 27v47L55 98 11 74V27z" fill="url(#g)" stroke="#fff" stroke-width="4" stroke-linejoin="round"/>
<path d="M55 14 89 33v35L55 87 21 68V33z" fill="#fff" opacity=".2"/>
<g transform="translate(31 26.5) scale(2)" fill="#fff" opacity="${isWon ? 1 : 0.85}">${drawing}</g></svg>`;
}

const pictureOf = ({ origin, root }: Call, at: number, isWon: boolean) =>
  `${origin}${root}/to/TROfficeApi/OmbrixWebApi/tavrinapi/Sport/BadgePicture?badge=${at}&won=${isWon ? 1 : 0}`;

const wonBy = ({ logonName }: Account) => won[logonName] ?? 6;

export const badgesFor = (call: Call) =>
  badges.map(([name], at) => {
    const isReceive = at < wonBy(call.user!);
    // The last badge won is dated today and each earlier one 17 days before the next: with six,
    // the first is 85 days old.
    const days = (wonBy(call.user!) - 1 - at) * 17;
    return {
      name,
      isReceive,
      imgReceieved: pictureOf(call, at, true),
      imgNotReceieved: pictureOf(call, at, false),
      dateReceieve: isReceive
        ? dayjs(call.world.now()).subtract(days, 'day').format('YYYY-MM-DDT09:30:00')
        : '0001-01-01T00:00:00',
    };
  });

const toldOf = (world: World) => world.slice('toldBadges', () => new Set<string>());

/** Each user is told once. */
export function newBadgesFor(call: Call) {
  const told = toldOf(call.world);
  if (told.has(call.user!.id)) return [];
  // Marked even if there is nothing to tell, so later calls give an empty list.
  told.add(call.user!.id);
  // The last two won are the newest: the fifth and sixth of six.
  return badgesFor(call)
    .filter(({ isReceive }) => isReceive)
    .slice(-NEW)
    .map(({ name, imgReceieved }) => ({ name, imgUrl: imgReceieved }));
}
