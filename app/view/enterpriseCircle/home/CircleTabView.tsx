import { showRootDeleteModal } from '../widgets/DeleteModal';
import { CircleTabs, hasNews } from './CircleTabs';

/** The circle as a channel of the information tab. */
export class CircleTabView extends CircleTabs {
  protected typeStr = '资讯';
  protected ask = showRootDeleteModal;

  componentDidMount() {
    super.componentDidMount();
    this.hear('Refresh_CommonWork', () => hasNews() || this.clearMessage());
  }

  protected renderBar() {
    return this.renderNavBar({ title: '岚峰圈', titleStyle: { fontWeight: 'bold' } });
  }
}
