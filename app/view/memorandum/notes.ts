/** A note of the user's own. */
export interface MemorandumNote {
  code: string;
  title?: string;
  /** HTML; its pictures are references to the file service. */
  content?: string;
  /** It stands above the others. */
  sticky?: boolean;
  modifyTime?: string;
  createTime?: string;
}

const withoutTags = (html: string) => html.replace(/<[^>]*>/g, '').replaceAll('&nbsp;', '');

/** The text of a note in a few words. */
export const noteSummary = (content = '') =>
  withoutTags((content ?? '').replace(/<img src=".*?"\s*\/?>/g, '[图片]'));

export const holdsText = ({ title, content }: MemorandumNote, text: string) =>
  !!title?.includes(text) || withoutTags(content ?? '').includes(text);

/** What the editor gives back, and the server gets. */
export interface WrittenNote {
  /** Absent for a new note. */
  code?: string;
  title?: string;
  content: string;
  sticky?: boolean;
}
