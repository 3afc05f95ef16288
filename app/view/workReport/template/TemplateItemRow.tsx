import { DividerLine } from '@app/components/formRow';
import { Images } from '@app/components/images';
import { DragHandle } from '@app/components/kit/DragHandle';
import { Image } from '@app/components/kit/Image';
import { web } from '@app/components/kit/web';
import { host } from '@app/services/native/host';
import { color } from '@app/services/theme';
import { words } from '@app/services/tools/words';
import { memo } from 'react';
import { StyleSheet, TextInput, TouchableOpacity, View } from 'react-native';
import { type TemplateItem, typed } from './templates';

export interface EditedItem {
  key: string;
  title: string;
  /** The item as the template has it; a new one has none. */
  before?: TemplateItem;
}

interface TemplateItemRowProps {
  item: EditedItem;
  onChange: (key: string, title: string) => void;
  onRemove: (key: string) => void;
}

export const ITEM_HEIGHT = 44;

/** One of the headings of a template, to rename, drag and remove. */
export const TemplateItemRow = memo(function TemplateItemRow(props: TemplateItemRowProps) {
  const { item, onChange, onRemove } = props;
  return (
    <View style={styles.row}>
      <TouchableOpacity
        role="button"
        aria-label={words`删除${item.title}`}
        hitSlop={8}
        onPress={() => onRemove(item.key)}
      >
        <Image source={Images.icon_remove.source} style={styles.icon} />
      </TouchableOpacity>
      <TextInput
        aria-label="内容标题"
        value={item.title}
        placeholder="请填写内容标题"
        placeholderTextColor={color.colorPlaceholder}
        maxLength={20}
        onChangeText={(title) => onChange(item.key, typed(title))}
        onSubmitEditing={() => host.Keyboard.dismiss()}
        style={[styles.input, styles.plain]}
      />
      <DragHandle style={styles.handle}>
        <Image source={Images.move.source} style={styles.icon} accessibilityLabel="拖动" />
      </DragHandle>
      <DividerLine style={styles.line} />
    </View>
  );
});

const styles = StyleSheet.create({
  row: {
    height: ITEM_HEIGHT,
    paddingLeft: 16,
    flexDirection: 'row',
    alignItems: 'center',
    backgroundColor: color.container,
  },
  icon: { width: 20, height: 20 },
  // The list around it lets nothing be selected, and in Safari no one types into such a field.
  input: {
    flex: 1,
    minWidth: 0,
    height: '100%',
    marginLeft: 12,
    fontSize: 15,
    ...web({ userSelect: 'text' }),
  },
  handle: { width: 52, height: '100%', alignItems: 'center', justifyContent: 'center' },
  line: { position: 'absolute', left: 16, right: 0, bottom: 0 },
  plain: { color: color.textPrimary },
});
