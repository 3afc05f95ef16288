import type { CircleTopic } from '../../records';
import { cursorPages } from '../../widgets/cursorPages';
import { ChoosePage } from './ChoosePage';

export class ChooseTopicPage extends ChoosePage<CircleTopic> {
  protected heading = '选择话题';
  protected rows = this.pagedRows(
    cursorPages<CircleTopic, { data?: CircleTopic[] }>({
      url: () => this.apis.getTopics,
      size: 20,
      rowsOf: (found) => found?.data,
      arrived: (_, __, isFirst) => isFirst && this.begin(),
      failsWith: undefined,
    }),
  );
}
