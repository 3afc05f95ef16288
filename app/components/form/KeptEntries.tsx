import { eventBus } from '@app/services/events';
import { globals } from '@app/services/globals';
import { type Tried, type Tries, tellArrived } from '@app/services/request/delivery';
import { placeOf } from '@app/services/sceneRouter';
import type { Draft } from '@app/services/storage/draft';
import { useCallback, useContext, useEffect, useRef, useState } from 'react';
import { LoadingView } from '../base/LoadingView';
import { RouteKey } from '../kit/coverage';
import { changedIn } from './changes';

/** What a user has changed in a form, and in which: that of a new record, or the one that changes a certain record. */
export interface Kept<T> {
  of: string;
  entries: Partial<T>;
  /** Names of those that were emptied: JSON text has no word for them. */
  emptied?: string[];
  /** It was sent, and nobody knows whether it has arrived. */
  tried?: Tried;
  /** The form has said nothing else since. */
  isAsSent?: boolean;
}

interface KeptEntriesProps<T> {
  /** The page drops it once the server has the form. */
  draft: Draft<Kept<T>>;
  /** Code of the record that the form changes. */
  of?: string;
  /** What stands in the form. It begins with what is known, such as the record that is changed. */
  entries: T;
  /** What it has begun with, when something may have been entered before this is drawn. */
  first?: T;
  /** What else it says, although that is not kept. */
  besides?: unknown;
  /** Gets the form with what was changed in it before the app came to its end. */
  onRestore: (entries: T) => void;
  /**
   * What sends it: the next page of the form knows of its tries, too. It begins anew when they have arrived, and never
   * changes what they have made.
   */
  delivery?: Tries;
  /** While it is being sent, a page that is left still keeps it: the sending can fail. */
  isSending: () => boolean;
  /** Whether the next form begins with it although the page was left, as after a refusal that asks for another choice. */
  isStillWanted?: () => boolean;
}

interface SentForm {
  draft: Draft<any>;
  isSending: () => boolean;
}

/** Left while they were sent: whoever saw in a second form what one of them has would send it twice. */
const sentForms = new Set<SentForm>();

function letGoOfSent() {
  for (const form of sentForms) {
    if (form.isSending()) continue;
    sentForms.delete(form);
    form.draft.leave();
  }
}

/** Hears how the page of a form ends. One that a lock or a notification closes has neither failed nor been left. */
function endOf(page?: string) {
  const heard = { pageLeft: false, pageFailed: false };
  const listeners = (['pageLeft', 'pageFailed'] as const).map((event) =>
    eventBus.addListener(event, (ended) => {
      heard[event] ||= ended === page;
    }),
  );
  /** One of several forms in a page makes room for the next. */
  const isStillThere = () => page !== undefined && placeOf(globals.myActions.state, page) >= 0;
  return {
    hasFailed: () => heard.pageFailed,
    isLeft: () => heard.pageLeft || isStillThere(),
    forget() {
      for (const { remove } of listeners) remove();
    },
  };
}

const untouched = JSON.stringify({ entries: {} });

const showAtOnce = (view: LoadingView | null) => view?.show();
const isNeverTouched = () => true;

/**
 * What was changed in a form outlives the end of the app, and a page that a lock or a notification has closed: it goes
 * when the user leaves the page, or when the server has it.
 */
export function KeptEntries<T extends object>(props: KeptEntriesProps<T>) {
  const { draft, of = '', entries, delivery } = props;
  const [first] = useState(props.first ?? entries);
  /** Others may have changed the rest of the record meanwhile: that is not kept, and not put back. */
  const changed = changedIn(first, entries);
  const emptied = Object.entries(entries)
    .filter(([key, value]) => value === undefined && (!(key in first) || first[key as keyof T] !== undefined))
    .map(([key]) => key);
  const text = JSON.stringify(emptied.length ? { entries: changed, emptied } : { entries: changed });
  const written = useRef(untouched);
  /** There is a draft: the form's own, or one that it has taken over. */
  const isThere = useRef(false);
  const latest = useRef(props);
  latest.current = props;
  const says = useRef('');
  says.current = text + JSON.stringify(props.besides);
  const page = useContext(RouteKey);
  const [isAsking, setAsking] = useState(false);
  /** What the form fills in itself meanwhile must not take the place of what was kept. */
  const [isRead, setRead] = useState(false);

  useEffect(() => {
    let isOpen = true;
    const end = endOf(page);
    letGoOfSent();
    draft.isOf(of);
    const restore = async (kept: Kept<T>) => {
      const { delivery } = latest.current;
      if (kept.tried && delivery) {
        setAsking(true);
        const hasArrived = await delivery.goOn(kept.tried);
        if (!isOpen) return;
        setAsking(false);
        if (hasArrived) tellArrived(kept.isAsSent);
        if (hasArrived && kept.isAsSent) return void draft.drop();
      }
      isThere.current = true;
      const gone = Object.fromEntries((kept.emptied ?? []).map((key) => [key, undefined]));
      latest.current.onRestore({ ...latest.current.entries, ...kept.entries, ...gone });
    };
    void draft.read().then(async (kept) => {
      if (isOpen && kept?.of === of) await restore(kept);
      if (isOpen) setRead(true);
    });
    return () => {
      isOpen = false;
      end.forget();
      const { isSending, isStillWanted } = latest.current;
      if (isSending()) return void sentForms.add({ draft, isSending });
      // A page that could not even be drawn with what was kept would fail each time.
      const isOver = end.hasFailed() ? written.current === untouched : end.isLeft() && !isStillWanted?.();
      if (isOver && isThere.current) void draft.drop();
      draft.leave();
    };
  }, [draft, of, page]);

  const write = useCallback(() => {
    const tried = latest.current.delivery?.tried;
    const isAsSent = tried && tried.said === says.current;
    isThere.current = !!tried || written.current !== untouched;
    if (isThere.current) draft.write({ of, ...JSON.parse(written.current), tried, isAsSent });
    else void draft.drop();
  }, [draft, of]);

  useEffect(() => {
    if (!isRead || written.current === text) return;
    written.current = text;
    write();
  }, [text, isRead, write]);

  useEffect(() => {
    // Also of a page that is closed while it is sent.
    if (delivery) Object.assign(delivery, { onTry: write, form: () => says.current });
  }, [delivery, write]);

  return isAsking ? <LoadingView ref={showAtOnce} isSending={isNeverTouched} /> : null;
}
