import { type FormEvent, type KeyboardEvent, type ReactNode, useLayoutEffect, useRef } from 'react';

interface MessageFormProps {
  placeholder: string;
  onSend: (text: string) => void;
  /** Whose chat it is: what was typed there is there again when the user comes back to it. */
  chat?: string;
  /** Stands before the field. */
  children?: ReactNode;
}

const unsent = new Map<string, string>();

function grow(field: HTMLTextAreaElement) {
  field.style.height = '';
  field.style.height = `${field.scrollHeight}px`;
}

/** The line at the foot of a chat, which grows with what is written. */
export function MessageForm({ placeholder, onSend, chat, children }: MessageFormProps) {
  const field = useRef<HTMLTextAreaElement>(null);
  useLayoutEffect(() => grow(field.current!), []);
  const changed = () => {
    grow(field.current!);
    if (chat) unsent.set(chat, field.current!.value);
  };
  const send = (event: FormEvent<HTMLFormElement>) => {
    event.preventDefault();
    const text = String(new FormData(event.currentTarget).get('text')).trim();
    if (text) onSend(text);
    field.current!.value = '';
    changed();
  };
  const sendByKey = (event: KeyboardEvent<HTMLTextAreaElement>) => {
    // Enter also ends a word that is being composed: Safari counts that as over, but for the key's old number.
    const isComposing = event.nativeEvent.isComposing || event.keyCode === 229;
    if (event.key !== 'Enter' || event.shiftKey || isComposing) return;
    event.preventDefault();
    event.currentTarget.form?.requestSubmit();
  };

  return (
    <form className="chat-input" onSubmit={send}>
      {children}
      <textarea
        ref={field}
        name="text"
        defaultValue={chat && unsent.get(chat)}
        rows={1}
        placeholder={placeholder}
        aria-label={placeholder}
        enterKeyHint="send"
        autoComplete="off"
        onInput={changed}
        onKeyDown={sendByKey}
      />
      {/* The field keeps the focus, and with it the keyboard. */}
      <button type="submit" className="chat-send" onMouseDown={(event) => event.preventDefault()}>
        发送
      </button>
    </form>
  );
}
