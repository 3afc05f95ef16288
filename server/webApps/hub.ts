import { webPage } from './pages';

interface HubRow {
  name: string;
  note?: string;
  /** At the right end. */
  side?: string;
  /** Unfolds under the row, and so do files. */
  text?: string;
  picture?: string;
  files?: Array<Record<string, unknown>>;
}

export interface Hub {
  title: string;
  intro: string;
  colour: string;
  sections: Array<{ title: string; rows: HubRow[] }>;
}

/** Lines such as "name | note | side | what unfolds under it". */
export const rows = (lines: string): HubRow[] =>
  lines
    .trim()
    .split('\n')
    .map((line) => {
      const [name, note, side, text] = line.split('|').map((part) => part.trim());
      return { name, note, side, text: text?.replaceAll('；', '\n') };
    });

/** First page of a small web app: what it is for, and what there is. */
export const hubPage = (hub: Hub) => webPage('hub', { ...hub });
