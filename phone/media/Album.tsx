import { useEffect, useState } from 'react';
import { fileSystem } from '../files/fileSystem';
import { directories, mediaType } from '../files/paths';
import { PageHeader } from '../PageHeader';
import { openScreen } from '../screen';
import { tell } from '../systemDialog';
import { AutoRotateImageView } from './AutoRotateImageView';
import './album.css';
import type { AlbumOptions } from '@app/services/native/types';
import { openCamera } from './Camera';
import type { Picks } from './index';
import { chooseFiles } from './systemChooser';
import { makeThumbnail } from './video';

const takenAt = (path: string) => /\d{8}_\d{6}/.exec(path)?.[0] ?? '';

/** Newest first. */
async function readAlbum(video: boolean) {
  const entries = await fileSystem.readDir(directories.photos);
  const kind = video ? 'video/' : 'image/';
  return entries
    .filter((entry) => mediaType(entry.path).startsWith(kind))
    .map((entry) => entry.path)
    .sort((a, b) => takenAt(b).localeCompare(takenAt(a)));
}

const cameraIcon = 'M4 8h3.500l1.5-2.500h6L16.5 8H20v11H4zM12 10a3.5 3.5 0 1 0 0 7 3.5 3.5 0 0 0 0-7z';
const computerIcon = 'M3 5h18v11H3zM9 20h6M12 16v4M12 13V8M9.5 10.5 12 8l2.5 2.5';

const Tile = ({ icon, label, onPress }: { icon: string; label: string; onPress: () => void }) => (
  <button type="button" className="album-tile" onClick={onPress}>
    <svg viewBox="0 0 24 24" width="28" height="28" fill="none" stroke="currentColor" strokeWidth="1.6">
      <title>{label}</title>
      <path d={icon} strokeLinejoin="round" strokeLinecap="round" />
    </svg>
    {label}
  </button>
);

function Thumbnail({ path, video }: { path: string; video: boolean }) {
  const [picture, setPicture] = useState(video ? undefined : path);
  useEffect(() => {
    if (video) makeThumbnail(path).then(setPicture, () => {});
  }, [path, video]);
  return <AutoRotateImageView source={{ uri: picture }} style={{ flex: 1 }} />;
}

interface Props {
  options: AlbumOptions;
  video: boolean;
  limit: number;
  onPick: (picks: Picks) => void;
  onBack: () => void;
}

function Album({ options, video, limit, onPick, onBack }: Props) {
  const [paths, setPaths] = useState<string[]>([]);
  const [chosen, setChosen] = useState<string[]>([]);
  useEffect(() => {
    readAlbum(video).then(setPaths, () => {});
  }, [video]);

  const isFull = chosen.length >= limit;
  const tellFull = () => void tell('', `最多选择${limit}个`);
  const toggle = (path: string) => {
    if (chosen.includes(path)) setChosen(chosen.filter((each) => each !== path));
    else if (isFull) tellFull();
    else if (limit === 1) onPick([path]);
    else setChosen([...chosen, path]);
  };
  // What is added comes to what is chosen already; a page that is left on the way changes nothing here.
  const take = async (pick: () => Promise<Picks>) => {
    if (isFull) return tellFull();
    const added = await pick().catch(() => []);
    if (added.length) onPick([...chosen, ...added]);
  };

  return (
    <>
      <PageHeader title={video ? '选择视频' : '选择照片'} onBack={onBack}>
        {limit > 1 && (
          <button type="button" disabled={!chosen.length} onClick={() => onPick(chosen)}>
            完成{chosen.length > 0 && `(${chosen.length}/${limit})`}
          </button>
        )}
      </PageHeader>
      <div className="album" style={{ gridTemplateColumns: `repeat(${options.columnNumber || 4}, 1fr)` }}>
        {options.isShowCamera && !video && (
          <Tile icon={cameraIcon} label="拍照" onPress={() => take(async () => [await openCamera()])} />
        )}
        <Tile
          icon={computerIcon}
          label="本机文件"
          onPress={() =>
            take(() => chooseFiles({ accept: video ? 'video/*' : 'image/*', multiple: limit > 1 }))
          }
        />
        {paths.map((path) => (
          <button
            type="button"
            key={path}
            className="album-picture"
            aria-label={path.slice(path.lastIndexOf('/') + 1)}
            aria-pressed={chosen.includes(path)}
            onClick={() => toggle(path)}
          >
            <Thumbnail path={path} video={video} />
            {limit > 1 && <i>{chosen.indexOf(path) + 1 || ''}</i>}
          </button>
        ))}
      </div>
    </>
  );
}

export const openAlbum = (options: AlbumOptions, video: boolean, limit: number) =>
  openScreen<Picks>('page', (screen) => (
    <Album options={options} video={video} limit={limit} onPick={screen.finish} onBack={screen.cancel} />
  ));
