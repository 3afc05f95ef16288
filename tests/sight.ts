import { afterEach, expect } from 'vitest';

/** What people see, where the runner would only look at the element itself and at its text. */

const isOpaque = (element: Element) => {
  const [, , , alpha = 1] = getComputedStyle(element).backgroundColor.match(/[\d.]+/g) ?? [];
  return Number(alpha) > 0.9 && element.checkVisibility({ opacityProperty: true });
};

const isWithin = (element: Element, x: number, y: number) => {
  const { left, top, right, bottom } = element.getBoundingClientRect();
  return left <= x && x <= right && top <= y && y <= bottom;
};

/** What hides the middle of an element. What is scrolled out of sight counts as seen: a finger can bring it back. */
function coverOf(element: Element): Element | undefined {
  const { left, top, width, height } = element.getBoundingClientRect();
  const [x, y] = [left + width / 2, top + height / 2];
  for (let around = element.parentElement; around; around = around.parentElement)
    if (getComputedStyle(around).overflow !== 'visible' && !isWithin(around, x, y)) return undefined;
  const there = document.elementsFromPoint(x, y);
  const depth = there.findIndex((each) => element.contains(each));
  // One that takes no touches is not among them.
  return there.slice(0, Math.max(0, depth)).find((each) => !each.contains(element) && isOpaque(each));
}

expect.extend({
  toBeVisible(received: Element | { query(): Element | null } | null) {
    const element = received instanceof Element ? received : received?.query();
    const { width = 0, height = 0 } = element?.getBoundingClientRect() ?? {};
    const isShown = width > 0 && height > 0 && element!.checkVisibility({ visibilityProperty: true });
    const cover = isShown ? coverOf(element!) : undefined;
    const name = (each?: Element | null) => (each?.cloneNode() as Element | undefined)?.outerHTML;
    return {
      pass: isShown && !cover,
      message: () =>
        `"${element?.textContent}" ${name(element)} is ${cover ? `behind ${name(cover)}` : isShown ? 'seen' : 'not shown'}`,
    };
  },
});

/** Text that stands in a `View` itself, such as the 0 that `{list.length && ...}` draws. */
const stray = new Set<string>();

function findStray(node: Node) {
  if (node.nodeType !== Node.TEXT_NODE) return node.childNodes.forEach(findStray);
  const { parentElement, nodeValue } = node;
  if (nodeValue?.trim() && parentElement?.matches('[class^=css-view-]'))
    stray.add(`"${nodeValue}" in "${parentElement.parentElement?.textContent}"`);
}

new MutationObserver((changes) => {
  for (const { addedNodes } of changes) addedNodes.forEach(findStray);
}).observe(document, { childList: true, subtree: true });

afterEach(() => {
  const found = [...stray];
  stray.clear();
  expect(found, 'text outside a Text').toEqual([]);
});
