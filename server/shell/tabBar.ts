import type { Call } from '../types';
import { controlsOf } from '../world';

interface Tab {
  code: string;
  /** Scene key; of a treasure box the code of the box. */
  keyValue: string;
  cnName: string;
  icon: string;
  ext?: 'baibaoxiang';
}

const bar: Tab[] = [
  { code: 'workPass', keyValue: 'workPass', cnName: '工作', icon: 'briefcase' },
  { code: 'message', keyValue: 'mainMessage', cnName: '消息', icon: 'message-circle' },
  { code: 'addressBook', keyValue: 'addressBookHome', cnName: '通讯录', icon: 'address-book' },
  { code: 'information', keyValue: 'home', cnName: '资讯', icon: 'news' },
];
const more: Tab[] = [
  { code: 'email', keyValue: 'email', cnName: '邮箱', icon: 'mail' },
  { code: 'memorandum', keyValue: 'memorandumA', cnName: '备忘录', icon: 'notes' },
  { code: 'officeBox', keyValue: 'office', cnName: '办公百宝箱', icon: 'box', ext: 'baibaoxiang' },
  { code: 'projectBox', keyValue: 'project', cnName: '工程工具', icon: 'tool', ext: 'baibaoxiang' },
];

/**
 * The lists of the bottom bar and of its "more" panel. The control `tabNames` renames tabs by their code, and
 * `defaultTab` picks the one that the app opens with.
 */
export function tabBarOf({ world, origin, root }: Call) {
  const { tabNames = {}, defaultTab = 'workPass' } = controlsOf(world);
  const icons = `${origin}${root}/to/TROfficeApi/OmbrixWebApi/tavrinapi/BottomNavigative/Icon?name=`;
  const item = ({ code, icon, ...basic }: Tab, id: number) => ({
    id: String(id + 1),
    code,
    isSelect: code === defaultTab,
    isShow: true,
    basicModule: {
      ...basic,
      cnName: tabNames[code] ?? basic.cnName,
      noSelectIconUrl: `${icons}${icon}`,
      selectIconUrl: `${icons}${icon}&selected=1`,
    },
  });
  return {
    moduleColl: bar.map(item),
    moreModuleColl: more.map((tab, n) => item(tab, bar.length + n)),
  };
}
