import { web } from '@app/components/kit/web';
import type { ReactNode } from 'react';
import { View } from 'react-native';

interface FoldableProps {
  isOpen: boolean;
  /** Milliseconds that it takes to open. */
  duration: number;
  children: ReactNode;
}

/** Grows to the height of what lies in it. Closed, no key and no screen reader gets there. */
export function Foldable({ isOpen, duration, children }: FoldableProps) {
  const time = `${duration}ms linear`;
  return (
    <View
      style={web({
        display: 'grid',
        gridTemplateRows: isOpen ? '1fr' : '0fr',
        visibility: isOpen ? 'visible' : 'hidden',
        transition: `grid-template-rows ${time}, visibility ${time}`,
      })}
    >
      <View style={{ minHeight: 0, overflow: 'hidden' }}>{children}</View>
    </View>
  );
}
