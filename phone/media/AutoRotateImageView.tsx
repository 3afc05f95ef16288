import type { AutoRotateImageViewProps } from '@app/services/native/types';
import { useEffect, useRef, useState } from 'react';
// biome-ignore lint/style/noRestrictedImports: the phone knows no widget of the app
import { Image } from 'react-native';
import { fileSystem } from '../files/fileSystem';
import { isLocalFile } from '../files/paths';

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

/** A picture of the phone or the web. The browser turns it upright by itself. */
export function AutoRotateImageView({ source, enableAutoRotate: _, ...rest }: AutoRotateImageViewProps) {
  const display = useDisplayAddress(source?.uri, rest.onError);
  const shown = source?.uri === undefined ? source : { ...source, uri: display };
  // A new picture begins with the default one, not with the one before it.
  return <Image key={source?.uri} source={shown} {...rest} />;
}
