import { color } from '@app/services/theme';
import { useRef, useState } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import type { Pan } from './pan';
import { usePan } from './usePan';
import { elementOf } from './web';

interface SliderProps {
  value?: number;
  minimumValue?: number;
  maximumValue?: number;
  /** 0 for any value in between. */
  step?: number;
  onValueChange?: (value: number) => void;
  /** The finger was lifted. */
  onSlidingComplete?: (value: number) => void;
  thumbTintColor?: string;
  style?: StyleProp<ViewStyle>;
}

const KNOB = 24;

/**
 * Stays where the finger leaves it until its owner sets another value, so a page that only keeps the value need not draw
 * itself anew.
 */
export function Slider(props: SliderProps) {
  const { value = 0, minimumValue: min = 0, maximumValue: max = 1, step = 0, style } = props;
  const track = useRef<View>(null);
  const [{ shown, given }, setPlace] = useState({ shown: value, given: value });
  const isHeld = useRef(false);
  const last = useRef(value);
  if (!Object.is(given, value)) setPlace({ shown: isHeld.current ? shown : value, given: value });

  const follow = (pan: Pan) => {
    const box = elementOf(track.current)!.getBoundingClientRect();
    const part = Math.max(0, Math.min(1, (pan.x - box.left - KNOB / 2) / (box.width - KNOB)));
    const exact = min + part * (max - min);
    const next = step ? Math.min(max, min + Math.round((exact - min) / step) * step) : exact;
    setPlace((place) => ({ ...place, shown: next }));
    if (next !== last.current) props.onValueChange?.(next);
    last.current = next;
  };
  usePan(track, {
    axis: 'x',
    start(pan) {
      isHeld.current = true;
      // The owner may have set another value since the last drag.
      last.current = shown;
      follow(pan);
    },
    move: follow,
    end() {
      isHeld.current = false;
      props.onSlidingComplete?.(last.current);
    },
  });

  const part = max > min ? Math.max(0, Math.min(1, (shown - min) / (max - min))) : 0;
  return (
    <View
      ref={track}
      role="slider"
      aria-valuemin={min}
      aria-valuemax={max}
      aria-valuenow={shown}
      style={[styles.box, style]}
    >
      <View style={styles.track}>
        <View style={[styles.done, { width: `${part * 100}%` }]} />
      </View>
      <View style={styles.rail} pointerEvents="none">
        <View
          style={[
            styles.knob,
            { left: `${part * 100}%`, backgroundColor: props.thumbTintColor ?? '#ffffff' },
          ]}
        />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  box: { height: 40, justifyContent: 'center' },
  track: {
    height: 3,
    borderRadius: 2,
    marginHorizontal: KNOB / 2,
    overflow: 'hidden',
    backgroundColor: color.textTertiary,
  },
  done: { height: 3, backgroundColor: color.primary },
  rail: { position: 'absolute', left: 0, right: KNOB, top: 8, height: KNOB },
  knob: {
    position: 'absolute',
    width: KNOB,
    height: KNOB,
    borderRadius: KNOB / 2,
    shadowColor: '#000',
    shadowOpacity: 0.25,
    shadowRadius: 4,
    shadowOffset: { width: 0, height: 1 },
  },
});
