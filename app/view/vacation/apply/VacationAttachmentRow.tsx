/*
 * Manages the pictures of a leave as entries that the parent owns; this row itself only remembers
 * whether the explanation is open. Adding opens the album for the places still free, removing
 * takes out one entry, and both hand the complete new list to `onChange`. Nothing is uploaded
 * here: an entry just holds the local path and the size settings.
 */
import { BaseComponent } from '@app/components/base';
import { Line } from '@app/components/form';
import { DialogModal } from '@app/components/kit/DialogModal';
import { Image } from '@app/components/kit/Image';
import { SelectPhotoControl } from '@app/components/photoPicker';
import { globals } from '@app/services/globals';
import { host } from '@app/services/native/host';
import { color } from '@app/services/theme';
import { ScrollView, StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import type { PictureEntry } from './leaveForm';

/**
 * The toast in `add` names this number in words, so the two have to change together.
 */
const MOST = 3;

const pictureRules = `
1、病假：请提供一级以上医院或社区医疗服务机构（市医保定点）盖章的病假条
2、婚假：请提供结婚证扫描件（签发之日起12个月内）
3、产假：请提供准生证（生育服务证）及医院开具的相关证明，如为刨腹产可后期申请请休假变更并上传医院证明
4、陪产假：请提供医院开具的相关证明或子女出生证明
5、工伤假：请提供相关证明
6、独生子女父母护理假：
请提供独生子女证或个人档案、员工 信息登记情况等相关独生子女证明材料，由医疗机构出具的诊断证明或住院证明，证明中应说明员工父母需要陪护或护理的情况，以及各地民政部等相关部门认定的评估机构出具的失能评估结果等作为依据。`;

interface VacationAttachmentRowProps {
  file: PictureEntry[];
  /** A red star behind the title. */
  vacationType?: boolean;
  /**
   * Gets the complete new list, not just the difference.
   */
  onChange: (files: PictureEntry[]) => void;
}

/** Pictures of the papers that some leaves need. */
export class VacationAttachmentRow extends BaseComponent<VacationAttachmentRowProps, { showTip: boolean }> {
  state = { showTip: false };

  private add = async () => {
    // The album may offer only the places left: with two pictures there it allows one more.
    const free = MOST - this.props.file.length;
    if (free <= 0) return this.toast('最多只能添加三张图片作为附件');
    globals.isVirtualBackground = true;
    const album = { maxCount: free, tagString: '', isEdite: false };
    // A failure of the album is treated like picking nothing: the list stays as it is and no
    // message appears.
    const picked = await host.ImageManager.launchImageLibrary(album).catch(() => []);
    // The album can be open for long, and the row may be gone when it closes.
    if (!picked.length || this.life.isOver) return;
    const added = picked.map(({ filePath }) => ({
      filePath,
      scale: 0.9,
      width: 1500,
      height: 1500,
      objectKey: '',
    }));
    // The props are read again after the wait, since the list may have changed meanwhile. The cut
    // keeps the limit in any case: two old and two new pictures give three.
    this.props.onChange([...this.props.file, ...added].slice(0, MOST));
  };

  /** The same picture can be there twice. */
  private remove = (path: string | undefined) => {
    const { file, onChange } = this.props;
    // Only the first match goes, so one of two equal pictures stays. If nothing matches, the index
    // is -1 and the list keeps all its entries.
    const gone = file.findIndex(({ filePath }) => filePath === path);
    onChange(file.filter((_, at) => at !== gone));
  };

  private showTip = () => this.setState({ showTip: true });
  private hideTip = () => this.setState({ showTip: false });

  render() {
    const { file, vacationType } = this.props;
    // Three boxes with their margins fill the width between the edges: at 360 wide, (360 - 24) / 3
    // - 8 gives 104, and 3 × (104 + 8) is 336 again.
    const side = (this.windowWidth - 2 * EDGE) / 3 - 2 * GAP;
    return (
      <View style={styles.ground}>
        <Line label="附件" isRequired={vacationType} color={color.colorAlertButton} isRight>
          <TouchableOpacity role="button" aria-label="附件说明" hitSlop={12} onPress={this.showTip}>
            <Image source={this.Images.ic_alert.source} style={styles.icon} />
          </TouchableOpacity>
          <View style={styles.room} />
          <TouchableOpacity role="button" hitSlop={12} onPress={this.add}>
            <Text style={styles.add}>添加</Text>
          </TouchableOpacity>
        </Line>
        {file.length > 0 && (
          <SelectPhotoControl
            selectPhoto={file.map(({ filePath }) => ({ url: filePath }))}
            maxCount={file.length}
            deleteSelectPhone={this.remove}
            selectBoxStyle={{ width: side, height: side, margin: GAP }}
            scrollStyle={styles.pictures}
          />
        )}
        <DialogModal
          visible={this.state.showTip}
          title="附件说明"
          footer={[{ text: '确定', onPress: this.hideTip }]}
          onClose={this.hideTip}
        >
          <ScrollView>
            <Text style={styles.rules}>{pictureRules}</Text>
          </ScrollView>
        </DialogModal>
      </View>
    );
  }
}

/**
 * `render` can use these two although they stand below the class, because it runs after the module
 * has loaded. `styles` reads `EDGE` at once and has to stay below it.
 */
const EDGE = 12;
const GAP = 4;

const styles = StyleSheet.create({
  ground: { backgroundColor: color.container },
  room: { flex: 1 },
  add: { fontSize: 14, color: color.primary },
  icon: { width: 16, height: 16 },
  rules: { fontSize: 14, lineHeight: 21, color: color.textPrimary },
  pictures: { paddingHorizontal: EDGE, paddingBottom: 12 },
});
