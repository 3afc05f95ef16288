import { Images, type Picture } from '@app/components/images';
import { Image } from '@app/components/kit/Image';
import { color } from '@app/services/theme';
import type { Ref } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { type BusinessCardRecord, styleOf } from './record';

/** The card as it would be printed, by night, too. */
export function CardFace({ card, width, ref }: { card: BusinessCardRecord; width: number; ref?: Ref<View> }) {
  const { logo, footer } = styleOf(card);
  const { profession_OutName, appoint_OutName, project_OutName, projectFlockName } = card;
  const titles = [profession_OutName, appoint_OutName, project_OutName].filter(Boolean);
  // There is no room for a fourth one.
  if (projectFlockName && titles.length < 3) titles.push(projectFlockName);
  return (
    <View ref={ref} {...{ dataSet: { look: 'day' } }} style={[styles.card, { width }]}>
      <Image source={footer.source} style={[styles.footer, { width }]} />
      <Image source={logo.source} style={styles.logo} />
      {card.name && <Text style={styles.name}>{card.name}</Text>}
      {card.company && <Text style={styles.company}>{card.company}</Text>}
      {titles.map((title, at) => (
        <Text key={at} style={styles.title}>
          {title}
        </Text>
      ))}
      <View style={styles.contacts}>
        <Contact icon={Images.icon_sj} texts={[card.mobile]} />
        <Contact icon={Images.icon_dh} texts={card.phone} />
        <Contact icon={Images.icon_yj} texts={[card.email]} />
        <Contact icon={Images.icon_dz} texts={card.address} />
      </View>
    </View>
  );
}

const Contact = ({ icon, texts = [] }: { icon: Picture; texts?: readonly (string | undefined)[] }) =>
  texts.map(
    (text, at) =>
      text && (
        <View key={at} style={styles.contact}>
          <Image source={icon.source} style={styles.icon} />
          <Text style={styles.text}>{text}</Text>
        </View>
      ),
  );

const FOOTER = 80;
const styles = StyleSheet.create({
  card: {
    minHeight: 320,
    paddingTop: 24,
    paddingHorizontal: 24,
    paddingBottom: FOOTER + 8,
    overflow: 'hidden',
    backgroundColor: color.container,
  },
  footer: { position: 'absolute', left: 0, bottom: 0, height: FOOTER },
  logo: { width: 150, height: 44, marginBottom: 16, resizeMode: 'contain' },
  name: { marginBottom: 4, fontSize: 22, lineHeight: 30, fontWeight: 'bold', color: color.textPrimary },
  company: { marginBottom: 6, fontSize: 14, lineHeight: 20, color: color.textSecondary },
  title: { fontSize: 13, lineHeight: 20, color: color.textPrimary },
  contacts: { marginTop: 12, gap: 6 },
  contact: { flexDirection: 'row', alignItems: 'flex-start' },
  icon: { width: 16, height: 16, marginTop: 1, marginRight: 8, resizeMode: 'contain' },
  text: { flex: 1, fontSize: 12, lineHeight: 18, color: color.textPrimary },
});
