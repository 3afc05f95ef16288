import { Image } from '@app/components/kit/Image';
import { globals } from '@app/services/globals';
import { host, Platform } from '@app/services/native/host';
import type { BarStyle } from '@app/services/native/types';
import { color } from '@app/services/theme';
import { Component, isValidElement, type ReactNode } from 'react';
import {
  type ImageSourcePropType,
  type StyleProp,
  StyleSheet,
  Text,
  type TextStyle,
  TouchableOpacity,
  View,
  type ViewStyle,
} from 'react-native';
import { Images } from '../images';
import { web } from '../kit/web';

interface StatusBarRecord {
  barStyle?: BarStyle;
  /** No status bar and no room for it. */
  hidden?: boolean;
  backgroundColor?: string;
  /** Background of the room under the status bar. */
  tintColor?: string;
}

/** A button given as a plain record. */
interface ButtonDescriptor {
  title?: string;
  style?: StyleProp<ViewStyle>;
  handler?: () => void;
  disabled?: boolean;
  accessible?: boolean;
  accessibilityLabel?: string;
}

interface TitleRecord {
  title?: ReactNode;
  tintColor?: string;
  style?: StyleProp<TextStyle>;
}

interface BarOptions {
  tintColor?: string;
  leftButton?: ReactNode | ButtonDescriptor;
  rightButton?: ReactNode | ButtonDescriptor;
  statusBar?: StatusBarRecord;
  style?: StyleProp<ViewStyle>;
  containerStyle?: StyleProp<ViewStyle>;
  /** Leaves only the room under the status bar. */
  hideBar?: boolean;
  customtitle?: { view: ReactNode };
  /** Red dot on the right button. */
  newMsg?: boolean;
  /** Picture after the title that calls `onPressFun`. */
  isHasImage?: boolean;
  /** "toolNavBar": title and `navBarImg` are one button. */
  navBarType?: string;
  navBarImg?: { navBarImgSrc: ImageSourcePropType; styleImg?: any };
  onPressFun?: () => void;
}

interface NavigationBarProps extends BarOptions {
  title?: TitleRecord | ReactNode;
}

export interface NavBarOptions extends BarOptions {
  title?: ReactNode;
  titleColor?: string;
  titleStyle?: StyleProp<TextStyle>;
  hideBottomLine?: boolean;
}

const isDescriptor = (button: ReactNode | ButtonDescriptor): button is ButtonDescriptor =>
  typeof button === 'object' && button !== null && !isValidElement(button) && !Array.isArray(button);

/** Around a text, to the height of the bar. */
const ROOM = { top: 13, bottom: 13, left: 8, right: 8 };

function NavBarButton({ title = '', style, handler, ...rest }: ButtonDescriptor) {
  return (
    <TouchableOpacity
      role="button"
      hitSlop={ROOM}
      style={navBarStyles.navBarButton}
      onPress={handler ?? (() => {})}
      {...rest}
    >
      <View style={style}>
        <Text style={[navBarStyles.navBarButtonText, navBarStyles.accent]}>{title}</Text>
      </View>
    </TouchableOpacity>
  );
}

const renderButton = (button: ReactNode | ButtonDescriptor, edge: ViewStyle) =>
  isDescriptor(button) ? <NavBarButton {...button} style={[button.style, edge]} /> : button;

export class NavigationBar extends Component<NavigationBarProps> {
  componentDidMount() {
    const { barStyle, hidden, backgroundColor } = this.props.statusBar ?? {};
    const { StatusBar } = host;
    if (barStyle) StatusBar.setBarStyle(barStyle, true);
    StatusBar.setHidden(!!hidden, 'slide');
    if (Platform.OS !== 'android') return;
    // The bar lies over the page, which keeps room for it.
    StatusBar.setTranslucent(true);
    if (backgroundColor) StatusBar.setBackgroundColor(backgroundColor, false);
  }

  private renderTitleText({ title, tintColor, style }: TitleRecord) {
    if (typeof title !== 'string' && typeof title !== 'number') return title;
    return (
      <Text
        role="heading"
        numberOfLines={1}
        style={[styles.title, style, !!tintColor && { color: tintColor }]}
      >
        {title}
      </Text>
    );
  }

  private renderTitle() {
    const { title, customtitle, isHasImage, navBarType, navBarImg, onPressFun } = this.props;
    if (customtitle) return <View style={styles.titleLayer}>{customtitle.view}</View>;
    const text = typeof title === 'string' ? { title } : title;
    const record = !text || isValidElement(text) ? undefined : (text as TitleRecord);
    if (!record) return <View style={styles.viewTitle}>{title as ReactNode}</View>;
    const label = this.renderTitleText(record);
    if (isHasImage) {
      return (
        <View style={[styles.titleLayer, styles.row]}>
          {label}
          <TouchableOpacity
            role="button"
            aria-label="说明"
            hitSlop={13}
            onPress={onPressFun}
            style={styles.titleImage}
          >
            <Image {...Images.Rule_combinedShape} style={{ width: 18, height: 18 }} />
          </TouchableOpacity>
        </View>
      );
    }
    if (navBarType === 'toolNavBar') {
      return (
        <View style={styles.titleLayer}>
          <TouchableOpacity role="button" hitSlop={10} onPress={onPressFun} style={styles.row}>
            {label}
            {navBarImg && (
              <Image source={navBarImg.navBarImgSrc} style={[{ marginLeft: 5 }, navBarImg.styleImg]} />
            )}
          </TouchableOpacity>
        </View>
      );
    }
    return <View style={styles.titleLayer}>{label}</View>;
  }

  render() {
    const { containerStyle, tintColor, statusBar, hideBar, style, leftButton, rightButton, newMsg } =
      this.props;
    return (
      <View style={[containerStyle, !!tintColor && { backgroundColor: tintColor }]}>
        {!statusBar?.hidden && (
          <View style={{ height: globals.statusBarHeight, backgroundColor: statusBar?.tintColor }} />
        )}
        {!hideBar && (
          <View style={[styles.bar, { height: globals.navBarHeight }, style]}>
            <View style={styles.side}>{renderButton(leftButton, { marginLeft: 8 })}</View>
            {this.renderTitle()}
            <View style={[styles.side, styles.right]}>
              {renderButton(rightButton, { marginRight: 8 })}
              {newMsg && <View style={styles.dot} />}
            </View>
          </View>
        )}
      </View>
    );
  }
}

const centred = { alignItems: 'center', justifyContent: 'center' } as const;

export const navBarStyles = StyleSheet.create({
  navBarButton: { flexDirection: 'row', ...centred },
  navBarButtonText: { fontSize: 14, letterSpacing: 0.5 },
  accent: { color: color.primary },
});

const styles = StyleSheet.create({
  bar: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  // Both are as wide as the wider one, so that the title is in the middle, until a long one needs the room.
  side: { flexGrow: 1, flexBasis: 0, flexDirection: 'row', ...web({ minWidth: 'max-content' }) },
  right: { justifyContent: 'flex-end' },
  titleLayer: { flexShrink: 1, alignSelf: 'stretch', ...centred },
  viewTitle: { position: 'absolute', left: 0, right: 0, bottom: 7, alignItems: 'center' },
  row: { flexDirection: 'row', maxWidth: '100%', ...centred },
  title: { flexShrink: 1, fontSize: 17, letterSpacing: 0.5, color: '#333' },
  titleImage: { marginLeft: 10 },
  dot: {
    position: 'absolute',
    top: 10,
    right: 16,
    width: 4,
    height: 4,
    borderRadius: 4,
    backgroundColor: 'red',
  },
});
