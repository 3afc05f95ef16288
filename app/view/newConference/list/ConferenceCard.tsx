import { Images } from '@app/components/images';
import { Image } from '@app/components/kit/Image';
import { color } from '@app/services/theme';
import { words } from '@app/services/tools/words';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import type { ConferenceItem } from '../conference';

interface ConferenceCardProps {
  conference: ConferenceItem;
  onPress: () => void;
}

export function ConferenceCard({ conference, onPress }: ConferenceCardProps) {
  const { name, image, startDate, endDate, city } = conference;
  return (
    <TouchableOpacity role="button" style={styles.card} onPress={onPress}>
      <Image
        source={image ? { uri: image } : Images.icon_meeting_default.source}
        defaultSource={Images.icon_banner.source}
        style={styles.cover}
      />
      <View style={styles.words}>
        <Text numberOfLines={2} style={styles.name}>
          {name}
        </Text>
        <View style={styles.facts}>
          <Image source={Images.kvzmeeting.source} style={styles.icon} />
          <Text style={styles.fact}>{words`${startDate}-${endDate}`}</Text>
          <View style={styles.gap} />
          <Image source={Images.kvzaddress.source} style={styles.icon} />
          <Text numberOfLines={1} style={styles.fact}>
            {city}
          </Text>
        </View>
      </View>
    </TouchableOpacity>
  );
}

const styles = StyleSheet.create({
  card: {
    marginHorizontal: 16,
    marginTop: 16,
    borderRadius: 8,
    overflow: 'hidden',
    backgroundColor: color.container,
  },
  cover: { width: '100%', aspectRatio: 16 / 9 },
  words: { padding: 12, gap: 8 },
  name: { fontSize: 16, lineHeight: 23, fontWeight: '500', color: color.textPrimary },
  facts: { flexDirection: 'row', alignItems: 'center' },
  icon: { width: 14, height: 14, marginRight: 4 },
  fact: { flexShrink: 1, fontSize: 12, lineHeight: 18, color: color.textLevel },
  gap: { flex: 1, minWidth: 12 },
});
