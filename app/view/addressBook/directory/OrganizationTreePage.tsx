import type { Colleague } from '@app/components/addressBook/ContactRow';
import { TrailBar } from '@app/components/addressBook/TrailBar';
import { keyOf } from '@app/services/personSelection';
import { addressBook as texts } from '@app/services/strings/addressBook';
import { nameOf } from '@app/services/tools/plainName';
import { LevelPage, type Trail } from './LevelPage';

interface TreeParams {
  /** Id of the organisation that is shown first; absent: the top. */
  parentId?: string;
  /** The same organisation. */
  data?: Colleague;
  /** Its name, which stands at all persons. */
  title?: string;
}

/** An organisation and what lies below it, level by level. */
export class OrganizationTreePage extends LevelPage<TreeParams> {
  state = { entries: [], levelNavigation: this.props.data ? [this.props.data] : [] };
  protected department = this.props.title ?? '';

  protected questionFor(trail: Trail) {
    const node = trail.at(-1);
    const parentid = node && node !== this.props.data ? keyOf(node) : this.props.parentId;
    return { url: this.apis.loadChild, body: parentid ? { parentid } : undefined };
  }

  protected ended(isLoaded: boolean) {
    if (!this.props.parentId && !this.state.levelNavigation.length)
      this.toast(isLoaded ? '组织架构请求成功' : '组织架构请求失败');
  }

  protected openOrganization = (node: Colleague) => this.load([...this.state.levelNavigation, node], true);

  private goUp = (at: number) => this.load(this.state.levelNavigation.slice(0, at + 1), true);

  protected renderHead() {
    const { levelNavigation: trail } = this.state;
    return (
      <>
        {this.renderNavBar({ title: texts.naviTitle, rightButton: this.renderSearchButton() })}
        {trail.length > 0 && <TrailBar names={trail.map(nameOf)} onPress={this.goUp} />}
      </>
    );
  }
}
