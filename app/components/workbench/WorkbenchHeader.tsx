import { Image } from '@app/components/kit/Image';
import { elementOf } from '@app/components/kit/web';
import { eventBus } from '@app/services/events';
import { globals } from '@app/services/globals';
import { color } from '@app/services/theme';
import { createRef, type ReactNode } from 'react';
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
import { BasePage } from '../base';
import { ScrollingTitle } from './ScrollingTitle';
import { UserPhoto } from './UserPhoto';
import { WorkbenchSideMenu } from './WorkbenchSideMenu';

interface HeaderIcon {
  source: ImageSourcePropType;
  onPress?: () => void;
  style?: StyleProp<ImageStyle>;
  accessibilityLabel?: string;
}

interface WorkbenchHeaderProps {
  title?: ReactNode;
  /** The title is an element that is drawn as it is; centred only. */
  customTitle?: boolean;
  /** False: the title begins at the left and wanders when it does not fit. */
  centralizedTitle?: boolean;
  titleStyle?: StyleProp<TextStyle>;
  /** Buttons at the right; false keeps the place of one that the user does not have. */
  icons?: Array<HeaderIcon | false>;
  /** Of the row with portrait, icons and title. */
  style?: StyleProp<ViewStyle>;
  backgroundOpacity?: number;
  /** The side menu also lists the user's workbenches. */
  isShowWorkPlatform?: boolean;
}

/** Room that a title leaves at each side: for the portrait, and for the icons. */
function reserves(icons: number) {
  const right = 11 + 40 * icons + 4;
  return { left: 56, right, sides: Math.max(56, right) };
}

/** Top bar of the main tabs. The head photo opens the side menu. */
export class WorkbenchHeader extends BasePage<'main', WorkbenchHeaderProps> {
  private ground = createRef<View>();

  /** Lets a page change the ground while it scrolls, without drawing the header anew. */
  setNativeProps({ style }: { style?: StyleProp<ViewStyle> }) {
    const ground = elementOf(this.ground.current);
    if (ground) Object.assign(ground.style, StyleSheet.flatten(style));
  }

  private openMenu = () => {
    eventBus.emit('refreshWorkPlatform');
    globals.store.dispatch({
      type: 'showModal',
      modal: WorkbenchSideMenu,
      isShow: true,
      data: { isShowWorkPlatform: !!this.props.isShowWorkPlatform },
    });
  };

  private renderIcon = (icon: HeaderIcon | false, at: number) => {
    if (!icon) return <View key={at} style={styles.icon} />;
    return (
      <TouchableOpacity
        key={at}
        role="button"
        accessibilityLabel={icon.accessibilityLabel}
        onPress={icon.onPress}
        style={styles.icon}
      >
        <Image source={icon.source} style={[styles.iconImage, icon.style]} />
      </TouchableOpacity>
    );
  };

  private renderTitle(iconCount: number) {
    const { title, customTitle, centralizedTitle = true, titleStyle } = this.props;
    const { left, right, sides } = reserves(iconCount);
    const text = [styles.title, titleStyle];
    if (!centralizedTitle) {
      return (
        <View style={[styles.titleLayer, { left, right }]}>
          <ScrollingTitle title={title} style={text} />
        </View>
      );
    }
    return (
      <View style={[styles.titleLayer, styles.centred, { left: sides, right: sides }]}>
        {customTitle ? (
          title
        ) : (
          <Text numberOfLines={1} style={text}>
            {title}
          </Text>
        )}
      </View>
    );
  }

  render() {
    const { icons = [], style, backgroundOpacity = 1 } = this.props;
    const top = globals.statusBarHeight;
    return (
      <View style={{ height: 44 + top }}>
        <View
          ref={this.ground}
          style={[StyleSheet.absoluteFill, { backgroundColor: color.container, opacity: backgroundOpacity }]}
        />
        <View style={[styles.row, { top }, style]}>
          <TouchableOpacity role="button" accessibilityLabel="个人菜单" hitSlop={8} onPress={this.openMenu}>
            <UserPhoto size={32} radius={16} />
          </TouchableOpacity>
          <View style={{ flex: 1 }} />
          {icons.map(this.renderIcon)}
          {this.renderTitle(icons.length)}
        </View>
      </View>
    );
  }
}

const styles = StyleSheet.create({
  row: {
    position: 'absolute',
    bottom: 0,
    left: 0,
    right: 0,
    flexDirection: 'row',
    alignItems: 'center',
    paddingLeft: 16,
    paddingRight: 11,
  },
  icon: { width: 34, height: 34, marginLeft: 6, alignItems: 'center', justifyContent: 'center' },
  /** The pictures have no margin of their own. */
  iconImage: { width: 24, height: 24, resizeMode: 'contain' },
  titleLayer: { position: 'absolute', top: 0, bottom: 0, pointerEvents: 'box-none' },
  centred: { alignItems: 'center', justifyContent: 'center' },
  title: { fontSize: 16, fontWeight: 'bold', color: color.textPrimary },
});
