import type { AutoRotateImageViewProps } from '@app/services/native/types';
import { type CSSProperties, useEffect, useRef, useState } from 'react';
import { View } from 'react-native';
import { fileSystem } from '../files/fileSystem';
import { isLocalFile } from '../files/paths';

const whole: CSSProperties = {
  position: 'absolute',
  inset: 0,
  width: '100%',
  height: '100%',
  pointerEvents: 'none',
};

/** The address that the page can show; undefined while a file of the phone is looked up. */
export function useDisplayAddress(address: string | undefined, onMissing?: (error: unknown) => void) {
  const [found, setFound] = useState<{ address: string; display: string }>();
  const missing = useRef(onMissing);
  missing.current = onMissing;
  const isFile = address !== undefined && isLocalFile(address);
  useEffect(() => {
    if (!isFile) return;
    let current = true;
    fileSystem.toDisplayAddress(address).then(
      (display) => current && setFound({ address, display }),
      (error) => current && missing.current?.(error),
    );
    return () => {
      current = false;
    };
  }, [address, isFile]);
  if (!isFile) return address;
  return found?.address === address ? found.display : undefined;
}

/** How the picture fills its frame; "center" only ever makes it smaller. */
const fits = { cover: 'cover', contain: 'contain', stretch: 'fill', center: 'scale-down' } as const;

/** A picture of the phone or the web, which the browser turns upright by itself. */
export function AutoRotateImageView(props: AutoRotateImageViewProps) {
  const { source, defaultSource, resizeMode = 'cover', style, onLoad, onError } = props;
  const uri: string | undefined = source?.uri;
  const display = useDisplayAddress(uri, onError);
  const [loaded, setLoaded] = useState<string>();
  const [broken, setBroken] = useState<string>();
  const fit: CSSProperties = { ...whole, objectFit: fits[resizeMode] };
  return (
    <View style={[{ overflow: 'hidden' }, style]}>
      {defaultSource?.uri && (!uri || loaded !== uri) && (
        <img src={defaultSource.uri} alt="" draggable={false} style={fit} />
      )}
      {display && broken !== uri && (
        <img
          key={uri}
          src={display}
          alt=""
          draggable={false}
          style={fit}
          onLoad={() => {
            setLoaded(uri);
            onLoad?.();
          }}
          onError={(event) => {
            setBroken(uri);
            onError?.(event);
          }}
        />
      )}
    </View>
  );
}
