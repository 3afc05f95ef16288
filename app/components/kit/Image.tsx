import { host } from '@app/services/native/host';
import { reachableAddress } from '@app/services/request/reachableAddress';
import { type CSSProperties, useEffect, useRef, useState } from 'react';
import {
  type ImageProps as HostImageProps,
  type ImageSourcePropType,
  type ImageStyle,
  StyleSheet,
  View,
  type ViewStyle,
} from 'react-native';
import { web } from './web';

type Fit = NonNullable<HostImageProps['resizeMode']>;

export interface ImageProps
  extends Pick<HostImageProps, 'source' | 'defaultSource' | 'resizeMode' | 'accessibilityLabel' | 'testID'> {
  style?: HostImageProps['style'];
  tintColor?: ImageStyle['tintColor'];
  onLoad?: () => void;
  onError?: () => void;
}

/** How the picture fills its frame; "center" only ever makes it smaller. */
const fits: Record<Fit, CSSProperties['objectFit']> = {
  cover: 'cover',
  contain: 'contain',
  stretch: 'fill',
  center: 'scale-down',
  repeat: 'none',
};
/** The frame takes the touches: a touch whose picture changes under the finger would never be heard to end. */
const whole: CSSProperties = {
  position: 'absolute',
  inset: 0,
  width: '100%',
  height: '100%',
  pointerEvents: 'none',
};

/** On iOS the plain path of a file is an address, too. */
const isFile = (uri?: string) => /^(file:|\/var\/mobile\/)/.test(uri ?? '');

const addressOf = (source?: ImageSourcePropType) =>
  source && typeof source === 'object' && 'uri' in source ? source.uri : undefined;

interface PictureProps {
  uri: string;
  fit: Fit;
  label?: string;
  onLoad?: () => void;
  onError?: () => void;
}

function Picture({ uri, fit, label = '', onLoad, onError }: PictureProps) {
  const element = useRef<HTMLImageElement>(null);
  useEffect(() => {
    const picture = element.current!;
    // On its way for a page that was left, it would hold up those in sight.
    return () => {
      if (!picture.complete) picture.removeAttribute('src');
    };
  }, []);
  return (
    <img
      ref={element}
      src={reachableAddress(uri)}
      alt={label}
      draggable={false}
      style={{ ...whole, objectFit: fits[fit] }}
      onLoad={onLoad}
      onError={onError}
    />
  );
}

/** A file of the phone, which the page knows by another address. */
function LocalPicture({ uri, onError, ...props }: PictureProps) {
  const [address, setAddress] = useState<string>();
  const failed = useRef(onError);
  failed.current = onError;
  useEffect(() => {
    host.files.toDisplayAddress(uri).then(setAddress, () => failed.current?.());
  }, [uri]);
  return address ? <Picture {...props} uri={address} onError={onError} /> : null;
}

/** The picture's form in one colour. */
function Tinted({ uri, fit, color }: PictureProps & { color: string }) {
  const size = { stretch: '100% 100%', cover: 'cover' }[fit as string] ?? 'contain';
  const mask = `url(${JSON.stringify(uri)}) center / ${size} no-repeat`;
  return <View style={[StyleSheet.absoluteFill, { backgroundColor: color }, web({ mask })]} />;
}

/**
 * A picture in its frame, in place of the image view of `react-native`: that one measures every picture and is drawn
 * three times until the picture is there. What cannot be loaded leaves the frame empty, or to `defaultSource`.
 */
export function Image({ source, defaultSource, style, accessibilityLabel, testID, ...props }: ImageProps) {
  const [loaded, setLoaded] = useState<string>();
  const [broken, setBroken] = useState<string>();
  const { resizeMode, tintColor, ...frame } = StyleSheet.flatten(style) ?? {};
  const fit = props.resizeMode ?? resizeMode ?? 'cover';
  const color = props.tintColor ?? tintColor;
  const uri = addressOf(source);
  const other = addressOf(defaultSource);
  const picture = { fit, label: accessibilityLabel };
  const Shown = isFile(uri) ? LocalPicture : Picture;

  const onLoad = () => {
    if (other) setLoaded(uri);
    props.onLoad?.();
  };
  const onError = () => {
    setBroken(uri);
    props.onError?.();
  };
  return (
    <View aria-label={accessibilityLabel} testID={testID} style={[styles.frame, frame as ViewStyle]}>
      {other && (!uri || uri !== loaded) && <Picture {...picture} uri={other} />}
      {uri && color ? <Tinted {...picture} uri={uri} color={String(color)} /> : null}
      {/* A new address is a new picture: the old one would stay until the other has arrived. */}
      {uri && !color && uri !== broken ? (
        <Shown key={uri} {...picture} uri={uri} onLoad={onLoad} onError={onError} />
      ) : null}
    </View>
  );
}

/** The size in which a picture was made. */
export async function getImageSize(
  uri: string,
  onSize: (width: number, height: number) => void,
  onError?: (error: unknown) => void,
) {
  try {
    const picture = new window.Image();
    picture.src = await host.files.toDisplayAddress(uri);
    await picture.decode();
    onSize(picture.naturalWidth, picture.naturalHeight);
  } catch (error) {
    onError?.(error);
  }
}

const styles = StyleSheet.create({
  frame: { flexBasis: 'auto', overflow: 'hidden', zIndex: 0 },
});
