/*
 * Supplies the pictures of a filing as Base64 JPEG. Saved filings already carry theirs; for a
 * sample, a business card is drawn as SVG from its contact and two site pictures are taken from
 * the file store, each converted by sharp.
 */
import sharp from 'sharp';
import { filesOf } from '../fileStore/store';
import type { World } from '../types';
import { sitePictures } from '../workReport/pictures';
import type { Filing } from './filings';

/**
 * The contact is split at the blank into name and position; a name alone gets the default
 * position.
 */
const cardOf = ({ prjContactor, mobilePhone, projectName }: Filing) => {
  const [name, position = '项目负责人'] = prjContactor.split(' ');
  return `<svg xmlns="http://www.w3.org/2000/svg" width="900" height="540" viewBox="0 0 900 540" font-family="Noto Sans CJK SC, PingFang SC, Microsoft YaHei, sans-serif">
<rect width="900" height="540" fill="#FBFAF7"/><path d="M900 0v540H690L780 0z" fill="#1F4E79"/><path d="M780 0h40l-90 540h-40z" fill="#C9A227"/>
<text x="70" y="170" font-size="64" font-weight="700" fill="#222">${name}</text><text x="70" y="222" font-size="28" fill="#666">${position}</text>
<path d="M70 262h120" stroke="#C9A227" stroke-width="5"/><g font-size="28" fill="#444"><text x="70" y="350">${mobilePhone}</text><text x="70" y="400">${projectName}</text></g></svg>`;
};

const asText = async (svg: string | Uint8Array) =>
  (await sharp(Buffer.from(svg)).jpeg({ quality: 82 }).toBuffer()).toString('base64');

/** The card and the other pictures of a filing, as Base64 text. */
export async function picturesOf(world: World, filing: Filing) {
  // Drawn at the first look and kept on the filing, so later calls return the same pictures
  // without converting again.
  filing.pictures ??= {
    card: await asText(cardOf(filing)),
    attachments: await Promise.all(
      sitePictures(world, 2).map((picture) => asText(filesOf(world).get(picture)!.content)),
    ),
  };
  return filing.pictures;
}
