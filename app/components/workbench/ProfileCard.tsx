import { Images, pictureNamed } from '@app/components/images';
import { Image } from '@app/components/kit/Image';
import { LinearGradient } from '@app/components/kit/LinearGradient';
import type { UserInfo } from '@app/services/session/types';
import { color } from '@app/services/theme';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { levelWith, pointLevels } from './pointLevels';
import { UserPhoto } from './UserPhoto';

/** Bronze also while the points are not known. */
export const badgeOf = (points: unknown) => (levelWith(points) ?? pointLevels[0]).image;

interface ProfileCardProps {
  user: UserInfo;
  points?: unknown;
  /** How the user feels today, when it was told. */
  mood?: string;
  onPhoto: () => void;
  onMood: () => void;
  onQRCode: () => void;
}

export function ProfileCard({ user, points, mood, onPhoto, onMood, onQRCode }: ProfileCardProps) {
  const { displayName = '', e_Mail } = user;
  const face = pictureNamed(`moodCalendar_${mood}`);
  return (
    <View style={styles.card}>
      <TouchableOpacity role="button" accessibilityLabel="个人资料" onPress={onPhoto}>
        <UserPhoto size={56} radius={8} />
      </TouchableOpacity>
      <View style={styles.middle}>
        <View style={styles.line}>
          <Text numberOfLines={1} style={[styles.name, { marginRight: displayName.length > 7 ? 1 : 10 }]}>
            {displayName}
          </Text>
          <Image source={Images[badgeOf(points)].source} style={styles.badge} />
          <TouchableOpacity role="button" accessibilityLabel="心情" hitSlop={8} onPress={onMood}>
            {face ? (
              <Image source={face} style={styles.mood} />
            ) : (
              <View style={styles.pill}>
                <Text style={styles.pillText}>+</Text>
                <Text style={styles.pillText}>状态</Text>
              </View>
            )}
          </TouchableOpacity>
        </View>
        <Text numberOfLines={1} style={styles.mail}>
          {e_Mail}
        </Text>
      </View>
      <TouchableOpacity role="button" accessibilityLabel="我的二维码" hitSlop={12} onPress={onQRCode}>
        <Image source={Images.kvzEwm.source} style={styles.code} />
      </TouchableOpacity>
    </View>
  );
}

/** Leads to the points of the day. */
export function GoalButton({ onPress }: { onPress: () => void }) {
  return (
    <TouchableOpacity role="button" onPress={onPress}>
      <LinearGradient
        colors={['#FFDF31', '#F2A21D']}
        start={{ x: 0, y: 0 }}
        end={{ x: 1, y: 0 }}
        style={styles.goal}
      >
        <Image source={Images.todayGoalWhite.source} style={styles.trophy} />
        <Text style={styles.goalText}>每日目标</Text>
        <View style={styles.sign}>
          <Text style={styles.signText}>打卡签到</Text>
        </View>
      </LinearGradient>
    </TouchableOpacity>
  );
}

const styles = StyleSheet.create({
  card: { flexDirection: 'row', alignItems: 'center', paddingHorizontal: 16 },
  middle: { flex: 1, minWidth: 0, marginHorizontal: 12, gap: 6 },
  // On a narrow screen the name has the line for itself.
  line: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center' },
  name: { flexShrink: 1, fontSize: 16, lineHeight: 24, fontWeight: 'bold', color: color.textPrimary },
  badge: { width: 23, height: 23, marginRight: 6, resizeMode: 'contain' },
  mood: { width: 25, height: 25, resizeMode: 'contain' },
  pill: {
    flexDirection: 'row',
    gap: 2,
    borderWidth: StyleSheet.hairlineWidth,
    borderRadius: 9,
    paddingHorizontal: 6,
    paddingVertical: 2,
    borderColor: color.textSecondary,
  },
  pillText: { fontSize: 10, lineHeight: 13, color: color.textSecondary },
  mail: { fontSize: 12, lineHeight: 16, color: color.textSecondary },
  code: { width: 20, height: 20, resizeMode: 'contain' },
  goal: {
    height: 44,
    flexDirection: 'row',
    alignItems: 'center',
    marginHorizontal: 16,
    marginVertical: 20,
    paddingHorizontal: 12,
    borderRadius: 8,
  },
  trophy: { width: 22, height: 22, resizeMode: 'contain' },
  goalText: { flex: 1, marginLeft: 8, fontSize: 15, fontWeight: 'bold', color: '#fff' },
  sign: { borderWidth: 1, borderColor: '#fff', borderRadius: 4, paddingHorizontal: 8, paddingVertical: 3 },
  signText: { fontSize: 12, lineHeight: 16, color: '#fff' },
});
