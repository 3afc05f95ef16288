/*
 * Draws the title row of a folding section, with an arrow that points up while it is open. It
 * keeps no state: the owner passes `show`, a press hands back the opposite value, and nothing
 * changes until the owner passes that in again. The optional bar and line set the look for
 * different levels of a page.
 */
import { Images } from '@app/components/images';
import { Image } from '@app/components/kit/Image';
import { appStyles, color } from '@app/services/theme';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';

interface CollapsibleSectionHeaderProps {
  title: string;
  /** The section is open. */
  show: boolean;
  /** For the sections of a page; those within them have none. */
  showBar?: boolean;
  /**
   * Also makes the title smaller: `small` comes last in the style list, so its size 15 wins over
   * the 16 of `title`.
   */
  showLine?: boolean;
  /** Gets what the owner is to do. */
  callback: (show: boolean) => void;
}

/** Title of a section that folds away. */
export function CollapsibleSectionHeader(props: CollapsibleSectionHeaderProps) {
  // Without the bar the row gets the container background and a title of normal weight; with it
  // the title is bold and the row has no background of its own.
  const { title, show, showBar, showLine, callback } = props;
  return (
    <TouchableOpacity
      role="button"
      aria-expanded={show}
      style={[styles.row, !showBar && styles.inner]}
      onPress={() => callback(!show)}
    >
      {showBar && <View style={styles.bar} />}
      <Text style={[styles.title, showBar && styles.bold, showLine && styles.small]}>{title}</Text>
      <Image source={(show ? Images.arrowUpGray : Images.arrowDownGray).source} style={styles.arrow} />
      {showLine && <View style={styles.line} />}
    </TouchableOpacity>
  );
}

const styles = StyleSheet.create({
  row: { minHeight: 44, paddingHorizontal: 16, flexDirection: 'row', alignItems: 'center' },
  inner: { backgroundColor: color.container },
  bar: {
    width: 4,
    height: 16,
    marginRight: 8,
    borderRadius: 2,
    backgroundColor: color.meetingStatusOrdered,
  },
  title: { flex: 1, fontSize: 16, lineHeight: 22, color: color.textPrimary },
  bold: { fontWeight: 'bold' },
  small: { fontSize: 15 },
  arrow: { width: 16, height: 16, resizeMode: 'contain' },
  line: {
    position: 'absolute',
    left: 16,
    right: 16,
    bottom: 0,
    height: appStyles.cssSize.minSize,
    backgroundColor: color.divider,
  },
});
