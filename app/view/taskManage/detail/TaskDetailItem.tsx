import { pictureFile } from '@app/components/images';
import { Image } from '@app/components/kit/Image';
import { points, web } from '@app/components/kit/web';
import { color } from '@app/services/theme';
import { StyleSheet, Text, TouchableOpacity } from 'react-native';

interface TaskDetailItemProps {
  itemTitle: string;
  content?: string;
  /** Opens more about it; the arrow says so. */
  onclick?: () => void;
}

/** A label and its value on one line. */
export function TaskDetailItem({ itemTitle, content, onclick }: TaskDetailItemProps) {
  return (
    <TouchableOpacity role={onclick && 'button'} disabled={!onclick} style={styles.row} onPress={onclick}>
      <Text numberOfLines={1} style={styles.label}>
        {itemTitle}
      </Text>
      <Text numberOfLines={1} style={styles.value}>
        {content}
      </Text>
      {onclick && <Image source={pictureFile('taskManage/rightGrayArrow.png')} style={styles.arrow} />}
    </TouchableOpacity>
  );
}

const styles = StyleSheet.create({
  row: { minHeight: 48, paddingHorizontal: 16, flexDirection: 'row', alignItems: 'center' },
  label: { ...web({ width: points(64) }), fontSize: 15, lineHeight: 22, color: color.textSecondary },
  value: { flex: 1, fontSize: 15, lineHeight: 22, textAlign: 'right', color: color.textPrimary },
  arrow: { width: 14, height: 14, marginLeft: 4 },
});
