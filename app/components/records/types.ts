import type { ReactNode } from 'react';

export interface RecordFileEntry {
  fileName?: string;
  /** Or its ending. Pictures open in the app, others in the viewer. */
  fileType?: string;
  /** Empty: nothing can be opened, and the name stands alone. */
  path: string;
}

export interface RecordPerson {
  name?: string;
  /** Of the picture; without it the name stands alone. */
  photo?: string;
}

interface LineBase<R> {
  /** What stands there when there is nothing to show: an absent value, an empty text, 0 and false. "--" when absent. */
  empty?: string;
  /** Whether the line is there at all. */
  isShown?: (record: R) => boolean;
}

type FieldOf<R, V> = Extract<keyof R, string> | ((record: R) => V);

/**
 * - `plain`: a third for the label, the rest for the value, centred on each other
 * - `text`: the same for texts that wrap, aligned at their top
 * - `wide`: a label that takes the width it needs
 * - `under`: the value below its label, each across the width
 * - `paragraph`: the value alone, across the width
 */
interface TextLine<R> extends LineBase<R> {
  kind?: 'plain' | 'text' | 'wide' | 'under' | 'paragraph';
  label?: string;
  value: FieldOf<R, ReactNode>;
  /** Makes the value a link, such as a telephone number. */
  onPress?: (record: R) => void;
}

interface FilesLine<R> extends LineBase<R> {
  kind: 'files';
  label: string;
  value: FieldOf<R, readonly RecordFileEntry[] | null | undefined>;
}

interface PersonsLine<R> extends LineBase<R> {
  kind: 'persons';
  label: string;
  value: FieldOf<R, readonly RecordPerson[] | null | undefined>;
}

/** Small pictures, each of which opens with the others. */
interface PicturesLine<R> extends LineBase<R> {
  kind: 'pictures';
  label: string;
  /** Their addresses. */
  value: FieldOf<R, readonly (string | undefined)[] | null | undefined>;
}

export type RecordLine<R> = TextLine<R> | FilesLine<R> | PersonsLine<R> | PicturesLine<R>;

export interface RecordSection<D> {
  title?: string;
  /** The records that the lines are drawn for; one block each. */
  records: (data: D) => readonly any[];
  lines: readonly RecordLine<any>[];
  /** Stands in place of a list without entries; without it the section is gone then. */
  emptyText?: string;
  /** A band lies between the blocks, in place of a line. */
  isSpaced?: boolean;
  /** Values stand at the right, unless they wrap. */
  isRight?: boolean;
}

type Part<D, R> = (data: D) => R | readonly R[] | null | undefined;

/** One record's lines, or a block for each entry of a list. */
export function section<D, R extends object>(
  title: string | undefined,
  part: Part<D, R>,
  lines: readonly RecordLine<R>[],
  emptyText?: string,
): RecordSection<D> {
  const records = (data: D) => {
    const found = part(data);
    if (Array.isArray(found)) return found;
    // A record that the server left out is shown as an empty one, so that its lines are there.
    return [found ?? {}];
  };
  return { title, records, lines, emptyText };
}
