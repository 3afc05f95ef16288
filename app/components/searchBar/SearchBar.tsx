import { Image } from '@app/components/kit/Image';
import { OtherConfig } from '@app/services/config/layout';
import { globals } from '@app/services/globals';
import { host } from '@app/services/native/host';
import { appStyles, color } from '@app/services/theme';
import { createRef } from 'react';
import {
  type ImageSourcePropType,
  type ImageStyle,
  type ReturnKeyTypeOptions,
  type StyleProp,
  StyleSheet,
  Text,
  type TextInput,
  type TextStyle,
  TouchableOpacity,
  View,
  type ViewStyle,
} from 'react-native';
import { BaseComponent } from '../base';
import { afterInteractions, type Deferred } from '../kit/afterInteractions';
import { SearchInput } from '../kit/SearchInput';
import { elementOf, keepsFocus } from '../kit/web';

export interface SearchBarProps {
  placeholder: string;
  value?: string;
  /** Also called with an empty text by the clear button. */
  onChangeText: (text: string) => void;
  /** A search calls `searchContent`, then `onSearch`. */
  onSearch?: () => void;
  searchContent?: () => void;
  /** Text on the right, 搜索 unless stated; with an empty one there is no button. */
  btnContent?: string;
  /** Takes the place of the search when the text on the right is pressed. */
  btnClick?: () => void;
  btnTextColor?: string;
  btnFontStyle?: StyleProp<TextStyle>;
  /** Takes the place of closing the scene. */
  back?: () => void;
  backImage?: ImageSourcePropType;
  backImageStyle?: StyleProp<ImageStyle>;
  hideBackIcon?: boolean;
  /** A little room in place of the back button. */
  popButton?: boolean;
  hideSearchIcon?: boolean;
  maxLength?: number;
  returnKeyType?: ReturnKeyTypeOptions;
  autoFocus?: boolean;
  onFocus?: () => void;
  /** A finger comes down anywhere on the field. */
  onClick?: () => void;
  /** A search for nothing is allowed. */
  notRestrictedSpace?: boolean;
  /** Nothing lies above it: it leaves room for the clock. */
  isTop?: boolean;
  containerStyle?: StyleProp<ViewStyle>;
  contentStyle?: StyleProp<ViewStyle>;
}

const LONGEST = 500;
const SEARCH = '搜索';

/** Search header in place of the navigation bar; the screen owns the text and does the search. */
export class SearchBar extends BaseComponent<SearchBarProps> {
  private input = createRef<TextInput>();
  private focusing?: Deferred;

  componentDidMount() {
    if (!this.props.autoFocus) return;
    // A field that takes the focus while its page slides in would pull the page to its place.
    this.focusing = afterInteractions(() => elementOf(this.input.current)?.focus({ preventScroll: true }));
  }

  componentWillUnmount() {
    this.focusing?.cancel();
  }

  private search = () => {
    const { value, notRestrictedSpace, searchContent, onSearch } = this.props;
    host.Keyboard.dismiss();
    if (!value?.trim() && !notRestrictedSpace) return this.toast('请输入搜索内容');
    searchContent?.();
    onSearch?.();
  };

  private pressButton = () => {
    const { btnClick } = this.props;
    if (!btnClick) return this.search();
    host.Keyboard.dismiss();
    btnClick();
  };

  private touched = () => {
    this.props.onClick?.();
    return false;
  };

  private renderBack() {
    const { popButton, back, backImage, backImageStyle, hideBackIcon } = this.props;
    if (popButton) return <View style={{ width: 16 }} />;
    const source = backImage ?? (hideBackIcon ? undefined : this.Images.icon_navBtn.nav_back.source);
    return (
      <TouchableOpacity
        role="button"
        aria-label="返回"
        style={styles.back}
        onPress={back ?? (() => this.router.jumpPop())}
      >
        {source && <Image source={source} style={[styles.backImage, backImageStyle]} />}
      </TouchableOpacity>
    );
  }

  private renderField() {
    const { value, hideSearchIcon, maxLength = LONGEST, returnKeyType = 'search', ...props } = this.props;
    return (
      <View style={[styles.field, props.contentStyle]} onStartShouldSetResponderCapture={this.touched}>
        {!hideSearchIcon && <Image source={this.Images.graySearch_icon.source} style={styles.icon} />}
        <SearchInput
          ref={this.input}
          style={[styles.input, hideSearchIcon && { marginLeft: 5 }]}
          placeholder={props.placeholder}
          // A lighter grey can't be read on the field's own.
          placeholderTextColor={color.textSecondary}
          value={value}
          onChangeText={props.onChangeText}
          onSubmitEditing={this.search}
          onFocus={props.onFocus}
          maxLength={maxLength}
          returnKeyType={returnKeyType}
        />
        {value ? (
          <TouchableOpacity
            role="button"
            aria-label="清除"
            {...keepsFocus}
            style={styles.clear}
            onPress={() => props.onChangeText('')}
          >
            <Image source={this.Images.icon_search_clear.source} style={{ width: 16, height: 16 }} />
          </TouchableOpacity>
        ) : null}
      </View>
    );
  }

  render() {
    const { btnContent = SEARCH, btnTextColor = color.primary, btnFontStyle } = this.props;
    const { isTop, containerStyle } = this.props;
    const above = isTop ? globals.statusBarHeight : 0;
    return (
      <View
        style={[styles.bar, { height: OtherConfig.navBarHeight + above, paddingTop: above }, containerStyle]}
      >
        {this.renderBack()}
        {this.renderField()}
        {btnContent ? (
          <TouchableOpacity role="button" style={styles.action} onPress={this.pressButton}>
            <Text style={[styles.actionText, { color: btnTextColor }, btnFontStyle]}>{btnContent}</Text>
          </TouchableOpacity>
        ) : (
          <View style={styles.action} />
        )}
      </View>
    );
  }
}

const centred = { alignItems: 'center', justifyContent: 'center' } as const;
const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    backgroundColor: color.container,
    borderBottomColor: color.divider,
    borderBottomWidth: appStyles.cssSize.minSize,
  },
  back: { width: 44, height: 44, ...centred },
  backImage: { width: 44, height: 44, tintColor: color.primary },
  field: {
    flex: 1,
    height: 28,
    borderRadius: 5,
    flexDirection: 'row',
    alignItems: 'center',
    backgroundColor: color.colorBgGray,
  },
  icon: { width: 16, height: 16, marginHorizontal: 6 },
  input: { flex: 1, minWidth: 0, height: 28, fontSize: 14, color: color.textPrimary },
  clear: { width: 26, height: 26, ...centred },
  action: { height: 44, paddingHorizontal: 10, justifyContent: 'center' },
  actionText: { fontSize: 14, letterSpacing: 0.5 },
});
