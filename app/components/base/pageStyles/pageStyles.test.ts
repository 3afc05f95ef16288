import { globals } from '@app/services/globals';
import { appStyles } from '@app/services/theme';
import { expect, test } from 'vitest';
import { pageStyles, stylesOf } from '.';

test('a scene key selects its style set, any other key the theme', () => {
  expect(stylesOf('_addressBookHome')).toBe(pageStyles._addressBookHomeStyle);
  expect(stylesOf('applyHoliday')).toBe(pageStyles.ApplyHolidayStyle);
  for (const key of ['myLabel', '', undefined]) expect(stylesOf(key)).toBe(appStyles);
  // @ts-expect-error A misspelt member does not compile.
  expect(stylesOf('myLabel').contianerView).toBeUndefined();
});

test('a sheet holds the entries of its sets, a computed set follows the theme', () => {
  expect(Object.keys(pageStyles.PaymentStyle)).toHaveLength(18);
  expect(Object.keys(pageStyles.ApplyHolidayStyle)).toHaveLength(6);
  expect(pageStyles.ApplyHolidayStyle.container).toEqual({ flex: 1, backgroundColor: '#f5f6f7' });
  expect(pageStyles.AddressBookSearchStyle.containerView.backgroundColor).toBe('#efeff4');

  globals.navHeight = 70;
  const { itemContainer, tabView, emptyView } = pageStyles._addressBookHomeStyle;
  expect(itemContainer.backgroundColor).toBe(appStyles.color.colorBgWhite);
  expect(tabView.backgroundColor).toBe('#efeff4');
  expect(emptyView.height).toBe(637);
});
