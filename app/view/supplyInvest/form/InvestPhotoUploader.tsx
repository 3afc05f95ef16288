import { BaseComponent } from '@app/components/base';
import { Label } from '@app/components/form/rows/Line';
import { Images } from '@app/components/images';
import { Image } from '@app/components/kit/Image';
import { SelectPhotoControl } from '@app/components/photoPicker';
import type { PickedItem } from '@app/services/native/types';
import type { Refusal } from '@app/services/request/ask';
import { color } from '@app/services/theme';
import { StyleSheet, View } from 'react-native';
import type { InvestPicture } from '../records';
import { deletePicture, hasFailed, isUnsent } from './pictures';

const MOST = 3;
const SIDE = 48;
const GAP = 8;

interface InvestPhotoUploaderProps {
  title: string;
  isNecessary?: boolean;
  imgList?: readonly InvestPicture[];
  /** Under which the server gets them; the title when absent. */
  fileName?: string;
  callback: (pictures: readonly InvestPicture[]) => void;
}

/** One kind of photographs: beside their title, where the thumb is. The form sends them. */
export class InvestPhotoUploader extends BaseComponent<InvestPhotoUploaderProps> {
  shouldComponentUpdate(next: InvestPhotoUploaderProps) {
    return next.imgList !== this.props.imgList;
  }

  private get pictures() {
    return this.props.imgList ?? [];
  }

  private add = (picked: PickedItem[]) => {
    const { title, fileName = title } = this.props;
    const added = picked.map(({ filePath: imgUrl }) => ({ imgUrl, fileName }));
    if (added.length) this.props.callback([...this.pictures, ...added].slice(0, MOST));
  };

  private remove = (address?: string) => {
    const place = () => this.pictures.findIndex(({ imgUrl }) => imgUrl === address);
    const picture = this.pictures[place()];
    if (!picture) return;
    const take = () => {
      const gone = place();
      this.props.callback(this.pictures.filter((_, at) => at !== gone));
    };
    if (isUnsent(picture)) return take();
    void this.busily(() => deletePicture(picture).then(take), {
      work: picture.imgCode,
      // Whatever the server says, it has heard of it.
      failed: (text: string, { body }: Refusal) => (body ? take() : this.toast(text)),
    });
  };

  render() {
    const { title, isNecessary } = this.props;
    return (
      <View role="group" aria-label={title} style={styles.row}>
        <Label
          label={title}
          isRequired={isNecessary}
          color={color.colorAlertButton}
          isRight
          style={styles.label}
        />
        <SelectPhotoControl
          maxCount={MOST}
          selectTag="img_picture"
          selectPhoto={this.pictures.map((picture) => ({
            url: picture.imgUrl,
            mark: hasFailed(picture) ? '未上传' : isUnsent(picture) ? '上传中' : undefined,
          }))}
          selectBoxStyle={styles.cell}
          scrollStyle={styles.pictures}
          addMark={
            <View style={styles.add}>
              <Image source={Images.add_photo_select.source} style={styles.camera} />
            </View>
          }
          onPicked={this.add}
          deleteSelectPhone={this.remove}
        />
      </View>
    );
  }
}

const styles = StyleSheet.create({
  row: {
    minHeight: SIDE + 16,
    paddingHorizontal: 16,
    paddingVertical: 8,
    flexDirection: 'row',
    alignItems: 'center',
  },
  label: { flex: 1, maxWidth: '100%', marginRight: 12 },
  // As wide as for all of them: the title stays as it is when one is added.
  pictures: { width: MOST * SIDE + (MOST - 1) * GAP, justifyContent: 'flex-end', gap: GAP },
  cell: { width: SIDE, height: SIDE, borderRadius: 4 },
  add: { flex: 1, alignItems: 'flex-end', justifyContent: 'center' },
  camera: { width: 24, height: 22 },
});
