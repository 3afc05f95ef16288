import { sql } from '@app/services/sqlite/sql';
import { storageUtil } from '@app/services/storage';
import { fileSystem } from '../files/fileSystem';
import { directories } from '../files/paths';

/** The way `fileName` names them. The samples of a new phone have other names and stay. */
const names = /(?:IMG|VID)_\d{8}_\d{6}_\d+/g;
/** A page may still be open that has them and has stored nothing yet. */
const OLD_MS = 86_400_000;

async function namesInUse() {
  const texts = [...(await storageUtil.readTexts()), ...(await sql.readTexts())];
  return new Set(texts.flatMap((text) => text.match(names) ?? []));
}

async function drop() {
  const photos = (await fileSystem.readDir(directories.photos)).filter(({ name }) => name.match(names));
  const old: string[] = [];
  for (const { path } of photos)
    if (Date.now() - (await fileSystem.stat(path)).modified > OLD_MS) old.push(path);
  if (!old.length) return 0;
  const used = await namesInUse();
  const left = old.filter((path) => !used.has(path.match(names)![0]));
  for (const path of left) await fileSystem.unlink(path);
  return left.length;
}

let dropping: Promise<number> | undefined;

/**
 * Each photo that was picked or taken lies in the camera folder as a copy. Those go that neither a record nor the
 * database names any more; none where these cannot be read. Gives their number.
 */
export function dropLeftPhotos() {
  dropping ??= drop()
    .catch(() => 0)
    .finally(() => {
      dropping = undefined;
    });
  return dropping;
}
