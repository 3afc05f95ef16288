import { appStyles } from '@app/services/theme';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Overlay } from '../kit/overlay';

/** The layer begins above the screen, so that the box stands somewhat higher than its middle. */
const ABOVE = 150;

interface TipsLayerProps {
  open: boolean;
  label?: string;
  isOverlay: boolean;
  onOverlayPress: () => void;
  onBack: () => void;
  children: ReactNode;
}

/** Box of a page, with the dimmed overlay behind it. It belongs to the page: another one that opens hides it. */
export function TipsLayer({ open, label, isOverlay, onOverlayPress, onBack, children }: TipsLayerProps) {
  const { DeviceWidth: width, DeviceHeight: height } = appStyles.cssSize;
  return (
    <Overlay
      fill
      open={open}
      animation="popup"
      backdropColor={isOverlay ? 'rgba(0,0,0,0.5)' : undefined}
      label={label}
      onBackdropPress={onOverlayPress}
      onBack={onBack}
    >
      <View pointerEvents="box-none" style={[styles.layer, { width, height: height + ABOVE }]}>
        <View style={[styles.box, { width: width - 100 }]}>{children}</View>
      </View>
    </Overlay>
  );
}

const styles = StyleSheet.create({
  layer: { position: 'absolute', top: -ABOVE, left: 0, alignItems: 'center', justifyContent: 'center' },
  box: { alignItems: 'center', overflow: 'hidden', borderRadius: 5, backgroundColor: '#ffffff' },
});
