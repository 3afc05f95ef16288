import type { AlbumOptions, PickedItem } from '@app/services/native/types';
import { fileSystem } from '../files/fileSystem';
import { directories } from '../files/paths';
import { isHandset, profile } from '../profile';
import { tell } from '../systemDialog';
import { openAlbum } from './Album';
import { openCamera } from './Camera';
import { cropPicture } from './Cropper';
import { fileName } from './fileNames';
import { albumSwitch, cameraSwitch, type Picks } from './index';
import { readSize } from './pictures';
import { chooseFiles } from './systemChooser';
import './picking.css';
import { describeVideo } from './video';

/** Puts what was picked into the camera folder, where the app reads it by its path. */
async function keep(pick: Blob | string): Promise<string> {
  if (typeof pick === 'string') return pick.includes('/') ? pick : `${directories.photos}/${pick}`;
  const path = `${directories.photos}/${fileName(pick)}`;
  await fileSystem.writeFile(path, pick);
  return path;
}

const onIos = (path: string) => (profile.platform === 'ios' ? { absoluteFilePath: path } : {});

async function describePicture(path: string): Promise<PickedItem> {
  const content = await fileSystem.readBlob(path);
  const size = await readSize(content).catch((cause) => {
    // Some phones take photos that no browser reads.
    throw new Error('无法读取该图片，请选择 JPG 或 PNG 格式的图片。', { cause });
  });
  return { filePath: path, ...onIos(path), type: content.type, ...size };
}

/** Of what cannot be used no copy stays. */
async function take(pick: Blob | string, describe: (path: string) => Promise<PickedItem>) {
  const path = await keep(pick);
  try {
    return await describe(path);
  } catch (problem) {
    if (typeof pick !== 'string') await fileSystem.unlink(path).catch(() => {});
    throw problem;
  }
}

const takeAsPicture = (pick: Blob | string) => take(pick, describePicture);

/**
 * Runs the work on one after the other, which takes a slow phone a while: a form that is sent meanwhile would lack
 * them. One that fails doesn't keep back the others; the user is told why, once for all of them.
 */
async function forAll<From, To>(all: From[], work: (each: From) => Promise<To>): Promise<To[]> {
  const shield = document.createElement('div');
  shield.className = 'picking';
  document.body.append(shield);
  const done: To[] = [];
  const problems: Error[] = [];
  try {
    for (const each of all)
      await work(each).then(
        (result) => done.push(result),
        (problem) => problems.push(problem),
      );
    const [problem] = problems;
    if (problem) void tell('', problem.message);
    if (problem && !done.length) throw problem;
    return done;
  } finally {
    // Not before those who wait for the pictures have them.
    setTimeout(() => shield.remove());
  }
}

async function askUser(options: AlbumOptions, video: boolean, limit: number): Promise<Picks> {
  const picks = await (isHandset
    ? chooseFiles({ accept: video ? 'video/*' : 'image/*', multiple: limit > 1 })
    : openAlbum(options, video, limit));
  // The browser's chooser knows no limit.
  if (picks.length > limit) void tell('', `最多选择${limit}个，已取前${limit}个。`);
  return picks;
}

export async function pickFromAlbum(options: AlbumOptions): Promise<PickedItem[] | PickedItem> {
  const video = options.IsChoose === 1;
  const limit = video ? 1 : (options.maxCount ?? 9);
  const picks = await albumSwitch.ask(() => askUser(options, video, limit));
  const chosen = picks.slice(0, limit);
  if (video) {
    const describe = async (path: string) => ({
      ...(await describeVideo(path, options.maxSecond)),
      ...onIos(path),
    });
    const [item] = await forAll(chosen, (pick) => take(pick, describe));
    return profile.platform === 'ios' ? [item] : item;
  }
  const pictures = await forAll(chosen, takeAsPicture);
  if (!options.isEdite || limit !== 1 || !albumSwitch.asksUser) return pictures;
  return forAll([await cropPicture(pictures[0].filePath)], describePicture);
}

export async function takePicture(options: AlbumOptions): Promise<PickedItem> {
  const [picture] = await cameraSwitch.ask(async () =>
    isHandset ? chooseFiles({ accept: 'image/*', camera: true }) : [await openCamera()],
  );
  const [taken] = await forAll([picture], takeAsPicture);
  if (!options.isEdite || !cameraSwitch.asksUser) return taken;
  return (await forAll([await cropPicture(taken.filePath)], describePicture))[0];
}
