import { type AppStyles, appStyles } from '@app/services/theme';
import { StyleSheet } from 'react-native';
import { AddressBookHomeStyle, AddressBookSearchStyle, AddressBookTreeStyle } from './addressBookSets';
import type { BaseStyle } from './BaseStyle';
import { ApplicationStyle, BasicStyle, PartnerIndexStyle, PaymentStyle } from './formSets';

export { BaseStyle } from './BaseStyle';

const sheet = (set: typeof BaseStyle) => StyleSheet.create(set.styles);

/** Style sets of the pages that have one, by scene key. */
export const pageStyles = {
  BasicStyle,
  PaymentStyle: sheet(PaymentStyle),
  ApplyHolidayStyle: sheet(ApplicationStyle),
  StaffServiceStyle: sheet(ApplicationStyle),
  PartnerIndexStyle: sheet(PartnerIndexStyle),
  _addressBookHomeStyle: AddressBookHomeStyle,
  AddressBookTreeStyle,
  AddressBookSearchStyle,
};

/**
 * The style set of a scene, or the theme when it has none. A page whose scene has a set names it as the type of its
 * `styles`: `declare styles: typeof pageStyles.AddressBookTreeStyle`.
 */
export function stylesOf(sceneKey?: string): AppStyles {
  const name = `${sceneKey ?? ''}Style`.replace(/\w/, (first) => first.toUpperCase());
  return sceneKey && Object.hasOwn(pageStyles, name) ? pageStyles[name as 'AddressBookTreeStyle'] : appStyles;
}
