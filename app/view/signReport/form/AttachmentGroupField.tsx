/*
 * Shows the pictures of a report as rows and lets the user add some from the album or take one out
 * after a confirmation. The component keeps no list of its own: `group` comes in through the
 * props, and both handlers give `onChange` a function that turns an old list into a new one. The
 * owner applies it to the list it holds at that moment, so a change made while the album or the
 * question was open is not overwritten.
 */
import { BaseComponent } from '@app/components/base';
import { Image } from '@app/components/kit/Image';
import { globals } from '@app/services/globals';
import { host } from '@app/services/native/host';
import { color } from '@app/services/theme';
import { words } from '@app/services/tools/words';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import type { AttachmentEntry } from '../records';
import { AddButton } from './AddButton';
import { attachmentOf } from './report';

interface FieldProps {
  group: readonly AttachmentEntry[];
  isRequired: boolean;
  onChange: (change: (group: readonly AttachmentEntry[]) => AttachmentEntry[]) => void;
}

/** The pictures that go with a report. */
export class AttachmentGroupField extends BaseComponent<FieldProps> {
  private add = async () => {
    globals.isVirtualBackground = true;
    const album = { maxCount: 9, IsChoose: 0 as const, isEdite: false };
    // A rejected launch counts as an empty choice: the list stays as it was and no message
    // appears.
    const picked = await host.ImageManager.launchImageLibrary(album).catch(() => []);
    // New entries go behind the old ones without being compared with them, so a picture that is
    // picked twice has two entries.
    if (picked.length) this.props.onChange((group) => [...group, ...picked.map(attachmentOf)]);
  };

  private remove = async (entry: AttachmentEntry) => {
    // The filter compares the objects themselves, not their addresses. Of two entries for the same
    // picture, the one that was tapped goes and the other stays.
    if (await this.confirmed(words`是否删除 ${entry.url} ？`, { title: '提示' }))
      this.props.onChange((group) => group.filter((each) => each !== entry));
  };

  /**
   * The position serves as the key because it stays unique even when the same picture is in the
   * list twice.
   */
  private renderEntry = (entry: AttachmentEntry, at: number) => {
    return (
      <View key={at} style={styles.chip}>
        <Image source={{ uri: entry.url }} style={styles.picture} />
        <Text numberOfLines={1} style={styles.name}>
          {entry.fileName}
        </Text>
        <TouchableOpacity
          role="button"
          aria-label={words`删除${entry.fileName}`}
          hitSlop={10}
          onPress={() => this.remove(entry)}
        >
          <Image source={this.Images.ic_signReport_delete.source} style={{ width: 16, height: 16 }} />
        </TouchableOpacity>
      </View>
    );
  };

  render() {
    // `isRequired` draws the star and checks nothing. Whether an attachment is missing is decided
    // by `problemOf` when the report is sent.
    const { group, isRequired } = this.props;
    return (
      <View style={styles.ground}>
        <View style={styles.head}>
          <Text style={styles.title}>
            附件
            {isRequired && <Text style={styles.warning}>*</Text>}
          </Text>
          <AddButton label="添加附件" onPress={this.add} />
        </View>
        {group.length ? (
          <View style={styles.entries}>{group.map(this.renderEntry)}</View>
        ) : (
          <Text style={[styles.entries, styles.hint]}>请添加附件</Text>
        )}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  head: { minHeight: 44, paddingHorizontal: 16, flexDirection: 'row', alignItems: 'center' },
  title: { flex: 1, fontSize: 14, lineHeight: 20, color: color.textPrimary },
  entries: { paddingHorizontal: 16, paddingBottom: 12, gap: 8, fontSize: 14, lineHeight: 20 },
  chip: {
    padding: 8,
    borderRadius: 6,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    backgroundColor: color.background,
  },
  picture: { width: 36, height: 36, borderRadius: 4 },
  name: { flex: 1, fontSize: 14, lineHeight: 20, color: color.textPrimary },
  ground: { backgroundColor: color.container },
  warning: { color: color.colorAlertButton },
  hint: { color: color.colorPlaceholder },
});
