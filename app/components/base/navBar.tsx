import { Image } from '@app/components/kit/Image';
import { OtherConfig } from '@app/services/config/layout';
import { eventBus } from '@app/services/events';
import { globals } from '@app/services/globals';
import { host } from '@app/services/native/host';
import { services } from '@app/services/registry';
import { paletteOf } from '@app/services/router/sceneLook';
import { appStyles, color } from '@app/services/theme';
import type { ReactNode } from 'react';
import {
  type ImageSourcePropType,
  type ImageStyle,
  type StyleProp,
  StyleSheet,
  Text,
  TouchableOpacity,
  View,
  type ViewStyle,
} from 'react-native';
import { Images } from '../images';
import { keepsFocus } from '../kit/web';
import { iconName } from './iconNames';
import { type NavBarOptions, NavigationBar, navBarStyles } from './NavigationBar';

const { navBarTextDefaultColor: DARK, navBarRightTextDefaultColor: BLUE } = OtherConfig;
const TOUCH = 44;
/** Around a picture other than the arrow, which has room of its own. */
const MARGIN = 11;
/** What an image button lacks to the height of the bar. */
const ROOM = { top: 5, bottom: 5, left: 2, right: 3 };

interface LeftButtonOptions {
  nav_back?: { source: ImageSourcePropType };
  /** The text beside the arrow is a button of its own. */
  webView?: boolean;
  /** "default" keeps the picture's own colours. */
  navBackColor?: string;
  hideArrow?: boolean;
  title?: string;
  tintColor?: string;
  onPress?: () => void;
  updateStatusBar?: boolean;
  leftTextOnPress?: () => void;
  disabled?: boolean;
  width?: number;
  height?: number;
  style?: StyleProp<ViewStyle>;
  customImage?: ImageSourcePropType;
  customImageClick?: () => void;
  customImageWidth?: number;
  customImageHeight?: number;
}

interface ImageButton {
  source: ImageSourcePropType;
  /** For those who cannot see the picture; absent: told from its file. */
  label?: string;
  onPress?: () => void;
  style?: StyleProp<ViewStyle>;
  imageStyle?: StyleProp<ImageStyle>;
  disabled?: boolean;
  /** Of a button that switches something: whether that is on. */
  isPressed?: boolean;
  /** Leaves the keyboard with the field that the user writes in. */
  isForWriting?: boolean;
}

interface RightButtonOptions {
  title?: string | null;
  onPress?: () => void;
  color?: string;
  tintColor?: string;
  images?: ImageButton[];
  icons?: Array<{
    iconName: string;
    iconStyle?: string;
    onPress?: () => void;
    style?: StyleProp<ViewStyle>;
  }>;
  /** Nothing in the block answers a press. */
  disabled?: boolean;
  /** The text button alone takes no presses. */
  disable?: boolean;
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
  /** "arr": a text button and an image button, given in `arr`. */
  navType?: string;
  arr?: [{ title?: string; onPress?: () => void }, { image: ImageSourcePropType; onPress?: () => void }];
}

/** The usual way back. */
function setDefaultBack(updateStatusBar?: boolean) {
  if (updateStatusBar) host.StatusBar.setBarStyle(paletteOf().navBarType, true);
  try {
    if (globals.myActions.currentScene === 'workPassCard') eventBus.emit('refreshCard');
    services.router.jumpPop();
  } catch (error) {
    globals.publicToast.log(error);
  }
}

function usualBar() {
  const { container, navBarType } = paletteOf();
  return { hidden: false, backgroundColor: container, barStyle: navBarType };
}

export function renderNavBar(options: NavBarOptions = {}) {
  const {
    title,
    titleColor = color.textPrimary,
    titleStyle,
    tintColor = color.container,
    leftButton,
    rightButton = renderRightButton(),
    hideBottomLine = false,
    statusBar = usualBar(),
    style,
    ...rest
  } = options;
  return (
    <NavigationBar
      {...rest}
      title={{ title, tintColor: titleColor, style: titleStyle }}
      tintColor={tintColor}
      leftButton={leftButton || renderLeftButton()}
      rightButton={rightButton}
      statusBar={statusBar}
      style={[!hideBottomLine && styles.line, style]}
    />
  );
}

export function renderLeftButton(options: LeftButtonOptions = {}) {
  const { webView, hideArrow, title, onPress, updateStatusBar, customImage, width, height } = options;
  const tint = options.navBackColor ?? (webView ? BLUE : color.primary);
  const tintStyle = tint === 'default' ? undefined : { tintColor: tint };
  const arrow = options.nav_back ?? Images.icon_navBtn.nav_back;
  const goBack = onPress ?? (() => setDefaultBack(updateStatusBar));
  const text = title ? (
    <Text
      numberOfLines={1}
      style={[navBarStyles.navBarButtonText, { color: options.tintColor ?? (webView ? BLUE : DARK) }]}
    >
      {title}
    </Text>
  ) : null;
  return (
    <View style={[navBarStyles.navBarButton, { height: globals.navBarHeight }, options.style]}>
      <TouchableOpacity
        role="button"
        accessibilityLabel={hideArrow ? undefined : '返回'}
        disabled={options.disabled || (hideArrow && !title)}
        onPress={goBack}
        style={[navBarStyles.navBarButton, styles.arrowArea]}
      >
        {!hideArrow && (
          <Image
            source={arrow.source}
            style={[{ width: width ?? TOUCH, height: height ?? TOUCH }, tintStyle]}
          />
        )}
        {!webView && text}
      </TouchableOpacity>
      {webView && text && (
        <TouchableOpacity role="button" style={styles.fullHeight} onPress={options.leftTextOnPress}>
          {text}
        </TouchableOpacity>
      )}
      {customImage && (
        <TouchableOpacity
          role="button"
          aria-label={iconName(customImage)}
          style={[styles.fullHeight, { width: TOUCH }]}
          onPress={options.customImageClick}
        >
          <Image
            source={customImage}
            style={[
              styles.image,
              options.customImageWidth !== undefined && { width: options.customImageWidth, borderWidth: 0 },
              options.customImageHeight !== undefined && {
                height: options.customImageHeight,
                borderWidth: 0,
              },
              tintStyle,
            ]}
          />
        </TouchableOpacity>
      )}
    </View>
  );
}

function ImageBox({
  source,
  label,
  onPress,
  style,
  imageStyle,
  disabled,
  isPressed,
  isForWriting,
}: ImageButton) {
  const hasSize = StyleSheet.flatten(imageStyle)?.width !== undefined;
  const image = <Image source={source} style={[styles.image, hasSize && { borderWidth: 0 }, imageStyle]} />;
  if (disabled) return <View style={[styles.imageBox, style]}>{image}</View>;
  return (
    <TouchableOpacity
      role="button"
      aria-label={label ?? iconName(source)}
      aria-pressed={isPressed}
      hitSlop={ROOM}
      {...(isForWriting && keepsFocus)}
      style={[styles.imageBox, style]}
      onPress={onPress}
    >
      {image}
    </TouchableOpacity>
  );
}

function TextButton({
  title,
  onPress,
  color,
  disabled,
  inset = { paddingHorizontal: 16 },
}: {
  title?: string;
  onPress?: () => void;
  color: string;
  disabled?: boolean;
  inset?: ViewStyle;
}) {
  return (
    <TouchableOpacity role="button" style={[styles.fullHeight, inset]} disabled={disabled} onPress={onPress}>
      <Text style={[navBarStyles.navBarButtonText, { color }]}>{title}</Text>
    </TouchableOpacity>
  );
}

const block = ({ style, children }: RightButtonOptions, ...buttons: ReactNode[]) => (
  <View style={[navBarStyles.navBarButton, { height: globals.navBarHeight }, style]}>
    {buttons}
    {children}
  </View>
);

function pairBlock(options: RightButtonOptions, inset?: ViewStyle) {
  const [first, second] = options.arr!;
  return block(
    options,
    <ImageBox key="image" source={second.image} onPress={second.onPress} />,
    <TextButton
      key="text"
      {...first}
      color={options.tintColor ?? BLUE}
      disabled={options.disable}
      inset={inset}
    />,
  );
}

function rightParts({
  title,
  onPress,
  color,
  tintColor,
  images = [],
  disabled,
  disable,
}: RightButtonOptions) {
  const press = disabled ? undefined : onPress;
  return {
    images: images.map((image, at) => (
      <ImageBox key={`image${at}`} {...image} disabled={image.disabled || disabled} />
    )),
    text: title ? (
      <TextButton
        key="text"
        title={title}
        onPress={press}
        color={color ?? tintColor ?? BLUE}
        disabled={disable}
      />
    ) : null,
  };
}

export function renderRightButton(options: RightButtonOptions = {}) {
  if (options.navType === 'arr' && options.arr) return pairBlock(options);
  const { images, text } = rightParts(options);
  const icons = options.icons?.map(({ iconName, iconStyle = BLUE, onPress, style }, at) => (
    <TouchableOpacity
      key={`icon${at}`}
      style={[styles.imageBox, style]}
      onPress={options.disabled ? undefined : onPress}
    >
      <Text style={{ fontSize: 20, color: iconStyle }}>{iconName}</Text>
    </TouchableOpacity>
  ));
  return block(options, icons, images, text);
}

/** The text button comes before the image buttons. */
export function renderRightButton2(options: RightButtonOptions = {}) {
  if (options.navType === 'arr' && options.arr) return pairBlock(options, { padding: 16 });
  const { images, text } = rightParts(options);
  return block(options, text, images);
}

export const navBarUtils = { renderNavBar, renderLeftButton, renderRightButton, renderRightButton2 };

const centred = { alignItems: 'center', justifyContent: 'center' } as const;

const styles = StyleSheet.create({
  arrowArea: { minWidth: TOUCH, height: TOUCH },
  fullHeight: { height: '100%', ...centred },
  imageBox: { width: 35, height: 35, marginRight: 5, ...centred },
  image: { width: TOUCH, height: TOUCH, borderWidth: MARGIN, borderColor: 'transparent' },
  line: { borderBottomWidth: appStyles.cssSize.minSize, borderBottomColor: color.colorTabLine },
});
