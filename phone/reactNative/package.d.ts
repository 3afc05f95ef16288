declare module 'react-native/dist/index.js' {
  export * from 'react-native';
}

declare module 'react-native/dist/modules/usePressEvents' {
  import type { GestureResponderEvent, GestureResponderHandlers } from 'react-native';

  type Press = ((event: GestureResponderEvent) => void) | null;

  export default function usePressEvents(
    view: null,
    config: {
      cancelable?: boolean;
      disabled?: boolean | null;
      delayLongPress?: number | null;
      delayPressStart?: number | null;
      delayPressEnd?: number | null;
      onLongPress?: Press;
      onPress?: Press;
      onPressStart?: Press;
      onPressEnd?: Press;
    },
  ): GestureResponderHandlers;
}
