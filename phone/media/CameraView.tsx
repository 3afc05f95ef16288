import type { CameraViewProps, PictureArea } from '@app/services/native/types';
import { useImperativeHandle, useRef, useState } from 'react';
import { View } from 'react-native';
import { fileSystem } from '../files/fileSystem';
import { directories } from '../files/paths';
import { isHandset } from '../profile';
import { hasRealServers } from '../realServers';
import { randomUUID } from '../uuid';
import { useDisplayAddress } from './AutoRotateImageView';
import { CodeForm } from './CodeForm';
import { cachePath } from './fileNames';
import { cameraSwitch } from './index';
import './scanner.css';
import { NoCamera } from './NoCamera';
import { chooseFiles } from './systemChooser';
import { useCamera } from './useCamera';
import { useCodes } from './useCodes';

/** What a desktop without a camera has before its lens, until the user puts another picture there. */
const card = `${directories.photos}/IMG_20240516_171204.jpg`;
/** A text of a page has to stay readable. */
const sharp = { width: { ideal: 1920 }, height: { ideal: 1080 } };

/** Around the area that is asked for: nobody aims exactly, and what is cut off cannot be had back. */
const ROOM = 48;

/** Side of the area that pages have codes held into. */
const FRAME = 220;

/** What the camera sees; it has nothing to show in its first moment. */
async function picture(video: HTMLVideoElement) {
  if (video.readyState < video.HAVE_CURRENT_DATA)
    await new Promise((shown) => video.addEventListener('loadeddata', shown, { once: true }));
  return createImageBitmap(video);
}

/** The part of the picture that lies under an area of the view, which the picture covers. */
export function cut(
  picture: ImageBitmap,
  { clientWidth, clientHeight }: Pick<HTMLElement, 'clientWidth' | 'clientHeight'>,
  area?: PictureArea,
) {
  const { width, height } = picture;
  const scale = Math.max(clientWidth / width, clientHeight / height);
  const span = (from: number, length: number, shown: number, size: number) =>
    [from - ROOM, from + length + ROOM].map((at) =>
      Math.round(Math.min(size, Math.max(0, size / 2 + (at - shown / 2) / scale))),
    );
  const { x, y, ...part } = area ?? { x: 0, y: 0, width: clientWidth, height: clientHeight };
  const [left, right] = span(x, part.width, clientWidth, width);
  const [top, bottom] = span(y, part.height, clientHeight, height);
  const canvas = new OffscreenCanvas(right - left, bottom - top);
  canvas.getContext('2d')!.drawImage(picture, -left, -top);
  return canvas.convertToBlob({ type: 'image/jpeg', quality: 0.9 });
}

export default function CameraView({ onBarCodeRead, style, ref }: CameraViewProps) {
  const view = useRef<HTMLDivElement>(null);
  const video = useRef<HTMLVideoElement>(null);
  const stream = useCamera(video, sharp);
  const [chosen, setChosen] = useState<string>();
  const still = chosen ?? (stream === false && !hasRealServers() ? card : undefined);
  const seen = useDisplayAddress(still);
  useCodes(video, stream, (data) => onBarCodeRead?.({ data }));

  useImperativeHandle(ref, () => {
    // Whether there is a camera is not known yet.
    if (stream === undefined) return null as never;
    // Nobody aims with a picture that is there already: it is taken whole.
    const shoot = async (area?: PictureArea) => {
      if (still) return fileSystem.readBlob(still);
      if (!stream) throw new Error('There is no camera');
      return cut(await picture(video.current!), view.current!, area);
    };
    return {
      async takePicture({ cropRect } = {}) {
        const [photo] = await cameraSwitch.ask(async () => [await shoot(cropRect)]);
        if (stream) setChosen(undefined);
        if (typeof photo === 'string') return { path: `${directories.photos}/${photo}` };
        const path = cachePath(`${randomUUID()}.jpg`);
        await fileSystem.writeFile(path, photo);
        return { path };
      },
    };
  }, [stream, still]);

  const choose = async () => {
    const [file] = await chooseFiles({ accept: 'image/*' }).catch(() => []);
    if (!file) return;
    const path = cachePath(`${randomUUID()}.jpg`);
    await fileSystem.writeFile(path, file);
    setChosen(path);
  };

  const isDesktop = stream === false || !isHandset;
  return (
    <View style={[{ overflow: 'hidden', backgroundColor: '#000' }, style]}>
      <div ref={view} className="phone-scanner">
        <video ref={video} autoPlay playsInline muted hidden={!stream} />
        {seen && !onBarCodeRead && (
          // There, pages have cards held; the sample has its card in the middle.
          <img src={seen} alt="" style={{ objectPosition: chosen ? '50% 15%' : 'top' }} />
        )}
        {stream === false && !still && <NoCamera />}
        {isDesktop && onBarCodeRead && <CodeForm below={FRAME} read={(data) => onBarCodeRead({ data })} />}
        {isDesktop && !onBarCodeRead && (
          <button type="button" className="phone-scanner-choose" onClick={choose}>
            换张图片
          </button>
        )}
      </div>
    </View>
  );
}
