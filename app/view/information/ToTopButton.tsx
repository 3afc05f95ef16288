import { Images } from '@app/components/images';
import { Image } from '@app/components/kit/Image';
import { elementOf } from '@app/components/kit/web';
import { type Ref, useImperativeHandle, useLayoutEffect, useRef, useState } from 'react';
import { StyleSheet, TouchableOpacity, View } from 'react-native';

export interface ToTopHandle {
  /** How far the list on show is from its top. */
  follow(offset: number): void;
  hide(): void;
}

interface ToTopButtonProps {
  /** So far down it comes. */
  from: number;
  onPress: () => void;
  ref?: Ref<ToTopHandle>;
}

/** The way over which it appears. */
const FADE = 50;

/** The way back from far down in a list. It fades in without the page being drawn anew. */
export function ToTopButton({ from, onPress, ref }: ToTopButtonProps) {
  const [isShown, setShown] = useState(false);
  const frame = useRef<View>(null);
  const offset = useRef(0);

  const fade = () => {
    const element = elementOf(frame.current);
    if (element) element.style.opacity = String(Math.max(0, Math.min(1, (offset.current - from) / FADE)));
  };
  useLayoutEffect(fade);

  useImperativeHandle(ref, () => ({
    follow(next) {
      offset.current = next;
      setShown(next > from);
      fade();
    },
    hide: () => setShown(false),
  }));

  if (!isShown) return null;
  return (
    <View ref={frame} style={styles.place}>
      <TouchableOpacity role="button" aria-label="回到顶部" onPress={onPress}>
        <Image source={Images.toTopButton.source} style={styles.button} />
      </TouchableOpacity>
    </View>
  );
}

const styles = StyleSheet.create({
  place: { position: 'absolute', right: 16, bottom: 24 },
  button: { width: 48, height: 48 },
});
