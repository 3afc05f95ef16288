import { fileSystem } from '../files/fileSystem';
import { directories } from '../files/paths';
import { fileName } from './fileNames';

/** Puts a picture into the phone's album and hands it to the browser as a download. */
export async function saveToAlbum(address: string) {
  const content = await fileSystem.readBlob(address);
  if (!/^(image|video)\//.test(content.type)) throw new Error('该文件不是图片');
  // Not named like the copies of picked photos, which go when nothing needs them.
  const path = `${directories.photos}/${fileName(content, 'SAVED')}`;
  await fileSystem.writeFile(path, content);
  const link = document.createElement('a');
  link.href = await fileSystem.toDisplayAddress(path);
  link.download = path.slice(path.lastIndexOf('/') + 1);
  link.click();
  return path;
}
