import type { MediaViews } from '@app/services/native/types';
import { type ComponentType, lazy, Suspense } from 'react';
import { View } from 'react-native';
import { AutoRotateImageView } from './AutoRotateImageView';
import { VideoView } from './VideoView';

/** Black until its code is there. */
function lens<P extends { style?: any }>(load: () => Promise<{ default: ComponentType<P> }>) {
  const Lens = lazy(load) as ComponentType<P>;
  return (props: P) => (
    <Suspense fallback={<View style={[{ backgroundColor: '#000' }, props.style]} />}>
      <Lens {...props} />
    </Suspense>
  );
}

export const mediaViews: MediaViews = {
  ScanCodeView: lens(() => import('./ScanCodeView')),
  CameraView: lens(() => import('./CameraView')),
  AutoRotateImageView,
  VideoView,
};
