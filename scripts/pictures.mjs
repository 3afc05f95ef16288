// Draws the app's pictures into app/images: `node scripts/pictures.mjs`. What each one shows stands in pictures/names.mjs.
import { existsSync, mkdirSync, readdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { dirname, join } from 'node:path';
import sharp from 'sharp';
import { drawings } from './pictures/drawings/index.mjs';
import { forms } from './pictures/glyphs.mjs';
import { names } from './pictures/names.mjs';
import { unknownLetters } from './pictures/text.mjs';

const target = 'app/images';

/**
 * A subject such as =card:news/blue calls drawings.card with 'news/blue' and ['news', 'blue']. Any
 * other subject goes to a form, with a look such as form-colour split at the hyphen.
 */
function draw(subject, look) {
  if (subject.startsWith('=')) {
    const [drawing, choice = ''] = subject.slice(1).split(':');
    return drawings[drawing](choice, choice.split('/'));
  }
  const [form, colour] = look.split('-');
  if (!forms[form])
    throw new Error(`"${look}" of ${subject}: the forms are ${Object.keys(forms).join(', ')}`);
  return forms[form](subject, colour);
}

const pictures = new Map();
for (const [folder, [usual, list]] of Object.entries(names))
  for (const entry of list.trim().split('\n')) {
    // An entry without a third word takes the usual look of its folder.
    const [name, subject, look = usual] = entry.trim().split(' ');
    // A name with a dot keeps its own ending, which later decides the format.
    pictures.set(join(folder, name.includes('.') ? name : `${name}.png`), draw(subject, look));
  }
// Drawing collects the unknown letters, so this stands after the last picture and before the first
// file is written or removed.
if (unknownLetters.size) throw new Error(`pictures/letters.py has to add: ${[...unknownLetters].join('')}`);

/** Files that came out the same are left alone, so that a running app keeps its pictures. */
async function write([file, picture]) {
  const image = sharp(Buffer.from(picture));
  // JPEG has no transparency, so clear parts are laid on white first.
  const content = file.endsWith('.svg')
    ? Buffer.from(picture)
    : file.endsWith('.jpg')
      ? await image.flatten({ background: '#fff' }).jpeg({ quality: 82, mozjpeg: true }).toBuffer()
      : await image.png({ palette: true, quality: 92, effort: 9 }).toBuffer();
  const path = join(target, file);
  if (existsSync(path) && readFileSync(path).equals(content)) return 0;
  mkdirSync(dirname(path), { recursive: true });
  writeFileSync(path, content);
  return 1;
}

let written = 0;
for (const picture of pictures) written += await write(picture);
/**
 * Removes what names no longer lists: app/images/main/a.png is looked up as main/a.png.
 */
const stale = readdirSync(target, { recursive: true, withFileTypes: true })
  .filter((entry) => entry.isFile())
  .map((entry) => join(entry.parentPath, entry.name))
  .filter((path) => !pictures.has(path.slice(target.length + 1)));
for (const path of stale) rmSync(path);
console.log(`${pictures.size} pictures, ${written} written, ${stale.length} removed`);
