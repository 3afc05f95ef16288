import { color } from '@app/services/theme';
import { StyleSheet, Text, TouchableOpacity } from 'react-native';
import type { ProjectFiling } from '../filings';

interface ProjectFilingRowProps {
  filing: Partial<ProjectFiling>;
  onPress: () => void;
}

export function ProjectFilingRow({ filing, onPress }: ProjectFilingRowProps) {
  const { projectName, projectOfProvince, projectOfCity, projectDetailAddress } = filing;
  return (
    <TouchableOpacity role="button" style={styles.row} onPress={onPress}>
      <Text style={styles.name}>{projectName}</Text>
      <Text style={styles.address}>
        {[projectOfProvince, projectOfCity, projectDetailAddress].map((part) => part ?? '').join('  ')}
      </Text>
    </TouchableOpacity>
  );
}

const styles = StyleSheet.create({
  row: {
    minHeight: 68,
    marginBottom: 1,
    paddingHorizontal: 16,
    paddingVertical: 12,
    gap: 4,
    backgroundColor: color.container,
  },
  name: { fontSize: 14, lineHeight: 22, color: color.textPrimary },
  address: { fontSize: 12, lineHeight: 18, color: color.textSecondary },
});
