import type { ScanCodeViewProps } from '@app/services/native/types';
import { type FormEvent, useCallback, useEffect, useImperativeHandle, useRef } from 'react';
import { View } from 'react-native';
import { isHandset } from '../profile';
import { readCode } from './codes';
import { onCodeShown } from './scanner';
import './scanner.css';
import { chooseFiles } from './systemChooser';
import { useCamera } from './useCamera';

const LOOK_EVERY_MS = 250;

export default function ScanCodeView({ onCodeRead, scanSize, style, ref }: ScanCodeViewProps) {
  const video = useRef<HTMLVideoElement>(null);
  const stream = useCamera(video);
  /** After each code the view rests until it is restarted. */
  const resting = useRef(false);
  const report = useRef(onCodeRead);
  report.current = onCodeRead;

  const read = useCallback((data: string) => {
    resting.current = true;
    report.current?.({ nativeEvent: { data } });
  }, []);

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

  useEffect(() => onCodeShown((text) => resting.current || read(text)), [read]);

  useEffect(() => {
    if (!stream) return;
    let busy = false;
    const look = async () => {
      const picture = video.current;
      if (busy || resting.current || !picture?.videoWidth) return;
      busy = true;
      const text = await createImageBitmap(picture).then(readCode, () => '');
      busy = false;
      if (text && !resting.current) read(text);
    };
    const timer = setInterval(look, LOOK_EVERY_MS);
    return () => clearInterval(timer);
  }, [stream, read]);

  const readTyped = (event: FormEvent<HTMLFormElement>) => {
    event.preventDefault();
    const text = String(new FormData(event.currentTarget).get('code')).trim();
    if (text) read(text);
  };
  const readPicture = async () => {
    const [file] = await chooseFiles({ accept: 'image/*' }).catch(() => []);
    if (file) read(await createImageBitmap(file).then(readCode, () => ''));
  };

  const { width, height } = scanSize ?? { width: 240, height: 240 };
  return (
    <View style={[{ overflow: 'hidden', backgroundColor: '#000' }, style]}>
      <div className="phone-scanner">
        <video ref={video} autoPlay playsInline muted hidden={!stream} />
        <div className="phone-scanner-frame" style={{ width, height }} />
        {(stream === false || !isHandset) && (
          <form onSubmit={readTyped} style={{ top: `calc(50% + ${height / 2 + 64}px)` }}>
            <input name="code" placeholder="输入码中的文字" autoComplete="off" />
            <button type="submit">识别</button>
            <button type="button" onClick={readPicture}>
              图片
            </button>
          </form>
        )}
      </div>
    </View>
  );
}
