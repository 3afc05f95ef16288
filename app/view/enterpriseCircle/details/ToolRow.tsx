/*
 * Draws the row at the lower edge of a post's page: a field look-alike that opens the input bar,
 * and buttons to forward and to like. It keeps no state; the unsent text, the like and the hidden
 * flag come in as props, and presses go out through callbacks.
 */
import { Images } from '@app/components/images';
import { Image } from '@app/components/kit/Image';
import { host } from '@app/services/native/host';
import { appStyles, color } from '@app/services/theme';
import { type ImageSourcePropType, StyleSheet, Text, TouchableOpacity, View } from 'react-native';

interface ToolRowProps {
  /** The input bar is in its place. */
  isHidden: boolean;
  /** What was typed and not sent. */
  text: string;
  /**
   * Chooses the heart and also the pressed state that is announced to assistive technology.
   */
  isLiked: boolean;
  onWrite: () => void;
  onForward: () => void;
  onLike: () => void;
}

/** These phones have a bar of their own at the lower edge. */
const hasBar = () => ['iPhone X', 'iPhone 11'].includes(host.AppDeviceInfo.DeviceName);

/** What one can do with the post, at the lower edge of its page. */
export function ToolRow({ isHidden, text, isLiked, onWrite, onForward, onLike }: ToolRowProps) {
  // Without `isPressed`, as for forwarding, the button is announced as a plain one and not as a
  // toggle that is off. The hit area adds 8 above and 8 below to the height of 36, as far as the
  // row's bounds allow.
  const button = (label: string, source: ImageSourcePropType, onPress: () => void, isPressed?: boolean) => (
    <TouchableOpacity
      role="button"
      aria-label={label}
      aria-pressed={isPressed}
      hitSlop={{ top: 8, bottom: 8 }}
      style={styles.button}
      onPress={onPress}
    >
      <Image source={source} style={styles.icon} />
    </TouchableOpacity>
  );
  const heart = isLiked ? Images.kvz_circle_zanai3 : Images.kvz_circle_zanai2;
  // While the input bar is open only the contents go; the row itself stays with its height and
  // border, so the list above doesn't change its size. The unsent text stands in the box, cut to
  // one line, and the grey placeholder appears only when there is none.
  return (
    <View style={[styles.row, hasBar() && styles.high]}>
      {!isHidden && (
        <>
          <TouchableOpacity role="button" style={styles.box} onPress={onWrite}>
            <Text numberOfLines={1} style={[styles.text, !text && styles.placeholder]}>
              {text || '说点什么吧...'}
            </Text>
          </TouchableOpacity>
          {button('转发', Images.kvz_circle_zhuanfa.source, onForward)}
          {button('点赞', heart.source, onLike, isLiked)}
        </>
      )}
    </View>
  );
}

/**
 * `high` adds 15 to the height of 50 and the same 15 as bottom padding, so the controls keep their
 * room and merely sit higher.
 */
const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    height: 50,
    paddingLeft: 15,
    paddingRight: 5,
    borderTopWidth: appStyles.cssSize.minSize,
    borderTopColor: color.divider,
    backgroundColor: color.container,
  },
  high: { height: 65, paddingBottom: 15 },
  box: {
    flex: 1,
    height: 34,
    justifyContent: 'center',
    marginRight: 8,
    paddingHorizontal: 14,
    borderRadius: 17,
    overflow: 'hidden',
    backgroundColor: color.background,
  },
  text: { fontSize: 14, lineHeight: 20, color: color.textPrimary },
  placeholder: { color: color.colorPlaceholder },
  button: { width: 44, height: 36, alignItems: 'center', justifyContent: 'center' },
  icon: { width: 24, height: 24 },
});
