/*
 * Draws a centred notice, icon and text side by side, that a booking may be called off for a
 * special reception; both the reception form and its detail page place it below their content.
 */
import { pictureFile } from '@app/components/images';
import { Image } from '@app/components/kit/Image';
import { color } from '@app/services/theme';
import { StyleSheet, Text, View } from 'react-native';

/**
 * The bold lead-in is nested in the outer Text, so both flow as one paragraph and share its size
 * and colour.
 */
export const ReceptionHint = () => (
  <View style={styles.row}>
    <Image source={pictureFile('signIn/ic_alert.png')} style={styles.icon} />
    <Text style={styles.text}>
      <Text style={{ fontWeight: 'bold' }}>提示：</Text>
      如遇特殊接待，将临时取消。
    </Text>
  </View>
);

const styles = StyleSheet.create({
  row: { marginTop: 16, flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 6 },
  icon: { width: 16, height: 16 },
  text: { fontSize: 13, lineHeight: 18, color: color.textSecondary },
});
