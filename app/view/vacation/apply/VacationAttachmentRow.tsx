import { BaseComponent } from '@app/components/base';
import { Image } from '@app/components/kit/Image';
import { SelectPhotoControl } from '@app/components/photoPicker';
import { globals } from '@app/services/globals';
import { host } from '@app/services/native/host';
import { appStyles } from '@app/services/theme';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import type { PictureEntry } from './leaveForm';

const MOST = 3;

interface VacationAttachmentRowProps {
  file: PictureEntry[];
  /** A red star behind the title. */
  vacationType?: boolean;
  showTip: () => void;
  onChange: (files: PictureEntry[]) => void;
}

/** Pictures of the papers that some leaves need. */
export class VacationAttachmentRow extends BaseComponent<VacationAttachmentRowProps> {
  private add = async () => {
    const free = MOST - this.props.file.length;
    if (free <= 0) return this.toast('最多只能添加三张图片作为附件');
    globals.isVirtualBackground = true;
    const album = { maxCount: free, tagString: '', isEdite: false };
    const picked = await host.ImageManager.launchImageLibrary(album).catch(() => []);
    if (!picked.length || this.life.isOver) return;
    const added = picked.map(({ filePath }) => ({
      filePath,
      scale: 0.9,
      width: 1500,
      height: 1500,
      objectKey: '',
    }));
    this.props.onChange([...this.props.file, ...added].slice(0, MOST));
  };

  /** The same picture can be there twice. */
  private remove = (path: string | undefined) => {
    const { file, onChange } = this.props;
    const gone = file.findIndex(({ filePath }) => filePath === path);
    onChange(file.filter((_, at) => at !== gone));
  };

  render() {
    const { file, vacationType, showTip } = this.props;
    const { color } = appStyles;
    const side = (this.windowWidth - 2 * EDGE) / 3 - 2 * GAP;
    return (
      <View style={{ backgroundColor: color.container }}>
        <View style={styles.row}>
          <Text style={{ fontSize: 15, color: color.textPrimary }}>附件</Text>
          {vacationType && <Text style={{ fontSize: 15, color: color.colorAlertButton }}>*</Text>}
          <TouchableOpacity
            role="button"
            aria-label="附件说明"
            hitSlop={12}
            style={styles.tip}
            onPress={showTip}
          >
            <Image source={this.Images.ic_alert.source} style={styles.icon} />
          </TouchableOpacity>
          <View style={{ flex: 1 }} />
          <TouchableOpacity role="button" hitSlop={12} onPress={this.add}>
            <Text style={{ fontSize: 15, color: color.primary }}>添加</Text>
          </TouchableOpacity>
        </View>
        {file.length > 0 && (
          <SelectPhotoControl
            selectPhoto={file.map(({ filePath }) => ({ url: filePath }))}
            maxCount={file.length}
            deleteSelectPhone={this.remove}
            selectBoxStyle={{ width: side, height: side, margin: GAP }}
            scrollStyle={styles.pictures}
          />
        )}
      </View>
    );
  }
}

const EDGE = 12;
const GAP = 4;

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', minHeight: 44, paddingHorizontal: 16 },
  tip: { marginLeft: 6 },
  icon: { width: 16, height: 16 },
  pictures: { paddingHorizontal: EDGE, paddingBottom: 12 },
});
