import { type PointerEvent, useEffect, useRef } from 'react';
import './signaturePad.css';

export const CANCELLED = '取消签名';
export const EMPTY = '数据为空';

interface SignaturePadProps {
  /** Gets one of the two fixed texts, or the signature as a data address. */
  onMessage: (message: string) => void;
}

const INK = 4;

/**
 * A field to sign in, as long as the page: the phone is turned for it. The picture that comes out lies the way it was
 * written.
 */
export function SignaturePad({ onMessage }: SignaturePadProps) {
  const canvas = useRef<HTMLCanvasElement>(null);
  const last = useRef<{ x: number; y: number }>(undefined);
  const isEmpty = useRef(true);

  const clear = () => {
    const field = canvas.current!;
    const scale = devicePixelRatio;
    field.width = field.clientWidth * scale;
    field.height = field.clientHeight * scale;
    const pen = field.getContext('2d')!;
    pen.scale(scale, scale);
    Object.assign(pen, { lineWidth: INK, lineCap: 'round', lineJoin: 'round', strokeStyle: '#1d2129' });
    isEmpty.current = true;
  };
  useEffect(clear, []);

  const draw = (event: PointerEvent) => {
    const from = last.current;
    if (!from) return;
    const pen = canvas.current!.getContext('2d')!;
    const { left, top } = canvas.current!.getBoundingClientRect();
    const to = { x: event.clientX - left, y: event.clientY - top };
    pen.beginPath();
    pen.moveTo(from.x, from.y);
    pen.lineTo(to.x, to.y);
    pen.stroke();
    last.current = to;
    isEmpty.current = false;
  };
  const begin = (event: PointerEvent) => {
    event.currentTarget.setPointerCapture(event.pointerId);
    const { left, top } = canvas.current!.getBoundingClientRect();
    last.current = { x: event.clientX - left, y: event.clientY - top };
    draw(event);
  };
  const end = () => {
    last.current = undefined;
  };

  const confirm = () => {
    if (isEmpty.current) return onMessage(EMPTY);
    const field = canvas.current!;
    const picture = document.createElement('canvas');
    picture.width = field.height;
    picture.height = field.width;
    const pen = picture.getContext('2d')!;
    pen.fillStyle = '#ffffff';
    pen.fillRect(0, 0, picture.width, picture.height);
    pen.setTransform(0, -1, 1, 0, 0, picture.height);
    pen.drawImage(field, 0, 0);
    onMessage(picture.toDataURL('image/jpeg', 0.9));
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
        onPointerMove={draw}
        onPointerUp={end}
        onPointerCancel={end}
      />
    </div>
  );
}
