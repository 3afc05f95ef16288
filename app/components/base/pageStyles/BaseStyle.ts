import { Platform } from '@app/services/native/host';
import { buildAppStyles, ColorData } from '@app/services/theme';
import { Dimensions } from 'react-native';

type StyleEntry = Record<string, any>;

/** Colours of the style sets; they never follow the night mode. */
const palette = {
  ...ColorData.DAYDATA,
  textPrimary: '#18191A',
  textLighterPrimary: '#626466',
  bookedMeetingRoom: 'rgba(255,170,0,0.3)',
};

const isRecord = (value: unknown): value is StyleEntry => typeof value === 'object' && value !== null;

/**
 * Base of the pages' style sets. Members are worked out at each read, so they follow the window, and the theme where
 * a set asks for it.
 */
export class BaseStyle {
  static get color() {
    return palette;
  }
  static get fontSize() {
    return buildAppStyles().fontSize;
  }
  static get cssSize() {
    const { cssSize } = buildAppStyles();
    const { IsIOS, IsIphoneX } = BaseStyle.kDefine;
    const iosBar = IsIphoneX ? 44 : 20;
    return { ...cssSize, StatusBarHeight: IsIOS ? iosBar : cssSize.StatusBarHeight };
  }
  static get kDefine() {
    const IsIOS = Platform.OS === 'ios';
    return { IsIOS, IsIphoneX: IsIOS && [812, 896].includes(Dimensions.get('window').height) };
  }
  static get center() {
    return { alignItems: 'center', justifyContent: 'center' } as const;
  }
  static get containerView() {
    return { flex: 1, backgroundColor: palette.colorBgGray };
  }
  /** Entries that the set itself and the sets under it define, without those of this class. */
  static get styles(): Record<string, StyleEntry> {
    // biome-ignore lint/complexity/noThisInStatic: the set that is read, not this class
    return collect(this);
  }
}

function collect(set: typeof BaseStyle) {
  const entries: Record<string, StyleEntry> = {};
  for (let owner = set; owner !== BaseStyle; owner = Object.getPrototypeOf(owner)) {
    for (const name of Object.getOwnPropertyNames(owner)) {
      if (['length', 'name', 'prototype', 'styles', 'color'].includes(name)) continue;
      const value = (set as any)[name];
      if (isRecord(value)) entries[name] = value;
    }
  }
  return entries;
}
