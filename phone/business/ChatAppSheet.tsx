import type { ChatAppCard } from '@app/services/native/types';
import { fileSystem } from '../files/fileSystem';
import { tell } from '../systemDialog';
import { Card, File, openFile, Picture } from './im/ChatPage';
import { confirmSending } from './im/confirmSending';

/** The outside app shows what it is given, and the user sends it or not. */
export async function confirmShare(title: string, card: ChatAppCard) {
  const { filePath: path, imageUrl, description = '', webpageUrl = '', thumbImage = '' } = card;
  if (path) {
    const file = { name: card.title, path, size: (await fileSystem.readBlob(path)).size };
    const preview = (
      <button type="button" onClick={() => openFile(file)}>
        <File {...file} />
      </button>
    );
    return confirmSending(title, preview);
  }
  if (imageUrl) return confirmSending(title, <Picture address={imageUrl} />);
  const link = { title: card.title, content: description, url: webpageUrl, icon: thumbImage };
  return confirmSending(title, <Card {...link} />);
}

export const showMiniProgram = ({ userName = '', path = '' }: Record<string, any>) =>
  tell('已打开外部小程序', [userName, path].filter(Boolean).join('\n'));
