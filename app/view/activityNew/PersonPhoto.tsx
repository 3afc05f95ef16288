import { Images } from '@app/components/images';
import { Image } from '@app/components/kit/Image';
import { ActivityNewApi } from '@app/services/api/ActivityNewApi';
import type { ImageURISource } from 'react-native';

interface PersonPhotoProps {
  /** User code; people from outside have none. */
  code?: string;
  size: number;
  /** In place of a photo. */
  nobody?: number | ImageURISource;
}

export const PersonPhoto = ({ code, size, nobody = Images.ic_def_portrait.source }: PersonPhotoProps) => (
  <Image
    source={code ? { uri: ActivityNewApi.personImgUrl + code } : nobody}
    defaultSource={nobody}
    resizeMode="cover"
    style={{ width: size, height: size, borderRadius: size / 2, overflow: 'hidden' }}
  />
);
