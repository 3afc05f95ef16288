import { Dimensions } from 'react-native';
import { expect, test } from 'vitest';
import { page } from 'vitest/browser';
import { installHost } from '../native/host';
import { appStyles, buildAppStyles, ColorData, showNight } from '.';

const { DAYDATA, NIGHTDATA } = ColorData;

test('both palettes have the same names but one each', () => {
  const only = (one: object, other: object) => Object.keys(one).filter((name) => !(name in other));
  expect([only(DAYDATA, NIGHTDATA), only(NIGHTDATA, DAYDATA)]).toEqual([
    ['subTitle'],
    ['mineTopicContainer'],
  ]);
  expect(NIGHTDATA.colorTransparentBlackWithAlpha(0.5)).toBe('rgba(0,0,0,0.5)');
});

test('what is drawn turns with the display mode, a part of the day in it does not', () => {
  document.body.innerHTML = '<p data-look="mode"><b></b><i data-look="day"></i></p><u></u>';
  const colors = () =>
    ['b', 'i', 'u'].map((name) => {
      const { style } = document.querySelector<HTMLElement>(name)!;
      style.color = appStyles.color.subTitle!;
      style.backgroundColor = appStyles.color.container;
      const drawn = getComputedStyle(document.querySelector(name)!);
      return [drawn.backgroundColor, drawn.color];
    });
  const byDay = ['rgb(255, 255, 255)', 'rgb(98, 100, 102)'];
  expect(colors()).toEqual([byDay, byDay, byDay]);
  showNight(true);
  expect(colors()).toEqual([['rgb(28, 28, 30)', 'rgb(0, 0, 0)'], byDay, byDay]);
  expect(appStyles.containerView.backgroundColor).toBe('#efeff4');
  showNight(false);
  expect(colors()[0]).toEqual(byDay);
});

test('every colour is one that the browser can draw', () => {
  const unread = ['navBarType', 'colorTransparentBlackWithAlpha', 'touchableState', 'updatePanelState'];
  for (const palette of [DAYDATA, NIGHTDATA]) {
    const wrong = Object.entries(palette).filter(
      ([name, color]) => !unread.includes(name) && !CSS.supports('color', color),
    );
    expect(wrong).toEqual([]);
  }
});

test.each([
  ['android', 812, false, 24],
  ['ios', 812, true, 44],
  ['ios', 820, false, 20],
  ['ios', 667, false, 20],
] as const)(
  '%s, %i high: notched %s, status bar %i',
  async (platform, height, IsIphoneX, StatusBarHeight) => {
    installHost({ profile: { platform, pixelRatio: 2, statusBarHeight: 24 } });
    await page.viewport(360, height);
    await expect.poll(() => Dimensions.get('window').height).toBe(height);
    const { kDefine, cssSize } = buildAppStyles();
    expect({ ...kDefine, ...cssSize }).toMatchObject({
      IsIOS: platform === 'ios',
      IsIphoneX,
      StatusBarHeight,
      DeviceHeight: height,
      minSize: 0.5,
    });
  },
);
