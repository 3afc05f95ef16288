import { Images } from '@app/components/images';
import { Image } from '@app/components/kit/Image';
import { jumpToPage } from '@app/services/router/jumpToPage';
import { color } from '@app/services/theme';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';

/** Stands in for the cards until the user asks for them. */
export function SpeedModePanel({ onLoad }: { onLoad: () => void }) {
  return (
    <View style={styles.panel}>
      <TouchableOpacity role="button" style={styles.label} onPress={() => jumpToPage('about')}>
        <Image source={Images.speed_icon.source} style={styles.icon} />
        <Text style={styles.text}>极速模式</Text>
      </TouchableOpacity>
      <TouchableOpacity role="button" style={styles.button} onPress={onLoad}>
        <Image source={Images.load_icon.source} style={styles.load} />
        <Text style={styles.lightText}>加载工作台信息</Text>
      </TouchableOpacity>
    </View>
  );
}

const styles = StyleSheet.create({
  panel: { paddingVertical: 48, alignItems: 'center' },
  label: { alignItems: 'center' },
  icon: { width: 24, height: 24 },
  text: { marginTop: 8, fontSize: 14, color: color.textPrimary },
  button: {
    width: 134,
    height: 28,
    marginTop: 16,
    borderRadius: 14,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: color.primary,
  },
  load: { width: 14, height: 14, marginRight: 4 },
  lightText: { fontSize: 12, color: color.textPureWhite },
});
