interface Popup {
  /** Of its menu. */
  index: number;
  count: number;
  width: number;
  /** Width of the bar. */
  room: number;
}

const MARGIN = 10;

/** Over the middle of its menu; a wider one keeps clear of the edges. The arrow points at the menu all the same. */
export function popupPlace({ index, count, width, room }: Popup) {
  const slot = room / count;
  const middle = slot * (index + 0.5);
  const margin = width > slot ? MARGIN : 4;
  const left = Math.max(margin, Math.min(middle - width / 2, room - width - margin));
  return { left, arrow: middle - left };
}
