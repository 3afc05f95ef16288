import { Images } from '@app/components/images';
import { Image } from '@app/components/kit/Image';
import { Platform } from '@app/services/native/host';
import { ColorData } from '@app/services/theme';
import dayjs from 'dayjs';
import { StyleSheet, Text, View } from 'react-native';
import { greetingDisplayName, UserPhoto, unit } from './person';

const HEIGHT = 540;
/** Size of the heading's words. */
const WORD = { width: 64, height: 34 };

/** The card of the first day and of the first three years. */
export function FirstYearsCard({ years }: { years: string | number }) {
  const onIos = Platform.OS === 'ios';
  return (
    <View style={[styles.card, { width: unit(350), height: unit(HEIGHT) }]}>
      <Image source={Images.position_bg.source} resizeMode="stretch" style={StyleSheet.absoluteFill} />
      <View style={[styles.info, { marginTop: unit((onIos ? 0.32 : 0.26) * HEIGHT) }]}>
        {Number(years) ? (
          <View style={styles.heading}>
            <Image source={Images.entry.source} style={WORD} />
            <Text style={[styles.number, styles.text]}>{years}</Text>
            <Image source={Images.entryYears.source} style={WORD} />
          </View>
        ) : (
          <Image source={Images.entry_happy.source} style={{ width: 128, height: 34 }} />
        )}
        <Text style={[styles.date, styles.text, { marginBottom: unit(16.2) }]}>
          {dayjs().format('YYYY年MM月DD日')}
        </Text>
        <UserPhoto size={60} />
        <Text numberOfLines={1} style={[styles.name, styles.text]}>
          {greetingDisplayName()}
        </Text>
      </View>
      <Image
        source={Images.kvz_lanfenglog.source}
        resizeMode="contain"
        style={{ width: 82, height: 25, marginTop: unit(onIos ? 35 : 25) }}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  card: { borderRadius: 30, overflow: 'hidden', alignItems: 'center' },
  info: { alignItems: 'center', maxWidth: '100%', paddingHorizontal: 24 },
  heading: { flexDirection: 'row', alignItems: 'center' },
  // The card is the same picture by day and by night.
  text: { color: ColorData.DAYDATA.textPrimary },
  number: {
    marginHorizontal: 5,
    fontSize: WORD.height * 1.3,
    lineHeight: WORD.height * 1.2,
    fontWeight: 'bold',
  },
  date: { marginTop: 15, fontSize: 16 },
  name: { marginTop: 15, fontSize: 18, fontWeight: '800' },
});
