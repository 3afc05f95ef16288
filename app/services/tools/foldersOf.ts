const escaped = /%(?:u([\da-f]{4})|([\da-f]{2}))/gi;

/** Names in any encoding stay apart from plain letters. No server reads a path more often than this. */
function unescaped(text: string, times = 5): string {
  const read = text.replace(escaped, (_, wide, code) =>
    String.fromCharCode(Number.parseInt(wide ?? code, 16)),
  );
  return times > 1 ? unescaped(read, times - 1) : read;
}

/**
 * The folders of a path, and its last name, as any server may read them: some unescape twice, take backslashes for
 * slashes, or drop what follows a ";" and blanks and dots at the end of a name. Steps back stay among them, since not
 * all of these servers would take them.
 */
export const foldersOf = (path: string) =>
  unescaped(path.split(/[?#]/)[0])
    .split(/[\\/]/)
    .map((name) =>
      name
        .split(';')[0]
        .replace(/([^\s.])[\s.]+$/, '$1')
        .trim(),
    );
