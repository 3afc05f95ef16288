export interface TreasureBoxLink {
  code: string;
  cnName: string;
  url: string;
  remarks?: string;
  /** Letter of the section that the link belongs to. */
  index: string;
}

export interface Link {
  code: string;
  name: string;
  url: string;
  remarks?: string;
}

export interface LinkSection {
  key: string;
  pinYin: string;
  data: Link[];
}

/** Sections by letter; the rest, "#", comes last. */
export function sectionsOf(links: TreasureBoxLink[]): LinkSection[] {
  const sections = new Map<string, LinkSection>();
  for (const { index = '#', code, cnName: name = '', url, remarks } of links) {
    if (!sections.has(index)) sections.set(index, { key: index, pinYin: index, data: [] });
    sections.get(index)!.data.push({ code, name, url, remarks });
  }
  const place = (letter: string) => (letter === '#' ? '\uffff' : letter);
  return [...sections.values()].sort((a, b) => (place(a.pinYin) < place(b.pinYin) ? -1 : 1));
}

/** A page's title has room for ten signs. */
export const shortTitle = (name: string) => (name.length > 10 ? `${name.slice(0, 9)}...` : name);
