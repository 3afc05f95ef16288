import { pictureFile } from '@app/components/images';
import { Image } from '@app/components/kit/Image';
import { Overlay } from '@app/components/kit/overlay';
import { color } from '@app/services/theme';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';

interface BadgePopupProps {
  /** None: nothing is shown. */
  badge?: { name: string; picture: string; note?: string };
  onClose: () => void;
}

/** One badge, large. */
export const BadgePopup = ({ badge, onClose }: BadgePopupProps) => (
  <Overlay open={!!badge} animation="none" fill backdropColor="rgba(0,0,0,0.5)" onBack={onClose}>
    <View style={styles.page}>
      {badge?.note && <Text style={styles.note}>{badge.note}</Text>}
      <Image source={{ uri: badge?.picture }} resizeMode="contain" style={styles.picture} />
      <Text style={styles.name}>{badge?.name}</Text>
      <TouchableOpacity role="button" aria-label="关闭" hitSlop={12} onPress={onClose}>
        <Image source={pictureFile('birthdayRemind/close.png')} style={styles.close} />
      </TouchableOpacity>
    </View>
  </Overlay>
);

const styles = StyleSheet.create({
  page: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 16 },
  note: { fontSize: 14, lineHeight: 20, color: color.textPureWhite },
  picture: { width: 165, height: 175 },
  name: { marginBottom: 16, fontSize: 18, lineHeight: 26, fontWeight: '600', color: color.textPureWhite },
  close: { width: 40, height: 40 },
});
