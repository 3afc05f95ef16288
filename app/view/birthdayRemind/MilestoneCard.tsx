import { Image } from '@app/components/kit/Image';
import { Platform } from '@app/services/native/host';
import { ColorData } from '@app/services/theme';
import dayjs from 'dayjs';
import { StyleSheet, Text, View } from 'react-native';
import type { AnniversaryDesign } from './anniversaryDesigns';
import { greetingDisplayName, UserPhoto, unit } from './person';

/** The card from the fourth year on. It looks the same by day and by night, and so do its colours. */
export function MilestoneCard({ design, years }: { design: AnniversaryDesign; years: string | number }) {
  const { width, height, yearsFirst, photoTop, nameTop, yearTop, numberSize = 70 } = design;
  const color = { color: ColorData.DAYDATA[design.nameColor] as string };
  const yearColor = { color: ColorData.DAYDATA[design.yearColor] as string };
  const yearLine = (
    <View key="years" style={[styles.years, { marginTop: yearTop[Platform.OS === 'ios' ? 1 : 0] }]}>
      <Text style={[styles.word, yearColor]}>入职</Text>
      <Text style={[styles.number, yearColor, { fontSize: numberSize, lineHeight: numberSize * 1.1 }]}>
        {years}
      </Text>
      <Text style={[styles.word, yearColor]}>周年</Text>
    </View>
  );
  const person = (
    <View key="person" style={[styles.person, { marginTop: unit(photoTop) }]}>
      <UserPhoto size={50} />
      <Text numberOfLines={1} style={[styles.name, color, { marginTop: nameTop }]}>
        {greetingDisplayName()}
      </Text>
      <Text style={[styles.date, color]}>{dayjs().format('YYYY年MM月DD日')}</Text>
    </View>
  );
  return (
    <View style={{ width: unit(width), height: unit(height) }}>
      <Image source={design.picture.source} resizeMode="stretch" style={StyleSheet.absoluteFill} />
      {yearsFirst ? [yearLine, person] : [person, yearLine]}
    </View>
  );
}

const styles = StyleSheet.create({
  person: { alignItems: 'center', paddingHorizontal: 24 },
  name: { fontSize: 14, fontWeight: '800' },
  date: { marginTop: 6, fontSize: 13 },
  years: { flexDirection: 'row', alignItems: 'baseline', justifyContent: 'center' },
  word: { fontSize: 20, fontWeight: '800' },
  number: { marginHorizontal: 5, fontWeight: '800' },
});
