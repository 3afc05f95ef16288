import { appStyles } from '@app/services/theme';
import type { ReactNode } from 'react';
import { StyleSheet, TouchableWithoutFeedback, View } from 'react-native';

/** The layer begins above the screen, so that the box stands somewhat higher than its middle. */
const ABOVE = 150;

interface TipsLayerProps {
  isOverlay: boolean;
  onOverlayPress: () => void;
  children: ReactNode;
}

/** Box over the page's own content, with the dimmed overlay behind it. */
export function TipsLayer({ isOverlay, onOverlayPress, children }: TipsLayerProps) {
  const { DeviceWidth: width, DeviceHeight: height } = appStyles.cssSize;
  return (
    <View style={[styles.layer, { width, height: height + ABOVE }]}>
      {isOverlay ? (
        <TouchableWithoutFeedback onPress={onOverlayPress}>
          <View testID="tips-overlay" style={styles.overlay} />
        </TouchableWithoutFeedback>
      ) : null}
      <View style={[styles.box, { width: width - 100 }]}>{children}</View>
    </View>
  );
}

const styles = StyleSheet.create({
  layer: {
    position: 'absolute',
    top: -ABOVE,
    left: 0,
    zIndex: 100,
    alignItems: 'center',
    justifyContent: 'center',
  },
  overlay: { ...StyleSheet.absoluteFillObject, backgroundColor: 'rgba(0,0,0,0.5)' },
  box: { alignItems: 'center', overflow: 'hidden', borderRadius: 5, backgroundColor: '#ffffff' },
});
