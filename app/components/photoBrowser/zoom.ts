/** Place of a picture on the screen: way of its middle from the screen's, and size against the fitted one. */
export interface Zoom {
  x: number;
  y: number;
  scale: number;
}
export interface Size {
  width: number;
  height: number;
}

export const REST: Zoom = { x: 0, y: 0, scale: 1 };
/** From this size on a picture that is drawn down has been put away. */
const AWAY = 0.9;

const clamp = (value: number, least: number, most: number) => Math.max(least, Math.min(most, value));

export const isZoomed = ({ scale }: Zoom) => scale > 1.01;

/** Size of the whole picture on the screen. */
export function fitted(picture: Size, screen: Size): Size {
  const scale = Math.min(screen.width / picture.width, screen.height / picture.height) || 1;
  return { width: picture.width * scale, height: picture.height * scale };
}

/** What a double tap leads to: a long picture then fills the width. */
export const closeUp = (shown: Size, screen: Size) =>
  clamp(Math.max(screen.width / shown.width, screen.height / shown.height), 2, 10);

/** Another size, while the point of the picture under `focus` stays where it is. */
export function zoomAbout({ x, y, scale }: Zoom, focus: { x: number; y: number }, to: number): Zoom {
  const factor = to / scale;
  return { x: focus.x - (focus.x - x) * factor, y: focus.y - (focus.y - y) * factor, scale: to };
}

/** The nearest place at which the picture leaves no needless gap at an edge. */
export function within(zoom: Zoom, shown: Size, screen: Size): Zoom {
  const reach = (length: number, room: number) => Math.max(0, (length * zoom.scale - room) / 2);
  const [far, deep] = [reach(shown.width, screen.width), reach(shown.height, screen.height)];
  return { x: clamp(zoom.x, -far, far), y: clamp(zoom.y, -deep, deep), scale: zoom.scale };
}

/** A picture that is drawn down follows the finger and shrinks on its way. */
export const drawnDown = (dx: number, dy: number, height: number): Zoom =>
  dy <= 0 ? REST : { x: dx, y: dy, scale: Math.max((height - dy) / height, 0) };

export const isPutAway = ({ scale }: Zoom) => scale <= AWAY;
