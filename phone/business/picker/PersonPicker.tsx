import type { PickedPerson, SelectUsersRequest } from '@app/services/native/types';
import { useEffect, useLayoutEffect, useRef, useState } from 'react';
import { BackHandler } from '../../backKey';
import { PageHeader } from '../../PageHeader';
import { openScreen } from '../../screen';
import {
  type CompanyEntry,
  isOrganization,
  loadFrequent,
  loadLevel,
  loadMyDepartment,
  searchPersons,
} from '../company';
import { Portrait } from '../Portrait';
import { completeEntry, isSame, limitOf, toggle } from './selection';
import '../people.css';
import './picker.css';

/** A place in the tree: where it is, and how its entries are found. */
interface Place {
  name: string;
  load: () => Promise<CompanyEntry[]>;
}

const top: Place = { name: '通讯录', load: loadFrequent };
const department: Place = { name: '我的部门', load: loadMyDepartment };
const company: Place = { name: '组织架构', load: () => loadLevel() };
const inside = ({ id, displayName }: CompanyEntry): Place => ({
  name: displayName,
  load: () => loadLevel(id),
});

type Listing = { entries?: CompanyEntry[]; failure?: string };

/**
 * The entries of a place, or the persons that a text finds. The newest question wins; a place is asked only once, and
 * what was found stays until the next answer.
 */
function useEntries(place: Place, wanted: string) {
  const [visited] = useState(() => new Map<Place, Listing>());
  const [answer, setAnswer] = useState<{ isSearch: boolean; place: Place; listing: Listing }>();
  const [tries, setTries] = useState(0);
  const isSearch = wanted !== '';
  // biome-ignore lint/correctness/useExhaustiveDependencies: another try asks again
  useEffect(() => {
    if (!isSearch && visited.has(place)) return;
    let isNewest = true;
    const take = (listing: Listing) => {
      if (!isSearch && listing.entries) visited.set(place, listing);
      if (isNewest) setAnswer({ isSearch, place, listing });
    };
    const wait = setTimeout(
      () =>
        (isSearch ? searchPersons(wanted) : place.load()).then(
          (entries) => take({ entries }),
          (error) => take({ failure: error.message }),
        ),
      isSearch ? 250 : 0,
    );
    return () => {
      isNewest = false;
      clearTimeout(wait);
    };
  }, [place, wanted, tries]);
  const isFitting = answer?.place === place && answer.isSearch === isSearch;
  const known = isSearch ? undefined : visited.get(place);
  const retry = () => {
    setAnswer(undefined);
    setTries(tries + 1);
  };
  return { ...(known ?? (isFitting ? answer.listing : undefined)), retry };
}

const Mark = ({ isChosen, isLocked }: { isChosen: boolean; isLocked?: boolean }) => (
  <em className="picker-mark" data-chosen={isChosen} data-locked={isLocked} />
);

function Row({ entry, onPress, mark }: { entry: CompanyEntry; onPress: () => void; mark?: React.ReactNode }) {
  const detail = isOrganization(entry)
    ? `${entry.userCount ?? 0}人`
    : [entry.departmentName, entry.position].filter(Boolean).join(' · ');
  return (
    <button type="button" className="person-row" onClick={onPress}>
      {mark}
      {isOrganization(entry) ? <Portrait kind="organization" /> : <Portrait person={entry.id} />}
      <span>
        <b>{entry.displayName}</b>
        <small>{detail}</small>
      </span>
    </button>
  );
}

const Arrow = () => (
  <svg className="picker-arrow" viewBox="0 0 24 24" fill="none" stroke="currentColor" strokeWidth="2">
    <title>展开</title>
    <path d="M9 5l7 7-7 7" strokeLinecap="round" strokeLinejoin="round" />
  </svg>
);

interface PickerProps {
  request: SelectUsersRequest;
  onPick: (persons: PickedPerson[]) => void;
  onBack: () => void;
}

function PersonPicker({ request, onPick, onBack }: PickerProps) {
  const { multipleSelection, organizationSelection } = request;
  const limit = limitOf(request);
  const [way, setWay] = useState([top]);
  const [wanted, setWanted] = useState('');
  const [chosen, setChosen] = useState(() =>
    multipleSelection ? (request.currentSelection ?? []).map(completeEntry) : [],
  );
  const [note, setNote] = useState('');
  const strip = useRef<HTMLDivElement>(null);
  const crumbs = useRef<HTMLElement>(null);
  const place = way.at(-1)!;
  const { entries, failure, retry } = useEntries(place, wanted.trim());
  const list = useRef<HTMLDivElement>(null);
  const [offsets] = useState(() => new Map<Place, number>());
  useLayoutEffect(() => {
    list.current!.scrollTop = wanted ? 0 : (offsets.get(place) ?? 0);
  }, [place, wanted, offsets]);

  useEffect(() => {
    if (!note) return;
    const timer = setTimeout(() => setNote(''), 2000);
    return () => clearTimeout(timer);
  }, [note]);

  const choose = (entry: PickedPerson) => {
    const next = toggle(chosen, completeEntry(entry), limit);
    if (typeof next === 'string') return setNote(next);
    if (!multipleSelection) return onPick(next);
    setChosen(next);
    requestAnimationFrame(() => strip.current?.scrollTo({ left: strip.current.scrollWidth }));
  };
  const enter = (next: Place) => {
    setWanted('');
    setWay([...way, next]);
  };
  const back = () => {
    if (wanted) setWanted('');
    else if (way.length > 1) setWay(way.slice(0, -1));
    else onBack();
    return true;
  };
  useEffect(() => {
    const backKey = BackHandler.addEventListener('hardwareBackPress', back);
    return () => backKey.remove();
  });
  useEffect(() => {
    crumbs.current?.scrollTo({ left: way.length * 200 });
  }, [way]);

  const markOf = (entry: CompanyEntry) => {
    const known = chosen.find((each) => isSame(each, completeEntry(entry)));
    return <Mark isChosen={known !== undefined} isLocked={known?.deleteEnable === false} />;
  };
  const isTop = way.length === 1 && !wanted;

  return (
    <div className="picker">
      <PageHeader title={organizationSelection ? '选择人员或组织' : '选择人员'} onBack={back}>
        {way.length > 1 && (
          <button type="button" onClick={onBack}>
            取消
          </button>
        )}
      </PageHeader>
      <input
        className="phone-search"
        type="search"
        placeholder="搜索姓名、账号或手机号"
        value={wanted}
        onChange={(event) => setWanted(event.target.value)}
      />
      {way.length > 1 && !wanted && (
        <nav className="picker-way" ref={crumbs}>
          {way.map(({ name }, index) => (
            <button type="button" key={index} onClick={() => setWay(way.slice(0, index + 1))}>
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
            {[company, department].map((each) => (
              <button type="button" className="person-row" key={each.name} onClick={() => enter(each)}>
                <Portrait kind={each === company ? 'organization' : 'group'} />
                <span>{each.name}</span>
                <Arrow />
              </button>
            ))}
            {entries && entries.length > 0 && <h2>常用联系人</h2>}
          </>
        )}
        {entries?.map((entry) =>
          isOrganization(entry) ? (
            <div className="picker-organization" key={`organization${entry.id}`}>
              {organizationSelection && (
                <button
                  type="button"
                  className="picker-whole"
                  aria-label={`选择${entry.displayName}`}
                  onClick={() => choose(entry)}
                >
                  {markOf(entry)}
                </button>
              )}
              <Row entry={entry} onPress={() => enter(inside(entry))} />
              <Arrow />
            </div>
          ) : (
            <Row
              key={entry.id}
              entry={entry}
              mark={multipleSelection && markOf(entry)}
              onPress={() => choose(entry)}
            />
          ),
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
      {note && <output className="picker-note">{note}</output>}
      {multipleSelection && (
        <footer className="picker-chosen">
          <div ref={strip} className="picker-strip">
            {chosen.map((entry) => (
              <button
                type="button"
                key={entry.objectType + entry.id}
                aria-label={`移除${entry.displayName}`}
                data-locked={entry.deleteEnable === false}
                onClick={() => choose(entry)}
              >
                {isOrganization(entry) ? <Portrait kind="organization" /> : <Portrait person={entry.id} />}
                <small>{entry.displayName}</small>
              </button>
            ))}
          </div>
          <button type="button" className="picker-done" onClick={() => onPick(chosen)}>
            确定{chosen.length > 0 && ` (${chosen.length}${Number.isFinite(limit) ? `/${limit}` : ''})`}
          </button>
        </footer>
      )}
    </div>
  );
}

/** The phone's own page for choosing colleagues; going back rejects. */
export const pickPersons = (request: SelectUsersRequest) =>
  openScreen<PickedPerson[]>('page', (screen) => (
    <PersonPicker request={request} onPick={screen.finish} onBack={screen.cancel} />
  ));
