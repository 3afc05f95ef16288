import { today } from '@app/services/tools/days';
import { followDay } from '@app/services/tools/followDay';
import {
  type ComponentType,
  useContext,
  useEffect,
  useMemo,
  useRef,
  useState,
  useSyncExternalStore,
} from 'react';
import { Covered } from '../kit/coverage';

/** The day on which the component was last in sight: it is drawn anew when it is seen on another one. */
export function useDay(): string {
  const day = useSyncExternalStore(followDay, today);
  const isCovered = useContext(Covered);
  const [seen, setSeen] = useState(day);
  if (!isCovered && seen !== day) setSeen(day);
  return seen;
}

/** Tells the page that draws it when it is seen again on another day. */
export function DayWatch({ onChange }: { onChange: () => void }) {
  const day = useDay();
  const told = useRef(day);
  useEffect(() => {
    if (told.current === day) return;
    told.current = day;
    onChange();
  });
  return null;
}

/**
 * A page about today, which begins anew when it is seen again on another day: `export const PunchPage = daily(Punch)`.
 * Not for one that holds what somebody has typed.
 */
export function daily<Page extends ComponentType<any>>(Page: Page): Page {
  const Daily = (props: any) => {
    const day = useDay();
    // Covered or seen again on the same day, it is not drawn anew.
    return useMemo(() => <Page key={day} {...props} />, [day, props]);
  };
  return Daily as unknown as Page;
}
