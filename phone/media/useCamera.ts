import { type RefObject, useEffect, useState } from 'react';
import { needSecureContext } from '../secureContext';

/** Shows the camera's picture in the element; false when there is none to show. */
export function useCamera(video: RefObject<HTMLVideoElement | null>, quality?: MediaTrackConstraints) {
  const [stream, setStream] = useState<MediaStream | false>();
  useEffect(() => {
    let opened: MediaStream | undefined;
    let wanted = true;
    const close = () => opened?.getTracks().forEach((track) => void track.stop());
    const open = async () => {
      needSecureContext('使用相机');
      opened = await navigator.mediaDevices.getUserMedia({
        video: { facingMode: 'environment', ...quality },
      });
      if (!wanted) return close();
      if (video.current) video.current.srcObject = opened;
      setStream(opened);
    };
    open().catch(() => wanted && setStream(false));
    return () => {
      wanted = false;
      close();
    };
  }, [video, quality]);
  return stream;
}
