import type { VideoProps } from '@app/services/native/types';
import { type CSSProperties, useEffect, useRef } from 'react';
import { View } from 'react-native';
import { useDisplayAddress } from './AutoRotateImageView';

const fits: Record<string, CSSProperties['objectFit']> = {
  cover: 'cover',
  contain: 'contain',
  stretch: 'fill',
};

export function VideoView(props: VideoProps) {
  const { source, style, paused = false, repeat, controls, muted, poster, resizeMode = 'contain' } = props;
  const player = useRef<HTMLVideoElement>(null);
  const address = useDisplayAddress(source.uri, props.onError);
  const posterAddress = useDisplayAddress(poster);

  useEffect(() => {
    const video = player.current;
    if (!video || !address) return;
    if (paused) {
      video.pause();
      return;
    }
    video.play().catch((error: Error) => {
      // Without a tap before it, the browser plays a video only when it is silent.
      if (error.name !== 'NotAllowedError' || video.muted) return;
      video.muted = true;
      video.play().catch(() => {});
    });
  }, [paused, address]);

  return (
    <View style={[{ overflow: 'hidden', backgroundColor: '#000' }, style]}>
      <video
        ref={player}
        src={address}
        poster={posterAddress}
        loop={repeat}
        controls={controls}
        muted={muted}
        playsInline
        style={{ position: 'absolute', inset: 0, width: '100%', height: '100%', objectFit: fits[resizeMode] }}
        onLoadedMetadata={({ currentTarget }) => props.onLoad?.({ duration: currentTarget.duration })}
        onTimeUpdate={({ currentTarget }) => props.onProgress?.({ currentTime: currentTarget.currentTime })}
        onEnded={props.onEnd}
        onError={({ currentTarget }) => address && props.onError?.(currentTarget.error)}
      />
    </View>
  );
}
