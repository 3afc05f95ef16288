import { type RefObject, useEffect, useLayoutEffect, useRef } from 'react';
import { readCode } from './codes';
import { onCodeShown } from './scanner';

const LOOK_EVERY_MS = 250;

/** Reports each code before the camera, again and again while it is there, unless the reader rests or is covered. */
export function useCodes(
  video: RefObject<HTMLVideoElement | null>,
  stream: MediaStream | false | undefined,
  read: (text: string) => void,
  resting?: RefObject<boolean>,
) {
  const report = useRef(read);
  report.current = read;

  const end = useRef(() => {});
  useEffect(() => {
    end.current = onCodeShown((text) => resting?.current || report.current(text));
  }, [resting]);
  // Together with the view: a code that is shown right after it went waits for the next scanner.
  useLayoutEffect(() => () => end.current(), []);

  useEffect(() => {
    if (!stream) return;
    let busy = false;
    const look = async () => {
      const picture = video.current;
      if (busy || resting?.current || !picture?.videoWidth) return;
      if (getComputedStyle(picture).visibility === 'hidden') return;
      busy = true;
      const text = await createImageBitmap(picture).then(readCode, () => '');
      busy = false;
      if (text && video.current && !resting?.current) report.current(text);
    };
    const timer = setInterval(look, LOOK_EVERY_MS);
    return () => clearInterval(timer);
  }, [video, stream, resting]);
}
