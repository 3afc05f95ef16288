import { Images } from '@app/components/images';
import { Image } from '@app/components/kit/Image';
import { globals } from '@app/services/globals';
import { color } from '@app/services/theme';
import { Dimensions, StyleSheet, Text, TouchableOpacity, View } from 'react-native';

interface SignInModalProps {
  isShow?: boolean | 1;
  /** "YYYY-MM-DD HH:mm:ss" */
  punchTime?: string;
  punchType?: number | string;
  onCallback?: () => void;
}

/** Tells of a punch that was made without the page. */
export function SignInModal({ isShow, punchTime = '', punchType, onCallback }: SignInModalProps) {
  if (isShow !== true || !globals.userInfo || globals.myActions.currentScene === 'login') return null;
  const { width } = Dimensions.get('window');
  return (
    <View
      role="alert"
      style={[styles.banner, { top: globals.statusBarHeight, width, height: (width * 453) / 1065 }]}
    >
      <Image source={Images.ic_punchBackGround.source} resizeMode="stretch" style={StyleSheet.absoluteFill} />
      <View style={styles.message}>
        <Image source={Images.ic_punchSuccess.source} style={styles.icon} />
        <View>
          <Text style={styles.title}>{`${punchType ? '下班' : '上班'}极速打卡成功`}</Text>
          <Text style={styles.time}>{punchTime.split(' ')[1]?.slice(0, 5) ?? ''}</Text>
        </View>
      </View>
      <TouchableOpacity role="button" style={styles.button} onPress={() => onCallback?.()}>
        <Text style={styles.buttonText}>我知道了</Text>
      </TouchableOpacity>
    </View>
  );
}

const styles = StyleSheet.create({
  banner: { position: 'absolute', left: 0, paddingHorizontal: 28, paddingVertical: 16 },
  message: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: color.divider,
  },
  icon: { width: 40, height: 40 },
  // On the banner's own picture, which is the same at night.
  title: { fontSize: 17, lineHeight: 24, color: '#333333' },
  time: { fontSize: 14, lineHeight: 20, color: '#666666' },
  button: { height: 44, alignItems: 'center', justifyContent: 'center' },
  buttonText: { fontSize: 16, color: color.primary },
});
