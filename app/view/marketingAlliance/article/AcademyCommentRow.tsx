import { CommentRow } from '@app/components/comments/CommentRow';
import { MarketingAllianceApi } from '@app/services/api/MarketingAllianceApi';
import { color } from '@app/services/theme';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import type { AcademyComment } from '../academy';

interface AcademyCommentRowProps {
  item: AcademyComment;
  /** Of the comment, or of one of its replies. */
  onPress: (entry: AcademyComment) => void;
}

/** What a reader said about an article, and what others answered. */
export function AcademyCommentRow({ item, onPress }: AcademyCommentRowProps) {
  const { userCodeFrom, userNameFrom, createTime, content, subComment = [] } = item;
  return (
    <CommentRow
      isTimeFirst
      photo={userCodeFrom && MarketingAllianceApi.urlForUserAvatar + userCodeFrom}
      name={userNameFrom}
      time={createTime}
      onPress={() => onPress(item)}
      replies={
        subComment.length > 0 && (
          <View style={styles.replies}>
            {subComment.map((reply) => (
              <TouchableOpacity
                key={reply.code}
                role="button"
                style={styles.reply}
                onPress={() => onPress(reply)}
              >
                <Text style={styles.text}>
                  <Text style={styles.name}>{reply.userNameFrom}</Text>回复
                  <Text style={styles.name}>{reply.userNameTo}</Text>：{reply.content}
                </Text>
              </TouchableOpacity>
            ))}
          </View>
        )
      }
    >
      {content}
    </CommentRow>
  );
}

const styles = StyleSheet.create({
  replies: { marginTop: 8, paddingVertical: 4, borderRadius: 4, backgroundColor: color.background },
  reply: { paddingHorizontal: 10, paddingVertical: 6 },
  text: { fontSize: 14, lineHeight: 20, color: color.textPrimary },
  name: { color: color.marketingAllianceText1 },
});
