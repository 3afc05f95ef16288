import { isSignedIn } from '@app/services/session/userInfo';
import type { Draft } from '@app/services/storage/draft';
import { useEffect, useRef } from 'react';

/** What was entered, and into which form: that of a new record, or the one that changes a certain record. */
export interface Kept<T> {
  of: string;
  entries: T;
}

interface KeptEntriesProps<T> {
  /** The page drops it once the server has the form. */
  draft: Draft<Kept<T>>;
  /** Code of the record that the form changes. */
  of?: string;
  entries: T;
  /** Gets what was entered before the app came to its end. */
  onRestore: (entries: T) => void;
  /** While it is being sent, a page that is left still keeps it: the sending can fail. */
  isSending: () => boolean;
}

/**
 * For forms that are simply left, without a question: what stands in one survives the end of the app, and goes with the
 * page.
 */
export function KeptEntries<T>({ draft, of = '', entries, onRestore, isSending }: KeptEntriesProps<T>) {
  const text = JSON.stringify(entries);
  const shown = useRef(text);
  /** The draft is of this form: another one may have left one, too. */
  const isOwn = useRef(false);
  const latest = useRef({ onRestore, isSending });
  latest.current = { onRestore, isSending };

  useEffect(() => {
    let isOpen = true;
    void draft.read().then((kept) => {
      if (!isOpen || isOwn.current || kept?.of !== of) return;
      isOwn.current = true;
      latest.current.onRestore(kept.entries);
    });
    return () => {
      isOpen = false;
      // The end of a session closes all pages, and nobody has given anything up.
      if (isOwn.current && isSignedIn() && !latest.current.isSending()) void draft.drop();
    };
  }, [draft, of]);

  useEffect(() => {
    if (shown.current === text) return;
    shown.current = text;
    isOwn.current = true;
    draft.write({ of, entries: JSON.parse(text) });
  }, [draft, of, text]);

  return null;
}
