import { isSignedIn } from '@app/services/session/userInfo';
import type { Draft } from '@app/services/storage/draft';
import { useEffect, useRef, useState } from 'react';
import { changedIn } from './changes';

/** What a user has changed in a form, and in which: that of a new record, or the one that changes a certain record. */
export interface Kept<T> {
  of: string;
  entries: Partial<T>;
  /** Names of those that were emptied: JSON text has no word for them. */
  emptied?: string[];
}

interface KeptEntriesProps<T> {
  /** The page drops it once the server has the form. */
  draft: Draft<Kept<T>>;
  /** Code of the record that the form changes. */
  of?: string;
  /** What stands in the form. It begins with what is known, such as the record that is changed. */
  entries: T;
  /** Gets the form with what was changed in it before the app came to its end. */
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
 * For forms that are simply left, without a question: what was changed in one survives the end of the app, and goes
 * with the page.
 */
export function KeptEntries<T extends object>(props: KeptEntriesProps<T>) {
  const { draft, of = '', entries, isSending } = props;
  const [first] = useState(entries);
  /** Others may have changed the rest of the record meanwhile: that is not kept, and not put back. */
  const changed = changedIn(first, entries);
  const emptied = Object.entries(entries)
    .filter(([key, value]) => value === undefined && (!(key in first) || first[key as keyof T] !== undefined))
    .map(([key]) => key);
  const text = JSON.stringify(emptied.length ? { entries: changed, emptied } : { entries: changed });
  /** The draft is of this form: another one may have left one, too. */
  const isOwn = useRef(false);
  const latest = useRef(props);
  latest.current = props;
  const [form] = useState<OpenForm>({ text, isOpen: true, isSending });
  /** What the form fills in itself meanwhile must not take the place of what was kept. */
  const [isRead, setRead] = useState(false);

  useEffect(() => {
    forms.add(form);
    void draft.read().then((kept) => {
      if (!form.isOpen) return;
      const { of: _, ...left } = kept ?? { of: undefined };
      if (kept?.of === of && !isInUse(JSON.stringify(left))) {
        isOwn.current = true;
        const gone = Object.fromEntries((kept.emptied ?? []).map((key) => [key, undefined]));
        latest.current.onRestore({ ...latest.current.entries, ...kept.entries, ...gone });
      }
      setRead(true);
    });
    return () => {
      form.isOpen = false;
      if (form.isSending()) return;
      forms.delete(form);
      // The end of a session closes all pages, and nobody has given anything up.
      if (isOwn.current && isSignedIn() && !latest.current.isStillWanted?.()) void draft.drop();
      draft.leave();
    };
  }, [draft, of, form]);

  useEffect(() => {
    if (!isRead || form.text === text) return;
    form.text = text;
    isOwn.current = true;
    draft.write({ of, ...JSON.parse(text) });
  }, [draft, of, form, text, isRead]);

  return null;
}
