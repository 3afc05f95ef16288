import purify from 'dompurify';

/** What a text may hold; everything else loses its tag and keeps its words. */
const allowed = {
  ALLOWED_TAGS: ['div', 'p', 'br', 'b', 'strong', 'i', 'em', 'u', 's', 'ul', 'ol', 'li', 'a', 'img'],
  ALLOWED_ATTR: ['src', 'href'],
  ALLOW_DATA_ATTR: false,
  ALLOW_ARIA_ATTR: false,
};

/** Written text without anything that could run, follow its reader or cover the page that shows it. */
export const cleanHtml = (html: string): string => purify.sanitize(html, allowed);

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
