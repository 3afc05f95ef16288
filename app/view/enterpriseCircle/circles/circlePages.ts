import type { PagesOptions } from '@app/components/lists';
import { services } from '@app/services/registry';
import type { CircleInfo } from '../records';
import { cursorPages } from '../widgets/cursorPages';

/** Lists of circles come by the number of the page. */
export const circlePages = (options: Pick<PagesOptions<CircleInfo>, 'url' | 'wanted'>) =>
  cursorPages<CircleInfo>({
    size: 10,
    hasNoTime: true,
    failed: ({ isTold, message }) => isTold && services.utils.showMessage(message),
    ...options,
  });
