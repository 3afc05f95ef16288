/*
 * Draws people as portraits with a shortened name underneath, wrapped into rows by the width of
 * each cell.
 */
import { Images } from '@app/components/images';
import { apiTableIndex } from '@app/services/api';
import { host } from '@app/services/native/host';
import { color } from '@app/services/theme';
import { StyleSheet, Text, View } from 'react-native';
import { type Participant, shortName } from './participants';

/** Up to ten people in rows of five. */
export function ParticipantPage({ people }: { people: Participant[] }) {
  // JSX needs the capital letter to take this for a component and not for a built-in element.
  const Picture = host.views.AutoRotateImageView;
  // People without a code get their index as key, since several empty keys would collide. The code
  // is encoded because it becomes part of a URL.
  return (
    <View style={styles.page}>
      {people.map(({ name, code = '' }, index) => (
        <View key={code || index} style={styles.person}>
          <Picture
            source={{ uri: apiTableIndex.CommonApi.getHeadUrl + encodeURIComponent(code) }}
            defaultSource={Images.ic_def_portrait.source}
            resizeMode="cover"
            style={styles.photo}
          />
          <Text numberOfLines={1} style={styles.name}>
            {shortName(name)}
          </Text>
        </View>
      ))}
    </View>
  );
}

/**
 * Five cells of 20% fill a row and the sixth wraps. The padding of a cell counts within its width,
 * so it does not upset this.
 */
const styles = StyleSheet.create({
  page: { flexDirection: 'row', flexWrap: 'wrap', paddingHorizontal: 8, paddingTop: 16, paddingBottom: 4 },
  person: { width: '20%', alignItems: 'center', marginBottom: 12, paddingHorizontal: 4 },
  photo: { width: 48, height: 48, borderRadius: 6 },
  name: { marginTop: 6, fontSize: 12, lineHeight: 16, color: color.textPrimary },
});
