import { pictureFile } from '@app/components/images';
import { Image } from '@app/components/kit/Image';
import type { AppMenuItem } from '@app/services/appMenus';
import { color } from '@app/services/theme';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';

const usualIcon = pictureFile('commonWork/default_rec_icon.png');

interface RecommendedAppsProps {
  /** Absent: its place is kept. */
  apps?: AppMenuItem[];
  onOpen: (app: AppMenuItem) => void;
}

/** Row of large pictures under the banner. */
export function RecommendedApps({ apps, onOpen }: RecommendedAppsProps) {
  return (
    <View style={styles.row}>
      {apps?.map((app, at) => (
        <TouchableOpacity key={app.code ?? at} role="button" style={styles.cell} onPress={() => onOpen(app)}>
          <Image source={app.generaIco ? { uri: app.generaIco } : usualIcon} style={styles.icon} />
          <Text numberOfLines={1} style={styles.name}>
            {app.name}
          </Text>
        </TouchableOpacity>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { minHeight: 89, marginTop: 12, paddingHorizontal: 8, flexDirection: 'row' },
  cell: { flex: 1, minWidth: 0, alignItems: 'center' },
  icon: { width: 64, height: 64 },
  name: { maxWidth: '100%', marginTop: 6, fontSize: 13, lineHeight: 18, color: color.textPrimary },
});
