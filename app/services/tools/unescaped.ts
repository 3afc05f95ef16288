/** A path as a server may read it that unescapes twice. Names in any encoding stay apart from its plain letters. */
export function unescaped(path: string): string {
  const read = path.replace(/%([\da-f]{2})/gi, (_, code) => String.fromCharCode(Number.parseInt(code, 16)));
  return read === path ? path : unescaped(read);
}
