/*
 * Lays out one comment, with the portrait on the left and a column of name, text, time and replies
 * beside it. The time and the text are built once as elements and then placed: the time before or
 * after the text, the text inside a button only if a press handler is given. The like control
 * appears only when its props are passed.
 */
import { Images } from '@app/components/images';
import { Image } from '@app/components/kit/Image';
import { appStyles, color } from '@app/services/theme';
import type { ReactNode } from 'react';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { LikeToggle, type LikeToggleProps } from './LikeToggle';

interface CommentRowProps {
  /** Address; without it the default portrait. */
  photo?: string;
  name?: string;
  time?: string;
  /** The time stands under the name in place of the end. */
  isTimeFirst?: boolean;
  /**
   * The row sets hitSlop itself, after spreading these props.
   */
  like?: Omit<LikeToggleProps, 'hitSlop'>;
  /** Of what was said. */
  onPress?: () => void;
  children: ReactNode;
  /** What others said to it. */
  replies?: ReactNode;
}

/**
 * Reaches furthest to the left, over the side of the name, and least towards the edge of the row.
 */
const ROOM = { top: 20, bottom: 20, left: 50, right: 10 };

/** What a colleague said, to be liked or answered. */
export function CommentRow(props: CommentRowProps) {
  const { photo, name, time, isTimeFirst, like, onPress, children, replies } = props;
  // Serves both as the picture when there is no address and as the default source beside a given
  // one.
  const portrait = Images.ic_def_portrait.source;
  const when = <Text style={styles.time}>{time}</Text>;
  // The children stand inside a Text, while replies are placed outside it and outside the button,
  // so a press on them does not call onPress.
  const content = <Text style={styles.content}>{children}</Text>;
  return (
    <View style={styles.row}>
      <Image source={photo ? { uri: photo } : portrait} defaultSource={portrait} style={styles.photo} />
      <View style={styles.text}>
        <View style={styles.head}>
          <Text numberOfLines={1} style={styles.name}>
            {name}
          </Text>
          {like && <LikeToggle {...like} hitSlop={ROOM} />}
        </View>
        {isTimeFirst && when}
        {onPress ? (
          <TouchableOpacity role="button" onPress={onPress}>
            {content}
          </TouchableOpacity>
        ) : (
          content
        )}
        {!isTimeFirst && when}
        {replies}
      </View>
    </View>
  );
}

/**
 * The name may shrink, so a long one is cut to its single line and leaves room for the like
 * control. The divider belongs to the text column and so begins 62 in from the left: 16 padding,
 * 36 portrait, 10 margin.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', paddingTop: 14, paddingLeft: 16, backgroundColor: color.container },
  photo: { width: 36, height: 36, borderRadius: 18 },
  text: {
    flex: 1,
    marginLeft: 10,
    paddingRight: 16,
    paddingBottom: 14,
    borderBottomWidth: appStyles.cssSize.minSize,
    borderBottomColor: color.divider,
  },
  head: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 16 },
  name: { flexShrink: 1, fontSize: 14, lineHeight: 20, color: color.textLevel },
  time: { marginTop: 4, fontSize: 12, lineHeight: 16, color: color.textSecondary },
  content: { marginTop: 4, fontSize: 15, lineHeight: 22, color: color.textPrimary },
});
