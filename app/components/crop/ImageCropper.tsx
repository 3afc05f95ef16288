import { lateView } from '@app/services/lateView';
import type { ReactElement } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { DefaultFooter } from './DefaultFooter';
import { GridEditor } from './GridEditor';

export interface ImageCropperProps {
  /** File address of the photo. */
  imageUri: string;
  /** The photo's size in pixels. */
  imageWidth: number;
  imageHeight: number;
  /** How far the frame begins inside the photo's edges. */
  TOP_VALUE: number;
  LEFT_VALUE: number;
  BOTTOM_VALUE: number;
  RIGHT_VALUE: number;
  initialRotation: number;
  /** Of the shade over what will be cut off; 0 for none. */
  NOT_SELECTED_AREA_OPACITY: number;
  /** Of the frame, where a finger takes hold of it. */
  BORDER_WIDTH: number;
  /** How far the editor's drawing reaches over the frame's edges. */
  editorDeviation: number;
  /** Gets `onCancel`, `onRotate` and `onDone`. */
  footerComponent: ReactElement<any>;
  /** Drawn in the frame. */
  editorComponent: ReactElement;
  onStartCrop: () => void;
  /** The address of the cropped picture; none when it failed. */
  onDone: (address?: string) => void;
  onCancel: () => void;
}

const defaults: ImageCropperProps = {
  imageUri: '',
  imageWidth: 1280,
  imageHeight: 747,
  TOP_VALUE: 0,
  LEFT_VALUE: 0,
  BOTTOM_VALUE: 0,
  RIGHT_VALUE: 0,
  initialRotation: 0,
  NOT_SELECTED_AREA_OPACITY: 0.5,
  BORDER_WIDTH: 10,
  editorDeviation: 0,
  footerComponent: <DefaultFooter doneText="DONE" rotateText="ROTATE" cancelText="CANCEL" />,
  editorComponent: <GridEditor />,
  onStartCrop() {},
  onDone() {},
  onCancel() {},
};

const CropTool = lateView(
  async () => (await import('./CropTool')).default,
  () => (
    <View style={[StyleSheet.absoluteFill, { backgroundColor: '#000000', justifyContent: 'center' }]}>
      <ActivityIndicator color="#ffffff" />
    </View>
  ),
);

/** The user cuts and turns a photo. */
export const ImageCropper = (props: Partial<ImageCropperProps>) => (
  // Another photo is cut anew.
  <CropTool key={props.imageUri} {...defaults} {...props} />
);
