import type { ReactNode } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { web } from './web';

/** The part of a sortable row that picks it up at once. */
export function DragHandle({ style, children }: { style?: StyleProp<ViewStyle>; children?: ReactNode }) {
  return (
    <View {...{ dataSet: { dragHandle: '' } }} style={[web({ touchAction: 'none', cursor: 'grab' }), style]}>
      {children}
    </View>
  );
}
