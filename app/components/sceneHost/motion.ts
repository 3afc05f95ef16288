import { rest } from '@app/services/tools/rest';
import { lessMotion } from '../kit/lessMotion';

const DURATION = 140;
const EASING = 'cubic-bezier(0.2, 0, 0, 1)';
/** A move ends at the latest after this time, also when the page is not drawn at all. */
const LONGEST = 700;

export interface Motion {
  /** Resolves when the scenes stand still. */
  done: Promise<void>;
  /** Takes the scenes to their final places. */
  stop(): void;
}

const play = (element: Element, frames: Keyframe[], duration = DURATION) =>
  element.animate(frames, { duration, easing: EASING, fill: 'both' });

function follow(animations: Animation[]): Motion {
  const ended = Promise.all(animations.map((animation) => animation.finished)).catch(() => {});
  return {
    done: Promise.race([ended, rest(LONGEST)]).then(() => {}),
    stop: () => {
      for (const animation of animations) animation.cancel();
    },
  };
}

/** Where two scenes stand when the upper one covers the lower one by `part` (0 to 1). */
const upperAt = (part: number) => ({ transform: `translateX(${(1 - part) * 100}%)` });
const lowerAt = (part: number) => ({ transform: `translateX(${part * -25}%)` });

export const place = (upper: HTMLElement, lower: HTMLElement, part: number) => {
  Object.assign(upper.style, upperAt(part));
  Object.assign(lower.style, lowerAt(part));
};
export const unplace = (...elements: HTMLElement[]) => {
  for (const element of elements) element.style.transform = '';
};

export function slide(upper: HTMLElement, lower: HTMLElement, from: number, to: number): Motion {
  // What a finger has already moved goes the rest of its way.
  if (lessMotion() && Math.abs(to - from) === 1) {
    return follow([play(upper, [{ opacity: from }, { opacity: to }])]);
  }
  const duration = DURATION * Math.max(0.4, Math.abs(to - from));
  return follow([
    play(upper, [upperAt(from), upperAt(to)], duration),
    play(lower, [lowerAt(from), lowerAt(to)], duration),
  ]);
}

export const appear = (scene: HTMLElement): Motion => follow([play(scene, [{ opacity: 0 }, { opacity: 1 }])]);

/** Lays the picture of a scene that is gone over the new one and lets it fade. */
export function fadeOut(picture: HTMLElement, stage: HTMLElement): Motion {
  picture.inert = true;
  stage.append(picture);
  const { done, stop } = follow([play(picture, [{ opacity: 1 }, { opacity: 0 }])]);
  return {
    done,
    stop() {
      stop();
      picture.remove();
    },
  };
}
