/** By the names of the service's reply. */
type CardField = 'NAME' | 'COMPANY' | 'TITLE' | 'MOBILE' | 'TEL' | 'FAX' | 'URL' | 'EMAIL' | 'ADDR' | 'PC';

const labels: [CardField, string][] = [
  ['MOBILE', '手机|移动电话|mobile|cell'],
  ['TEL', '电话|座机|固话|tel|phone'],
  ['FAX', '传真|fax'],
  ['URL', '网址|网站|主页|web'],
  ['EMAIL', '(?:电子)?邮箱|电子邮件|e-?mail'],
  ['ADDR', '地址|add(?:ress)?'],
  ['PC', '邮编|邮政编码|zip'],
];
/** With its colon, or in front of what can only be its value. */
const label = (names: string) => `(?:${names})(?:\\s*[:：;；]|\\s+(?=[+(]?\\d|\\S+@))`;
const everyName = labels.map(([, names]) => names).join('|');
const nextLabel = new RegExp(`(?=(?<![a-z]|电子)${label(everyName)})`, 'iu');
/** A label in a second language, which stands before the one with the value. */
const isName = new RegExp(`^(?:${everyName})$`, 'i');

const mail = /[\w.+-]+\s*@\s*[\w-]+(?:\s*\.\s*[\w-]+)*/;

const address = /(路|街|道|巷|大厦|广场).*(号|楼|室|层|座)/;

/** What a text without a label looks like; the first that fits holds. */
const looks: [CardField, RegExp][] = [
  ['EMAIL', /@/],
  ['URL', /^(https?:|www\.)/i],
  ['MOBILE', /^(\+?86[\s-]*)?1[3-9]([\s-]*\d){9}$/],
  ['TEL', /^[+(]?\d[\d\s()+-]{6,}$/],
  ['COMPANY', /(公司|集团|事务所|设计院|研究院|学院|大学|医院|银行|工作室|ltd\.?|inc\.?)$/i],
  [
    'TITLE',
    /(经理|总监|总裁|主任|主管|董事长?|部长|专员|顾问|助理|代表|秘书|律师|会计|设计师|工程师|建筑师)$/,
  ],
  ['ADDR', address],
  ['NAME', /^\p{Script=Han}{2,4}$/u],
];

const spreadLetters = /(?<=(?:^|\s)\p{Script=Han})\s+(?=\p{Script=Han}(?:\s|$))/gu;
const besideChinese = /(?<=\p{Script=Han})\s+|\s+(?=\p{Script=Han})/u;

/** Texts that stand apart on one line. The letters of a name may be spread over it; an address is one text. */
const textsOf = (line: string) =>
  address.test(line) ? [line] : line.replace(spreadLetters, '').split(besideChinese);

const hasSpaces = new Set<CardField>(['ADDR', 'COMPANY', 'TITLE', 'NAME']);

/** What the lines of a business card say; undefined when they are none. */
export function readCard(lines: string[]): Record<CardField, string[]> | undefined {
  const card: Record<CardField, string[]> = {
    ...{ NAME: [], COMPANY: [], TITLE: [], MOBILE: [], TEL: [] },
    ...{ FAX: [], URL: [], EMAIL: [], ADDR: [], PC: [] },
  };
  const put = (field: CardField, text: string) =>
    card[field].push(hasSpaces.has(field) ? text : text.replace(/\s/g, ''));
  for (const part of lines.flatMap((line) => line.split(nextLabel))) {
    const start = ([, names]: [CardField, string]) => new RegExp(`^${label(names)}`, 'i');
    const known = labels.find((each) => start(each).test(part));
    const value = known && part.replace(start(known), '').trim();
    if (known && value) put(known[0], value);
    if (known) continue;
    for (const text of textsOf(part.trim())) {
      const look = isName.test(text) ? undefined : looks.find(([, pattern]) => pattern.test(text));
      // Whatever stands before an address, such as a label that was misread, is none of it.
      if (look) put(look[0], look[0] === 'EMAIL' ? (mail.exec(text)?.[0] ?? text) : text);
    }
  }
  return Object.values(card).some((texts) => texts.length) ? card : undefined;
}
