export { cleanHtml, withPictures, withReferences } from './html';
export { RichTextEditor, type RichTextHandle } from './RichTextEditor';
