/*
 * Lets the user walk through the company's tree or search it, for a tab as well as for a picker.
 * useTrail holds the places walked through and the search text; Directory passes the last place
 * and that text to useEntries, which loads and remembers the lists. A tap on a group adds a place
 * to the trail, while a tap on a person goes to the caller. Places are compared by identity
 * throughout, so the same object must stand for a place as long as it is on the trail.
 */
import { eventBus } from '@app/services/events';
import { type ReactNode, useEffect, useLayoutEffect, useRef, useState } from 'react';
import { Virtualizer } from 'virtua';
import {
  type CompanyEntry,
  isGroup,
  isLabel,
  loadFrequent,
  loadLabels,
  loadLevel,
  loadMyDepartment,
  searchPersons,
} from './company';
import { Portrait, type PortraitKind } from './Portrait';
import './people.css';
import './picker/picker.css';

/** A place in the tree: where it is, and how its entries are found. */
interface Place {
  name: string;
  load: () => Promise<CompanyEntry[]>;
}

/**
 * These four are made once, so their lists and scroll positions are found again whenever they are
 * entered. Building them during a render would make each look like a new place.
 */
const top: Place = { name: '通讯录', load: loadFrequent };
const department: Place = { name: '我的部门', load: loadMyDepartment };
const company: Place = { name: '组织架构', load: () => loadLevel() };
const labels: Place = { name: '我的标签', load: loadLabels };
/**
 * Each call makes a new place. Going back up finds the earlier object with its list, but entering
 * the same group again starts afresh, with a new request and at the top.
 */
const inside = (group: CompanyEntry): Place => ({
  name: group.displayName,
  // A label brings its persons along and needs no request; an organisation is asked for by its id.
  load: async () => (isLabel(group) ? group.list : loadLevel(group.id)),
});

/** Where a directory stands: the places from the top down, or a search. */
export function useTrail() {
  // The way is never empty: it starts with the top, goUp is called with at least 1, and back
  // shortens it only when it holds more than one place. Directory relies on this when it takes the
  // last one.
  const [way, setWay] = useState([top]);
  const [wanted, setWanted] = useState('');
  return {
    way,
    wanted,
    setWanted,
    // The depth is the number of places that stay: with three on the way, a tap on the second
    // calls goUp(2) and drops the third.
    goUp: (depth: number) => setWay(way.slice(0, depth)),
    enter(next: Place) {
      // A search hides the place beneath it, so it must end for the new place to be seen.
      setWanted('');
      setWay([...way, next]);
    },
    /** False at the top, from where nothing leads back. */
    back() {
      // One press undoes one thing: with a search open two levels down, the first press clears the
      // text, the second goes up a level, and the third reaches the top.
      if (wanted) setWanted('');
      else if (way.length > 1) setWay(way.slice(0, -1));
      else return false;
      return true;
    },
  };
}

/**
 * Either the entries or the text of a failure; while neither is there, the list is still loading.
 */
type Listing = { entries?: CompanyEntry[]; failure?: string };

/**
 * The entries of a place, or the persons that a text finds. The newest question wins; a place is asked only once, and
 * what was found stays until the next answer.
 */
function useEntries(place: Place, wanted: string) {
  const [visited] = useState(() => new Map<Place, Listing>());
  // The last answer is kept with the question it belongs to, so that it can be told whether it
  // still fits what is on show.
  const [answer, setAnswer] = useState<{ isSearch: boolean; place: Place; listing: Listing }>();
  const [tries, setTries] = useState(0);
  const isSearch = wanted !== '';
  useEffect(() => {
    // Only the frequent contacts at the top are forgotten. If another place is on show, its list
    // is still in visited and nothing is asked; the top is loaded when the user returns to it.
    const { remove } = eventBus.addListener('refreshOftenData', () => {
      visited.delete(top);
      setTries((before) => before + 1);
    });
    return remove;
  }, [visited]);
  // biome-ignore lint/correctness/useExhaustiveDependencies: another try asks again
  useEffect(() => {
    // Only successful lists are stored, so a place that failed is asked again the next time it is
    // entered.
    if (!isSearch && visited.has(place)) return;
    let isNewest = true;
    // An answer that arrives after the user has moved on is still stored for its place, as it
    // remains true of that place, but it may not replace what is on show. A late search result is
    // simply dropped.
    const take = (listing: Listing) => {
      if (!isSearch && listing.entries) visited.set(place, listing);
      if (isNewest) setAnswer({ isSearch, place, listing });
    };
    // A search waits 100 ms and each change of the text starts the wait anew, so letters typed
    // faster than that lead to a single request.
    const wait = setTimeout(
      () =>
        (isSearch ? searchPersons(wanted) : place.load()).then(
          (entries) => take({ entries }),
          (error) => take({ failure: error.message }),
        ),
      isSearch ? 100 : 0,
    );
    return () => {
      isNewest = false;
      clearTimeout(wait);
    };
  }, [place, wanted, tries]);
  // The search text is deliberately not compared: while 'lin' is being asked, the results for 'li'
  // stay on show and the list doesn't flash the loading text.
  const isFitting = answer?.place === place && answer.isSearch === isSearch;
  const known = isSearch ? undefined : visited.get(place);
  // Clearing the answer takes the failure off the page and shows the loading text; the raised
  // count is what makes the effect run again.
  const retry = () => {
    setAnswer(undefined);
    setTries(tries + 1);
  };
  return { ...(known ?? (isFitting ? answer.listing : undefined)), retry };
}

export const EntryPortrait = ({ entry }: { entry: CompanyEntry }) =>
  isGroup(entry) ? (
    <Portrait kind={isLabel(entry) ? 'label' : 'organization'} />
  ) : (
    <Portrait person={entry.id} />
  );

function Row({ entry, onPress, mark }: { entry: CompanyEntry; onPress: () => void; mark?: ReactNode }) {
  // A person's line leaves out what is missing: department and position give 'Sales · Clerk', a
  // position alone just 'Clerk'.
  const detail = isGroup(entry)
    ? `${entry.userCount ?? 0}人`
    : [entry.departmentName, entry.position].filter(Boolean).join(' · ');
  return (
    <button type="button" className="person-row" onClick={onPress}>
      {mark}
      <EntryPortrait entry={entry} />
      <span>
        <b>{entry.displayName}</b>
        <small>{detail}</small>
      </span>
    </button>
  );
}

/** As the style sheet has it. */
const ROW_HEIGHT = 64;

const Arrow = () => (
  <svg className="picker-arrow" viewBox="0 0 24 24" fill="none" stroke="currentColor" strokeWidth="2">
    <title>展开</title>
    <path d="M9 5l7 7-7 7" strokeLinecap="round" strokeLinejoin="round" />
  </svg>
);

/** A row that leads to a list of its own. */
const LinkRow = ({ name, kind, onPress }: { name: string; kind: PortraitKind; onPress: () => void }) => (
  <button type="button" className="person-row" onClick={onPress}>
    <Portrait kind={kind} />
    <span>{name}</span>
    <Arrow />
  </button>
);

interface DirectoryProps {
  /**
   * Held by the caller, so that something outside the list, such as a back key, can move it too.
   */
  trail: ReturnType<typeof useTrail>;
  onPerson: (person: CompanyEntry) => void;
  /** Stands before a person, and before an organisation or a label. */
  markPerson?: (person: CompanyEntry) => ReactNode;
  /**
   * Its presence also decides whether the built-in entrance offers the user's labels.
   */
  markGroup?: (group: CompanyEntry) => ReactNode;
  /** Ends the line of a person. */
  endPerson?: (person: CompanyEntry) => ReactNode;
  /** What stands at the top in place of the ways into the tree. */
  entrance?: ReactNode;
}

/** The company by its tree, with the frequent contacts at the top, and a search over all of it. */
export function Directory(props: DirectoryProps) {
  const { trail, onPerson, markPerson, markGroup, endPerson, entrance } = props;
  const { way, wanted, setWanted, enter, goUp } = trail;
  const place = way.at(-1)!;
  // Trimmed, so a space typed after a word doesn't ask the same question again.
  const { entries, failure, retry } = useEntries(place, wanted.trim());
  const crumbs = useRef<HTMLElement>(null);
  const list = useRef<HTMLDivElement>(null);
  const [offsets] = useState(() => new Map<Place, number>());
  // Runs before the browser paints, so a place reappears where it was left without a visible jump.
  // Search results and new places start at 0. Scrolling during a search isn't recorded, as it
  // would overwrite the position of the place beneath.
  useLayoutEffect(() => {
    list.current!.scrollTop = wanted ? 0 : (offsets.get(place) ?? 0);
  }, [place, wanted, offsets]);
  // Meant to overshoot: three places give 600 pixels, and the browser stops at the end of the bar,
  // where the current place stands.
  useEffect(() => {
    crumbs.current?.scrollTo({ left: way.length * 200 });
  }, [way]);
  // The top is drawn as a plain list because the entrances and a heading scroll along with it;
  // other places and search results may be long and are drawn through Virtualizer.
  const isTop = way.length === 1 && !wanted;
  // The prefix keeps the keys apart when a group and a person in one list have the same id.
  const renderEntry = (entry: CompanyEntry) =>
    isGroup(entry) ? (
      <div className="picker-group" key={`group${entry.id}`}>
        {markGroup?.(entry)}
        <Row entry={entry} onPress={() => enter(inside(entry))} />
        <Arrow />
      </div>
    ) : (
      <div className="picker-person" key={entry.id}>
        <Row entry={entry} mark={markPerson?.(entry)} onPress={() => onPerson(entry)} />
        {endPerson?.(entry)}
      </div>
    );

  return (
    <>
      <div className="phone-search-field">
        <input
          className="phone-search"
          type="search"
          placeholder="搜索姓名、账号或手机号"
          value={wanted}
          onChange={(event) => setWanted(event.target.value)}
        />
        {wanted && (
          <button
            type="button"
            className="phone-search-clear"
            aria-label="清除"
            // The field keeps the keyboard for the next word.
            onMouseDown={(event) => event.preventDefault()}
            onClick={() => setWanted('')}
          >
            <svg viewBox="0 0 18 18" aria-hidden="true">
              <circle cx="9" cy="9" r="9" fill="currentColor" />
              <path d="m6 6 6 6m0-6-6 6" stroke="#fff" strokeWidth="1.4" strokeLinecap="round" />
            </svg>
          </button>
        )}
      </div>
      {way.length > 1 && !wanted && (
        <nav className="picker-way" ref={crumbs}>
          {way.map(({ name }, index) => (
            <button type="button" key={index} onClick={() => goUp(index + 1)}>
              {index === way.length - 1 ? <span className="picker-here">{name}</span> : name}
            </button>
          ))}
        </nav>
      )}
      <div
        className="picker-list"
        ref={list}
        onScroll={({ currentTarget }) => wanted || offsets.set(place, currentTarget.scrollTop)}
      >
        {isTop && (
          <>
            {entrance ?? (
              <>
                <LinkRow name={company.name} kind="organization" onPress={() => enter(company)} />
                <LinkRow name={department.name} kind="group" onPress={() => enter(department)} />
                {markGroup && <LinkRow name={labels.name} kind="label" onPress={() => enter(labels)} />}
              </>
            )}
            {entries && entries.length > 0 && <h2>常用联系人</h2>}
          </>
        )}
        {isTop
          ? entries?.map(renderEntry)
          : entries && (
              <Virtualizer data={entries} scrollRef={list} itemSize={ROW_HEIGHT}>
                {renderEntry}
              </Virtualizer>
            )}
        {!entries && !failure && <p className="phone-empty picker-waiting">加载中…</p>}
        {entries?.length === 0 && !isTop && <p className="phone-empty">{wanted ? '没有找到' : '没有人员'}</p>}
        {failure && (
          <p className="phone-empty">
            {failure}
            <button type="button" className="picker-retry" onClick={retry}>
              重新加载
            </button>
          </p>
        )}
      </div>
    </>
  );
}
