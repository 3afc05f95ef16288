import { elementOf } from '@app/components/kit/web';
import { host } from '@app/services/native/host';
import { services } from '@app/services/registry';

/**
 * Takes a picture of a view as a JPEG file and answers its "file://" address. The view may be gone a moment later: the
 * picture is made of a copy.
 */
export async function captureView(view: unknown, quality = 0.9): Promise<string> {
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
    const picture = await domToBlob(copy, {
      width,
      height,
      scale: host.profile.pixelRatio,
      type: 'image/jpeg',
      quality,
      backgroundColor: '#ffffff',
    });
    const path = `${host.files.cacheDirectory}/${services.utils.GUID()}.jpg`;
    await host.files.writeFile(path, picture);
    return `file://${path}`;
  } finally {
    stage.remove();
  }
}
