import type { MediaViews, ScanCodeViewProps } from '@app/services/native/types';
import { lazy, Suspense } from 'react';
import { View } from 'react-native';
import { AutoRotateImageView } from './AutoRotateImageView';
import { VideoView } from './VideoView';

const Scanner = lazy(() => import('./ScanCodeView'));

const ScanCodeView = (props: ScanCodeViewProps) => (
  <Suspense fallback={<View style={[{ backgroundColor: '#000' }, props.style]} />}>
    <Scanner {...props} />
  </Suspense>
);

export const mediaViews: MediaViews = { ScanCodeView, AutoRotateImageView, VideoView };
