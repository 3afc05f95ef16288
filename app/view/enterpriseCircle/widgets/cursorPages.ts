import { type PagesOptions, RefreshState } from '@app/components/lists';
import { dateText } from '@app/services/tools/days';
import { serverNowText } from '@app/services/tools/serverTime';

export const SECONDS = 'YYYY-MM-DD HH:mm:ss';

interface CursorOptions<T, D> extends Omit<PagesOptions<T, D>, 'pageSize' | 'firstPage' | 'body'> {
  /** Sent along; without it the server has its own. */
  size?: number;
  /** By its number alone, without the time of the last row. */
  hasNoTime?: boolean;
}

/**
 * How the circle's lists come page by page, for `this.pagedRows(cursorPages({ url, size: 10 }))`: numbered from 0, by
 * the time of the last row, up to a page without rows. Other fields of the query: `wanted`.
 */
export const cursorPages = <T extends { id: string; createTime?: string }, D = any>({
  size,
  hasNoTime,
  ...options
}: CursorOptions<T, D>): PagesOptions<T, D> => ({
  firstPage: 0,
  pageSize: size ?? 10,
  isLast: (_, page) => page.length === 0,
  failsWith: RefreshState.Error,
  keyOf: ({ id }) => id,
  body: ({ pageIndex: index, last }) => ({
    index,
    ...(!hasNoTime && {
      endTime: last?.createTime ? dateText(last.createTime, SECONDS) : serverNowText(SECONDS),
    }),
    ...(size && { size }),
  }),
  ...options,
});
