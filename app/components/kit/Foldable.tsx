import type { ReactNode } from 'react';
import { View } from 'react-native';
import { lessMotion } from './lessMotion';
import { web } from './web';

interface FoldableProps {
  isOpen: boolean;
  /** Milliseconds that it takes to open. */
  duration: number;
  easing?: 'linear' | 'ease-in-out';
  children: ReactNode;
}

/** Grows to the height of what lies in it. Closed, no key and no screen reader gets there. */
export function Foldable({ isOpen, duration, easing = 'linear', children }: FoldableProps) {
  const time = `${duration}ms ${easing}`;
  return (
    <View
      style={web({
        display: 'grid',
        gridTemplateRows: isOpen ? '1fr' : '0fr',
        visibility: isOpen ? 'visible' : 'hidden',
        transition: lessMotion() ? undefined : `grid-template-rows ${time}, visibility ${time}`,
      })}
    >
      <View style={{ minHeight: 0, overflow: 'hidden' }}>{children}</View>
    </View>
  );
}
