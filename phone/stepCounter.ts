import { createListeners } from '@app/services/events/listeners';
import type { StepCounterFace } from '@app/services/native/types';
import { today } from '@app/services/tools/days';
import { isHandset } from './profile';
import { hasRealServers } from './realServers';

const counts = createListeners<{ steps: number }>();
const store = 'steps';

/** The day's steps. A desktop with the stand-in has not been carried around: it begins with a usual morning. */
function stepsToday(): number {
  const [day, steps] = (localStorage.getItem(store) ?? '').split(' ');
  if (day === today()) return Number(steps);
  return isHandset || hasRealServers() ? 0 : 3216;
}

export function setSteps(steps: number) {
  localStorage.setItem(store, `${today()} ${steps}`);
  counts.emit({ steps });
}

const GRAVITY = 9.81;
const STEP_FORCE = 1.8;
const SHORTEST_STEP_MS = 300;

/** A step is a push clearly above gravity; counted while the page is open. */
function countSteps() {
  let lastStep = 0;
  window.addEventListener('devicemotion', ({ accelerationIncludingGravity: force, timeStamp }) => {
    if (!force) return;
    const push = Math.hypot(force.x ?? 0, force.y ?? 0, force.z ?? 0) - GRAVITY;
    if (push < STEP_FORCE || timeStamp - lastStep < SHORTEST_STEP_MS) return;
    lastStep = timeStamp;
    setSteps(stepsToday() + 1);
  });
}

/** An iPhone asks its user first, and only right after a tap. */
function askForMotion() {
  const { requestPermission } = (window.DeviceMotionEvent ?? {}) as {
    requestPermission?: () => Promise<string>;
  };
  if (!requestPermission) return countSteps();
  const ask = () =>
    requestPermission().then(
      (answer) => answer === 'granted' && countSteps(),
      () => {},
    );
  window.addEventListener('click', ask, { once: true, capture: true });
}

let counting = false;

export const RNWalkCounter: StepCounterFace = {
  startCounter() {
    if (!counting && isHandset) askForMotion();
    counting = true;
    setTimeout(() => counts.emit({ steps: stepsToday() }));
  },
  addListener: (_event, handler) => counts.add(handler),
};
