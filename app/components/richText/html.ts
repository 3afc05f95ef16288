import createPurifier from 'dompurify';

/** What a text may hold; everything else loses its tag and keeps its words. */
const allowed = {
  ALLOWED_TAGS: [
    ...['div', 'p', 'br', 'hr', 'blockquote', 'pre', 'h1', 'h2', 'h3', 'h4', 'h5', 'h6', 'ul', 'ol', 'li'],
    ...['b', 'strong', 'i', 'em', 'u', 's', 'del', 'sub', 'sup', 'code', 'span', 'font', 'a', 'img'],
    ...['table', 'caption', 'colgroup', 'col', 'thead', 'tbody', 'tfoot', 'tr', 'th', 'td'],
  ],
  ALLOWED_ATTR: ['src', 'href', 'color', 'style', 'colspan', 'rowspan'],
  ALLOW_DATA_ATTR: false,
  ALLOW_ARIA_ATTR: false,
};

const looks = ['font-size', 'font-weight', 'font-style', 'text-decoration', 'text-align', 'width'];
const colours = ['color', 'background-color'];

/** Black, white and greys are what the page of a copied text had: by night nobody could read them. */
function isGrey(colour: string) {
  if (/^(black|white|silver|windowtext|(dark|dim|light)?gr[ae]y)$/i.test(colour)) return true;
  const [red, green, blue] = (/^rgba?\((.*)\)$/.exec(colour)?.[1] ?? '').split(',').map(Number);
  return Math.max(red, green, blue) - Math.min(red, green, blue) < 16;
}

/** What of a style makes a text look as it was written, and can cover nothing else. */
function cleanStyle(css: string) {
  const { style } = document.createElement('i');
  style.cssText = css;
  return [...looks, ...colours]
    .map((name) => [name, style.getPropertyValue(name)])
    .filter(([name, value]) => value && !(colours.includes(name) && isGrey(value)))
    .map((entry) => entry.join(': '))
    .join('; ');
}

const purify = createPurifier(window);
purify.addHook('uponSanitizeAttribute', (_, attribute) => {
  const { attrName, attrValue } = attribute;
  if (attrName === 'style') attribute.attrValue = cleanStyle(attrValue);
  if (attrName === 'color') attribute.keepAttr = cleanStyle(`color: ${attrValue}`) !== '';
  if (!attribute.attrValue) attribute.keepAttr = false;
});

/** Written text without anything that could run, follow its reader or cover the page that shows it. */
export const cleanHtml = (html: string): string => purify.sanitize(html, allowed);

const articles = createPurifier(window);
articles.addHook('beforeSanitizeElements', (node) => {
  // Word writes its styles into a comment: they would go as a whole.
  if (node.nodeName === 'STYLE') node.textContent = node.textContent!.replace(/<!--|-->/g, ' ');
});
const laidOut = {
  // Its styles may stand before its first word.
  FORCE_BODY: true,
  ADD_TAGS: ['iframe', 'embed', 'link'],
  ADD_ATTR: [
    ...['target', 'frameborder', 'scrolling', 'allow', 'allowfullscreen'],
    ...['hspace', 'vspace', 'rules', 'bordercolor'],
  ],
  FORBID_TAGS: ['form'],
};
let latest = { written: '', clean: '' };

/** An article as its editor laid it out, with its films, but without anything that acts by itself: that would be its reader. */
export function cleanArticle(written: string): string {
  // Pages draw the same one again and again.
  if (latest.written !== written) latest = { written, clean: articles.sanitize(written, laidOut) };
  return latest.clean;
}

export function cleanFragment(html: string): DocumentFragment {
  const holder = document.createElement('template');
  holder.innerHTML = cleanHtml(html);
  return document.importNode(holder.content, true);
}

const picture = /(<img [^>]*?src=")([^"]*)/g;

/** Texts are stored with the references of their pictures; to show them, each gets the address of the file service. */
export const withPictures = (html: string, fileService: string) =>
  html.replace(picture, (whole, start, source) =>
    /^[a-z]+:|^\//i.test(source) ? whole : start + fileService + source,
  );

export const withReferences = (html: string, fileService: string) => html.replaceAll(fileService, '');
