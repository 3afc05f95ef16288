/*
 * Turns a dispatch or one of its attachments into something a phone can open. `documentPage` and
 * most branches of `paperPage` build an HTML body and hand it to `page`, which adds the title and
 * the shared styles; a PDF goes to `pdfOf` instead. The ending of the attachment's name decides
 * how its `lines` are read.
 */
import type { Reply } from '../types';
import { escaped, pageOf } from '../webApps/pages';
import { pdfOf } from '../webApps/pdf';
import type { Dispatch, Paper } from './dispatches';
import { articlePicture } from './pictures';

const sheet = `
body { background: #fff; padding: 20px 18px 56px; }
h1 { font-size: 19px; text-align: center; margin: 20px 0 18px; }
p { margin: 0 0 10px; text-indent: 2em; }
header { color: #c8322b; font-size: 25px; font-weight: 700; letter-spacing: 5px; text-align: center; padding: 8px 0; }
header + small { display: block; text-align: center; border-bottom: 2px solid #c8322b; padding-bottom: 10px; }
footer { margin-top: 30px; text-align: right; }
table { width: 100%; border-collapse: collapse; font-size: 14px; }
:is(td, th) { padding: 9px 8px; border: 1px solid #e3e6ea; text-align: left; }
th { background: #f2f8ff; font-weight: 600; }
img { width: 100%; border-radius: 4px; }
section { margin-bottom: 14px; padding: 44px 16px; border-radius: 6px; background: #1668dc; color: #fff; font-size: 18px; text-align: center; }
`;

/**
 * Only the title is escaped here. The body goes in as it is, so callers must escape each text they
 * put into it.
 */
const page = (title: string, body: string) =>
  pageOf(`<title>${escaped(title)}</title><style>${sheet}</style>${body}`, '');

const paragraphs = (lines: string[]) => lines.map((line) => `<p>${escaped(line)}</p>`).join('');

/** The dispatch itself, under the head of the group. */
export const documentPage = ({ id, title, source, created, lines }: Dispatch) =>
  page(
    title,
    `<header>岚峰集团文件</header><small>岚集〔${created.slice(0, 4)}〕${escaped(id)} 号</small>
<h1>${escaped(title)}</h1>${paragraphs(lines)}<footer>${escaped(source)}<br>${created.slice(0, 10)}</footer>`,
  );

/** As wide as the page of the file allows. */
const wrapped = (line: string) => line.match(/.{1,34}/gu) ?? [''];

function cellsOf(line: string, at: number) {
  // `at` is the row's index from `map`, so row 0 becomes the head of the table.
  const tag = at ? 'td' : 'th';
  return `<tr>${line
    .split(',')
    .map((cell) => `<${tag}>${escaped(cell)}</${tag}>`)
    .join('')}</tr>`;
}

/** An attachment: a PDF as a file, all others as the preview that the group's servers make of them. */
export function paperPage({ name, lines }: Paper): Reply {
  const title = name.slice(0, name.lastIndexOf('.'));
  const heading = `<h1>${escaped(title)}</h1>`;
  // The PDF gets finished lines: a paragraph of 70 characters becomes lines of 34, 34 and 2, and
  // an empty one stays as one empty line.
  if (/pdf$/i.test(name)) return pdfOf([title, ...lines.flatMap(wrapped)]);
  if (name.endsWith('jpg')) {
    // The first line names the drawing. Base64 keeps the quotes and angle brackets of the SVG from
    // breaking the `src` attribute.
    const drawing = Buffer.from(articlePicture(lines[0]) ?? '').toString('base64');
    return page(title, `${heading}<img alt="${escaped(title)}" src="data:image/svg+xml;base64,${drawing}">`);
  }
  if (name.endsWith('xlsx')) return page(title, `${heading}<table>${lines.map(cellsOf).join('')}</table>`);
  // Each line is a slide, with the title as the first one in place of a heading.
  if (name.endsWith('pptx'))
    return page(title, [title, ...lines].map((line) => `<section>${escaped(line)}</section>`).join(''));
  return page(title, heading + paragraphs(lines));
}
