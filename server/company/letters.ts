import { pinyin } from 'pinyin-pro';

const known = new Map<string, string[]>();

/** How a name is spoken, by syllables: 章建平 is zhang jian ping. */
export function syllablesOf(name: string) {
  const found =
    known.get(name) ??
    pinyin(name, { toneType: 'none', type: 'array', surname: 'head', nonZh: 'consecutive' });
  known.set(name, found);
  return found;
}

/** A name as people type it to find somebody: in full, by its sound or by its initials. */
export const spellingsOf = (name: string) => {
  const syllables = syllablesOf(name);
  return [name, syllables.join(''), syllables.map(([first]) => first).join('')].map((each) =>
    each.toLowerCase(),
  );
};
