import { Images } from '@app/components/images';
import { Image } from '@app/components/kit/Image';
import { appStyles, color } from '@app/services/theme';
import { ScrollView, StyleSheet, Text, TouchableOpacity, TouchableWithoutFeedback, View } from 'react-native';
import { BasePage } from '../base';

interface DropDownOption {
  label?: string;
  cnName?: string;
  name?: string;
  [field: string]: any;
}

interface DropDownMenuProps {
  /** The current choice; the owner keeps it and hands it over at each render. */
  title?: string;
  data?: DropDownOption[];
  /** Gets the option's label, or the whole option when it has none. */
  setTableData?: (choice: any) => void;
  /** Text and arrow at the two ends of the button. */
  isBetween?: boolean;
}

interface DropDownMenuState {
  given?: DropDownMenuProps;
  title: string;
  data: DropDownOption[];
  open: boolean;
}

const textOf = ({ label, cnName, name }: DropDownOption) => label || cnName || name;

/** Choice at the top of a page, whose options open over the page's content. */
export class DropDownMenu extends BasePage<'', DropDownMenuProps, DropDownMenuState> {
  state: DropDownMenuState = { title: '标题', data: [], open: false };

  static getDerivedStateFromProps(given: DropDownMenuProps, state: DropDownMenuState) {
    if (given === state.given) return null;
    return { given, title: given.title || state.title, data: given.data ?? state.data };
  }

  private toggle = () => this.setState(({ open }) => ({ open: !open }));

  private choose(option: DropDownOption) {
    this.props.setTableData?.(option.label || option);
    this.setState(({ title }) => ({ title: option.label || title, open: false }));
  }

  private renderOption = (option: DropDownOption, at: number) => {
    const { title, data } = this.state;
    const current = [option.label, option.cnName, option.name].includes(title);
    return (
      <TouchableOpacity
        key={at}
        role="option"
        aria-selected={current}
        onPress={() => this.choose(option)}
        style={[styles.option, { borderBottomWidth: at < data.length - 1 ? appStyles.cssSize.minSize : 0 }]}
      >
        <Text style={[styles.optionText, { color: current ? color.primary : color.textPrimary }]}>
          {textOf(option)}
        </Text>
        {current && <Image source={Images.selectedIcon.source} style={styles.tick} />}
      </TouchableOpacity>
    );
  };

  private renderList() {
    return (
      <>
        <TouchableWithoutFeedback onPress={this.toggle}>
          <View
            testID="drop-down-mask"
            style={[styles.mask, { width: this.windowWidth, height: this.windowHeight }]}
          />
        </TouchableWithoutFeedback>
        <ScrollView style={[styles.list, { width: this.windowWidth }]}>
          {this.state.data.map(this.renderOption)}
        </ScrollView>
      </>
    );
  }

  render() {
    const { title, open } = this.state;
    return (
      <View style={[styles.menu, open && styles.raised]}>
        {open && this.renderList()}
        <TouchableOpacity
          role="button"
          aria-expanded={open}
          activeOpacity={1}
          onPress={this.toggle}
          style={[styles.button, { justifyContent: this.props.isBetween ? 'space-between' : 'center' }]}
        >
          <Text numberOfLines={1} style={styles.title}>
            {title}
          </Text>
          <Image
            source={(open ? Images.resourceHide : Images.info_Triangle_down).source}
            style={styles.arrow}
          />
        </TouchableOpacity>
      </View>
    );
  }
}

const styles = StyleSheet.create({
  menu: { height: 44 },
  raised: { zIndex: 10 },
  mask: { position: 'absolute', top: 0, left: 0, opacity: 0.4, backgroundColor: color.colorBgBlack },
  list: {
    position: 'absolute',
    top: 44,
    left: 0,
    maxHeight: 350,
    paddingHorizontal: 16,
    backgroundColor: color.colorBgWhite,
    borderColor: color.colorBorderGray,
    borderTopWidth: appStyles.cssSize.minSize,
  },
  option: {
    flexDirection: 'row',
    alignItems: 'center',
    paddingVertical: 12,
    borderColor: color.colorBorderGray,
  },
  optionText: { flex: 1, marginRight: 16, fontSize: 14, lineHeight: 20 },
  // The pictures are square: their upper and lower margins are left out.
  tick: { width: 14, height: 10, resizeMode: 'cover' },
  button: {
    height: 44,
    flexDirection: 'row',
    alignItems: 'center',
    paddingHorizontal: 16,
    backgroundColor: color.colorBgWhite,
  },
  title: { flexShrink: 1, fontSize: 14, color: color.textPrimary },
  arrow: { width: 10, height: 6, marginLeft: 5, resizeMode: 'cover' },
});
