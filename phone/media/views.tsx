import { lateView } from '@app/services/lateView';
import type { MediaViews } from '@app/services/native/types';
import { View } from 'react-native';
import { AutoRotateImageView } from './AutoRotateImageView';
import { VideoView } from './VideoView';

const darkness = ({ style }: { style?: any }) => <View style={[{ backgroundColor: '#000' }, style]} />;

export const mediaViews: MediaViews = {
  ScanCodeView: lateView(async () => (await import('./ScanCodeView')).default, darkness),
  CameraView: lateView(async () => (await import('./CameraView')).default, darkness),
  BaiduAIView: lateView(async () => (await import('./FaceView')).default, darkness),
  AutoRotateImageView,
  VideoView,
};
