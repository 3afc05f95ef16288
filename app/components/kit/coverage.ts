import type { Look } from '@app/services/theme';
import { createContext, useContext, useEffect, useRef } from 'react';

/** Key of the route that a component is drawn in; absent at the root of the stack and outside the scenes. */
export const RouteKey = createContext<string | undefined>(undefined);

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
