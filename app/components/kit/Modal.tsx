import { color } from '@app/services/theme';
import type { ReactNode } from 'react';
import { View } from 'react-native';
import { Overlay } from './overlay';

interface ModalProps {
  visible?: boolean;
  /** False: the theme's ground hides the page below. */
  transparent?: boolean;
  animationType?: 'none' | 'fade' | 'slide';
  /** The back key asks for it; the modal itself closes nothing. */
  onRequestClose?: () => void;
  children?: ReactNode;
}

/** Layer over the whole screen. */
export function Modal({ visible = true, transparent, animationType = 'none', ...props }: ModalProps) {
  return (
    <Overlay
      fill
      open={visible}
      animation={animationType}
      // Its content brings the ground, which is to reach up to the upper edge.
      backdropColor={transparent ? 'transparent' : undefined}
      onBack={() => props.onRequestClose?.()}
    >
      <View style={{ flex: 1, backgroundColor: transparent ? undefined : color.container }}>
        {props.children}
      </View>
    </Overlay>
  );
}
