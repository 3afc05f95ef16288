/** The letter that a name is spoken with: 单 is S, and an English name or a number begins with itself. */
export async function firstLettersOf(names: readonly string[]): Promise<string[]> {
  // Its dictionary is larger than most pages.
  const { pinyin } = await import('pinyin-pro');
  return names.map((name) => {
    const [first = ''] = pinyin(name.trim(), { toneType: 'none', type: 'array', surname: 'head' });
    return first.slice(0, 1).toUpperCase();
  });
}
