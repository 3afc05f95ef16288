import { type CSSProperties, useEffect, useLayoutEffect, useRef, useState } from 'react';
import { createRoot } from 'react-dom/client';
import type { PhoneLink } from '../panel';
import { hasRealServers } from '../realServers';
import './desk.css';
import { FRAME } from './index';
import { Panel } from './Panel';

/** Of the phone with its edge and keys, in points. */
const bodies = { portrait: { width: 384, height: 868 }, landscape: { width: 824, height: 428 } };
type Body = (typeof bodies)[keyof typeof bodies];
const MARGIN = 20;
/** What it does to the phone would reach real records. Whoever develops knows. */
const hasPanel = () => __DEV__ || !hasRealServers();

/** 360 x 800 points are whole ones of the desktop at each step. */
const STEPS = 40;

function useScale({ width, height }: Body) {
  const measure = () => {
    const room = Math.min((innerWidth - 2 * MARGIN) / width, (innerHeight - 2 * MARGIN) / height);
    return Math.min(1, Math.floor(room * STEPS) / STEPS);
  };
  const [scale, setScale] = useState(measure);
  useEffect(() => {
    const follow = () => setScale(measure());
    follow();
    window.addEventListener('resize', follow);
    return () => window.removeEventListener('resize', follow);
  });
  return scale;
}

/** Zoomed where the browser can: what is drawn then begins and ends at whole points of the desktop. */
const sizeOf = ({ width, height }: Body, scale: number, zoomsFrames: boolean): CSSProperties =>
  zoomsFrames
    ? { width, height, zoom: scale }
    : {
        width,
        height,
        transform: `scale(${scale})`,
        transformOrigin: '0 0',
        margin: `0 ${(scale - 1) * width}px ${(scale - 1) * height}px 0`,
      };

const Key = ({ label, shape, onPress }: { label: string; shape: string; onPress: () => void }) => (
  <button type="button" title={label} aria-label={label} onClick={onPress}>
    <svg viewBox="0 0 20 20" width="20" height="20" fill="none" stroke="currentColor" strokeWidth="1.8">
      <title>{label}</title>
      <path d={shape} strokeLinejoin="round" />
    </svg>
  </button>
);

function frameAddress() {
  const address = new URL(location.href);
  address.searchParams.set(FRAME, '');
  return address.href;
}

function Desk() {
  const frame = useRef<HTMLIFrameElement>(null);
  const [link, setLink] = useState<PhoneLink>();
  const [position, setPosition] = useState<keyof typeof bodies>('portrait');
  const body = bodies[position];
  const scale = useScale(body);

  // Safari gives the page in a zoomed frame less room in place of smaller points.
  const [zoomsFrames, setZoomsFrames] = useState(true);
  useLayoutEffect(() => {
    const { clientWidth, contentWindow } = frame.current!;
    if (contentWindow!.innerWidth < 0.9 * clientWidth) setZoomsFrames(false);
  });

  useEffect(() => {
    const connect = (event: Event) => {
      const { detail } = event as CustomEvent<PhoneLink>;
      setLink(detail);
      setPosition('portrait');
      detail.onTurn(setPosition);
    };
    const element = frame.current!;
    element.addEventListener(FRAME, connect);
    return () => element.removeEventListener(FRAME, connect);
  }, []);

  const controls = link?.controls;
  return (
    <main className="desk">
      <div className={`desk-phone desk-${position}`} style={sizeOf(body, scale, zoomsFrames)}>
        <button
          type="button"
          className="desk-power"
          title="电源键"
          aria-label="电源键"
          onClick={() => controls?.pressPower()}
        />
        <iframe
          id={FRAME}
          ref={frame}
          src={frameAddress()}
          title="手机屏幕"
          allow="camera; microphone; geolocation; clipboard-read; clipboard-write; autoplay; fullscreen"
        />
        <nav>
          <Key label="返回键" shape="M13.5 4 5.5 10l8 6z" onPress={() => controls?.pressBack()} />
          <Key
            label="主屏幕键"
            shape="M10 3.5a6.5 6.5 0 1 0 0 13 6.5 6.5 0 0 0 0-13z"
            onPress={() => controls?.leaveApp('home')}
          />
          <Key
            label="最近应用键"
            shape="M4.5 4.500h11v11h-11z"
            onPress={() => controls?.leaveApp('recent')}
          />
        </nav>
      </div>
      {hasPanel() && <Panel actions={link?.actions ?? []} />}
    </main>
  );
}

export function drawDesk() {
  const holder = document.getElementById('root') ?? document.body.appendChild(document.createElement('div'));
  createRoot(holder).render(<Desk />);
}
