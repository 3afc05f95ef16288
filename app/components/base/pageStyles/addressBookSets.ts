import { globals } from '@app/services/globals';
import { appStyles, color } from '@app/services/theme';
import { BaseStyle } from './BaseStyle';

const SEARCH_BAR = 44;
const TAB_BAR = 49;

export class AddressBookHomeStyle extends BaseStyle {
  static get tabView() {
    return { flex: 1, backgroundColor: BaseStyle.color.colorBgGray };
  }
  static get emptyView() {
    const height = appStyles.cssSize.DeviceHeight - (globals.navHeight + SEARCH_BAR + TAB_BAR);
    return { flex: 1, height, ...BaseStyle.center };
  }
  static get showImage() {
    return { width: 15, height: 8, marginRight: 16 };
  }
  static get addLabelBox() {
    const backgroundColor = color.colorBgWhite;
    return { paddingHorizontal: 16, flexDirection: 'row', height: 50, alignItems: 'center', backgroundColor };
  }
  static get nameText() {
    return { fontSize: appStyles.fontSize.small, color: color.colorLightGray };
  }
  static get titleText() {
    return { fontSize: 15, color: color.colorNavBar, marginBottom: 3 };
  }
  static get itemLine() {
    return { borderTopWidth: appStyles.cssSize.minSize, borderTopColor: color.colorBorderGray };
  }
  static get itemBox() {
    return { justifyContent: 'center', height: 70, marginLeft: 16, marginRight: 16 };
  }
  static get itemContainer() {
    return { width: appStyles.cssSize.DeviceWidth, backgroundColor: color.colorBgWhite };
  }
}

export class AddressBookTreeStyle extends BaseStyle {
  /** Strip of the organisation levels above the tree. */
  static get scrollView() {
    return {
      height: 40,
      backgroundColor: color.container,
      borderBottomWidth: appStyles.cssSize.minSize,
      borderBottomColor: color.divider,
    };
  }
  static get levelBack() {
    return { flexDirection: 'row', flex: 1, height: 40, alignItems: 'center', marginHorizontal: 16 };
  }
  static get separatorText() {
    return { color: color.colorGrayText };
  }
  static get levelBorder() {
    return { flexDirection: 'row', justifyContent: 'center' };
  }
  static get levelMainView() {
    return { flexDirection: 'row', marginTop: appStyles.cssSize.minSize, backgroundColor: color.container };
  }
  static get levelNameView() {
    return { marginHorizontal: 5 };
  }
  static get levelNameText() {
    return { fontSize: 14, color: color.colorBlackText };
  }
}

export class AddressBookSearchStyle extends BaseStyle {
  static get tabView() {
    return { flex: 1 };
  }
}
