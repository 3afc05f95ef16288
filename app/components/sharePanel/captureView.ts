import { elementOf } from '@app/components/kit/web';
import { dataAddress } from '@app/services/files/displayAddress';
import { host } from '@app/services/native/host';
import { services } from '@app/services/registry';
import { tabLock } from '@app/services/tools/tabLock';

interface PictureForm {
  type: 'image/jpeg' | 'image/png';
  quality?: number;
  /** Pixels; absent: as sharp as the screen. */
  width?: number;
}

/** The view may be gone a moment later: the picture is made of a copy. */
async function pictureOf(view: unknown, { type, quality, width: pixels }: PictureForm): Promise<Blob> {
  const original = elementOf(view);
  if (!original) throw new Error('The view to capture is not on the screen');
  const copy = original.cloneNode(true) as HTMLElement;
  const { offsetWidth: width, offsetHeight: height } = original;
  const stage = document.createElement('div');
  stage.dataset.look = original.closest<HTMLElement>('[data-look]')?.dataset.look ?? 'day';
  Object.assign(stage.style, {
    position: 'fixed',
    left: '200vw',
    width: `${width}px`,
    height: `${height}px`,
    display: 'flex',
  });
  stage.append(copy);
  document.body.append(stage);
  try {
    const { domToBlob } = await import('modern-screenshot');
    return await domToBlob(copy, {
      width,
      height,
      scale: pixels ? pixels / width : host.profile.pixelRatio,
      type,
      quality,
      backgroundColor: '#ffffff',
    });
  } finally {
    stage.remove();
  }
}

let ownFolder: string | undefined;

/** Posts show them for as long as the tab lasts that took them, however long that is. */
async function folderOfTab() {
  if (ownFolder) return ownFolder;
  // The cache may be cleared while the post with the picture is still being written.
  const all = `${host.files.documentDirectory}/captured`;
  ownFolder = `${all}/${services.utils.GUID()}`;
  await tabLock(ownFolder);
  void removeLeft(all).catch(() => {});
  return ownFolder;
}

async function removeLeft(folder: string) {
  for (const { path } of await host.files.readDir(folder)) {
    const letGo = path !== ownFolder && (await tabLock(path));
    if (letGo) await host.files.unlink(path).finally(letGo);
  }
}

/** Takes a picture of a view as a JPEG file and answers its "file://" address. */
export async function captureView(view: unknown, quality = 0.9): Promise<string> {
  const picture = await pictureOf(view, { type: 'image/jpeg', quality });
  const path = `${await folderOfTab()}/${services.utils.GUID()}.jpg`;
  await host.files.writeFile(path, picture);
  return `file://${path}`;
}

/** The same as a data address of a PNG, so many pixels wide. */
export const captureAsData = async (view: unknown, width: number) =>
  dataAddress(await pictureOf(view, { type: 'image/png', width }));
