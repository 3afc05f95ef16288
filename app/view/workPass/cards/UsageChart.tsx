import { color } from '@app/services/theme';
import dayjs from 'dayjs';
import { type ReactNode, useEffect, useId, useRef, useState } from 'react';
import { halfAxis, type Point, smoothPath } from './chartShapes';

export type UsagePoint = readonly [at: number | string, value: number];

interface UsageChartProps {
  /** Bars over the hours of a day, or a line over days. */
  kind: 'hours' | 'days';
  unit: string;
  data: readonly UsagePoint[];
  width: number;
}

const HEIGHT = 300;
const TOP = 44;
const BOTTOM = HEIGHT - 30;
const BAR = 8;
const DAY = 86_400_000;

const bar = (x: number, y: number) =>
  `M${x - BAR / 2} ${BOTTOM}V${Math.min(y + 5, BOTTOM)}q0-${Math.min(5, BOTTOM - y)} 4-${Math.min(5, BOTTOM - y)}t4 ${Math.min(5, BOTTOM - y)}V${BOTTOM}z`;

/** Grows from its start when it comes into sight. */
function useSight() {
  const chart = useRef<SVGSVGElement>(null);
  const [isSeen, setSeen] = useState(false);
  useEffect(() => {
    const sight = new IntersectionObserver(([{ isIntersecting }]) => isIntersecting && setSeen(true), {
      threshold: 0.3,
    });
    sight.observe(chart.current!);
    return () => sight.disconnect();
  }, []);
  return { chart, isSeen };
}

export function UsageChart({ kind, unit, data, width }: UsageChartProps) {
  const { chart, isSeen } = useSight();
  const ground = useId();
  const [left, right] = [width * 0.15, width * 0.9];
  const half = halfAxis(Math.max(...data.map(([, value]) => value)));
  const y = (value: number) => BOTTOM - (value / half / 2) * (BOTTOM - TOP);
  const across = (share: number) => left + share * (right - left);

  const days = kind === 'days' ? data.map(([at]) => dayjs(at).valueOf()) : [];
  const span = Math.max(DAY, (days.at(-1) ?? 0) - days[0]);
  const points: Point[] = data.map(([at, value], n) => [
    across(kind === 'hours' ? Number(at) / 24 : (days[n] - days[0]) / span),
    y(value),
  ]);
  const labels: Array<[x: number, text: string]> =
    kind === 'hours'
      ? [0, 6, 12, 18, 24].map((hour) => [across(hour / 24), `${hour}时`])
      : days.map((day, n) => [points[n][0], dayjs(day).format('MM-DD')]);

  let drawing: ReactNode;
  if (kind === 'hours') {
    drawing = <path d={points.map(([x, top]) => bar(x, top)).join('')} fill={color.workPassBg} />;
  } else {
    const line = smoothPath(points);
    const area = `${line}V${BOTTOM}H${points[0]?.[0] ?? left}z`;
    drawing = (
      <>
        <linearGradient id={ground} x2="0" y2="1">
          <stop offset="0.3" stopColor={color.workPassBg} />
          <stop offset="0.8" stopColor={color.container} />
        </linearGradient>
        <path d={area} fill={`url(#${ground})`} opacity={0.4} />
        <path d={line} fill="none" stroke={color.workPassBg} strokeWidth={2} strokeLinecap="round" />
      </>
    );
  }
  const text = { fontSize: 10, fill: color.textLevel };
  return (
    <svg ref={chart} role="img" aria-label={`使用时长，单位${unit}`} width={width} height={HEIGHT}>
      <text x={left} y={TOP - 20} textAnchor="middle" {...text}>{`单位(${unit})`}</text>
      {[0, half, 2 * half].map((value) => (
        <g key={value}>
          <path d={`M${left} ${y(value)}H${right}`} stroke={color.colorTabLine} strokeWidth={0.5} />
          <text x={left - 6} y={y(value) + 3.5} textAnchor="end" {...text}>
            {value.toFixed(2)}
          </text>
        </g>
      ))}
      {labels.map(([x, label]) => (
        <text key={label} x={x} y={BOTTOM + 18} textAnchor="middle" {...text}>
          {label}
        </text>
      ))}
      <g
        style={{
          clipPath: `inset(-10px ${isSeen ? '-10px' : '100%'} -10px -10px)`,
          transition: 'clip-path 700ms ease-out',
        }}
      >
        {drawing}
      </g>
    </svg>
  );
}
