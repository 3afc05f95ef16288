import type { ReactNode } from 'react';
import { openScreen } from '../../screen';

/** Shows what would be sent. Rejects when the user does not send it. */
export const confirmSending = (title: string, preview: ReactNode) =>
  openScreen<void>('dialog', (screen) => (
    <>
      <h2>{title}</h2>
      <div className="chat-preview">{preview}</div>
      <footer>
        <button type="button" onClick={screen.cancel}>
          取消
        </button>
        <button type="button" onClick={() => screen.finish()}>
          发送
        </button>
      </footer>
    </>
  ));
