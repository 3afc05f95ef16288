import type { ScanCodeViewProps } from '@app/services/native/types';
import { type FormEvent, useImperativeHandle, useRef } from 'react';
import { View } from 'react-native';
import { isHandset } from '../profile';
import { readCode } from './codes';
import './scanner.css';
import { chooseFiles } from './systemChooser';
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
