import { Image } from '@app/components/kit/Image';
import { color } from '@app/services/theme';
import {
  type ImageSourcePropType,
  type ImageStyle,
  type StyleProp,
  StyleSheet,
  Text,
  type TextStyle,
  TouchableOpacity,
  View,
  type ViewStyle,
} from 'react-native';
import { BaseComponent } from '../base';

interface ImageTextButtonProps {
  image?: ImageSourcePropType;
  text?: string;
  handler?: () => void;
  style?: StyleProp<ViewStyle>;
  imgStyle?: StyleProp<ImageStyle>;
  tvStyle?: StyleProp<TextStyle>;
}

export class ImageTextButton extends BaseComponent<ImageTextButtonProps> {
  private renderText(padding = 0) {
    const { text, tvStyle } = this.props;
    return (
      <View style={[styles.textBox, { padding }]}>
        <Text style={[styles.link, tvStyle]}>{text}</Text>
      </View>
    );
  }

  render() {
    const { image, text, handler, style, imgStyle } = this.props;
    if (!image) {
      return (
        <TouchableOpacity role="button" onPress={handler} style={style}>
          {this.renderText(10)}
        </TouchableOpacity>
      );
    }
    return (
      <TouchableOpacity
        role="button"
        onPress={handler}
        style={[{ alignItems: 'center', flexDirection: text ? 'row' : 'column' }, style]}
      >
        <View style={styles.imageBox}>
          <Image source={image} style={[styles.image, imgStyle]} />
        </View>
        {text ? this.renderText() : null}
      </TouchableOpacity>
    );
  }
}

const styles = StyleSheet.create({
  textBox: { height: 40, alignItems: 'center', justifyContent: 'center' },
  imageBox: { width: 36, height: 36, alignItems: 'center', justifyContent: 'center' },
  image: { width: 18, height: 18, resizeMode: 'contain' },
  link: { fontSize: 16, color: color.colorBlueMain },
});
