import { Images } from '@app/components/images';
import { Image } from '@app/components/kit/Image';
import { keepsFocus } from '@app/components/kit/web';
import { appStyles, color } from '@app/services/theme';
import { type ImageSourcePropType, StyleSheet, Text, TouchableOpacity, View } from 'react-native';

export interface Tool {
  label: string;
  image: { source: ImageSourcePropType };
  onPress: () => void;
}

interface ToolBarProps {
  tools: readonly Tool[];
  /** Absent: the post has its author's name. */
  isAnonymous?: boolean;
  anonymousClick: () => void;
}

/** What a post can have besides its text. It stands at the lower edge, or on the keyboard. */
export const ToolBar = ({ tools, isAnonymous, anonymousClick }: ToolBarProps) => (
  <View style={styles.bar}>
    {tools.map(({ label, image, onPress }) => (
      <TouchableOpacity key={label} role="button" aria-label={label} style={styles.tool} onPress={onPress}>
        <Image source={image.source} style={styles.icon} />
      </TouchableOpacity>
    ))}
    {isAnonymous !== undefined && (
      <TouchableOpacity
        role="checkbox"
        aria-checked={isAnonymous}
        {...keepsFocus}
        style={styles.anonymous}
        onPress={anonymousClick}
      >
        <Image
          source={(isAnonymous ? Images.kvz_circle_rect_selected : Images.kvz_circle_rect).source}
          style={styles.tick}
        />
        <Text style={styles.label}>匿名</Text>
      </TouchableOpacity>
    )}
  </View>
);

const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    height: 50,
    paddingLeft: 5,
    borderTopWidth: appStyles.cssSize.minSize,
    borderTopColor: color.circleItemLine,
    backgroundColor: color.container,
  },
  tool: { width: 52, alignItems: 'center', justifyContent: 'center' },
  icon: { width: 32, height: 32 },
  anonymous: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    marginLeft: 'auto',
    paddingHorizontal: 15,
  },
  tick: { width: 16, height: 16 },
  label: { fontSize: 14, lineHeight: 20, color: color.textPrimary },
});
