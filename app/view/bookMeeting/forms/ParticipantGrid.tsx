import { Avatar } from '@app/components/addressBook/Avatar';
import { jumpToPage } from '@app/services/router/jumpToPage';
import { color } from '@app/services/theme';
import { withoutBrackets } from '@app/services/tools/plainName';
import { Dimensions, StyleSheet, Text, TouchableOpacity, View } from 'react-native';

export interface Participant {
  code: string;
  name: string;
}

interface ParticipantGridProps {
  data?: readonly Participant[];
  /** "allShow": everybody, however many. */
  displayType?: 'allShow';
}

const FIRST = 9;

/** Faces of who takes part. A tap opens the colleague's card. */
export function PersonViewComponent({ data = [], displayType }: ParticipantGridProps) {
  const size = (Dimensions.get('window').width - 32 - 120) / 5;
  const isCut = data.length > FIRST && displayType !== 'allShow';
  return (
    <View style={styles.grid}>
      {(isCut ? data.slice(0, FIRST) : data).map((person) => (
        <TouchableOpacity
          key={person.code}
          role="button"
          style={{ width: size }}
          onPress={() => jumpToPage('addressBookDetail', { title: '个人详情', canshu: person.code })}
        >
          <Avatar id={person.code} size={size} radius={4} />
          <View style={styles.wider}>
            <Text numberOfLines={1} style={styles.name}>
              {withoutBrackets(person.name)}
            </Text>
          </View>
        </TouchableOpacity>
      ))}
      {isCut && (
        <TouchableOpacity
          role="button"
          style={{ width: size }}
          onPress={() => jumpToPage('displayAllParticipant', { data })}
        >
          <View style={[styles.all, { width: size, height: size }]}>
            <Text style={styles.note}>•••</Text>
          </View>
          <Text style={styles.name}>全部</Text>
        </TouchableOpacity>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  grid: {
    paddingHorizontal: 16,
    paddingVertical: 15,
    flexDirection: 'row',
    flexWrap: 'wrap',
    columnGap: 30,
    rowGap: 10,
    backgroundColor: color.container,
  },
  // Into the gaps: on narrow phones a name is wider than its face.
  wider: { marginHorizontal: -12 },
  name: { marginTop: 4, fontSize: 12, lineHeight: 17, textAlign: 'center', color: color.textPrimary },
  all: {
    borderRadius: 4,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: color.colorBgGray,
  },
  note: { fontSize: 18, color: color.textSecondary },
});
