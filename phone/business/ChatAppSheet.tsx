import type { ChatAppCard } from '@app/services/native/types';
import { fileSystem } from '../files/fileSystem';
import { useDisplayAddress } from '../media/AutoRotateImageView';
import { openScreen } from '../screen';
import { tell } from '../systemDialog';
import { Card, File, openFile } from './im/ChatPage';

function Picture({ address }: { address: string }) {
  const shown = useDisplayAddress(address);
  return <img className="chat-picture" src={shown} alt="" />;
}

/** The outside app shows what it is given, and the user sends it or not. */
export async function confirmShare(title: string, card: ChatAppCard) {
  const path = card.filePath;
  const file = path && { name: card.title, path, size: (await fileSystem.readBlob(path)).size };
  return openScreen<{ errCode: 0 }>('dialog', (screen) => (
    <>
      <h2>{title}</h2>
      <div className="chat-preview">
        {file ? (
          <button type="button" onClick={() => openFile(file)}>
            <File {...file} />
          </button>
        ) : card.imageUrl ? (
          <Picture address={card.imageUrl} />
        ) : (
          <Card
            title={card.title}
            content={card.description ?? ''}
            url={card.webpageUrl ?? ''}
            icon={card.thumbImage ?? ''}
          />
        )}
      </div>
      <footer>
        <button type="button" onClick={screen.cancel}>
          取消
        </button>
        <button type="button" onClick={() => screen.finish({ errCode: 0 })}>
          发送
        </button>
      </footer>
    </>
  ));
}

export const showMiniProgram = ({ userName = '', path = '' }: Record<string, any>) =>
  tell('已打开外部小程序', [userName, path].filter(Boolean).join('\n'));
