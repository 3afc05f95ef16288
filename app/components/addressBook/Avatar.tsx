import { Images } from '@app/components/images';
import { CommonApi } from '@app/services/api/CommonApi';
import { setting } from '@app/services/config';
import { host } from '@app/services/native/host';
import type { PersonEntry } from '@app/services/personSelection';
import { StyleSheet } from 'react-native';
import { Image } from '../kit/Image';

/** Whose photos bear the way in which the phone was held: such a picture is turned. */
const turned = (id: string) => setting('autoRotateAvatarIds', '').split(',').includes(id);

/** The file service scales its pictures when it is asked to. */
export const scaled = (photo: string) =>
  photo.includes('FileDownService/down/file') ? `${photo},w_750,h_750` : photo;

/** Address of a colleague's photo. */
export const photoOf = ({ id, userCode, userHeadUrl }: PersonEntry & { userHeadUrl?: string }) =>
  userHeadUrl || `${CommonApi.getHeadUrl}${id || userCode || ''}`;

interface AvatarProps {
  /** User id; whose photo it is. */
  id: string;
  /** Address of the photo when it is known. */
  url?: string;
  size?: number;
  radius?: number;
}

/** The head photo of a colleague, or the default portrait. */
export function Avatar({ id, url, size = 44, radius = 6 }: AvatarProps) {
  const portrait = Images.ic_def_portrait.source;
  const Picture = id && turned(id) ? host.views.AutoRotateImageView : Image;
  return (
    <Picture
      source={{ uri: url || `${CommonApi.getHeadUrl}${id}` }}
      defaultSource={portrait}
      resizeMode="cover"
      style={[styles.picture, { width: size, height: size, borderRadius: radius }]}
    />
  );
}

const styles = StyleSheet.create({ picture: { overflow: 'hidden' } });
