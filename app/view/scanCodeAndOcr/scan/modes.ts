import type { Images } from '@app/components/images';
import type { ScanRequest } from '@app/components/scanner/records';
import type { PictureArea } from '@app/services/native/types';

/** 0 reads codes; the others photograph a business card, an invoice, a page of text. */
export type Menu = 0 | 1 | 2 | 3;

type ModeKey = 'er' | 'ming' | 'fa' | 'wen';

export interface Mode {
  menu: Menu;
  key: ModeKey;
  label: string;
  icon: keyof typeof Images.icon_ocr;
}

const modes: Mode[] = [
  { menu: 0, key: 'er', label: '二维码', icon: 'ocr_qrcode' },
  { menu: 1, key: 'ming', label: '名片', icon: 'ocr_businessCard' },
  { menu: 2, key: 'fa', label: '发票', icon: 'ocr_invoice' },
  { menu: 3, key: 'wen', label: '转文字', icon: 'ocr_text' },
];

/** What the workbench offers, until the server says otherwise. */
export const usualModes: Record<ModeKey, boolean> = { er: true, ming: true, fa: false, wen: true };

/** An entry of the workbench's settings; the codes run from 1. */
export interface ModeSetting {
  code: number;
  selected?: boolean;
}

export function modesOf(settings: ModeSetting[] = []): Record<ModeKey, boolean> {
  const known = settings.filter(({ code }) => modes[code - 1]);
  const own = known.map(({ code, selected }) => [modes[code - 1].key, !!selected]);
  return { ...usualModes, ...Object.fromEntries(own) };
}

export function startMode({ scenes, action }: ScanRequest): Menu {
  if (scenes === 'kPIContract') return 3;
  if (scenes === 'addResources') return 1;
  return scenes === 'invoiceH5' && action === 1 ? 2 : 0;
}

const cardsOnly = ['createrContact', 'addResources', 'customer'];

/** The modes that the user may change to. */
export function offeredModes(scenes: ScanRequest['scenes'], isOn: Record<ModeKey, boolean>): Mode[] {
  if (scenes === 'paymentOrder' || scenes === 'invoiceH5') return [];
  if (scenes === 'kPIContract') return modes.filter(({ menu }) => menu === 3);
  return modes.filter(({ menu, key }) => {
    if (menu === 0 && scenes === 'addResources') return false;
    return isOn[key] && !(menu > 1 && cardsOnly.includes(scenes ?? ''));
  });
}

export const hasAlbum = (scenes: ScanRequest['scenes'], menu: Menu) =>
  scenes === 'invoiceH5' ? menu === 0 || menu === 2 : menu < 2;

const CODE_SIDE = 220;

/** What a mode looks at, in points of the screen. */
export function frameOf(menu: Menu, windowWidth: number, windowHeight: number): PictureArea {
  const [screenWidth, screenHeight] = [Math.floor(windowWidth), Math.floor(windowHeight)];
  const centred = (width: number, height: number, y: number) => ({
    x: (screenWidth - width) / 2,
    y,
    width,
    height,
  });
  if (menu === 0) return centred(CODE_SIDE, CODE_SIDE, (screenHeight - CODE_SIDE) / 2);
  if (menu === 1) return centred(screenWidth - 80, (screenWidth - 80) * 0.7, screenHeight * 0.15);
  const width = screenWidth - 100;
  const room = Math.floor(screenHeight - screenHeight * 0.12 - 200);
  const height = Math.floor(width * 1.55);
  if (height >= room) return centred(width, room, screenHeight * 0.12);
  const left = Math.floor(screenHeight - height - 200 - screenHeight * 0.1);
  return centred(width, height, screenHeight * 0.1 + left / 2);
}

/** Cameras of different makers cut at other places than the frame shows. */
export function cutOf({ x, y, width, height }: PictureArea, brand: string): PictureArea {
  if (/HUAWEI|Huawei|HONOR/.test(brand)) return { x, y, width, height: height + 80 };
  return { x: x - 30, y: y - 80, width, height: height + 40 };
}
