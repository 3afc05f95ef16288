import { plainText } from '@app/services/tools/plainText';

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

export const holdsText = ({ title, content }: MemorandumNote, text: string) =>
  !!title?.includes(text) || plainText(content).replaceAll('[图片]', '').includes(text);

/** What the editor gives back, and the server gets. */
export interface WrittenNote {
  /** Absent for a new note. */
  code?: string;
  title?: string;
  content: string;
  sticky?: boolean;
}
