import { globals } from '@app/services/globals';
import type { FaceViewProps } from '@app/services/native/types';
import { useEffect, useImperativeHandle, useRef, useState } from 'react';
import { View } from 'react-native';
import { photoOf } from '../business/company';
import { hasRealServers } from '../realServers';
import { NoCamera } from './NoCamera';
import { useCamera } from './useCamera';

/** A face has to keep still for so long. */
const HOLD = 1500;
const SIZE = 480;
const front = { facingMode: 'user' } as const;

/** The middle of a picture, as a PNG in Base64. A camera that has nothing to show yet has no face before it. */
function portraitOf(picture: CanvasImageSource, width: number, height: number) {
  const side = Math.min(width, height);
  if (!side) return '';
  const canvas = document.createElement('canvas');
  canvas.width = SIZE;
  canvas.height = SIZE;
  canvas
    .getContext('2d')!
    .drawImage(picture, (width - side) / 2, (height - side) / 2, side, side, 0, 0, SIZE, SIZE);
  return canvas.toDataURL('image/png').split(',')[1];
}

/** A desktop without a camera has the user's photo before its lens: no face for real gates. */
async function photoOfUser() {
  const picture = new Image();
  picture.crossOrigin = 'anonymous';
  picture.src = photoOf(globals.userInfo?.id ?? '');
  await picture.decode();
  return picture;
}

/** Looks for a face and reports its picture. */
export default function FaceView({ ref, ...props }: FaceViewProps) {
  const [round, setRound] = useState(0);
  useImperativeHandle(ref, () => ({
    start: () => {},
    reload: () => setRound((before) => before + 1),
    destroy: () => {},
  }));
  return <FaceSearch key={round} {...props} />;
}

function FaceSearch({ onRecongnizeFinish, style }: FaceViewProps) {
  const video = useRef<HTMLVideoElement>(null);
  const stream = useCamera(video, front);
  const [sample, setSample] = useState<HTMLImageElement>();
  const report = useRef(onRecongnizeFinish);
  report.current = onRecongnizeFinish;

  useEffect(() => {
    if (stream === false && !hasRealServers()) photoOfUser().then(setSample, () => {});
  }, [stream]);

  useEffect(() => {
    if (!stream && !sample) return;
    const timer = setTimeout(() => {
      const imgData = sample
        ? portraitOf(sample, sample.naturalWidth, sample.naturalHeight)
        : portraitOf(video.current!, video.current!.videoWidth, video.current!.videoHeight);
      report.current?.({ nativeEvent: { isSuccess: !!imgData, imgData } });
    }, HOLD);
    return () => clearTimeout(timer);
  }, [stream, sample]);

  return (
    <View style={[{ backgroundColor: '#101418', alignItems: 'center', justifyContent: 'center' }, style]}>
      <div
        style={{
          position: 'relative',
          width: 260,
          height: 260,
          borderRadius: '50%',
          overflow: 'hidden',
          boxShadow: '0 0 0 4px #ffffff66',
        }}
      >
        {sample ? (
          <img src={sample.src} alt="" style={{ width: '100%', height: '100%', objectFit: 'cover' }} />
        ) : stream === false && hasRealServers() ? (
          <NoCamera />
        ) : (
          <video
            ref={video}
            autoPlay
            muted
            playsInline
            style={{ width: '100%', height: '100%', objectFit: 'cover', transform: 'scaleX(-1)' }}
          />
        )}
      </div>
      <p style={{ marginTop: 32, color: '#ffffff', fontSize: 16 }}>请将面部置于圆框内，保持不动</p>
    </View>
  );
}
