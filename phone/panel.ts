import { phoneControls } from './controls';
import { readCode } from './media/codes';
import { onOrientationChange } from './orientation';

export interface PanelField {
  name: string;
  label: string;
  value?: string;
  kind?: 'text' | 'number' | 'picture';
  /** What can be chosen: values by the words that are shown for them. */
  choices?: Record<string, string>;
  /** Offered while the text is typed; asked for when the field is entered. */
  suggest?: () => string[];
}

/** Something that the person at the desk can do with the phone; drawn beside it. */
export interface PanelAction {
  title: string;
  fields?: PanelField[];
  /** What each button does with the values of the fields; a picture comes as a file. */
  buttons: Record<string, (values: Record<string, any>) => unknown>;
}

function numberOf(text: string, from: number, to: number) {
  const value = Number(text);
  if (!text.trim() || !(value >= from && value <= to)) throw new Error(`请输入 ${from} 到 ${to} 之间的数`);
  return value;
}

const own: PanelAction[] = [
  {
    title: '扫一扫',
    fields: [
      { name: 'text', label: '码中的文字' },
      { name: 'picture', label: '或选择一张带码的图片', kind: 'picture' },
    ],
    buttons: {
      放到镜头前: async ({ text, picture }) => {
        if (!text && !picture.size) throw new Error('请输入文字或选择图片');
        phoneControls.showCode(text || (await readCode(await createImageBitmap(picture))));
      },
    },
  },
  {
    title: '位置',
    fields: [
      { name: 'latitude', label: '纬度', value: '39.9087', kind: 'number' },
      { name: 'longitude', label: '经度', value: '116.4605', kind: 'number' },
    ],
    buttons: {
      移到这里: ({ latitude, longitude }) =>
        phoneControls.position.answer({
          latitude: numberOf(latitude, -90, 90),
          longitude: numberOf(longitude, -180, 180),
        }),
      真实位置: () => phoneControls.position.reset(),
    },
  },
  {
    title: '今日步数',
    fields: [{ name: 'steps', label: '步数', value: '8000', kind: 'number' }],
    buttons: { 更新: ({ steps }) => phoneControls.setSteps(numberOf(steps, 0, 200_000)) },
  },
  {
    title: '网络',
    buttons: {
      断开: () => phoneControls.setOnline(false),
      移动网络: () => phoneControls.setOnline('cellular'),
      恢复: () => phoneControls.setOnline(true),
    },
  },
];

const others = import.meta.glob<PanelAction[]>('./*/panel.ts', { eager: true, import: 'default' });

/** What the phone hands to the page that frames it. */
export const phoneLink = {
  controls: phoneControls,
  actions: [...Object.values(others).flat(), ...own],
  onTurn: onOrientationChange,
};
export type PhoneLink = typeof phoneLink;
