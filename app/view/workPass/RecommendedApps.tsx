import { appStyles } from '@app/services/theme';
import { Image, StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import type { AppMenuItem } from './menuStore';

interface Props {
  apps: AppMenuItem[];
  open: (app: AppMenuItem) => void;
}

/** Row of the apps that the server recommends. */
export function RecommendedApps({ apps, open }: Props) {
  if (apps.length === 0) return null;
  return (
    <View style={styles.row}>
      {apps.map((app, at) => (
        <TouchableOpacity key={app.code ?? at} role="button" style={styles.app} onPress={() => open(app)}>
          <Image
            source={{ uri: app.generaIco || '/images/commonWork/default_rec_icon.png' }}
            style={styles.icon}
          />
          <Text numberOfLines={1} style={[styles.name, { color: appStyles.color.textPrimary }]}>
            {app.name}
          </Text>
        </TouchableOpacity>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { height: 89, marginTop: 8, flexDirection: 'row', justifyContent: 'space-evenly' },
  app: { width: 80, alignItems: 'center' },
  icon: { width: 64, height: 64 },
  name: { marginTop: 6, fontSize: 12 },
});
