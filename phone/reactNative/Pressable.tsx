import type { ComponentProps } from 'react';
import { Pressable as Plain } from 'react-native/dist/index.js';
import { HitArea } from './HitArea';

type PressableProps = ComponentProps<typeof Plain>;

/** With `hitSlop`, which the package does without. */
export function Pressable({ hitSlop, children, ...props }: PressableProps) {
  if (!hitSlop) return <Plain {...props}>{children}</Plain>;
  return (
    <Plain {...props}>
      {(state) => (
        <>
          <HitArea slop={hitSlop} />
          {typeof children === 'function' ? children(state) : children}
        </>
      )}
    </Plain>
  );
}
