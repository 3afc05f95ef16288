import { displayAddress } from '@app/services/files/displayAddress';
import type { OpenDocEntry } from '@app/services/native/types';
import './document.css';
import { fileSystem } from './files/fileSystem';
import { mediaType, sizeText } from './files/paths';
import { PageHeader } from './PageHeader';
import { isHandset } from './profile';
import { openScreen } from './screen';

interface Document {
  title: string;
  fileName: string;
  type: string;
  address: string;
  /** Of a text. */
  text?: string;
}

/** Most phones leave this to another app. */
const showsPdf = navigator.pdfViewerEnabled && !isHandset;

function Content({ type, address, title, text }: Document) {
  if (type.startsWith('image/')) return <img src={address} alt={title} />;
  if (type.startsWith('video/')) return <video src={address} controls playsInline />;
  if (type.startsWith('audio/')) return <audio src={address} controls />;
  if (type === 'application/pdf') return <iframe src={`${address}#toolbar=0&view=FitH`} title={title} />;
  if (type === 'text/html') return <iframe srcDoc={text} sandbox="" title={title} />;
  return <pre>{text}</pre>;
}

function Download({ fileName, address, size }: Document & { size: number }) {
  return (
    <div className="document-other">
      <i>{fileName.slice(fileName.lastIndexOf('.') + 1).toUpperCase()}</i>
      <strong>{fileName}</strong>
      <span>{sizeText(size)}</span>
      <a className="document-other-open" href={address} download={fileName}>
        用其他应用打开
      </a>
    </div>
  );
}

/** Texts of old office programs are not always in UTF-8. */
async function readText(content: Blob) {
  const bytes = await content.arrayBuffer();
  try {
    return new TextDecoder('utf-8', { fatal: true }).decode(bytes);
  } catch {
    return new TextDecoder('gb18030').decode(bytes);
  }
}

let isOpen = false;

/** Opens a document in a page of its own; done as soon as it shows. A second tap opens no second page. */
export async function openDocument({ url, fileName = '', fileType = '' }: OpenDocEntry) {
  const content = await fileSystem.readBlob(url);
  const type = mediaType(`.${fileType}`) || content.type;
  const isText = /^text\/|json$/.test(type);
  const text = isText ? await readText(content) : undefined;
  const address = await displayAddress(content.slice(0, content.size, type));
  if (isOpen) return URL.revokeObjectURL(address);
  isOpen = true;
  const shown: Document = {
    title: fileName || '文件',
    fileName: fileType ? `${fileName}.${fileType}` : fileName,
    type,
    address,
    text,
  };
  const opens = isText || /^(image|video|audio)\//.test(type) || (type === 'application/pdf' && showsPdf);
  void openScreen<void>('page', (screen) => (
    <div className="document">
      <PageHeader title={shown.title} onBack={screen.cancel}>
        <a href={shown.address} download={shown.fileName}>
          保存
        </a>
      </PageHeader>
      {opens ? <Content {...shown} /> : <Download {...shown} size={content.size} />}
    </div>
  ))
    .catch(() => {})
    .finally(() => {
      isOpen = false;
      URL.revokeObjectURL(address);
    });
}
