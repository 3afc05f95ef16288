import { host } from '@app/services/native/host';
import { type ReactNode, useState } from 'react';
import {
  ActivityIndicator,
  type ImageStyle,
  type StyleProp,
  StyleSheet,
  TouchableOpacity,
  View,
} from 'react-native';
import { appear } from '../kit/appear';

interface LoadingImageProps {
  imageUri?: string;
  /** Picture source for when there is no address. */
  imageObj?: { uri?: string };
  imageStyle?: StyleProp<ImageStyle>;
  onPress?: () => void;
  /** Of the button that the picture is then. */
  label?: string;
  /** Drawn over the picture. */
  control?: ReactNode;
  /** Over that, and over the edges. */
  corner?: ReactNode;
}

/** A picture with a spinner over it until it is there. */
export function LoadingImage(props: LoadingImageProps) {
  const { imageUri, imageObj, imageStyle, onPress, label, control, corner } = props;
  const source = imageUri ? { uri: imageUri } : imageObj;
  const [settled, setSettled] = useState<string>();
  const { AutoRotateImageView } = host.views;
  const settle = () => setSettled(source?.uri);
  const picture = (
    <>
      <AutoRotateImageView
        source={source}
        resizeMode="cover"
        style={StyleSheet.absoluteFill}
        onLoad={settle}
        // Nothing more comes.
        onError={settle}
      />
      {source?.uri && settled !== source.uri ? (
        <View style={styles.spinner}>
          <ActivityIndicator size="large" color="#999999" />
        </View>
      ) : null}
    </>
  );
  const { borderRadius } = StyleSheet.flatten(imageStyle) ?? {};
  return (
    <View style={imageStyle}>
      <View style={[styles.frame, { borderRadius }]}>
        {onPress ? (
          <TouchableOpacity
            role="button"
            aria-label={label}
            style={StyleSheet.absoluteFill}
            onPress={onPress}
          >
            {picture}
          </TouchableOpacity>
        ) : (
          picture
        )}
        {control}
      </View>
      {corner}
    </View>
  );
}

const styles = StyleSheet.create({
  frame: { ...StyleSheet.absoluteFillObject, overflow: 'hidden' },
  spinner: {
    ...StyleSheet.absoluteFillObject,
    alignItems: 'center',
    justifyContent: 'center',
    // A picture that is there at once shows none.
    animationKeyframes: appear,
    animationDuration: '150ms',
    animationDelay: '150ms',
    animationFillMode: 'both',
  },
});
