import type { PickedPerson, SelectUsersRequest } from '@app/services/native/types';
import { useEffect, useRef, useState } from 'react';
import { BackHandler } from '../../backKey';
import { PageHeader } from '../../PageHeader';
import { openScreen } from '../../screen';
import type { CompanyEntry } from '../company';
import { Directory, EntryPortrait, useTrail } from '../directory';
import { completeEntry, isSame, limitOf, toggle } from './selection';

const Mark = ({ isChosen, isLocked }: { isChosen: boolean; isLocked?: boolean }) => (
  <em className="picker-mark" data-chosen={isChosen} data-locked={isLocked} />
);

interface PickerProps {
  request: SelectUsersRequest;
  onPick: (persons: PickedPerson[]) => void;
  onBack: () => void;
}

function PersonPicker({ request, onPick, onBack }: PickerProps) {
  const { multipleSelection, organizationSelection } = request;
  const limit = limitOf(request);
  const trail = useTrail();
  const [chosen, setChosen] = useState(() =>
    multipleSelection ? (request.currentSelection ?? []).map(completeEntry) : [],
  );
  const [note, setNote] = useState('');
  const strip = useRef<HTMLDivElement>(null);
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
  const back = () => {
    if (!trail.back()) onBack();
    return true;
  };
  useEffect(() => {
    const backKey = BackHandler.addEventListener('hardwareBackPress', back);
    return () => backKey.remove();
  });

  const markOf = (entry: CompanyEntry) => {
    const known = chosen.find((each) => isSame(each, completeEntry(entry)));
    return <Mark isChosen={known !== undefined} isLocked={known?.deleteEnable === false} />;
  };

  return (
    <div className="picker">
      <PageHeader title={organizationSelection ? '选择人员或组织' : '选择人员'} onBack={back}>
        {trail.way.length > 1 && (
          <button type="button" onClick={onBack}>
            取消
          </button>
        )}
      </PageHeader>
      <Directory
        trail={trail}
        onPerson={choose}
        markPerson={multipleSelection ? markOf : undefined}
        markGroup={
          organizationSelection
            ? (group) => (
                <button
                  type="button"
                  className="picker-whole"
                  aria-label={`选择${group.displayName}`}
                  onClick={() => choose(group)}
                >
                  {markOf(group)}
                </button>
              )
            : undefined
        }
      />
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
                <EntryPortrait entry={entry} />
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
