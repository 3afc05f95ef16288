import { Images } from '@app/components/images';
import { host } from '@app/services/native/host';

/** A photo of the user, or the default portrait while there is none. */
export function HeadPhoto({ url, size, radius }: { url?: string; size: number; radius: number }) {
  const { source: portrait } = Images.iconDefaultForPortrait;
  const Picture = host.views.AutoRotateImageView;
  return (
    <Picture
      source={url ? { uri: url } : portrait}
      defaultSource={portrait}
      resizeMode="cover"
      style={{ width: size, height: size, borderRadius: radius }}
    />
  );
}
