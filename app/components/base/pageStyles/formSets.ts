import { BaseStyle } from './BaseStyle';

export class BasicStyle extends BaseStyle {
  static get container() {
    return { flex: 1, backgroundColor: BaseStyle.color.background };
  }
  /** Band between groups. */
  static get breakBoldLineItem() {
    return { backgroundColor: BaseStyle.color.background, height: 10 };
  }
  static get marginStyle() {
    return { marginLeft: 16, marginRight: 16 };
  }
  /** Line between rows. */
  static get breakLineItem() {
    return { backgroundColor: BaseStyle.color.divider, height: 0.5 };
  }
  static get normalFontStyle() {
    return { fontSize: BaseStyle.fontSize.normal, color: BaseStyle.color.textPrimary };
  }
}

export class ApplicationStyle extends BasicStyle {
  static get mainContainer() {
    return { height: 150, backgroundColor: BaseStyle.color.container };
  }
}

export class PaymentStyle extends ApplicationStyle {
  static get payWayContainer() {
    return { ...ApplicationStyle.mainContainer, paddingVertical: 15 };
  }
  static get titleItem() {
    return { ...BasicStyle.marginStyle, flex: 1, justifyContent: 'center', paddingBottom: 10 };
  }
  static get someBigFontStyle() {
    return { fontSize: BaseStyle.fontSize.someBig, color: BaseStyle.color.textPrimary };
  }
  static get priceItem() {
    return { ...BasicStyle.marginStyle, height: 60, justifyContent: 'center', alignItems: 'flex-end' };
  }
  static get priceTextContainer() {
    return { ...BaseStyle.center, flexDirection: 'row' };
  }
  static get priceFontStyle() {
    return { fontSize: 20, fontWeight: 'bold', color: BaseStyle.color.primary };
  }
  static get payWayTitleContainer() {
    return { ...BasicStyle.marginStyle, height: 44, justifyContent: 'center' };
  }
  static get payWayItem() {
    return { flexDirection: 'row', alignItems: 'center', paddingVertical: 10 };
  }
  static get payTextContainer() {
    return { flex: 1, flexDirection: 'row', marginLeft: 15, justifyContent: 'space-between' };
  }
  static get marginTop60() {
    return { marginTop: 60 };
  }
  static get payIconStyle() {
    return { width: 40, height: 40 };
  }
  static get checkIconStyle() {
    return { width: 17, height: 17 };
  }
}

export class PartnerIndexStyle extends BasicStyle {
  static get dotStyle() {
    const { container } = BaseStyle.color;
    return {
      width: 6,
      height: 6,
      borderRadius: 3,
      marginLeft: 5,
      marginRight: 5,
      backgroundColor: container,
    };
  }
  static get activeDotStyle() {
    return { ...PartnerIndexStyle.dotStyle, width: 8 };
  }
  static get windowFlex() {
    return { flex: 1 };
  }
}
