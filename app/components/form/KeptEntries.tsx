import { isSignedIn } from '@app/services/session/userInfo';
import type { Draft } from '@app/services/storage/draft';
import { useEffect, useRef, useState } from 'react';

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
  /** Whether the next form begins with it although the page was left, as after a refusal that asks for another choice. */
  isStillWanted?: () => boolean;
}

interface OpenForm {
  text: string;
  isOpen: boolean;
  isSending: () => boolean;
}

/** Also those that were left while they were sent. */
const forms = new Set<OpenForm>();

/** Whoever saw in a second form what another one still has would send it twice. */
function isInUse(text: string) {
  for (const form of forms) if (!form.isOpen && !form.isSending()) forms.delete(form);
  return [...forms].some((form) => form.text === text);
}

/**
 * For forms that are simply left, without a question: what stands in one survives the end of the app, and goes with the
 * page.
 */
export function KeptEntries<T>(props: KeptEntriesProps<T>) {
  const { draft, of = '', entries, onRestore, isSending, isStillWanted } = props;
  const text = JSON.stringify(entries);
  /** The draft is of this form: another one may have left one, too. */
  const isOwn = useRef(false);
  const restore = useRef(onRestore);
  restore.current = onRestore;
  const wanted = useRef(isStillWanted);
  wanted.current = isStillWanted;
  const [form] = useState<OpenForm>({ text, isOpen: true, isSending });

  useEffect(() => {
    forms.add(form);
    void draft.read().then((kept) => {
      if (!form.isOpen || isOwn.current || kept?.of !== of) return;
      if (isInUse(JSON.stringify(kept.entries))) return;
      isOwn.current = true;
      restore.current(kept.entries);
    });
    return () => {
      form.isOpen = false;
      if (form.isSending()) return;
      forms.delete(form);
      // The end of a session closes all pages, and nobody has given anything up.
      if (isOwn.current && isSignedIn() && !wanted.current?.()) void draft.drop();
    };
  }, [draft, of, form]);

  useEffect(() => {
    if (form.text === text) return;
    form.text = text;
    isOwn.current = true;
    draft.write({ of, entries: JSON.parse(text) });
  }, [draft, of, form, text]);

  return null;
}
