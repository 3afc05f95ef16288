import { alert } from '@app/components/kit/alert';
import { Image } from '@app/components/kit/Image';
import { appStyles, color } from '@app/services/theme';
import {
  type ImageSourcePropType,
  type StyleProp,
  StyleSheet,
  Text,
  TouchableOpacity,
  View,
  type ViewStyle,
} from 'react-native';

interface IconButton {
  name: string;
  /** Where the picture stands; absent: the name is alone. */
  imageType?: 'left' | 'right';
  imageSource?: ImageSourcePropType;
}

interface IconButtonBarProps {
  data?: readonly IconButton[];
  listStyle?: StyleProp<ViewStyle>;
}

export const IconButtonBar = ({ data = [], listStyle }: IconButtonBarProps) => (
  <View style={[styles.bar, listStyle]}>
    {data.map(({ name, imageType, imageSource }) => (
      <View key={name} style={styles.cell}>
        <IconTextButton
          name={name}
          buttonStyle={imageType}
          image={imageSource}
          clickButton={(pressed) => alert(null, pressed)}
        />
        <View style={[styles.divider, { width: appStyles.cssSize.minSize }]} />
      </View>
    ))}
  </View>
);

interface IconTextButtonProps {
  name: string;
  buttonStyle?: IconButton['imageType'];
  image?: ImageSourcePropType;
  clickButton?: (name: string) => void;
}

const IconTextButton = ({ name, buttonStyle, image, clickButton }: IconTextButtonProps) => (
  <TouchableOpacity
    role="button"
    style={[styles.button, buttonStyle === 'right' && { flexDirection: 'row-reverse' }]}
    onPress={() => clickButton?.(name)}
  >
    {buttonStyle && image ? <Image source={image} style={styles.icon} /> : null}
    <Text style={styles.name}>{name}</Text>
  </TouchableOpacity>
);

const styles = StyleSheet.create({
  bar: {
    height: 44,
    marginHorizontal: 16,
    flexDirection: 'row',
    borderRadius: 4,
    backgroundColor: color.container,
  },
  cell: { flex: 1, flexDirection: 'row' },
  divider: { marginVertical: 8, backgroundColor: color.divider },
  button: { flex: 1, gap: 8, flexDirection: 'row', alignItems: 'center', justifyContent: 'center' },
  icon: { width: 16, height: 16, resizeMode: 'contain' },
  name: { fontSize: 14, color: color.textPrimary },
});
