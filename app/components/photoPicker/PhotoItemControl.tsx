import { Image } from '@app/components/kit/Image';
import { Platform } from '@app/services/native/host';
import { Vailidate } from '@app/services/tools/validate';
import {
  type ImageSourcePropType,
  type StyleProp,
  StyleSheet,
  Text,
  TouchableOpacity,
  type ViewStyle,
} from 'react-native';
import { Images } from '../images';
import { LoadingImage } from './LoadingImage';

export interface ChosenPicture {
  /** Web address, or path of a picture of the phone. */
  url?: string;
  /** The picture as Base64 text. */
  picCode?: string;
  /** In small letters over the picture. */
  mark?: string;
  /** The screen's own fields. */
  [field: string]: any;
}

/** Called with the picture's address, the tag of its field and its place there. */
type PictureHandler = (url: string | undefined, tag: string | undefined, index: number) => void;

interface PhotoItemControlProps {
  imageInfo: ChosenPicture;
  currentIndex: number;
  isReader?: boolean;
  noShowDeleteBtn?: boolean;
  /** The delete mark, 20 points wide, when it is another picture. */
  badge?: ImageSourcePropType;
  selectTag?: string;
  /** "projectRecord" shows the text of a picture, not its file. */
  fromPage?: string;
  selectBoxStyle?: StyleProp<ViewStyle>;
  onPress?: PictureHandler;
  deletePhotoHandler?: PictureHandler;
}

export function pictureAddress({ url = '', picCode }: ChosenPicture, fromPage?: string) {
  if (Vailidate.checkUrlHead(url)) return url;
  const isFile = Platform.select({
    android: !picCode || fromPage !== 'projectRecord',
    ios: url.indexOf('var/mobile/') > 0,
  });
  if (!isFile) return `data:image/png;base64,${picCode}`;
  return Platform.OS === 'ios' ? url : `file://${url}`;
}

/** One chosen picture with its delete mark. */
export function PhotoItemControl(props: PhotoItemControlProps) {
  const { imageInfo, currentIndex, isReader, noShowDeleteBtn, badge, selectTag, fromPage, selectBoxStyle } =
    props;
  const tell = (handler?: PictureHandler) => () => handler?.(imageInfo.url, selectTag, currentIndex);
  const deleteMark = !isReader && !noShowDeleteBtn && (
    <TouchableOpacity
      role="button"
      aria-label="删除图片"
      // On a small picture there must be room to open it, too.
      hitSlop={{ top: 8, right: 8 }}
      style={styles.badge}
      onPress={tell(props.deletePhotoHandler)}
    >
      <Image
        source={badge ?? Images.icon_delete_photo.source}
        style={badge ? { width: 20, height: 20 } : { width: 16, height: 16 }}
      />
    </TouchableOpacity>
  );
  return (
    <LoadingImage
      imageUri={pictureAddress(imageInfo, fromPage)}
      imageStyle={selectBoxStyle as object}
      label={`图片${currentIndex + 1}`}
      control={imageInfo.mark && <Text style={styles.mark}>{imageInfo.mark}</Text>}
      corner={deleteMark}
      onPress={tell(props.onPress)}
    />
  );
}

const styles = StyleSheet.create({
  badge: {
    position: 'absolute',
    top: 1,
    right: 1,
    width: 20,
    height: 20,
    borderRadius: 10,
    alignItems: 'center',
    justifyContent: 'center',
  },
  mark: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: 0,
    fontSize: 11,
    lineHeight: 20,
    textAlign: 'center',
    color: '#ffffff',
    backgroundColor: 'rgba(0, 0, 0, 0.6)',
    pointerEvents: 'none',
  },
});
