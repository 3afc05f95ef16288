import { Component, type CSSProperties, createRef, type ReactNode } from 'react';
import { type Point, type Touches, watchTouches } from './touches';
import {
  closeUp,
  drawnDown,
  fitted,
  isPutAway,
  isZoomed,
  REST,
  type Size,
  within,
  type Zoom,
  zoomAbout,
} from './zoom';

interface PhotoPagerProps {
  count: number;
  index: number;
  renderPhoto: (index: number) => ReactNode;
  /** Another picture is on its way in. */
  onTurn: (index: number) => void;
  onTap: () => void;
  /** The picture is drawn down (true), or on its way back. */
  onDrawDown?: (isDown: boolean) => void;
  /** The picture was drawn down far enough. Without it pictures cannot be drawn down. */
  onPutAway?: () => void;
}

const GAP = 16;
const SLOP = 6;
/** Speed that turns the page whatever the way was. */
const FLICK = 0.3;
/** Past its ends everything follows with this share of the finger's way. */
const RESISTANCE = 0.35;
const TURN_MS = 280;
/** How far a thrown picture glides, in milliseconds of its speed. */
const GLIDE = 180;
const EASE = 'cubic-bezier(0.2, 0.8, 0.3, 1)';

/** What one finger moves, once that is clear. */
type Mode = 'photo' | 'down' | 'nothing' | undefined;

/** Pictures side by side. Fingers move the elements themselves; React only hears of another picture. */
export class PhotoPager extends Component<PhotoPagerProps> {
  private viewport = createRef<HTMLDivElement>();
  private strip = createRef<HTMLDivElement>();
  private unwatch?: () => void;
  private index = this.props.index;
  /** How far the strip is from its place. */
  private shift = 0;
  private zoom = REST;
  private before = { shift: 0, zoom: REST };
  private mode: Mode;
  /** Two fingers were down: what is left of the touch closes nothing. */
  private pinched = false;

  componentDidMount() {
    this.placeStrip(0, false);
    this.unwatch = watchTouches(this.viewport.current!, {
      start: this.start,
      move: this.move,
      end: this.end,
      tap: () => this.props.onTap(),
      doubleTap: this.doubleTap,
    });
  }

  componentDidUpdate(before: PhotoPagerProps) {
    if (this.props.index === this.index && this.props.count === before.count) return;
    this.placePhoto(REST, false);
    this.index = this.props.index;
    this.placePhoto(REST, false);
    this.placeStrip(0, false);
  }

  componentWillUnmount() {
    this.unwatch?.();
  }

  private photo = () =>
    this.strip.current?.querySelector<HTMLElement>(`:scope > [data-photo="${this.index}"]`) ?? undefined;

  private screen(): Size {
    const { clientWidth: width, clientHeight: height } = this.viewport.current!;
    return { width, height };
  }

  /** Size of the picture as it rests; the screen's own while there is none. */
  private shown(): Size {
    const picture = this.photo()?.querySelector('img');
    const screen = this.screen();
    if (!picture?.naturalWidth) return screen;
    return fitted({ width: picture.naturalWidth, height: picture.naturalHeight }, screen);
  }

  private placePhoto(zoom: Zoom, animated: boolean) {
    this.zoom = zoom;
    const { style } = this.photo() ?? {};
    if (!style) return;
    style.transition = animated ? `transform ${TURN_MS}ms ${EASE}` : 'none';
    style.transform = `translate(${zoom.x}px, ${zoom.y}px) scale(${zoom.scale})`;
  }

  private placeStrip(shift: number, animated: boolean) {
    this.shift = shift;
    const { style } = this.strip.current!;
    style.transition = animated ? `transform ${TURN_MS}ms ${EASE}` : 'none';
    style.transform = `translateX(calc(${-this.index} * (100% + ${GAP}px) + ${shift}px))`;
  }

  /** A finger may catch what is still moving: it goes on from where it is seen. */
  private catchMoving() {
    const seen = new DOMMatrix(getComputedStyle(this.strip.current!).transform);
    this.placeStrip(seen.m41 + this.index * (this.screen().width + GAP), false);
    const photo = this.photo();
    if (!photo) return;
    const { a: scale, e: x, f: y } = new DOMMatrix(getComputedStyle(photo).transform);
    this.placePhoto({ x, y, scale }, false);
  }

  private start = ({ fingers }: Touches) => {
    this.catchMoving();
    if (this.mode === 'down') this.props.onDrawDown?.(false);
    if (fingers > 1) this.pinched = true;
    else if (!this.pinched) this.mode = undefined;
    else this.mode = isZoomed(this.zoom) ? 'photo' : 'nothing';
    this.before = { shift: this.shift, zoom: this.zoom };
  };

  private move = (touches: Touches) => {
    const { dx, dy, fingers } = touches;
    if (fingers > 1) return this.pinch(touches);
    if (!this.mode) {
      this.mode = this.modeOf(dx, dy);
      if (this.mode === 'down') this.props.onDrawDown?.(true);
    }
    if (this.mode === 'photo') this.drag(dx, dy);
    if (this.mode === 'down') this.placePhoto(drawnDown(dx, dy, this.screen().height), false);
  };

  private modeOf(dx: number, dy: number): Mode {
    if (Math.hypot(dx, dy) < SLOP) return undefined;
    // A strip that was caught between two pictures goes on sideways.
    if (isZoomed(this.before.zoom) || Math.abs(dx) > Math.abs(dy) || this.before.shift) return 'photo';
    return dy > 0 && this.props.onPutAway ? 'down' : 'nothing';
  }

  private pinch({ x, y, dx, dy, spread }: Touches) {
    const { zoom } = this.before;
    const most = this.largest();
    let scale = zoom.scale * spread;
    if (scale > most) scale = most * (scale / most) ** RESISTANCE;
    if (scale < 1) scale **= RESISTANCE;
    const { x: left, y: top } = zoomAbout(zoom, { x: x - dx, y: y - dy }, scale);
    this.placePhoto({ x: left + dx, y: top + dy, scale }, false);
    this.placeStrip(0, true);
  }

  private largest = () => Math.max(4, 2 * closeUp(this.shown(), this.screen()));

  /** Moves a zoomed picture up to its edge, and what is left of the way turns to the next one. */
  private drag(dx: number, dy: number) {
    const { zoom, shift } = this.before;
    const wanted = { ...zoom, x: zoom.x + dx, y: zoom.y + dy };
    const inside = within(wanted, this.shown(), this.screen());
    const beyond = shift + wanted.x - inside.x;
    const hasNext = beyond < 0 ? this.index < this.props.count - 1 : this.index > 0;
    const y = isZoomed(zoom) ? inside.y + (wanted.y - inside.y) * RESISTANCE : zoom.y;
    this.placePhoto({ ...inside, y }, false);
    this.placeStrip(hasNext ? beyond : beyond * RESISTANCE, false);
  }

  private end = ({ vx, vy }: Touches) => {
    const { mode } = this;
    this.mode = undefined;
    this.pinched = false;
    if (mode === 'down') {
      if (isPutAway(this.zoom)) return this.props.onPutAway?.();
      this.props.onDrawDown?.(false);
    }
    const { width } = this.screen();
    const flicked = Math.abs(vx) > FLICK && Math.sign(vx) === Math.sign(this.shift);
    const step = flicked || Math.abs(this.shift) > width / 2 ? -Math.sign(this.shift) : 0;
    const next = this.index + step;
    if (step && next >= 0 && next < this.props.count) return this.turn(next);
    const glides = mode === 'photo' && !this.shift;
    this.placeStrip(0, true);
    this.rest(glides ? { x: vx * GLIDE, y: vy * GLIDE } : { x: 0, y: 0 });
  };

  /** The picture comes to rest inside its bounds; one that was made too small gets its size back. */
  private rest(glide: Point) {
    const { zoom } = this;
    if (!isZoomed(zoom)) return this.placePhoto(REST, true);
    const scale = Math.min(zoom.scale, this.largest());
    const { x, y } = zoomAbout(zoom, { x: 0, y: 0 }, scale);
    this.placePhoto(within({ x: x + glide.x, y: y + glide.y, scale }, this.shown(), this.screen()), true);
  }

  private turn(next: number) {
    const left = this.photo();
    const { width } = this.screen();
    const shift = this.shift + (next - this.index) * (width + GAP);
    this.index = next;
    this.zoom = REST;
    this.placeStrip(shift, false);
    // The browser has to see where the move begins.
    void this.strip.current?.offsetWidth;
    this.placeStrip(0, true);
    setTimeout(() => {
      if (left && left !== this.photo()) left.style.transform = '';
    }, TURN_MS);
    this.props.onTurn(next);
  }

  private doubleTap = (point: Point) => {
    if (isZoomed(this.zoom)) return this.placePhoto(REST, true);
    const [shown, screen] = [this.shown(), this.screen()];
    this.placePhoto(within(zoomAbout(REST, point, closeUp(shown, screen)), shown, screen), true);
  };

  render() {
    const { count, index, renderPhoto } = this.props;
    const near = [index - 1, index, index + 1].filter((at) => at >= 0 && at < count);
    return (
      <div ref={this.viewport} style={viewportStyle}>
        <div ref={this.strip} style={stripStyle}>
          {near.map((at) => (
            <div key={at} data-photo={at} style={{ ...photoStyle, left: `calc(${at} * (100% + ${GAP}px))` }}>
              {renderPhoto(at)}
            </div>
          ))}
        </div>
      </div>
    );
  }
}

const viewportStyle: CSSProperties = {
  position: 'absolute',
  inset: 0,
  overflow: 'hidden',
  touchAction: 'none',
  userSelect: 'none',
};
const stripStyle: CSSProperties = { position: 'absolute', inset: 0 };
const photoStyle: CSSProperties = { position: 'absolute', top: 0, width: '100%', height: '100%' };
