/*
 * Draws the bar under a dispatch with two buttons, one for the attachments and one for the
 * favourite. It keeps no state: what it shows follows from the two flags, and presses go straight
 * to the callbacks. The owner has to pass a new isCollected after onCollect, or the star stays as
 * it was.
 */
import { Images } from '@app/components/images';
import { Image } from '@app/components/kit/Image';
import { appConstants } from '@app/services/config';
import { appStyles, color } from '@app/services/theme';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';

interface DispatchBarProps {
  hasAttachments: boolean;
  /**
   * Not called while hasAttachments is false, since the button is disabled then.
   */
  onAttachments: () => void;
  isCollected: boolean;
  onCollect: () => void;
}

/** Under a dispatch: its attachments, and whether it is among the favourites. */
export function DispatchBar({ hasAttachments, onAttachments, isCollected, onCollect }: DispatchBarProps) {
  const { ic_gray_upArrow, info_Triangle_up, comment_collect, comment_collect_false } = Images;
  // The same flag picks the arrow, the colour of the text and whether the button can be pressed,
  // so an empty list looks as inactive as it is.
  const arrow = hasAttachments ? info_Triangle_up : ic_gray_upArrow;
  // The buttons share the width beside the divider as 2 to 1: of 360 the attachments get 240 and
  // the favourite 120. aria-pressed tells screen readers what the two star pictures tell the eye.
  return (
    <View style={styles.bar}>
      <TouchableOpacity
        role="button"
        disabled={!hasAttachments}
        style={[styles.button, { flex: 2 }]}
        onPress={onAttachments}
      >
        <Text style={[styles.text, hasAttachments ? styles.link : styles.none]}>
          {appConstants.importDispatchDetails.accessory}
        </Text>
        <Image source={arrow.source} style={styles.arrow} />
      </TouchableOpacity>
      <View style={styles.divider} />
      <TouchableOpacity
        role="button"
        aria-pressed={isCollected}
        style={[styles.button, { flex: 1 }]}
        onPress={onCollect}
      >
        <Image source={(isCollected ? comment_collect : comment_collect_false).source} style={styles.star} />
        <Text style={[styles.text, { color: color.textPrimary }]}>收藏</Text>
      </TouchableOpacity>
    </View>
  );
}

const styles = StyleSheet.create({
  bar: {
    height: 44,
    flexDirection: 'row',
    alignItems: 'center',
    borderTopWidth: appStyles.cssSize.minSize,
    borderTopColor: color.divider,
    backgroundColor: color.container,
  },
  button: { height: 44, flexDirection: 'row', alignItems: 'center', justifyContent: 'center' },
  text: { fontSize: 15 },
  link: { color: color.primary },
  none: { color: '#ccc' },
  arrow: { width: 10, height: 10, marginLeft: 6, resizeMode: 'contain' },
  divider: { width: appStyles.cssSize.minSize, height: 20, backgroundColor: color.divider },
  star: { width: 20, height: 20, marginRight: 6 },
});
