import { type RefObject, useEffect, useRef } from 'react';
import { attachPan, type PanHandlers } from './pan';
import { elementOf } from './web';

/** Lets the view follow a finger or the mouse; a false value turns that off. */
export function usePan(view: RefObject<unknown>, handlers: PanHandlers | false) {
  const latest = useRef(handlers);
  latest.current = handlers;
  useEffect(() => {
    const element = elementOf(view.current);
    if (element) return attachPan(element, () => latest.current);
  }, [view]);
}
