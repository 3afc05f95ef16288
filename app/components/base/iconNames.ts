import type { ImageSourcePropType } from 'react-native';

/** What the pictures on buttons mean, by words of their files' names. The first that fits counts. */
const meanings: Array<[words: RegExp, name: string]> = [
  [/back/, '返回'],
  [/scan/, '扫一扫'],
  [/search|sousuo|vodoror/, '搜索'],
  [/share|zhuanfa/, '分享'],
  [/refresh/, '刷新'],
  [/filt|screen|shaixuan/, '筛选'],
  [/more/, '更多'],
  [/set(ting)?(?![a-z])/, '设置'],
  [/edit|rename/, '编辑'],
  [/del|trash|remove/, '删除'],
  [/close|fork/, '关闭'],
  [/download/, '下载'],
  [/add|plus|jiahao/, '新增'],
  [/calendar/, '日历'],
  [/rule|tips|help|info/, '说明'],
];

/** Says to those who cannot see it what a button with nothing but a picture does. */
export function iconName(source: ImageSourcePropType | undefined) {
  const { uri } = (source ?? {}) as { uri?: string };
  const file = uri?.split('/').at(-1)?.toLowerCase();
  return file && meanings.find(([words]) => words.test(file))?.[1];
}
