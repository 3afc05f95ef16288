import type { ScanCodeViewProps } from '@app/services/native/types';
import { useImperativeHandle, useRef } from 'react';
import { View } from 'react-native';
import { isHandset } from '../profile';
import { CodeForm } from './CodeForm';
import './scanner.css';
import { useCamera } from './useCamera';
import { useCodes } from './useCodes';

export default function ScanCodeView({ onCodeRead, scanSize, style, ref }: ScanCodeViewProps) {
  const video = useRef<HTMLVideoElement>(null);
  const stream = useCamera(video);
  /** After each code the view rests until it is restarted. */
  const resting = useRef(false);
  const read = (data: string) => {
    resting.current = true;
    onCodeRead?.({ nativeEvent: { data } });
  };
  useCodes(video, stream, read, resting);

  useImperativeHandle(ref, () => {
    const torch = (on: boolean) => {
      const track = stream ? stream.getVideoTracks()[0] : undefined;
      void track?.applyConstraints({ advanced: [{ torch: on } as MediaTrackConstraintSet] }).catch(() => {});
    };
    return {
      restart: () => {
        resting.current = false;
      },
      flashOpen: () => torch(true),
      flashClose: () => torch(false),
    };
  }, [stream]);

  const { width, height } = scanSize ?? { width: 240, height: 240 };
  return (
    <View style={[{ overflow: 'hidden', backgroundColor: '#000' }, style]}>
      <div className="phone-scanner">
        <video ref={video} autoPlay playsInline muted hidden={!stream} />
        <div className="phone-scanner-frame" style={{ width, height }} />
        {(stream === false || !isHandset) && <CodeForm below={height + 80} read={read} />}
      </div>
    </View>
  );
}
