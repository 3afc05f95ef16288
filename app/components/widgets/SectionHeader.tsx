import { color } from '@app/services/theme';
import { StyleSheet, Text, View } from 'react-native';

interface SectionHeaderProps {
  title?: string;
  height?: number;
  backgroundColor?: string;
}

/** Strip between groups of rows, with or without a caption. */
export function SectionHeader({ title = '', height = 10, backgroundColor }: SectionHeaderProps) {
  return (
    <View style={{ height, backgroundColor, justifyContent: 'center' }}>
      {title ? <Text style={styles.note}>{` ${title} `}</Text> : null}
    </View>
  );
}

const styles = StyleSheet.create({
  note: { fontSize: 10, color: color.textSecondary },
});
