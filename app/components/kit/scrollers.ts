const scrolls = (element: Element, axis: 'x' | 'y') => {
  const style = getComputedStyle(element);
  const overflow = axis === 'x' ? style.overflowX : style.overflowY;
  if (overflow !== 'auto' && overflow !== 'scroll') return false;
  return axis === 'x'
    ? element.scrollWidth > element.clientWidth + 1
    : element.scrollHeight > element.clientHeight + 1;
};

/** Whether the element still has a way to go when the finger moves by `delta`. */
function canFollow(element: Element, axis: 'x' | 'y', delta: number) {
  const at = axis === 'x' ? element.scrollLeft : element.scrollTop;
  const end =
    axis === 'x' ? element.scrollWidth - element.clientWidth : element.scrollHeight - element.clientHeight;
  return delta > 0 ? at > 0 : at < end - 1;
}

/** The innermost scroller around `target`, up to `boundary`, that a movement of the finger can still move. */
export function scrollerFor(target: Element, boundary: Element | null, axis: 'x' | 'y', delta: number) {
  for (let element: Element | null = target; element; element = element.parentElement) {
    if (scrolls(element, axis) && canFollow(element, axis, delta)) return element as HTMLElement;
    if (element === boundary) return null;
  }
  return null;
}

/** Whether something between the touched element and the boundary scrolls sideways by itself. */
export const scrollsSideways = (target: Element, boundary: Element | null, dx: number) =>
  !!scrollerFor(target, boundary, 'x', dx);
