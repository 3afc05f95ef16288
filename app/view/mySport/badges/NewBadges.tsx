import { BaseComponent } from '@app/components/base';
import { MySportApi } from '@app/services/api/MySportApi';
import type { NewBadge } from '../records';
import { BadgePopup } from './BadgePopup';

/** Tells of the badges that the user has won since the last visit, one after the other. */
export class NewBadges extends BaseComponent<{}, { getBadages: readonly NewBadge[] }> {
  state = { getBadages: [] as readonly NewBadge[] };

  componentDidMount() {
    this.fetch<NewBadge[]>({
      url: MySportApi.getBadage,
      take: (getBadages = []) => this.setState({ getBadages }),
      failed: (text, { isTold }) => isTold && this.toast(text),
    });
  }

  private next = () => this.setState(({ getBadages }) => ({ getBadages: getBadages.slice(1) }));

  render() {
    const [badge] = this.state.getBadages;
    return <BadgePopup badge={badge && { name: badge.name, picture: badge.imgUrl }} onClose={this.next} />;
  }
}
