import { elementOf } from '@app/components/kit/web';
import { host } from '@app/services/native/host';
import { services } from '@app/services/registry';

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

/** Takes a picture of a view as a JPEG file and answers its "file://" address. */
export async function captureView(view: unknown, quality = 0.9): Promise<string> {
  const picture = await pictureOf(view, { type: 'image/jpeg', quality });
  const path = `${host.files.cacheDirectory}/${services.utils.GUID()}.jpg`;
  await host.files.writeFile(path, picture);
  return `file://${path}`;
}

/** The same as a data address of a PNG, so many pixels wide. */
export async function captureAsData(view: unknown, width: number): Promise<string> {
  const reader = new FileReader();
  reader.readAsDataURL(await pictureOf(view, { type: 'image/png', width }));
  await new Promise((resolve, reject) => {
    reader.onload = resolve;
    reader.onerror = reject;
  });
  return String(reader.result);
}
