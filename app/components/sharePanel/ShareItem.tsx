import { Images } from '@app/components/images';
import { Image } from '@app/components/kit/Image';
import { commonStrings } from '@app/services/strings';
import { color } from '@app/services/theme';
import { StyleSheet, Text, TouchableOpacity } from 'react-native';
import { looks, type ShareTarget } from './targets';

interface ShareItemProps {
  target: ShareTarget;
  isFirst?: boolean;
  onPress: () => void;
}

/** One target of the panel: its picture over its name. */
export function ShareItem({ target, isFirst, onPress }: ShareItemProps) {
  const { icon, text } = looks[target];
  return (
    <TouchableOpacity
      role="button"
      hitSlop={12}
      style={[styles.item, !isFirst && styles.next]}
      onPress={onPress}
    >
      <Image source={Images[icon].source} style={styles.icon} />
      <Text style={styles.text}>{commonStrings[text]}</Text>
    </TouchableOpacity>
  );
}

const styles = StyleSheet.create({
  item: { alignItems: 'center' },
  next: { marginLeft: 40 },
  icon: { width: 40, height: 40 },
  text: { marginTop: 10, fontSize: 12, lineHeight: 16, color: color.textFive },
});
