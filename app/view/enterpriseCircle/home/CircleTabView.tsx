import { showRootDeleteModal } from '../widgets/DeleteModal';
import { CircleTabs } from './CircleTabs';

/** The circle as a channel of the information tab. */
export class CircleTabView extends CircleTabs {
  protected typeStr = '资讯';
  protected ask = showRootDeleteModal;

  protected renderBar() {
    return this.renderNavBar({ title: '岚峰圈', titleStyle: { fontWeight: 'bold' } });
  }
}
