import { DividerLine } from '@app/components/formRow';
import { Images } from '@app/components/images';
import { Image } from '@app/components/kit/Image';
import { color } from '@app/services/theme';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import type { SportDepartment } from '../records';

interface DepartmentRowsProps {
  departments: readonly SportDepartment[];
  chosen?: SportDepartment;
  rowHeight: number;
  onPress: (department: SportDepartment) => void;
}

/** The user's departments, to choose the one that is ranked. */
export const DepartmentRows = ({ departments, chosen, rowHeight, onPress }: DepartmentRowsProps) =>
  departments.map((department, at) => {
    const isChosen = department.departmentId === chosen?.departmentId;
    return (
      <View key={department.departmentId}>
        {at > 0 && <DividerLine style={styles.line} />}
        <TouchableOpacity
          role="radio"
          aria-checked={isChosen}
          style={[styles.row, { minHeight: rowHeight }]}
          onPress={() => onPress(department)}
        >
          <Text numberOfLines={1} style={[styles.name, isChosen && styles.chosen]}>
            {department.departmentName}
          </Text>
          {isChosen && <Image source={Images.ic_travelAffirm.source} style={styles.tick} />}
        </TouchableOpacity>
      </View>
    );
  });

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', paddingHorizontal: 16 },
  name: {
    flexGrow: 1,
    flexShrink: 1,
    marginRight: 12,
    fontSize: 14,
    lineHeight: 20,
    color: color.textPrimary,
  },
  chosen: { color: color.primary },
  tick: { width: 18, height: 18 },
  line: { marginLeft: 16 },
});
