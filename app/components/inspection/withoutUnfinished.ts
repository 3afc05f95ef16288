import { alert } from '../kit/alert';

/** Whoever has entered something since the last save means to send that, too: such ones are named, and left out. */
export async function withoutUnfinished<T>(
  all: readonly T[],
  isUnfinished: (each: T) => Promise<boolean>,
  nameOf: (each: T) => string | undefined,
) {
  const isOpen = await Promise.all(all.map(isUnfinished));
  const names = all.filter((_, at) => isOpen[at]).map(nameOf);
  if (names.length)
    alert('提示', `以下房屋有未保存的内容，请先打开继续填写：\n${names.join('\n')}`, [{ text: '关闭' }]);
  return all.filter((_, at) => !isOpen[at]);
}
