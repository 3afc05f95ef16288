import { host } from '../native/host';
import { Refusal } from '../request/ask';

/** In kilobytes. */
const MOST = 200;

/**
 * Gives `use` small copies of pictures, which are gone after it. One is made after the other: a phone can't hold nine
 * decoded photos at once.
 */
export async function withSmallCopies<T>(
  pictures: readonly string[],
  use: (copies: string[]) => Promise<T>,
): Promise<T> {
  const copies: string[] = [];
  try {
    for (const filePath of pictures) {
      const copy = await host.ReadImageManager.compression({ filePath, threshold: MOST }).catch((cause) => {
        throw new Refusal('压缩图片失败', undefined, cause);
      });
      copies.push(copy.filePath);
    }
    return await use(copies);
  } finally {
    for (const copy of copies) void host.files.unlink(copy).catch(() => {});
  }
}
