import { startInteraction } from '@app/components/kit/afterInteractions';
import { lessMotion } from '@app/components/kit/lessMotion';
import { Overlay, tapOnly } from '@app/components/kit/overlay';
import { usePan } from '@app/components/kit/usePan';
import { elementOf, web } from '@app/components/kit/web';
import { color } from '@app/services/theme';
import { type ReactNode, useLayoutEffect, useRef } from 'react';
import { StyleSheet, TouchableWithoutFeedback, View } from 'react-native';

interface SideDrawerProps {
  open: boolean;
  /** Asked by a tap beside it, a push to the left and the back key. */
  onClose: () => void;
  children: ReactNode;
}

const TIME = 260;
/** Points per millisecond with which a finger throws the drawer. */
const THROW = 0.3;

/** Slides in from the left over the whole screen, and follows the finger on its way out. */
export function SideDrawer(props: SideDrawerProps) {
  return (
    <Overlay open={props.open} animation="own" label="菜单" onBack={props.onClose}>
      <Drawer {...props} />
    </Overlay>
  );
}

function Drawer({ open, onClose, children }: SideDrawerProps) {
  const area = useRef<View>(null);
  const shade = useRef<View>(null);
  const panel = useRef<View>(null);
  /** The part of the panel that is in sight; nothing before the first drawing. */
  const shown = useRef<number>(undefined);

  const place = (part: number, time = 0) => {
    shown.current = part;
    const still = `${lessMotion() ? 0 : time}ms`;
    const sheet = elementOf(panel.current)!.style;
    const ground = elementOf(shade.current)!.style;
    sheet.transitionDuration = still;
    ground.transitionDuration = still;
    sheet.transform = `translateX(${(part - 1) * 100}%)`;
    ground.opacity = `${part}`;
  };

  // biome-ignore lint/correctness/useExhaustiveDependencies: only a change of `open` moves the drawer by itself
  useLayoutEffect(() => {
    if (shown.current === undefined) {
      place(0);
      // The browser has to see the first position, or there is nothing to move from.
      void elementOf(panel.current)!.offsetWidth;
    }
    place(open ? 1 : 0, TIME);
    const endInteraction = startInteraction();
    const timer = setTimeout(endInteraction, TIME);
    return () => {
      endInteraction();
      clearTimeout(timer);
    };
  }, [open]);

  usePan(
    area,
    open && {
      axis: 'x',
      move: ({ dx }) => place(Math.min(1, Math.max(0, 1 + dx / elementOf(panel.current)!.offsetWidth))),
      end: ({ vx }) => {
        const leaves = vx < -THROW || (vx < THROW && shown.current! < 0.6);
        if (leaves) onClose();
        else place(1, TIME);
      },
    },
  );

  return (
    <View ref={area} style={styles.area}>
      <TouchableWithoutFeedback {...tapOnly} onPress={onClose}>
        <View
          ref={shade}
          testID="drawer-shade"
          style={[StyleSheet.absoluteFill, styles.ground, styles.moving]}
        />
      </TouchableWithoutFeedback>
      <View ref={panel} style={[styles.panel, styles.moving]}>
        {children}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  area: { flex: 1, overflow: 'hidden' },
  panel: { width: '80%', flex: 1, backgroundColor: color.container },
  moving: web({
    transitionProperty: 'transform, opacity',
    transitionTimingFunction: 'cubic-bezier(0.2, 0.8, 0.3, 1)',
    willChange: 'transform',
  }),
  ground: { backgroundColor: color.transparentBgBlack2 },
});
