import type { SoundFace } from '@app/services/native/types';
import { recordCall } from './calls';
import { fileSystem } from './files/fileSystem';

/** A sound that the browser refuses ends no sooner than this: callers that repeat it must not spin. */
const REFUSED_MS = 1000;

export const Sound: SoundFace = {
  load(source, onLoad) {
    const audio = new Audio();
    let released = false;
    audio.addEventListener('loadedmetadata', () => onLoad?.(null), { once: true });
    audio.addEventListener('error', () => released || onLoad?.(audio.error), { once: true });
    fileSystem.toDisplayAddress(source).then(
      (address) => {
        if (released) return;
        audio.src = address;
        // An iPhone fetches nothing of a sound before it is told to.
        audio.load();
      },
      (error) => onLoad?.(error),
    );
    return {
      play(onEnd) {
        recordCall('playSound', source);
        audio.onended = () => onEnd?.(true);
        audio.play().catch((error: Error) => {
          if (error.name !== 'AbortError') setTimeout(() => released || onEnd?.(false), REFUSED_MS);
        });
      },
      pause: () => audio.pause(),
      stop() {
        audio.pause();
        audio.currentTime = 0;
      },
      release() {
        released = true;
        audio.pause();
        audio.removeAttribute('src');
      },
    };
  },
};
