import { Images } from '@app/components/images';
import { Image } from '@app/components/kit/Image';
import { infoToast } from '@app/components/kit/toast';
import { BottomSpace } from '@app/components/widgets/BottomSpace';
import { appStyles, color } from '@app/services/theme';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import type { ActivityDetail } from '../activities';

interface DetailBarProps {
  /** Absent until it is known. */
  activity?: ActivityDetail;
  onFollow: () => void;
  onEnrol: () => void;
}

function enrolText(activity?: ActivityDetail) {
  if (!activity) return '--';
  if (activity.isApply) return '已报名';
  return activity.isApplyEnd ? '报名结束' : '我要报名';
}

/** What a reader can do with an activity, within reach of the thumb. */
export function DetailBar({ activity, onFollow, onEnrol }: DetailBarProps) {
  const isFollowed = !!activity?.isFollow;
  const isClosed = !!activity && (activity.isApply || activity.isApplyEnd);
  const part = (text: string, icon: { source: any }, onPress: () => void, isPressed?: boolean) => (
    <TouchableOpacity role="button" aria-pressed={isPressed} style={styles.part} onPress={onPress}>
      <Image source={icon.source} style={styles.icon} />
      <Text style={styles.label}>{text}</Text>
    </TouchableOpacity>
  );
  return (
    <View style={styles.ground}>
      <View style={styles.bar}>
        {part('在线咨询', Images.activity_consulting, () => infoToast('敬请期待'))}
        {part(
          '关注',
          isFollowed ? Images.activity_attention01 : Images.activity_attention,
          onFollow,
          isFollowed,
        )}
        <TouchableOpacity
          role="button"
          disabled={isClosed}
          style={[styles.enrol, isClosed && styles.closed]}
          onPress={onEnrol}
        >
          <Text style={[styles.enrolText, isClosed && styles.closedText]}>{enrolText(activity)}</Text>
        </TouchableOpacity>
      </View>
      <BottomSpace />
    </View>
  );
}

const styles = StyleSheet.create({
  ground: {
    backgroundColor: color.container,
    borderTopWidth: appStyles.cssSize.minSize,
    borderTopColor: color.divider,
  },
  bar: { minHeight: 50, flexDirection: 'row' },
  part: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  icon: { width: 20, height: 20, resizeMode: 'contain' },
  label: { marginTop: 2, fontSize: 11, lineHeight: 15, color: color.textSecondary },
  enrol: { width: 130, alignItems: 'center', justifyContent: 'center', backgroundColor: color.primary },
  enrolText: { fontSize: 16, lineHeight: 22, color: color.textPureWhite },
  closed: { backgroundColor: color.colorBgGray },
  closedText: { color: color.textSecondary },
});
