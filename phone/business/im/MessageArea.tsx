import { type ReactNode, useEffect, useRef } from 'react';

interface MessageAreaProps {
  /** Number of messages: the newest one is brought into view. */
  count: number;
  children: ReactNode;
}

/** What was said, from its end: that stays in sight when a keyboard takes half of the room. */
export function MessageArea({ count, children }: MessageAreaProps) {
  const area = useRef<HTMLDivElement>(null);
  // biome-ignore lint/correctness/useExhaustiveDependencies: with each message
  useEffect(() => {
    area.current!.scrollTop = 0;
  }, [count]);
  return (
    <div ref={area} className="chat-messages">
      <div>{children}</div>
    </div>
  );
}
