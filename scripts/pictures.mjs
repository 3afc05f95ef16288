// Draws the app's pictures: `node scripts/pictures.mjs` writes app/images, `--sheet <folder>` contact sheets beside it.
import { mkdirSync, rmSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import sharp from 'sharp';
import { drawings } from './pictures/drawings.mjs';
import { forms } from './pictures/glyphs.mjs';
import { names } from './pictures/names.mjs';

const target = 'app/images';

function draw(subject, look) {
  if (subject.startsWith('=')) {
    const [drawing, choice = ''] = subject.slice(1).split(':');
    return drawings[drawing](choice, choice.split('/'));
  }
  const [form, colour] = look.split('-');
  return forms[form](subject, colour);
}

async function write(folder, name, picture) {
  const file = join(target, folder, `${name}.${name === 'zhiye_delvarine_icon' ? 'jpg' : 'png'}`);
  const image = sharp(Buffer.from(picture));
  if (file.endsWith('.jpg')) await image.flatten({ background: '#fff' }).jpeg({ quality: 88 }).toFile(file);
  else await image.png({ palette: true, quality: 90, effort: 8 }).toFile(file);
  return file;
}

rmSync(target, { recursive: true, force: true });
const drawn = [];
for (const [folder, [usual, list]] of Object.entries(names)) {
  mkdirSync(join(target, folder), { recursive: true });
  for (const line of list.trim().split('\n')) {
    const [name, subject, look = usual] = line.trim().split(' ');
    drawn.push([folder, name, await write(folder, name, draw(subject, look))]);
  }
}
console.log(`${drawn.length} pictures`);

const sheetFolder = process.argv[process.argv.indexOf('--sheet') + 1];
if (process.argv.includes('--sheet')) {
  const cell = 110;
  const across = 12;
  for (let from = 0; from < drawn.length; from += 120) {
    const part = drawn.slice(from, from + 120);
    const layers = await Promise.all(
      part.map(async ([, , file], at) => ({
        input: await sharp(file).resize(80, 70, { fit: 'inside' }).toBuffer(),
        left: (at % across) * cell + 15,
        top: Math.floor(at / across) * cell + 8,
      })),
    );
    const labels = part
      .map(([, name], at) => {
        const [x, y] = [(at % across) * cell + cell / 2, Math.floor(at / across) * cell + 98];
        return `<text x="${x}" y="${y}" font-size="10" text-anchor="middle" font-family="sans-serif">${name.slice(0, 20)}</text>`;
      })
      .join('');
    const height = Math.ceil(part.length / across) * cell;
    const svg = `<svg xmlns="http://www.w3.org/2000/svg" width="${across * cell}" height="${height}">${labels}</svg>`;
    writeFileSync(
      join(sheetFolder, `sheet${from / 120}.png`),
      await sharp({ create: { width: across * cell, height, channels: 3, background: '#9fb4a8' } })
        .composite([...layers, { input: Buffer.from(svg) }])
        .png()
        .toBuffer(),
    );
  }
}
