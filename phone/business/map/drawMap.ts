/*
 * Turns a region into a picture on a canvas and converts between degrees and screen points. Both
 * directions of the conversion share one scale, taken at the latitude of the centre, so pins
 * placed with toScreen fit the drawn streets. drawMap paints from the bottom up: ground,
 * buildings, roads, then names, which give way to names already written. drawGrid needs no street
 * data and paints only lines that follow the centre and zoom.
 */
import type { GeoPoint } from '@app/services/native/types';
import {
  block,
  cell,
  chance,
  MAIN_ROAD_EVERY,
  metersPerLatitude,
  metersPerLongitude,
  type PlaceKind,
  placesIn,
  roadName,
} from './geography';

/**
 * Width and height are in the points that the brush draws in after its scaling, not in pixels of
 * the device. Zoom may be a fraction.
 */
export interface Region {
  center: GeoPoint;
  zoom: number;
  width: number;
  height: number;
}

const METERS_PER_PIXEL = 156_543;

/** Points of the screen for one degree. */
function scaleOf({ center, zoom }: Region) {
  // Each zoom level halves the metres per point: on the equator, zoom 16 gives 156543 / 65536,
  // about 2.39 metres. Towards the poles the cosine makes the value smaller, so the same distance
  // takes more points.
  const meters = (METERS_PER_PIXEL * Math.cos((center.latitude * Math.PI) / 180)) / 2 ** zoom;
  return { x: metersPerLongitude(center.latitude) / meters, y: metersPerLatitude / meters };
}

export function toScreen(region: Region, { latitude, longitude }: GeoPoint) {
  const scale = scaleOf(region);
  // The screen counts y downwards and latitude counts upwards, hence the minus for y.
  return {
    x: region.width / 2 + (longitude - region.center.longitude) * scale.x,
    y: region.height / 2 - (latitude - region.center.latitude) * scale.y,
  };
}

/** The centre after the map was dragged by some points. */
export function movedCenter(region: Region, x: number, y: number): GeoPoint {
  // Reverses toScreen: dragging the map to the right brings the west into view, so longitude
  // falls, while dragging it down raises the latitude.
  const scale = scaleOf(region);
  return {
    latitude: region.center.latitude + y / scale.y,
    longitude: region.center.longitude - x / scale.x,
  };
}

const colors: Record<PlaceKind, [building: string, text: string]> = {
  office: ['#e2e6ee', '#5b6b8c'],
  home: ['#e9e6df', '#857b69'],
  food: ['#f0e2da', '#b0694c'],
  shop: ['#f0e2da', '#b0694c'],
  hotel: ['#e7e0ee', '#7d5f9c'],
  service: ['#e2e6ee', '#5b6b8c'],
  school: ['#eae7d2', '#7c7644'],
  park: ['#cfe9c9', '#4d8a45'],
};

interface Road {
  points: [number, number, number, number];
  name: string;
  isMain: boolean;
}

function roadsOf(region: Region, corner: GeoPoint, opposite: GeoPoint) {
  const { width, height, zoom } = region;
  // Far out, roads are left out to keep their number small: every road from zoom 15, every 4th
  // from 13, every 16th below that.
  const step = zoom >= 15 ? 1 : zoom >= 13 ? MAIN_ROAD_EVERY : MAIN_ROAD_EVERY ** 2;
  const roads: Road[] = [];
  // Rounds down to a multiple of the step, so the same roads are chosen however the map is
  // dragged. With a step of 4, a corner at 10.5 blocks starts at road 8, a little outside the
  // picture.
  const first = (value: number, size: number) => Math.floor(value / size / step) * step;
  for (
    let n = first(corner.longitude, block.longitude);
    n * block.longitude < opposite.longitude;
    n += step
  ) {
    const { x } = toScreen(region, { ...corner, longitude: n * block.longitude });
    roads.push({ points: [x, 0, x, height], name: roadName('path', n), isMain: n % MAIN_ROAD_EVERY === 0 });
  }
  for (let n = first(corner.latitude, block.latitude); n * block.latitude < opposite.latitude; n += step) {
    const { y } = toScreen(region, { ...corner, latitude: n * block.latitude });
    roads.push({ points: [0, y, width, y], name: roadName('street', n), isMain: n % MAIN_ROAD_EVERY === 0 });
  }
  return roads;
}

function drawBuildings(
  brush: CanvasRenderingContext2D,
  region: Region,
  corner: GeoPoint,
  opposite: GeoPoint,
) {
  const scale = scaleOf(region);
  const width = cell.longitude * scale.x;
  const height = cell.latitude * scale.y;
  // Each place gains its x and y here; drawMap uses them again for the names.
  const places = placesIn(corner, opposite).map((place) => ({ ...place, ...toScreen(region, place) }));
  // From afar only the green is seen.
  const isNear = region.zoom >= 16;
  for (const { kind, x, y } of places) {
    if (!isNear && kind !== 'park') continue;
    // A park fills 0.9 of its cell in each direction, a building 0.56, which leaves room for the
    // roads. The second number is the radius of the rounded corners.
    const [part, corner] = kind === 'park' ? [0.9, 10] : [0.56, 3];
    brush.fillStyle = colors[kind][0];
    brush.beginPath();
    brush.roundRect(x - (width * part) / 2, y - (height * part) / 2, width * part, height * part, corner);
    brush.fill();
  }
  return places;
}

const TEXT_HEIGHT = 13;

/** Writes the lines around a point, unless they would touch what is written already. */
function drawText(
  brush: CanvasRenderingContext2D,
  written: DOMRect[],
  lines: string[],
  x: number,
  y: number,
  color: string,
) {
  // Measures with the font set on the brush at this moment, so the font has to be set before the
  // first text.
  const width = Math.max(...lines.map((line) => brush.measureText(line).width)) + 8;
  const height = lines.length * TEXT_HEIGHT + 6;
  const area = new DOMRect(x - width / 2, y - height / 2, width, height);
  const touches = (other: DOMRect) =>
    area.left < other.right && area.right > other.left && area.top < other.bottom && area.bottom > other.top;
  // Whoever writes first keeps the space, so the order of the calls decides which names are seen.
  if (written.some(touches)) return;
  written.push(area);
  brush.strokeStyle = '#ffffffd0';
  brush.lineWidth = 3;
  brush.fillStyle = color;
  for (const [index, line] of lines.entries()) {
    // Centres the lines on y: three lines stand at -13, 0 and +13.
    const at = y + (index - (lines.length - 1) / 2) * TEXT_HEIGHT;
    // The pale outline goes first, or it would cover the letters.
    brush.strokeText(line, x, at);
    brush.fillText(line, x, at);
  }
}

const ground = '#f3f3f0';

/** Where nobody knows the streets: a grid that moves along, so that a drag and a zoom are seen. */
export function drawGrid(brush: CanvasRenderingContext2D, region: Region) {
  const { width, height, center, zoom } = region;
  brush.fillStyle = ground;
  brush.fillRect(0, 0, width, height);
  brush.strokeStyle = '#e2e2dc';
  // The step changes only at whole zoom levels. On the equator the lines are about 64 points apart
  // at zoom 16, spread to nearly 128 just before 17, and then fall back to 64.
  const step = 360 / 2 ** Math.floor(zoom + 2);
  const scale = scaleOf(region);
  // The remainder tells how far the centre is past a grid line, which gives the place of that line
  // on the screen.
  const first = (value: number, points: number, size: number) => size / 2 - (value % step) * points;
  const lines = (from: number, gap: number, end: number) =>
    Array.from({ length: Math.ceil(end / gap) + 2 }, (_, at) => (from % gap) + (at - 1) * gap);
  brush.beginPath();
  for (const x of lines(first(center.longitude, scale.x, width), step * scale.x, width)) {
    brush.moveTo(x, 0);
    brush.lineTo(x, height);
  }
  // Mirrored by the height, because latitude grows upwards.
  for (const y of lines(height - first(center.latitude, scale.y, height), step * scale.y, height)) {
    brush.moveTo(0, y);
    brush.lineTo(width, y);
  }
  brush.stroke();
}

/** Draws the streets around the centre of a region. */
export function drawMap(brush: CanvasRenderingContext2D, region: Region) {
  const { width, height, zoom } = region;
  // The south-west corner, found as if the map were dragged right and up by half its size. The
  // extra 80 points keep buildings whose middle lies just outside the picture.
  const corner = movedCenter(region, width / 2 + 80, -height / 2 - 80);
  const opposite = movedCenter(region, -width / 2 - 80, height / 2 + 80);
  brush.fillStyle = ground;
  brush.fillRect(0, 0, width, height);
  const places = zoom >= 14 ? drawBuildings(brush, region, corner, opposite) : [];

  // Main roads are painted last and so lie on top where they cross side roads.
  const roads = roadsOf(region, corner, opposite).sort((a, b) => Number(a.isMain) - Number(b.isMain));
  // Doubles with each level between its bounds: 4 at zoom 16, 16 at 18, and 30 instead of 32 at
  // 19.
  const wide = Math.min(30, Math.max(2, 2 ** (zoom - 14)));
  // All the edges are painted before any surface. With both done road by road, the edge of one
  // road would cut across the crossing with another.
  for (const edge of [2, 0]) {
    for (const { points, isMain } of roads) {
      const [x1, y1, x2, y2] = points;
      brush.strokeStyle = edge ? '#dcdcd6' : isMain ? '#ffe6a6' : '#fff';
      brush.lineWidth = (isMain ? wide * 1.3 : wide * 0.7) + edge;
      brush.beginPath();
      brush.moveTo(x1, y1);
      brush.lineTo(x2, y2);
      brush.stroke();
    }
  }

  brush.textAlign = 'center';
  brush.textBaseline = 'middle';
  brush.lineJoin = 'round';
  brush.font = '11px system-ui, sans-serif';
  const written: DOMRect[] = [];
  for (const { points, name, isMain } of roads) {
    if (!isMain && zoom < 16) continue;
    const [x1, y1, x2] = points;
    const isVertical = x1 === x2;
    // Names stand one below the other along a road from north to south.
    const at = 0.2 + 0.15 * chance(name.charCodeAt(0));
    // Spread into single characters, one to a line.
    if (isVertical) drawText(brush, written, [...name], x1, height * at, '#7a7466');
    else drawText(brush, written, [name], width * at, y1, '#7a7466');
  }
  if (zoom < 17) return;
  // Comes after the road names, so a building's name gives way to them.
  for (const { name, kind, x, y } of places) drawText(brush, written, [name], x, y, colors[kind][1]);
}
