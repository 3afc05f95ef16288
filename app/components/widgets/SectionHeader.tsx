import { appStyles } from '@app/services/theme';
import { Text, View } from 'react-native';

interface SectionHeaderProps {
  title?: string;
  height?: number;
  backgroundColor?: string;
}

/** Strip between groups of rows, with or without a caption. */
export function SectionHeader({ title = '', height = 10, backgroundColor }: SectionHeaderProps) {
  return (
    <View style={{ height, backgroundColor, justifyContent: 'center' }}>
      {title ? (
        <Text style={{ fontSize: 10, color: appStyles.color.textSecondary }}>{` ${title} `}</Text>
      ) : null}
    </View>
  );
}
