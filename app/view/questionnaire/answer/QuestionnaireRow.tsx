import { Images } from '@app/components/images';
import { Image } from '@app/components/kit/Image';
import { appStyles, color } from '@app/services/theme';
import { StyleSheet, Text, TouchableOpacity } from 'react-native';
import { ENDED, hasPassed, type QuestionnaireListItem } from '../records';

interface QuestionnaireRowProps {
  questionnaire: QuestionnaireListItem;
  /** The user has made it. */
  isOwn?: boolean;
  onPress: (questionnaire: QuestionnaireListItem) => void;
}

function stampOf(
  { questionnaireConfigEndTime, commitTimes, releaseStatus }: QuestionnaireListItem,
  isOwn?: boolean,
) {
  if (hasPassed(questionnaireConfigEndTime)) return { name: '已结束', picture: Images.end_icon };
  if (isOwn) return undefined;
  if (commitTimes) return { name: '已参与', picture: Images.part_icon };
  return releaseStatus === ENDED ? { name: '已结束', picture: Images.end_icon } : undefined;
}

export function QuestionnaireRow({ questionnaire, isOwn, onPress }: QuestionnaireRowProps) {
  const { title, publishCount, finishedCount = 0, isShowProgressToQuestioner } = questionnaire;
  const stamp = stampOf(questionnaire, isOwn);
  const isCounted = publishCount !== undefined && (isOwn || isShowProgressToQuestioner);
  return (
    <TouchableOpacity role="button" style={styles.row} onPress={() => onPress(questionnaire)}>
      <Text numberOfLines={1} style={styles.title}>
        {title}
      </Text>
      {stamp && (
        <Image
          accessibilityLabel={stamp.name}
          source={stamp.picture.source}
          resizeMode="contain"
          style={styles.stamp}
        />
      )}
      {isCounted && <Text style={styles.count}>{`${finishedCount}/${publishCount}`}</Text>}
    </TouchableOpacity>
  );
}

const styles = StyleSheet.create({
  row: {
    minHeight: 56,
    paddingHorizontal: 16,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    backgroundColor: color.container,
    borderBottomWidth: appStyles.cssSize.minSize,
    borderBottomColor: color.divider,
  },
  title: { flex: 1, minWidth: 0, fontSize: 15, lineHeight: 22, color: color.textPrimary },
  stamp: { width: 38, height: 23 },
  count: { fontSize: 14, color: color.textSecondary, fontVariant: ['tabular-nums'] },
});
