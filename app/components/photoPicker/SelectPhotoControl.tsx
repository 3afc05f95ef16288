import { Image } from '@app/components/kit/Image';
import { globals } from '@app/services/globals';
import { host } from '@app/services/native/host';
import type { PickedItem } from '@app/services/native/types';
import { appStyles, color } from '@app/services/theme';
import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, Text, TouchableOpacity, View, type ViewStyle } from 'react-native';
import { BaseComponent } from '../base';
import { toLookAt } from '../photoBrowser/photos';
import { type ChosenPicture, PhotoItemControl } from './PhotoItemControl';

/** What the phone read of a picked picture. */
export interface PictureRead {
  filePath: string;
  /** Base64 text. */
  imageData: string;
}

export interface SelectPhotoControlProps {
  selectPhoto?: ChosenPicture[];
  maxCount: number;
  /** Names the field to the album and to `deleteSelectPhone`. */
  selectTag?: string;
  title?: string;
  isReader?: boolean;
  noShowDeleteBtn?: boolean;
  /** Takes the place of the usual size of a cell. */
  selectBoxStyle?: StyleProp<ViewStyle>;
  scrollStyle?: StyleProp<ViewStyle>;
  fromPage?: string;
  /** On the button that adds pictures, in place of the usual mark. */
  addMark?: ReactNode;
  /** Gets what was picked at once. */
  onPicked?: (picked: PickedItem[]) => void;
  /** The same with the pictures read, which takes a slow phone a while. Both lists are in the order of picking. */
  selectPhotoSuccess?: (pictures: PictureRead[], picked: PickedItem[]) => void;
  deleteSelectPhone?: (url: string | undefined, tag: string | undefined) => void;
}

/** Picture field of a form. The screen owns the pictures and changes them when it is told. */
export class SelectPhotoControl extends BaseComponent<SelectPhotoControlProps> {
  private get pictures() {
    return this.props.selectPhoto ?? [];
  }

  private addPictures = async () => {
    const { maxCount, selectTag, onPicked, selectPhotoSuccess } = this.props;
    const places = maxCount - this.pictures.length;
    if (places <= 0) return;
    globals.isVirtualBackground = true;
    try {
      const picked = await host.ImageManager.launchImageLibrary({
        maxCount: places,
        tagString: selectTag,
        isEdite: false,
      });
      onPicked?.(picked);
      if (!selectPhotoSuccess) return;
      const requests = picked.map(({ filePath }) => ({
        filePath,
        scale: 0.9,
        width: 1500,
        height: 1500,
        objectKey: '',
      }));
      selectPhotoSuccess(await host.ReadImageManager.readImages(requests), picked);
    } catch (error) {
      this.log(`相册访问失败：${error}`);
    }
  };

  private open = (_url: unknown, _tag: unknown, index: number) => {
    const photos = this.pictures.map(({ url, picCode }) =>
      picCode ? `data:image/gif;base64,${picCode}` : url,
    );
    globals.myActions.seePhotoBrowser(toLookAt(photos, index));
  };

  render() {
    const { maxCount, title, isReader, selectBoxStyle, scrollStyle, addMark, ...props } = this.props;
    const side = (this.windowWidth - 60) / 4;
    const cell = selectBoxStyle ?? { width: side, height: side, margin: 5 };
    const grid = scrollStyle ?? { width: this.windowWidth - 20, backgroundColor: color.container };
    return (
      <View>
        {title ? (
          <View style={styles.title}>
            <Text style={styles.titleText}>{title}</Text>
          </View>
        ) : null}
        <View style={[styles.grid, grid]}>
          {this.pictures.map((picture, index) => (
            <PhotoItemControl
              key={`${picture.url}${index}`}
              imageInfo={picture}
              currentIndex={index}
              isReader={isReader}
              noShowDeleteBtn={props.noShowDeleteBtn}
              selectTag={props.selectTag}
              fromPage={props.fromPage}
              selectBoxStyle={cell}
              onPress={this.open}
              deletePhotoHandler={(url, tag) => props.deleteSelectPhone?.(url, tag)}
            />
          ))}
          {!isReader && this.pictures.length < maxCount ? (
            <TouchableOpacity role="button" aria-label="添加图片" style={cell} onPress={this.addPictures}>
              {addMark ?? (
                <Image
                  source={this.Images.icon_add_photo.source}
                  resizeMode="stretch"
                  style={{ width: '100%', height: '100%' }}
                />
              )}
            </TouchableOpacity>
          ) : null}
        </View>
      </View>
    );
  }
}

const styles = StyleSheet.create({
  title: {
    height: 44,
    justifyContent: 'center',
    borderBottomWidth: appStyles.cssSize.minSize,
    borderBottomColor: color.divider,
  },
  titleText: { fontSize: 15, fontWeight: 'bold', color: color.textPrimary },
  grid: { flexDirection: 'row', flexWrap: 'wrap' },
});
