import { Images } from '@app/components/images';
import { Image } from '@app/components/kit/Image';
import { globals } from '@app/services/globals';
import { color } from '@app/services/theme';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import type { MeetingFilter } from '../meetingFilter';

interface CombinationMarksProps {
  groups: readonly MeetingFilter[];
  /** Name of the marked one. */
  selected?: string;
  onSelect: (group: MeetingFilter) => void;
}

/** The user's own combinations of choices. */
export function CombinationMarks({ groups, selected, onSelect }: CombinationMarksProps) {
  const { commonGroup, unAddCommonGroup } = globals.strings.MeetingRoom;
  return (
    <View style={styles.section}>
      <Text style={styles.text}>{commonGroup}</Text>
      {groups.length ? (
        <View style={styles.groups}>
          {groups.map((group) => {
            const isMarked = group.group === selected;
            return (
              <TouchableOpacity
                key={group.group}
                role="checkbox"
                aria-checked={isMarked}
                style={styles.group}
                onPress={() => onSelect(group)}
              >
                <Image
                  source={(isMarked ? Images.ic_groupSelected : Images.ic_groupSelect).source}
                  style={styles.mark}
                />
                <Text style={styles.groupText}>{group.group}</Text>
              </TouchableOpacity>
            );
          })}
        </View>
      ) : (
        <Text style={styles.note}>{unAddCommonGroup}</Text>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  section: { paddingHorizontal: 16, paddingVertical: 10, gap: 10, backgroundColor: color.container },
  groups: { flexDirection: 'row', flexWrap: 'wrap', columnGap: 20 },
  group: { minHeight: 36, maxWidth: '100%', flexDirection: 'row', alignItems: 'center', gap: 6 },
  mark: { width: 20, height: 20 },
  text: { fontSize: 15, color: color.textPrimary },
  groupText: { flexShrink: 1, fontSize: 14, color: color.textPrimary },
  note: { fontSize: 13, color: color.textSecondary },
});
