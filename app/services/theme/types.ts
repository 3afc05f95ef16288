import type { Palette } from './palettes';

export type { Palette };

export interface AppStyles {
  /**
   * Colours by name, for styles. They follow day and night by themselves, so they can stand in `StyleSheet.create`. Who
   * needs the values, such as a canvas, asks `paletteOf` of `services/router/sceneLook`.
   */
  readonly color: Palette;
  readonly cssSize: {
    DeviceWidth: number;
    DeviceHeight: number;
    /** One physical pixel, for the width of borders. A line of its own is `DividerLine`: a block as low may vanish. */
    minSize: number;
    StatusBarHeight: number;
    TabbarHeight: number;
  };
  readonly fontSize: {
    specialBig: number;
    big: number;
    someBig: number;
    normal: number;
    someSmall: number;
    small: number;
    mini: number;
  };
  readonly kDefine: { IsIOS: boolean; IsIphoneX: boolean };
  readonly containerView: { flex: number; backgroundColor: string };
  readonly center: { alignItems: 'center'; justifyContent: 'center' };
}
