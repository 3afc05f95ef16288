import type { PictureSource } from '@app/components/images';
import { Image } from '@app/components/kit/Image';
import { color } from '@app/services/theme';
import { today } from '@app/services/tools/days';
import { StyleSheet, Text, View } from 'react-native';
import { greetingDisplayName, UserPhoto, unit } from './person';

/** The card that is shared: a picture of the season, and who is greeted. */
export function BirthdayCard({ bg_img }: { bg_img: PictureSource }) {
  return (
    <View style={[styles.card, { width: unit(330), height: unit(540) }]}>
      <Image source={bg_img} resizeMode="stretch" style={styles.picture} />
      <View style={styles.ground} />
      <View style={[styles.person, { top: unit(0.65 * 540 - 36) - 21 }]}>
        <View style={styles.photo}>
          <View style={styles.ring}>
            <UserPhoto size={unit(76)} />
          </View>
          <Image source={{ uri: '/images/birthdayRemind/headMark.png' }} style={styles.mark} />
        </View>
        <Text numberOfLines={1} style={styles.text}>
          {greetingDisplayName()}
        </Text>
        <Text style={styles.text}>生日快乐</Text>
        <Text style={[styles.text, { fontSize: 14 }]}>{today()}</Text>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  card: { borderRadius: 30, overflow: 'hidden', alignItems: 'center' },
  picture: { width: '100%', height: '65%' },
  ground: {
    width: '100%',
    height: '35%',
    backgroundColor: '#fff',
    borderBottomLeftRadius: 20,
    borderBottomRightRadius: 20,
  },
  person: { position: 'absolute', alignItems: 'center', maxWidth: '100%', paddingHorizontal: 16 },
  photo: { paddingTop: 21, paddingHorizontal: 16 },
  ring: { padding: 2, borderRadius: 60, backgroundColor: '#fff' },
  mark: { position: 'absolute', top: 4, left: 6, width: 44, height: 44 },
  text: { marginTop: 8, fontSize: 16, fontWeight: '700', color: color.birthdayText },
});
