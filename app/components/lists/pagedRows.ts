import { ask, type Change, Refusal } from '@app/services/request/ask';
import { leftOutOf } from '@app/services/request/values';
import { rest } from '@app/services/tools/rest';
import type { FetchOptions } from '../base/life';
import type { RefreshList } from './RefreshList';
import { RefreshState, type RefreshStateName } from './refreshState';

export interface PageAsked<T> {
  /** 1 is the first page, or what `firstPage` says. */
  pageIndex: number;
  pageSize: number;
  /** The last row that is there; absent on the first page. */
  last?: T;
}

export interface PagesOptions<T, D = any> {
  /** Where from; read at each question. */
  url: (page: PageAsked<T>) => string;
  /** Fields that go along; the number and size of the page when absent. */
  body?: (page: PageAsked<T>) => Record<string, any>;
  /**
   * What the list is narrowed to, such as a word; it goes along with each page. Read with the first one: more may have
   * been typed when the next is loaded.
   */
  wanted?: () => Record<string, any>;
  by?: FetchOptions<D>['by'];
  isBare?: boolean;
  /** What belongs to the rows, such as their number, stands beside them in the envelope: `rowsOf` gets it whole. */
  isWhole?: boolean;
  /** The rows of an answer. Anything but a list, such as `false`, counts as a failure, and nothing at all as no rows. */
  rowsOf?: (data: D) => readonly T[] | false | null | undefined;
  /** What the user reads where nothing at all is a failure, too. */
  lackText?: string;
  pageSize?: number;
  firstPage?: 0 | 1;
  /** Whether no page follows this one. Absent: when it is not full. */
  isLast?: (data: D, page: readonly T[], asked: PageAsked<T>) => boolean;
  /** `rowsOf` leaves rows out: a page of which nothing is left gives way to the next one. */
  skipsEmpty?: boolean;
  /** What a row is known by: one that moved on to the next page meanwhile is not shown twice. */
  keyOf?: (row: T) => unknown;
  /**
   * How every failed load ends. Absent: rows that are there stay, and the end of the list offers to ask again; only an
   * empty list gives way to the error view.
   */
  failsWith?: RefreshStateName | ((isFirstPage: boolean) => RefreshStateName | undefined);
  /** Shows the page's loading view, too, as long as there are no rows. */
  loading?: boolean;
  /** Before the list shows that a load did not succeed. */
  failed?: (refusal: Refusal) => void;
  /** Whether a page is on its way, whoever has asked for it. */
  asking?: (isAsking: boolean) => void;
  /**
   * After each page that the user has asked for; the data is absent when there is nothing. Not after rows that were loaded
   * again by themselves: what the user has begun with them stays. For what is shown of an answer see `answer`.
   */
  arrived?: (data: D | undefined, rows: readonly T[], isFirst: boolean) => void;
}

/** Nobody waits longer to hear whether a row has gone. */
const PATIENCE = 5000;

interface Owner {
  fetch<T>(options: FetchOptions<T>): void;
  redraw(): void;
  tell(text: string): void;
}

/**
 * The rows of a list that comes page by page. A page gets one from `this.pagedRows({...})`, draws it with
 * `this.renderFlatList({ ...rooms.list, renderItem })` and begins with `rooms.reload()`.
 */
export class PagedRows<T, D = any> {
  rows: readonly T[] = [];
  /** The newest one, for what stands beside its rows, such as their number. */
  answer?: D;
  private view?: RefreshList<any> | null;
  /** The last page that arrived; a failed one is asked for again. */
  private pageIndex = 0;
  /** Rows that were taken out since then: so many have moved up a page on the server. */
  private movedUp = 0;
  private footer: RefreshStateName = RefreshState.Success;
  /** Counts what was changed here: an answer that was asked for before doesn't know of it. */
  private changes = 0;
  /** Counts the rows that were put in place of all others: what was asked for before is no longer wanted. */
  private fills = 0;
  /** How the last load ended: a list that is drawn only now has not heard of it. */
  private ended?: RefreshStateName;
  /** Why it failed, in the server's words. */
  private reason?: string;
  /** What the rows were asked for with. */
  private wanted?: Record<string, any>;
  /** Waits for the end of a load. */
  private awaited?: () => void;
  /** The rows are the server's, not those that the page has filled in. */
  private isAnswer = false;
  /** The user waits for a load: one that comes in between takes its place. */
  private isAwaited = false;

  constructor(
    private owner: Owner,
    private options: PagesOptions<T, D>,
  ) {}

  /** What the list that draws the rows needs. */
  get list() {
    return {
      ref: this.keepView,
      data: this.rows,
      keyExtractor: this.options.keyOf as ((row: T) => string) | undefined,
      onHeaderRefresh: this.askFirst,
      onFooterRefresh: this.askNext,
    };
  }

  /** The last page is there. */
  get isComplete() {
    return this.footer === RefreshState.NoMoreData;
  }

  private keepView = (view: RefreshList<any> | null) => {
    this.view = view;
    if (this.ended) view?.endRefreshing(this.ended, this.reason);
  };

  /** Loads the first page again. What is there stays until then, and when it fails. */
  reload = () => {
    if (this.view) this.view.startHeaderRefreshing();
    else this.askFirst();
  };

  /**
   * The same if they were loaded at all: they may have changed on the server. Nobody has asked for it, so nobody hears
   * when they do not come.
   */
  renew = () => {
    if (this.isAnswer) this.askQuietly();
  };

  /** The same for another choice (a day, a filter, a word): rows of the former one go at once. */
  restart = () => {
    this.rows = [];
    this.ended = undefined;
    this.view?.startAnew();
    this.owner.redraw();
    this.reload();
  };

  /** Goes to the top of the list and loads the first page again, unless anything is on its way. */
  reloadFromTop = () => {
    // At once: new rows would stop it on its way.
    this.view?.onGetRefs()?.scrollToOffset({ offset: 0, animated: false });
    if (this.view?.shouldStartHeaderRefreshing() ?? true) this.reload();
  };

  /** Loads the last page again: rows that are there take their new state in their place. */
  again = () => this.ask(this.pageIndex, this.again);

  /** Loads the next page as at the end of the list: not while one is on its way. */
  more = () => this.view?.onFooterRefresh();

  /** Shows rows that are known already, and no others. */
  fill(rows: readonly T[], answer?: D) {
    this.fills += 1;
    this.isAnswer = false;
    this.answer = answer;
    this.rows = rows;
    this.pageIndex = 0;
    this.movedUp = 0;
    this.owner.redraw();
    this.end(RefreshState.NoMoreData);
  }

  /** Changes rows in place, without the server; when none is left, those come that follow. */
  change(changed: (rows: readonly T[]) => readonly T[]) {
    const rows = changed(this.rows);
    this.changes += 1;
    if (this.rows.length && !rows.length && !this.isComplete) return this.restart();
    this.movedUp += Math.max(0, this.rows.length - rows.length);
    this.rows = rows;
    this.owner.redraw();
  }

  /**
   * Sends what takes a row away. After a lost answer the rows are loaded again and say whether it has gone: whoever heard
   * of a failure would try once more, where the next row stands by now.
   */
  removing = (row: T) => async (question: Change) => {
    const before = this.placeOf(row);
    try {
      return await ask({ changes: true, ...question });
    } catch (problem) {
      if (!(problem instanceof Refusal) || problem.isUnsent || !(await this.hasLost(row, before)))
        throw problem;
    }
  };

  /** Rows that nobody can tell apart have only gone with the last one. */
  private placeOf(row: T) {
    const { keyOf = (): unknown => undefined } = this.options;
    return this.rows.findIndex((each) => keyOf(each) === keyOf(row));
  }

  private async hasLost(row: T, before: number) {
    const { pageSize = 20 } = this.options;
    const ended = new Promise<void>((end) => {
      this.awaited = end;
    });
    this.askQuietly();
    await Promise.race([ended, rest(PATIENCE)]);
    // Of a row further down the first page says nothing; for the one behind its last there would be room on it.
    return this.placeOf(row) < 0 && (this.isComplete || before < Math.min(pageSize, this.rows.length + 1));
  }

  private askFirst = () => this.ask(0);

  /** Nobody has asked for it: only the rows change, and when it fails not even they. */
  private askQuietly = () => this.ask(0, this.askQuietly);

  private askNext = () => {
    const { pageSize = 20 } = this.options;
    this.ask(Math.max(0, this.pageIndex + 1 - Math.ceil(this.movedUp / pageSize)), this.askNext);
  };

  /**
   * `at` counts from 0. `anew` takes the place of an answer that rows were changed under. The rows begin anew with the
   * first page, or the next one when that was skipped.
   */
  private ask(at: number, anew = this.askFirst, isFirst = !at) {
    const {
      url,
      by,
      isBare,
      isWhole,
      loading,
      pageSize = 20,
      firstPage = 1,
      body = askedFields,
      skipsEmpty,
      lackText,
      asking,
    } = this.options;
    const { movedUp, changes, fills } = this;
    const isQuiet = anew === this.askQuietly && !this.isAwaited;
    this.isAwaited = !isQuiet;
    const wanted = at ? this.wanted : this.options.wanted?.();
    const asked = { pageIndex: at + firstPage, pageSize, last: at ? this.rows.at(-1) : undefined };
    asking?.(true);
    this.owner.fetch<D>({
      url: url(asked),
      by,
      isBare,
      isWhole,
      loading: loading && !isQuiet && !this.rows.length,
      kind: this,
      body: { ...body(asked), ...wanted },
      take: (answer) => {
        asking?.(false);
        const data = answer as D;
        if (fills !== this.fills) return;
        if (changes !== this.changes && (isFirst || at <= this.pageIndex)) return anew();
        // Without an envelope it is an answer that lacks its body.
        const held = isWhole ? (data as { data?: unknown }).data : data;
        const isNothing = !isBare && (held === null || held === undefined || held === '');
        this.reason = isNothing ? lackText : undefined;
        const isLacking = isNothing && lackText !== undefined;
        const page = isNothing ? [] : rowsOf(data, this.options);
        if (isLacking || !page) {
          if (isQuiet) return this.end(this.ended ?? this.footer);
          this.options.failed?.(new Refusal(this.reason, answer));
          return this.failed(at, this.reason);
        }
        this.movedUp = at ? this.movedUp - movedUp : 0;
        this.wanted = wanted;
        const isEnd = isNothing || this.isEnd(data, page, asked);
        if (skipsEmpty && !page.length && !isEnd) return this.ask(at + 1, anew, isFirst);
        this.take(data, page, at, isEnd, isFirst);
        if (!isQuiet) this.options.arrived?.(data, this.rows, isFirst);
      },
      failed: (text, refusal) => {
        asking?.(false);
        if (fills !== this.fills) return;
        if (isQuiet) return this.end(this.ended ?? this.footer);
        const { failed } = this.options;
        failed?.(refusal);
        // An empty answer lacks its data, too.
        const isEmpty = !refusal.failure && !Object.keys(refusal.body ?? {}).length;
        const lack = isEmpty ? lackText : undefined;
        // Who hears of it tells it.
        this.reason = lack ?? (refusal.isTold && !failed ? text : undefined);
        this.failed(at, lack ?? text);
      },
    });
  }

  private isEnd(data: D, page: readonly T[], asked: PageAsked<T>) {
    const { isLast, pageSize = 20 } = this.options;
    return isLast ? isLast(data, page, asked) : page.length + leftOutOf(page) < pageSize;
  }

  private take(data: D, page: readonly T[], at: number, isEnd: boolean, isFirst: boolean) {
    this.isAnswer = true;
    // The end may come as nothing.
    if (isFirst || data) this.answer = data;
    this.rows = isFirst ? page : this.merged(page);
    this.pageIndex = at;
    this.owner.redraw();
    this.end(isEnd ? RefreshState.NoMoreData : RefreshState.Success);
  }

  private merged(page: readonly T[]) {
    const { keyOf } = this.options;
    if (!keyOf) return [...this.rows, ...page];
    const known = new Map(this.rows.map((row, at) => [keyOf(row), at]));
    const rows = [...this.rows];
    for (const row of page) {
      const key = keyOf(row);
      const at = key === undefined ? undefined : known.get(key);
      if (at === undefined) rows.push(row);
      else rows[at] = row;
    }
    return rows;
  }

  private failed(at: number, text?: string) {
    const { failsWith } = this.options;
    const ending = typeof failsWith === 'function' ? failsWith(!at) : failsWith;
    if (ending) return this.end(ending);
    if (at) return this.end(RefreshState.Failure);
    if (!this.rows.length) return this.end(RefreshState.Error);
    // What is on the screen is worth more than an error view, and can still be loaded further.
    if (text) this.owner.tell(text);
    this.end(this.footer);
  }

  private end(footer: RefreshStateName) {
    this.isAwaited = false;
    if (footer !== RefreshState.Error && footer !== RefreshState.Failure) this.footer = footer;
    this.ended = footer;
    this.view?.endRefreshing(footer, this.reason);
    this.awaited?.();
  }
}

const askedFields = ({ pageIndex, pageSize }: PageAsked<unknown>) => ({ pageIndex, pageSize });

function rowsOf<T, D>(data: D, { rowsOf: find }: PagesOptions<T, D>): readonly T[] | undefined {
  // A text, a number or `true` holds no rows.
  if (typeof data !== 'object') return undefined;
  const found = find ? find(data) : Array.isArray(data) ? data : (data as any)?.pageData;
  if (found === null || found === undefined) return [];
  return Array.isArray(found) ? found : undefined;
}
