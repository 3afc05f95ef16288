import { type FormEvent, type KeyboardEvent, type ReactNode, useRef } from 'react';

interface MessageFormProps {
  placeholder: string;
  onSend: (text: string) => void;
  /** Stands before the field. */
  children?: ReactNode;
}

/** The line at the foot of a chat, which grows with what is written. */
export function MessageForm({ placeholder, onSend, children }: MessageFormProps) {
  const field = useRef<HTMLTextAreaElement>(null);
  const grow = () => {
    const { current } = field;
    if (!current) return;
    current.style.height = '';
    current.style.height = `${current.scrollHeight}px`;
  };
  const send = (event: FormEvent<HTMLFormElement>) => {
    event.preventDefault();
    const text = String(new FormData(event.currentTarget).get('text')).trim();
    if (text) onSend(text);
    event.currentTarget.reset();
    grow();
  };
  const sendByKey = (event: KeyboardEvent<HTMLTextAreaElement>) => {
    // Enter also ends a word that is still being composed.
    if (event.key !== 'Enter' || event.shiftKey || event.nativeEvent.isComposing) return;
    event.preventDefault();
    event.currentTarget.form?.requestSubmit();
  };

  return (
    <form className="chat-input" onSubmit={send}>
      {children}
      <textarea
        ref={field}
        name="text"
        rows={1}
        placeholder={placeholder}
        aria-label={placeholder}
        enterKeyHint="send"
        autoComplete="off"
        onInput={grow}
        onKeyDown={sendByKey}
      />
      <button type="submit" className="chat-send">
        发送
      </button>
    </form>
  );
}
