import type { CircleInfo } from '../../records';
import { cursorPages } from '../../widgets/cursorPages';
import { ChoosePage } from './ChoosePage';

/** The user's own circles, as many as a page has. */
export class ChooseCirclePage extends ChoosePage<CircleInfo> {
  protected heading = '选择圈子';
  protected most = { number: 3, text: '最多可以选择3个圈子' };
  protected list = { hideFooter: true, errorMessage: '还没有圈子，可在我的圈子中创建或加入' };
  protected rows = this.pagedRows<CircleInfo>(
    cursorPages({
      url: () => this.apis.getMyCircles,
      size: 10,
      hasNoTime: true,
      isLast: () => true,
      arrived: this.begin,
      failsWith: undefined,
    }),
  );
}
