import { Images } from '@app/components/images';
import { Image } from '@app/components/kit/Image';
import { TextButton } from '@app/components/lists/TextButton';
import { appStyles, color } from '@app/services/theme';
import { StyleSheet, Text, View } from 'react-native';

const troubles = {
  NoNetwork: { icon: Images.broken_net, word1: '网络已断开', word2: '请检查网络设置' },
  Timeout: { icon: Images.poor_net, word1: '网络好像不太给力', word2: '请刷新后再试' },
  ServerError: { icon: Images.error_page, word1: '抱歉！', word2: '你访问的页面出错了' },
  NotConnected: { icon: Images.error_page, word1: '无法访问', word2: '该页面的服务器尚未接入' },
};
export type WebTrouble = keyof typeof troubles;

export const isWebTrouble = (code: unknown): code is WebTrouble =>
  typeof code === 'string' && Object.hasOwn(troubles, code);

interface WebErrorViewProps {
  trouble: WebTrouble;
  onRetry: () => void;
  /** Offered when it is the server that failed. */
  onService?: () => void;
  isServiceFirst?: boolean;
}

/** Stands where a web page could not be loaded. */
export function WebErrorView({ trouble, onRetry, onService, isServiceFirst }: WebErrorViewProps) {
  const { icon, word1, word2 } = troubles[trouble];
  const button = (title: string, onPress: () => void) => (
    <TextButton title={title} onPress={onPress} buttonStyle={styles.button} textStyle={styles.link} />
  );
  const service = trouble === 'ServerError' && onService && button('联系客服', onService);
  return (
    <View style={styles.area}>
      <Image source={icon.source} style={styles.icon} />
      <Text style={[styles.text, { marginTop: 20 }]}>{word1}</Text>
      <Text style={[styles.text, { marginTop: 5 }]}>{word2}</Text>
      <View style={styles.buttons}>
        {isServiceFirst && service}
        {trouble !== 'NotConnected' && button('再试一试', onRetry)}
        {!isServiceFirst && service}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  area: {
    position: 'absolute',
    inset: 0,
    paddingBottom: 80,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: color.background,
  },
  icon: { width: 140, height: 140, resizeMode: 'contain' },
  text: { fontSize: 14, textAlign: 'center', color: color.textSecondary },
  buttons: { marginTop: 15, flexDirection: 'row', gap: 30 },
  button: {
    height: 32,
    paddingVertical: 0,
    paddingHorizontal: 14,
    marginHorizontal: 0,
    borderRadius: 2,
    backgroundColor: 'transparent',
    borderColor: color.primary,
    borderWidth: appStyles.cssSize.minSize,
  },
  link: { fontSize: 14, color: color.primary },
});
