/*
 * Shows a map on a canvas, with pins and the user's dot laid over it as page elements. Centre,
 * zoom, measured size and user position are state; together they make up the region from which
 * both the canvas and the elements are placed. Props set centre and zoom when their numbers
 * change, fingers, wheel and buttons move them afterwards, and a repeating look for the user can
 * move the centre too. Nothing is drawn until a centre is known and the canvas has been measured.
 */
import type { GeoPoint, MapAnnotation, TavrinMapViewProps } from '@app/services/native/types';
import { type PointerEvent, useEffect, useImperativeHandle, useRef, useState, type WheelEvent } from 'react';
import { View } from 'react-native';
import { hasRealServers } from '../../realServers';
import { drawGrid, drawMap, movedCenter, type Region, toScreen } from './drawMap';
import { findPosition } from './location';
import './map.css';

/**
 * The pause starts when a look has ended, not when it began.
 */
const LOOK_FOR_USER_MS = 3000;
const limits = { from: 10, to: 20 };
/**
 * Zooms outside the limits are cut rather than refused: 25 becomes 20 and 3 becomes 10.
 */
const inLimits = (zoom: number) => Math.min(limits.to, Math.max(limits.from, zoom));
/**
 * Without a first point the comparison is false, so the first position found counts as new.
 */
const isSame = (one: GeoPoint | undefined, other: GeoPoint) =>
  one?.latitude === other.latitude && one.longitude === other.longitude;

/** Pages name a latitude of 1000 until they know a position. */
const onEarth = (point?: GeoPoint) => (point && Math.abs(point.latitude) <= 90 ? point : undefined);

function Pin({ annotation, region }: { annotation: MapAnnotation; region: Region }) {
  const { title, subtile, image } = annotation;
  const { x, y } = toScreen(region, annotation);
  return (
    <div className="map-pin" style={{ left: x, top: y }}>
      {title && (
        <span>
          {title}
          {subtile && subtile !== title && <small>{subtile}</small>}
        </span>
      )}
      {image?.uri ? (
        <img src={image.uri} alt="" />
      ) : (
        <svg viewBox="0 0 24 32" width="26" height="34" aria-hidden="true">
          <path d="M12 31S2 18.500 2 11.500a10 10 0 0 1 20 0C22 18.500 12 31 12 31z" fill="#f2453d" />
          <circle cx="12" cy="11.500" r="4" fill="#fff" />
        </svg>
      )}
    </div>
  );
}

/** Distance and middle of the fingers on the map. */
function handOf(fingers: Map<number, { x: number; y: number }>) {
  // With one finger the second falls back to the first, so the middle is that finger and the span
  // is 0. An empty map would throw here, which is why a move is looked at only for a finger that
  // is down.
  const points = [...fingers.values()];
  const [first, second = first] = points;
  return {
    x: (first.x + second.x) / 2,
    y: (first.y + second.y) / 2,
    span: Math.hypot(first.x - second.x, first.y - second.y),
  };
}

/** A drawn street map with markers and the user's place. */
export default function TavrinMapView(props: TavrinMapViewProps) {
  const { zoomLevel = 16, annotations = [], style, gesturesEnabled = true } = props;
  // A placeholder latitude becomes undefined here, so the map centres on the user instead and
  // starts to look for them.
  const mapCenter = onEarth(props.mapCenter);
  const canMove = gesturesEnabled && props.scrollEnabled !== false && props.draggable !== false;
  const canZoom = gesturesEnabled && props.zoomEnabled !== false;
  const takesTouches = canMove || canZoom;
  const canvas = useRef<HTMLCanvasElement>(null);
  // The look for the user runs on across renders. It reads the props through this ref, so it calls
  // the newest callback without having to start again.
  const latest = useRef(props);
  latest.current = props;
  const [size, setSize] = useState({ width: 0, height: 0 });
  const [user, setUser] = useState<GeoPoint>();
  const [center, setCenter] = useState<GeoPoint | undefined>(mapCenter);
  const [zoom, setZoom] = useState(inLimits(zoomLevel));
  const [added, setAdded] = useState<MapAnnotation[]>([]);
  // A centre that was set or dragged to wins over the user's position, which only fills in while
  // there is none.
  const shownCenter = center ?? user;
  const region = shownCenter && size.width > 0 ? { center: shownCenter, zoom, ...size } : undefined;

  // The effect depends on the two numbers, not on the object. A page that passes a new object with
  // the same numbers on each render would otherwise pull a dragged map back.
  const { latitude, longitude } = mapCenter ?? {};
  useEffect(() => {
    if (latitude !== undefined && longitude !== undefined) setCenter({ latitude, longitude });
  }, [latitude, longitude]);
  useEffect(() => setZoom(inLimits(zoomLevel)), [zoomLevel]);

  useEffect(() => {
    const element = canvas.current!;
    const observer = new ResizeObserver(() =>
      setSize({ width: element.clientWidth, height: element.clientHeight }),
    );
    observer.observe(element);
    return () => observer.disconnect();
  }, []);

  useEffect(() => {
    if (!takesTouches) return;
    const ground = canvas.current!.parentElement!;
    // A quick drag is a throw to the browser, which then takes the next taps for the hand that stops it.
    const keepFromThrowing = (event: Event) => event.preventDefault();
    // The browser ignores preventDefault in a passive listener, so this one has to say that it
    // isn't.
    ground.addEventListener('touchmove', keepFromThrowing, { passive: false });
    return () => ground.removeEventListener('touchmove', keepFromThrowing);
  }, [takesTouches]);

  const looksForUser = Boolean(props.showsUserLocation || props.userTrackingMode || !mapCenter);
  useEffect(() => {
    if (!looksForUser) return;
    let known: GeoPoint | undefined;
    let isOver = false;
    let timer: ReturnType<typeof setTimeout>;
    // One after the other: a phone may take longer to find itself than the pause lasts.
    const look = async () => {
      // A failed look counts as no position, so the loop goes on and tries again after the pause.
      const position = await findPosition().catch(() => undefined);
      // Stands before the new timer: a look that ends after the cleanup would otherwise start a
      // timer that nobody clears.
      if (isOver) return;
      timer = setTimeout(look, LOOK_FOR_USER_MS);
      // An unchanged position neither renders again nor tells the page.
      if (!position || isSame(known, position.coords)) return;
      known = position.coords;
      setUser(known);
      if (latest.current.userTrackingMode) setCenter(known);
      latest.current.onDidChangeUserLocation?.(position);
    };
    void look();
    return () => {
      isOver = true;
      clearTimeout(timer);
    };
  }, [looksForUser]);

  // Has no dependency list, so the map is painted again after every render, whatever changed.
  useEffect(() => {
    const brush = canvas.current?.getContext('2d');
    if (!brush || !region) return;
    const ratio = devicePixelRatio;
    // Setting the size clears the canvas and its scale, so the scaling below starts afresh each
    // time and doesn't add up. At a ratio of 3 a map 300 wide gets 900 pixels, while the drawing
    // code still counts to 300.
    Object.assign(brush.canvas, { width: region.width * ratio, height: region.height * ratio });
    brush.scale(ratio, ratio);
    if (hasRealServers()) drawGrid(brush, region);
    else drawMap(brush, region);
  });

  // A drag reports each step with isDone false and its end through onPointerEnd; a jump to a place
  // is complete at once.
  const show = (next: GeoPoint, isDone: boolean) => {
    setCenter(next);
    props.onRegionChange?.(next);
    if (isDone) props.onRegionChangeComplete?.(next);
  };
  // Adding and updating are the same: an annotation with a known id replaces the earlier one and
  // goes to the end of the list.
  const mark = (annotation: MapAnnotation) =>
    setAdded((all) => [...all.filter(({ id }) => id !== annotation.id), annotation]);
  useImperativeHandle(props.ref, () => ({
    addPointAnnotation: mark,
    updatePointAnnotation: mark,
    zoomToLocs: (point) => show(point, true),
  }));

  const fingers = useRef(new Map<number, { x: number; y: number }>());
  const place = ({ clientX: x, clientY: y }: PointerEvent) => ({ x, y });
  const onPointerDown = (event: PointerEvent<HTMLElement>) => {
    if (!takesTouches) return;
    // With the capture, moves and the end of a finger still arrive here when it leaves the map.
    event.currentTarget.setPointerCapture(event.pointerId);
    fingers.current.set(event.pointerId, place(event));
  };
  const onPointerMove = (event: PointerEvent) => {
    // A mouse that hovers without a pressed button isn't in the map of fingers and moves nothing.
    if (!region || !fingers.current.has(event.pointerId)) return;
    // The hand is measured before and after this one finger is updated, so the difference is the
    // step of this event alone. With two fingers down, moving one by 10 shifts the middle by 5.
    const before = handOf(fingers.current);
    fingers.current.set(event.pointerId, place(event));
    const now = handOf(fingers.current);
    if (canMove) show(movedCenter(region, now.x - before.x, now.y - before.y), false);
    // The zoom counts in doublings: fingers going from 100 to 200 apart add log2(2) = 1 level. A
    // span of 0, as with a single finger, has no usable ratio and is left out.
    if (canZoom && before.span && now.span) setZoom(inLimits(zoom + Math.log2(now.span / before.span)));
  };
  // Deleting gives false for a finger that is already gone, so a second end event for it reports
  // nothing. The page hears of the end only when the last finger is lifted.
  const onPointerEnd = ({ pointerId }: PointerEvent) => {
    if (fingers.current.delete(pointerId) && !fingers.current.size && region && canMove)
      props.onRegionChangeComplete?.(region.center);
  };
  // Scrolling down by 300 zooms out by one level.
  const onWheel = ({ deltaY }: WheelEvent) => canZoom && setZoom(inLimits(zoom - deltaY / 300));

  // An annotation added through the ref hides the one from the props with the same id, which also
  // keeps the React keys of the two lists apart.
  const pins = [...annotations.filter(({ id }) => !added.some((other) => other.id === id)), ...added];
  const userPoint = region && user && props.showsUserLocation && toScreen(region, user);
  return (
    <View style={[{ overflow: 'hidden', backgroundColor: '#f3f3f0' }, style]}>
      <div
        className="map"
        style={{ touchAction: takesTouches ? 'none' : 'auto' }}
        onPointerDown={onPointerDown}
        onPointerMove={onPointerMove}
        onPointerUp={onPointerEnd}
        onPointerCancel={onPointerEnd}
        onWheel={onWheel}
      >
        <canvas ref={canvas} />
        {userPoint && <i className="map-user" style={{ left: userPoint.x, top: userPoint.y }} />}
        {region && pins.map((annotation) => <Pin key={annotation.id} {...{ annotation, region }} />)}
      </div>
      {props.showsZoomControl && (
        <div className="map-zoom">
          {[1, -1].map((step) => (
            <button
              type="button"
              key={step}
              aria-label={step > 0 ? '放大' : '缩小'}
              onClick={() => setZoom(inLimits(zoom + step))}
            >
              {step > 0 ? '+' : '−'}
            </button>
          ))}
        </div>
      )}
    </View>
  );
}
