import { type FormField, rowsOf } from '@app/components/form';
import type { Problem } from '@app/components/form/problems';
import { SupplyInvestApi } from '@app/services/api/SupplyInvestApi';
import { ask, type Refusal } from '@app/services/request/ask';
import type { Needed, Values } from '../form/InvestForm';
import { AddButton, EntryHeader } from './EntryHeader';
import { type Entry, entryOf, valuesOf } from './entries';
import { InvestStep } from './InvestStep';

/** Entries of one kind: how they are called, what they have, and what the server is told to add one. */
export interface EntryKind {
  /** Their list in the record. */
  list: string;
  title: string;
  addText: string;
  most?: number;
  /** So many from the first on can't be taken out. */
  least: number;
  /** The prefix stands before the names of their fields. */
  rows: (prefix: string) => readonly FormField<Values>[];
  needed: readonly Needed[];
  contractType?: number;
}

type Lists = Record<string, Entry[]>;

interface Known {
  lists: Lists;
  /** Prefixes of those that are folded. */
  folded: readonly string[];
}

const { own } = rowsOf<Values>();

/** A step that records several things of a kind. The server keeps their lists whole, and makes each new one. */
export abstract class EntriesStep extends InvestStep<Known> {
  protected abstract kinds: readonly EntryKind[];
  state = this.begin({});
  protected unsentText = () => '图片上传中';

  protected abstract fetchLists(): Promise<Lists>;
  protected abstract saveLists(lists: Lists): Promise<unknown>;
  /** The lists as they are saved when nothing is missing. */
  protected complete = (lists: Lists) => lists;
  protected save = (values: Values) => this.store(this.complete(this.filled(values)));

  /** Without those that the server has, empty lists would take their place. */
  private store = async (lists: Lists) => {
    if (this.state.known.lists) await this.saveLists(lists);
  };

  protected record = this.loaded<Lists>({
    from: () => this.fetchLists(),
    arrived: (lists) => this.receive(lists),
    failed: this.nothingYet,
  });

  private receive(lists: Lists) {
    const values = Object.values(lists).flatMap((entries) =>
      entries.map((entry, at) => valuesOf(prefixOf(entry, at), entry)),
    );
    this.know({ lists });
    this.fill(Object.assign({}, ...values));
  }

  protected entriesOf = ({ list }: EntryKind) => this.state.known.lists?.[list] ?? [];

  /** The lists with what stands in the form. */
  protected filled(values: Values): Lists {
    const lists = this.kinds.map((kind) => [
      kind.list,
      this.entriesOf(kind).map((entry, at) => entryOf(prefixOf(entry, at), entry, values)),
    ]);
    return Object.fromEntries(lists);
  }

  private fold = (prefix: string) => {
    const { folded = [] } = this.state.known;
    const isFolded = folded.includes(prefix);
    this.know({ folded: isFolded ? folded.filter((each) => each !== prefix) : [...folded, prefix] });
  };

  protected rows = ({ lists = {}, folded = [] }: Partial<Known>) =>
    this.kinds.flatMap((kind) => {
      const { list, most = Number.POSITIVE_INFINITY, addText } = kind;
      const entries = lists[list] ?? [];
      const rows = entries.flatMap((entry, at) => this.rowsOfEntry(kind, entry, at, folded));
      if (entries.length >= most) return rows;
      const draw = () => <AddButton title={addText} onPress={() => this.add(kind)} />;
      return [...rows, own(`add ${list}`, addText, { group: true, draw })];
    });

  private rowsOfEntry(kind: EntryKind, entry: Entry, at: number, folded: readonly string[]) {
    const prefix = prefixOf(entry, at);
    const isFolded = folded.includes(prefix);
    const title = `${kind.title}${at + 1}`;
    const header = own(`${prefix}title`, title, {
      group: true,
      draw: () => (
        <EntryHeader
          title={title}
          isFolded={isFolded}
          onFold={() => this.fold(prefix)}
          onRemove={at < kind.least ? undefined : () => this.remove(kind, entry)}
        />
      ),
    });
    const rows = kind.rows(prefix);
    return [header, ...(isFolded ? rows.map((row) => ({ ...row, isShown: () => false })) : rows)];
  }

  protected needed(_values: Values): readonly Needed[] {
    return this.kinds.flatMap((kind) =>
      this.entriesOf(kind).flatMap((entry, at) =>
        kind.needed.map(([key, text]): Needed => [prefixOf(entry, at) + key, text]),
      ),
    );
  }

  /** A folded entry opens. */
  protected show(problem: Problem) {
    const { folded = [] } = this.state.known;
    this.know({ folded: folded.filter((prefix) => !problem.at.startsWith(prefix)) }, () =>
      super.show(problem),
    );
  }

  /** It may have been done all the same: whoever does not see the new one would make another. */
  private afterFailure = {
    failed: (text: string, { isUnsent }: Refusal) => {
      this.toast(text);
      if (!isUnsent) this.record.load();
    },
  };

  /** The server makes the new one, and tells the lists anew: what was entered so far goes there first. */
  private add = (kind: EntryKind) => {
    if (this.waitsFor() !== undefined) return;
    const problem = this.fullText(kind);
    if (problem) return this.toast(problem);
    const { contractType } = kind;
    void this.busily(async () => {
      await this.store(this.filled(this.values));
      const body = { ...this.ids, contractType, mark: this.mark };
      await ask({ url: SupplyInvestApi.addAchievement, by: 'post', body });
      this.record.load();
    }, this.afterFailure);
  };

  /** Why there can't be another one. */
  protected fullText(_kind: EntryKind): string | undefined {
    return undefined;
  }

  private remove(kind: EntryKind, entry: Entry) {
    void this.busily(async () => {
      await this.removeFromServer(entry);
      const { lists = {} } = this.state.known;
      this.know({ lists: { ...lists, [kind.list]: this.entriesOf(kind).filter((each) => each !== entry) } });
    }, this.afterFailure);
  }

  protected removeFromServer({ achievementCode }: Entry, more?: object): Promise<unknown> {
    const body = { achievementCode, ...this.ids, mark: this.mark, ...more };
    return ask({ url: SupplyInvestApi.delAchievement, by: 'post', body, isWhole: true });
  }
}

const prefixOf = ({ achievementCode = '' }: Entry, at: number) => `${achievementCode || at}.`;
