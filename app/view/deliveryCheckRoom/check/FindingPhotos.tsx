import { type PhotoTile, PhotoTiles } from '@app/components/inspection/PhotoTiles';
import { globals } from '@app/services/globals';
import { host } from '@app/services/native/host';
import { deliveryCheckRoom as texts } from '@app/services/strings/deliveryCheckRoom';
import { uuidGenerator } from '@app/services/tools/uuidGenerator';
import { DETAIL, type Finding, MOST_OTHERS, ORIENTATION, OTHER, type Photo, withPhoto } from './findings';

async function takePhoto(fileType: string): Promise<Photo | undefined> {
  globals.isVirtualBackground = true;
  const options = { IsCamera: 0, videoAlumName: '', photoAlbumName: '', maxSecond: 6, isEdite: false };
  const picked = await host.ImageManager.launchCamera(options).catch(() => undefined);
  if (!picked?.filePath) return undefined;
  const { filePath } = picked;
  const localRoot = filePath.startsWith('/storage') ? `file://${filePath}` : filePath;
  const fileCode = (await uuidGenerator.getRandomUUID()).replaceAll('-', '');
  return { localRoot, fileCode, fileType };
}

interface FindingPhotosProps {
  finding: Finding;
  onChange: (change: (finding: Finding) => Partial<Finding>) => void;
}

/** What shows a problem: where it is, what it looks like, and a few more. */
export function FindingPhotos({ finding, onChange }: FindingPhotosProps) {
  const { orientationImage, detailImage, othersImage } = finding;
  const tile = (key: string, label: string, fileType: string, photo?: Photo): PhotoTile => ({
    key,
    label,
    address: photo?.localRoot,
    onPress: async () => {
      const taken = await takePhoto(fileType);
      if (taken) onChange((latest) => withPhoto(latest, taken));
    },
    onDelete:
      photo && fileType === OTHER
        ? () =>
            onChange((latest) => ({
              othersImage: latest.othersImage.filter(({ fileCode }) => fileCode !== photo.fileCode),
            }))
        : undefined,
  });
  return (
    <PhotoTiles
      tiles={[
        tile('orientation', texts.orientationImgText, ORIENTATION, orientationImage),
        tile('detail', texts.detailImgText, DETAIL, detailImage),
        ...othersImage.map((photo) => tile(photo.fileCode, '其他', OTHER, photo)),
        ...(othersImage.length < MOST_OTHERS ? [tile('add', '其他', OTHER)] : []),
      ]}
    />
  );
}
