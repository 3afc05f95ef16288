import { escaped } from './pages';

interface ArticlePicture {
  address: string;
  width: number;
  height: number;
}

/** Paragraphs, and pictures that are written as "![name] caption", as the editors' program makes HTML of them. */
export const articleOf = (lines: readonly string[], pictureOf: (name: string) => ArticlePicture) =>
  lines
    .map((line) => {
      const [, name, caption] = /^!\[(\w+)\] (.*)$/.exec(line) ?? [];
      if (!name) return `<p>${escaped(line)}</p>`;
      const { address, width, height } = pictureOf(name);
      const text = escaped(caption);
      return `<div style="margin:16px 0"><img src="${address}" alt="${text}" width="${width}" height="${height}"><div style="margin-top:6px;text-align:center;font-size:13px;color:#888">${text}</div></div>`;
    })
    .join('\n');
