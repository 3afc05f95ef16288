import { defaultAppIcon, getAppIcon } from '@app/components/appIcons';
import { Image } from '@app/components/kit/Image';
import { color } from '@app/services/theme';
import { type ImageSourcePropType, StyleSheet, Text, View } from 'react-native';

/** What the widgets of an app need to know of it. */
export interface AppItem {
  code?: string;
  name?: string;
  appKey?: string;
  /** Picture of the server; the app's own one stands in until it is there. */
  icoUrl?: string;
  /** Label picture over the icon's corner. */
  recommendIco?: string;
}

interface AppIconProps {
  item: AppItem;
  size?: number;
  /** Takes the place of every other picture. */
  source?: ImageSourcePropType;
  badge?: number;
}

/** Icon of an app with its label and the number of what is new in it. */
export function AppIcon({ item, size = 40, source, badge = 0 }: AppIconProps) {
  const own = getAppIcon(item) ?? defaultAppIcon;
  const picture = source ?? (item.icoUrl ? { uri: item.icoUrl } : own);
  return (
    <View style={{ width: size, height: size }}>
      <Image
        source={picture}
        defaultSource={own}
        resizeMode="contain"
        style={{ width: size, height: size, borderRadius: size / 4 }}
      />
      {item.recommendIco ? <Image source={{ uri: item.recommendIco }} style={styles.label} /> : null}
      {badge > 0 ? (
        <View style={styles.badge}>
          <Text style={styles.count}>{badge > 99 ? '99+' : badge}</Text>
        </View>
      ) : null}
    </View>
  );
}

const styles = StyleSheet.create({
  label: { position: 'absolute', top: 0, left: 0, width: 14, height: 22 },
  badge: {
    position: 'absolute',
    top: -5,
    // Grows to the right, so that a long number leaves the icon free.
    left: '76%',
    height: 14,
    minWidth: 14,
    paddingHorizontal: 3,
    borderRadius: 7,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: color.colorAlertButton,
  },
  count: { fontSize: 10, lineHeight: 14, color: color.textPureWhite },
});

export const NAME_SIZE = 11;
/** How large the name under an icon may get: two apps may differ in the last characters. */
export const nameScale = (room: number, name = '') =>
  Math.max(1, room / (Math.max(4, name.length) * NAME_SIZE));
