import type { Employee } from './employees';

const skins = ['#f9d7bd', '#f4c9a8', '#eab98f', '#fbe0cc'];
const hairs = ['#23201f', '#2f2622', '#3b2a20', '#1c1f26', '#4a3325'];
const backgrounds = ['#cfe3f7', '#d8efe3', '#fbe3d0', '#e6def6', '#fdeec6', '#d3ecef', '#f7d9e0', '#dfe6ee'];
const clothes = ['#34506e', '#5b6f86', '#3f6b63', '#7a4f5f', '#46526b', '#8a6a4a', '#2f5f8a', '#6b5a8c'];

/** Hair behind and in front of the face; the face is an ellipse around (100, 92), 37 wide and 44 high each way. */
const haircuts = {
  m: [
    ['', 'M61 92q-7-52 39-55 47 1 40 55-5-22-12-29-30 6-52-4-9 10-15 33z'],
    ['', 'M62 88q-4-50 40-52 43 3 37 52-4-14-8-22-10-14-24-15-26 0-35 12-6 8-10 25z'],
    ['', 'M61 94q-8-60 44-58 42 4 35 58-4-26-16-34-6 8-46 8-11 6-17 26z'],
    ['', 'M63 84q2-42 37-43 36 1 38 43-3-12-9-18-28-10-57 0-6 6-9 18z'],
    ['', 'M60 95q-6-34 10-48 12-14 32-12 38 2 38 60-4-20-8-28-16-2-22-14-12 16-42 16-5 10-8 26z'],
    ['', 'M62 90q-5-28 8-40l6-12 9 6 9-10 9 9 11-8 6 11 10 0 3 12q9 12 5 32-3-16-10-24-30 8-48-2-5 8-8 26z'],
  ],
  f: [
    [
      'M52 158q-8-128 48-126 56-2 48 126-16 8-24 0V92H76v66q-8 8-24 0z',
      'M62 94q-2-44 38-50 41 4 39 50-8-26-31-36-22 16-46 36z',
    ],
    [
      'M56 122q-12-88 44-88 57 0 45 88-8 12-24 8V90H80v40q-16 4-24-8z',
      'M63 88q0-34 37-40 37 6 38 40-34-2-46-20-8 16-29 20z',
    ],
    [
      'M100 12a21 21 0 1 1-.1 0zM62 100q-10-66 38-66 49 0 39 66z',
      'M62 92q-2-44 38-48 41 4 39 48-10-30-39-34-28 6-38 34z',
    ],
    [
      'M58 128q-14-94 42-94 57 0 43 94-10 6-20 0V90H78v38q-10 6-20 0z',
      'M62 86q2-36 38-40 37 4 39 40-2 2-8 2-30-6-62 0-6 0-7-2z',
    ],
    [
      'M136 62q32 12 20 62-4 16-14 22-2-24-10-48zM62 100q-10-66 38-66 49 0 39 66z',
      'M62 92q-2-44 38-50 41 4 39 50-6-22-20-34-30 20-57 34z',
    ],
    [
      'M54 150q-4-18 2-30-8-10-2-22-8-66 46-66 55 0 47 66 6 12-2 22 6 12 2 30-14 6-22-4V92H76v54q-8 10-22 4z',
      'M62 94q-2-42 36-48-4 14-36 48zM139 94q2-42-41-48 12 22 41 48z',
    ],
  ],
};

const outfits = {
  // Suit and tie, open shirt, work jacket with collar.
  m: [
    (c: string, n: number) =>
      `<path d="M82 146l18 22 18-22 10 8v50H72v-50z" fill="#fff"/><path d="M96 166h8l5 38H91z" fill="${clothes[(n + 3) % 8]}"/><path d="M82 144l-10 8 20 52H30q0-44 36-52zM118 144l10 8-20 52h62q0-44-36-52z" fill="${c}"/>`,
    (c: string) =>
      `<path d="M30 204q0-46 42-54h56q42 8 42 54z" fill="${c}"/><path d="M80 146l20 30 20-30 4 10-18 24h-12l-18-24z" fill="#fff" opacity=".85"/>`,
    (c: string) =>
      `<path d="M30 204q0-46 42-54h56q42 8 42 54z" fill="${c}"/><path d="M78 146l22 20 22-20 6 8-20 24h-16l-20-24z" fill="${c}" stroke="#fff" stroke-opacity=".5" stroke-width="2"/><path d="M100 170v34" stroke="#fff" stroke-opacity=".5" stroke-width="2"/>`,
  ],
  f: [
    (c: string) =>
      `<path d="M80 146l20 30 20-30 8 8v50H72v-50z" fill="#fff"/><path d="M80 145l-9 7 24 52H34q0-42 34-51zM120 145l9 7-24 52h61q0-42-34-51z" fill="${c}"/>`,
    (c: string) => `<path d="M34 204q0-44 42-52 24 22 48 0 42 8 42 52z" fill="${c}"/>`,
    (c: string) =>
      `<path d="M34 204q0-44 42-53h48q42 9 42 53z" fill="${c}"/><path d="M78 150q22 28 44 0l4 4q-26 34-52 0z" fill="#fff" opacity=".8"/>`,
  ],
};

const brows = ['M76 78q8-6 16-2M108 76q8-4 16 2', 'M76 76h15M109 76h15', 'M76 79q7-7 16-5M108 74q9-2 16 5'];
const mouths = [
  '<path d="M88 114q12 12 24 0" fill="none" stroke="#b4574a" stroke-width="3" stroke-linecap="round"/>',
  '<path d="M86 112h28q-3 14-14 14t-14-14z" fill="#b4574a"/><path d="M89 112h22l-2 4H91z" fill="#fff"/>',
  '<path d="M90 115q11 8 21-2" fill="none" stroke="#b4574a" stroke-width="3" stroke-linecap="round"/>',
];
const glasses = [
  '<g fill="none" stroke="#3a3f4a" stroke-width="2.4"><circle cx="84" cy="90" r="11"/><circle cx="116" cy="90" r="11"/><path d="M95 89q5-3 10 0M73 88l-9-3M127 88l9-3"/></g>',
  '<g fill="none" stroke="#6a4b3c" stroke-width="2.4"><rect x="72" y="81" width="23" height="17" rx="5"/><rect x="105" y="81" width="23" height="17" rx="5"/><path d="M95 88h10M72 87l-8-3M128 87l8-3"/></g>',
];

/** A drawn face for an employee. The number of the employee picks each feature in a rhythm of its own. */
export function portraitOf({ id, gender, birthday }: Employee): string {
  const n = Number(id) - 10000;
  const pick = <T>(list: readonly T[], turn: number) => list[Math.floor(n * turn) % list.length];
  const isOlder = Number(birthday.slice(0, 4)) < 1975;
  const skin = pick(skins, 1.7);
  const hair = isOlder ? '#77777c' : pick(hairs, 1.3);
  const [behind, front] = pick(haircuts[gender], 1);
  const wearsGlasses = n % 3 === 1;
  const eyes = [84, 116]
    .map(
      (x) =>
        `<circle cx="${x}" cy="91" r="4.2" fill="#2a2320"/><circle cx="${x + 1.4}" cy="89.4" r="1.3" fill="#fff"/>`,
    )
    .join('');
  const lashes =
    gender === 'f'
      ? `<path d="M78 87q6-5 12 0M110 87q6-5 12 0" fill="none" stroke="#2a2320" stroke-width="2" stroke-linecap="round"/>`
      : '';
  return `<svg xmlns="http://www.w3.org/2000/svg" width="200" height="200" viewBox="0 0 200 200">
<rect width="200" height="200" fill="${pick(backgrounds, 2.6)}"/>
<path d="${behind}" fill="${hair}"/>
<path d="M84 120h32v30q-16 22-32 0z" fill="${skin}"/><path d="M84 130q16 14 32 0v8q-16 12-32 0z" fill="#000" opacity=".08"/>
${pick(outfits[gender], 1.9)(pick(clothes, 1.4), n)}
<circle cx="63" cy="95" r="8" fill="${skin}"/><circle cx="137" cy="95" r="8" fill="${skin}"/>
<ellipse cx="100" cy="92" rx="37" ry="44" fill="${skin}"/>
<circle cx="76" cy="106" r="7" fill="#f08a7a" opacity=".22"/><circle cx="124" cy="106" r="7" fill="#f08a7a" opacity=".22"/>
${eyes}${lashes}<path d="${pick(brows, 1.6)}" fill="none" stroke="${hair}" stroke-width="${gender === 'm' ? 3.6 : 2.4}" stroke-linecap="round"/>
<path d="M99 98q-4 7 2 8" fill="none" stroke="#000" stroke-opacity=".22" stroke-width="2.2" stroke-linecap="round"/>
${pick(mouths, 2.3)}
<path d="${front}" fill="${hair}"/>
${wearsGlasses ? pick(glasses, 1.1) : ''}</svg>`;
}
