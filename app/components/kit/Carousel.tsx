import { color } from '@app/services/theme';
import { Children, type ReactNode, type Ref, useEffect, useImperativeHandle, useRef, useState } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Pager, type PagerHandle } from './Pager';
import { elementOf } from './web';

interface CarouselProps {
  children?: ReactNode;
  loop?: boolean;
  /** Milliseconds per page; absent: it turns by the finger alone. */
  autoplay?: number;
  /** The finger cannot turn it. */
  locked?: boolean;
  /** Told the page on show, also the first one; the carousel waits for the answer before it goes on by itself. */
  background?: (page: number) => unknown;
  onPageChange?: (page: number) => void;
  dots?: boolean;
  dotStyle?: StyleProp<ViewStyle>;
  activeDotStyle?: StyleProp<ViewStyle>;
  dotsStyle?: StyleProp<ViewStyle>;
  style?: StyleProp<ViewStyle>;
  ref?: Ref<PagerHandle>;
}

/** Pages that turn by themselves, with dots. */
export function Carousel(props: CarouselProps) {
  const { children, loop = true, autoplay, locked, dots = true, style } = props;
  const count = Children.toArray(children).length;
  const frame = useRef<View>(null);
  const pager = useRef<PagerHandle>(null);
  const [page, setPage] = useState(0);
  const [held, setHeld] = useState(false);
  const latest = useRef(props);
  latest.current = props;
  useImperativeHandle(props.ref, () => pager.current!);

  useEffect(() => {
    if (!count) return;
    let timer: ReturnType<typeof setTimeout> | undefined;
    let left = false;
    const ready = Promise.resolve(latest.current.background?.(page)).catch(() => {});
    if (autoplay && count > 1 && !held) {
      ready.then(() => {
        if (left) return;
        const turn = () => {
          const isSeen = elementOf(frame.current)?.checkVisibility({ visibilityProperty: true });
          if (!isSeen) timer = setTimeout(turn, autoplay);
          else if (loop || page < count - 1) pager.current?.turn(1);
          else pager.current?.goToPage(0);
        };
        timer = setTimeout(turn, autoplay);
      });
    }
    return () => {
      left = true;
      clearTimeout(timer);
    };
  }, [page, count, autoplay, loop, held]);

  const dot = [styles.dot, props.dotStyle];
  const activeDot = [styles.activeDot, props.activeDotStyle];
  return (
    <View ref={frame} style={[styles.frame, style]}>
      <Pager
        ref={pager}
        loop={loop}
        locked={locked}
        siblings={1}
        onDragStart={() => setHeld(true)}
        onDragEnd={() => setHeld(false)}
        onPageChange={(next) => {
          setPage(next);
          props.onPageChange?.(next);
        }}
        style={{ flexGrow: 1 }}
      >
        {children}
      </Pager>
      {dots && count > 1 ? (
        <View pointerEvents="none" style={[styles.dots, props.dotsStyle]}>
          {Array.from({ length: count }, (_, at) => (
            <View key={at} style={[dot, at === page && activeDot]} />
          ))}
        </View>
      ) : null}
    </View>
  );
}

const styles = StyleSheet.create({
  frame: { overflow: 'hidden' },
  dots: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: 8,
    flexDirection: 'row',
    justifyContent: 'center',
  },
  dot: { width: 6, height: 6, borderRadius: 3, marginHorizontal: 3, backgroundColor: 'rgba(0,0,0,0.2)' },
  activeDot: { width: 10, backgroundColor: color.primary },
});
