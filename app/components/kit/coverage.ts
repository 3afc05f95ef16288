import { pageInFront } from '@app/services/router/rememberPage';
import type { Look } from '@app/services/theme';
import { createContext, useContext, useEffect, useRef } from 'react';

/** Key of the page that a component is drawn in, which is that of its route; absent outside the scenes. */
export const RouteKey = createContext<string | undefined>(undefined);

/** Whether nothing lies over the page; always true outside the scenes. */
export const isInFront = (page: string | undefined) => page === undefined || pageInFront() === page;

/** Whether another scene, or another tab, lies over the one that a component is drawn in. */
export const Covered = createContext(false);

/** Whose colours a scene has; absent outside the scenes. */
export const SceneLook = createContext<Look | undefined>(undefined);

/** Tells the page that draws it when another page covers it or it closes, and when it is uncovered again. */
export function CoverWatch({ onChange }: { onChange: (isCovered: boolean) => void }) {
  const isCovered = useContext(Covered);
  const told = useRef(isCovered);
  useEffect(() => {
    if (told.current === isCovered) return;
    told.current = isCovered;
    onChange(isCovered);
  });
  return null;
}
