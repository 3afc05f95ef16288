import { keepFromThrowing } from '@app/components/kit/web';
import { type PointerEvent, useEffect, useRef } from 'react';
import './signaturePad.css';

export const CANCELLED = '取消签名';
export const EMPTY = '数据为空';

interface SignaturePadProps {
  /** Gets one of the two fixed texts, or the signature as a data address. */
  onMessage: (message: string) => void;
}

/** From the left and from the top, as the writing is read. */
type Line = { x: number; y: number }[];

const INK = 4;
/** The page has turned with the phone, and its writing lies as it is read. Otherwise it runs down the page. */
const turned = matchMedia('(orientation: landscape)');

function penOf(canvas: HTMLCanvasElement) {
  const pen = canvas.getContext('2d')!;
  Object.assign(pen, { lineWidth: INK, lineCap: 'round', lineJoin: 'round', strokeStyle: '#1d2129' });
  return pen;
}

function write(pen: CanvasRenderingContext2D, [first, ...others]: Line) {
  pen.beginPath();
  // A dot is a line, too, if it has a length.
  pen.moveTo(first.x + 0.01, first.y);
  for (const { x, y } of [first, ...others]) pen.lineTo(x, y);
  pen.stroke();
}

/** Fits the field to its place in the page. */
function show(field: HTMLCanvasElement, lines: readonly Line[]) {
  const scale = devicePixelRatio;
  field.width = field.clientWidth * scale;
  field.height = field.clientHeight * scale;
  const pen = penOf(field);
  if (turned.matches) pen.scale(scale, scale);
  else pen.setTransform(0, scale, -scale, 0, field.width, 0);
  for (const line of lines) write(pen, line);
}

/** The picture is as large as the field, and larger where the field was larger when somebody wrote there. */
function pictureOf(lines: readonly Line[], length: number, height: number) {
  const reach = (side: 'x' | 'y') => Math.max(...lines.flat().map((point) => point[side] + INK));
  const picture = document.createElement('canvas');
  picture.width = Math.max(length, reach('x')) * devicePixelRatio;
  picture.height = Math.max(height, reach('y')) * devicePixelRatio;
  const pen = penOf(picture);
  pen.fillStyle = '#ffffff';
  pen.fillRect(0, 0, picture.width, picture.height);
  pen.scale(devicePixelRatio, devicePixelRatio);
  for (const line of lines) write(pen, line);
  return picture.toDataURL('image/jpeg', 0.9);
}

/**
 * A field to sign in, as long as the page: the phone is turned for it. The picture that comes out lies the way it was
 * written.
 */
export function SignaturePad({ onMessage }: SignaturePadProps) {
  const canvas = useRef<HTMLCanvasElement>(null);
  const lines = useRef<Line[]>([]);
  const isWriting = useRef(false);

  // A keyboard that closes and a phone that turns leave a field of another size.
  useEffect(() => {
    const field = canvas.current!;
    keepFromThrowing(field);
    const watch = new ResizeObserver(() => show(field, lines.current));
    watch.observe(field);
    return () => watch.disconnect();
  }, []);

  const clear = () => {
    lines.current = [];
    show(canvas.current!, []);
  };
  const pointOf = ({ clientX, clientY }: PointerEvent) => {
    const { left, top, right } = canvas.current!.getBoundingClientRect();
    return turned.matches
      ? { x: clientX - left, y: clientY - top }
      : { x: clientY - top, y: right - clientX };
  };
  const go = (event: PointerEvent) => {
    if (!isWriting.current) return;
    const line = lines.current.at(-1)!;
    line.push(pointOf(event));
    write(canvas.current!.getContext('2d')!, line.slice(-2));
  };
  const begin = (event: PointerEvent) => {
    event.currentTarget.setPointerCapture(event.pointerId);
    isWriting.current = true;
    lines.current.push([]);
    go(event);
  };
  const end = () => {
    isWriting.current = false;
  };

  const confirm = () => {
    if (!lines.current.length) return onMessage(EMPTY);
    const { clientWidth, clientHeight } = canvas.current!;
    const sides = turned.matches
      ? ([clientWidth, clientHeight] as const)
      : ([clientHeight, clientWidth] as const);
    onMessage(pictureOf(lines.current, ...sides));
  };

  return (
    <div className="signature-pad">
      <div className="signature-buttons">
        <button type="button" onClick={() => onMessage(CANCELLED)}>
          <span>取消</span>
        </button>
        <button type="button" onClick={clear}>
          <span>重写</span>
        </button>
        <button type="button" className="signature-confirm" onClick={confirm}>
          <span>确定</span>
        </button>
      </div>
      <canvas
        ref={canvas}
        role="img"
        aria-label="签字区域"
        onPointerDown={begin}
        onPointerMove={go}
        onPointerUp={end}
        onPointerCancel={end}
      />
    </div>
  );
}
