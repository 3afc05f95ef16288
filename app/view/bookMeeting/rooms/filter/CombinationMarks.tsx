import { Images } from '@app/components/images';
import { Image } from '@app/components/kit/Image';
import { globals } from '@app/services/globals';
import { appStyles } from '@app/services/theme';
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
  const { color } = appStyles;
  const { commonGroup, unAddCommonGroup } = globals.strings.MeetingRoom;
  return (
    <View style={[styles.section, { backgroundColor: color.container }]}>
      <Text style={{ fontSize: 15, color: color.textPrimary }}>{commonGroup}</Text>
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
                <Text style={{ flexShrink: 1, fontSize: 14, color: color.textPrimary }}>{group.group}</Text>
              </TouchableOpacity>
            );
          })}
        </View>
      ) : (
        <Text style={{ fontSize: 13, color: color.textSecondary }}>{unAddCommonGroup}</Text>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  section: { paddingHorizontal: 16, paddingVertical: 10, gap: 10 },
  groups: { flexDirection: 'row', flexWrap: 'wrap', columnGap: 20 },
  group: { minHeight: 36, maxWidth: '100%', flexDirection: 'row', alignItems: 'center', gap: 6 },
  mark: { width: 20, height: 20 },
});
