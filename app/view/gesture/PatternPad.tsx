import { keepFromThrowing, web } from '@app/components/kit/web';
import { color } from '@app/services/theme';
import { type PointerEvent, type ReactNode, useEffect, useRef, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { extend, PAD_SIDE, type Spot, spotOf } from './pattern';

export type PadStatus = 'normal' | 'right' | 'wrong';

interface PatternPadProps {
  status: PadStatus;
  message: string;
  /** How long a finished drawing stays, in tenths of a second. */
  resetInterval: number;
  /** Takes no drawing. */
  disabled?: boolean;
  /** The pattern: one character for each point. */
  onEnd: (pattern: string) => void;
  /** The screen's navigation bar and controls. */
  children?: ReactNode;
}

const colourOf = (status: PadStatus) => {
  return { normal: color.primary, right: color.green, wrong: color.textMandatory }[status];
};

/** Nine points to draw a pattern over, with the message that answers it. */
export function PatternPad(props: PatternPadProps) {
  const { status, message, resetInterval, disabled, children } = props;
  const [points, setPoints] = useState<number[]>([]);
  const [drawing, setDrawing] = useState(false);
  const current = useRef<{ points: number[]; finger: Spot } | null>(null);
  const tail = useRef<SVGLineElement>(null);

  useEffect(() => {
    if (drawing || !points.length) return;
    const timer = setTimeout(() => setPoints([]), resetInterval * 100);
    return () => clearTimeout(timer);
  }, [drawing, points, resetInterval]);

  /** The line to the finger moves by itself: drawing the whole pad for each movement would lag behind. */
  const drawTail = () => {
    const line = tail.current;
    const last = current.current?.points.at(-1);
    if (!line) return;
    if (!current.current || last === undefined) return line.setAttribute('visibility', 'hidden');
    const { x, y } = spotOf(last);
    const { finger } = current.current;
    for (const [name, value] of Object.entries({ x1: x, y1: y, x2: finger.x, y2: finger.y }))
      line.setAttribute(name, String(value));
    line.setAttribute('visibility', 'visible');
  };

  const placeOf = (event: { clientX: number; clientY: number }, pad: Element): Spot => {
    const box = pad.getBoundingClientRect();
    const scale = PAD_SIDE / box.width;
    return { x: (event.clientX - box.left) * scale, y: (event.clientY - box.top) * scale };
  };

  const follow = (to: Spot) => {
    const stroke = current.current;
    if (!stroke) return;
    const next = extend(stroke.points, stroke.finger, to);
    current.current = { points: next, finger: to };
    if (next.length !== stroke.points.length) {
      setPoints(next);
      navigator.vibrate?.(10);
    }
  };

  const begin = (event: PointerEvent<SVGSVGElement>) => {
    if (disabled || !event.isPrimary || event.button) return;
    event.currentTarget.setPointerCapture?.(event.pointerId);
    const finger = placeOf(event, event.currentTarget);
    current.current = { points: [], finger };
    setPoints([]);
    setDrawing(true);
    follow(finger);
  };

  const move = (event: PointerEvent<SVGSVGElement>) => {
    if (!current.current || !event.isPrimary) return;
    const between = event.nativeEvent.getCoalescedEvents?.() ?? [];
    for (const each of [...between, event]) follow(placeOf(each, event.currentTarget));
    drawTail();
  };

  const finish = (counts: boolean) => (event: PointerEvent) => {
    const stroke = current.current;
    if (!stroke || !event.isPrimary) return;
    current.current = null;
    drawTail();
    setDrawing(false);
    if (!counts) setPoints([]);
    else if (stroke.points.length) props.onEnd(stroke.points.join(''));
  };

  const colour = colourOf(drawing ? 'normal' : status);
  const spots = points.map(spotOf);
  return (
    <View style={styles.area}>
      {children}
      <View style={styles.middle}>
        <Text
          role="status"
          style={[styles.message, { color: status === 'wrong' ? colourOf(status) : color.textPrimary }]}
        >
          {message}
        </Text>
        <svg
          ref={keepFromThrowing}
          role="img"
          aria-label="手势密码"
          aria-disabled={Boolean(disabled)}
          viewBox={`0 0 ${PAD_SIDE} ${PAD_SIDE}`}
          style={padStyle}
          onPointerDown={begin}
          onPointerMove={move}
          onPointerUp={finish(true)}
          onPointerCancel={finish(false)}
        >
          <rect width={PAD_SIDE} height={PAD_SIDE} fill="transparent" />
          <g stroke={colour} strokeWidth={4} strokeLinecap="round" strokeLinejoin="round" opacity={0.5}>
            <polyline fill="none" points={spots.map(({ x, y }) => `${x},${y}`).join(' ')} />
            <line ref={tail} visibility="hidden" />
          </g>
          {Array.from({ length: 9 }, (_, point) => {
            const { x, y } = spotOf(point);
            const isOn = points.includes(point);
            return (
              <g key={point} fill={isOn ? colour : color.textDarkerTertiary}>
                <circle cx={x} cy={y} r={30} style={ringStyle} opacity={isOn ? 0.14 : 0} />
                <circle cx={x} cy={y} r={isOn ? 10 : 7} style={dotStyle} />
              </g>
            );
          })}
        </svg>
      </View>
    </View>
  );
}

/** On a low phone the message and the controls keep their room. */
const padStyle = {
  width: `min(${PAD_SIDE}px, 84%, 100cqh - 60px)`,
  touchAction: 'none',
  userSelect: 'none',
} as const;
const ringStyle = { transition: 'opacity 120ms' };
const dotStyle = { transition: 'r 120ms' };

const styles = StyleSheet.create({
  area: { flex: 1, backgroundColor: color.container },
  middle: {
    flex: 1,
    marginBottom: 114,
    alignItems: 'center',
    justifyContent: 'center',
    gap: 36,
    ...web({ containerType: 'size' }),
  },
  message: { fontSize: 16, lineHeight: 24, textAlign: 'center', paddingHorizontal: 24 },
});
