/*
 * Turns the manual's text into a list of topics, cut at the lines that begin with "# ", each with
 * a name, an icon and its content as HTML.
 */
import { type Call, type Feature, ok } from '../types';
import topics from './topics.txt?raw';

const picture = /^!\[(\w+)\]$/;

function topicOf({ origin }: Call, text: string) {
  // The heading reads "name | icon"; each line after it becomes a paragraph.
  const [head, ...lines] = text.trim().split('\n');
  const [name, icon] = head.split(' | ');
  const content = lines.map((line) => {
    // An ordinary line gives no match, so `file` stays undefined and the text is kept.
    const [, file] = picture.exec(line) ?? [];
    return file
      ? `<p style="text-align:center"><img src="${origin}/images/userManual/${file}.png" width="220" height="391" alt="" style="border:1px solid #ddd;border-radius:10px"></p>`
      : `<p>${line}</p>`;
  });
  return { name, icon: `${origin}/images/commonWork/${icon}.png`, content: content.join('') };
}

const userManual: Feature = ({ on }) => {
  on('TROfficeApi', 'GET Manual/GetList', (call) =>
    ok({
      data: topics
        .split(/^# /m)
        .filter(Boolean)
        .map((text) => topicOf(call, text)),
    }),
  );
};
export default userManual;
