import { useEffect, useRef, useState } from 'react';
import { fileSystem } from '../files/fileSystem';
import { directories } from '../files/paths';
import { hasRealServers } from '../realServers';
import { openScreen } from '../screen';
import { AutoRotateImageView } from './AutoRotateImageView';
import './album.css';
import { NoCamera } from './NoCamera';
import { useCamera } from './useCamera';

/** What a desktop without a camera has before its lens, unless the photo would get into a real record. */
const views = ['IMG_20240318_101522.jpg', 'IMG_20240402_143007.jpg', 'IMG_20240516_092841.jpg'];
const pathOf = (view: string) => `${directories.photos}/${view}`;

async function photograph(video: HTMLVideoElement): Promise<Blob> {
  const canvas = new OffscreenCanvas(video.videoWidth, video.videoHeight);
  canvas.getContext('2d')!.drawImage(video, 0, 0);
  return canvas.convertToBlob({ type: 'image/jpeg', quality: 0.9 });
}

function Camera({ onTake, onBack }: { onTake: (picture: Blob) => void; onBack: () => void }) {
  const video = useRef<HTMLVideoElement>(null);
  const stream = useCamera(video);
  const [view, setView] = useState(0);
  // The album fills with the first look into it.
  useEffect(() => void fileSystem.exists(directories.photos), []);
  const hasViews = stream === false && !hasRealServers();
  const shoot = async () => {
    if (hasViews) onTake(await fileSystem.readBlob(pathOf(views[view])));
    else if (video.current?.videoWidth) onTake(await photograph(video.current));
  };
  return (
    <div className="camera">
      <div className="camera-view">
        {stream === false && !hasViews && <NoCamera />}
        {hasViews && <AutoRotateImageView source={{ uri: pathOf(views[view]) }} style={{ flex: 1 }} />}
        <video ref={video} autoPlay playsInline muted hidden={!stream} />
      </div>
      <footer>
        <button type="button" onClick={onBack}>
          取消
        </button>
        <button
          type="button"
          className="camera-shutter"
          aria-label="拍摄"
          disabled={!stream && !hasViews}
          onClick={shoot}
        />
        {hasViews && (
          <button type="button" onClick={() => setView((view + 1) % views.length)}>
            换个景
          </button>
        )}
      </footer>
    </div>
  );
}

export const openCamera = () =>
  openScreen<Blob>('dark-page', (screen) => <Camera onTake={screen.finish} onBack={screen.cancel} />);
