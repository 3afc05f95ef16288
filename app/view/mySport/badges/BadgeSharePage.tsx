import { BasePage } from '@app/components/base';
import { View } from 'react-native';
import type { SportBadge } from '../records';
import { BadgeWall } from './BadgeWall';

/** The wall of badges as a page of its own. */
export class BadgeSharePage extends BasePage<'mySport', { data?: SportBadge[] }> {
  render() {
    return (
      <View style={this.styles.containerView}>
        {this.renderNavBar({ title: '已获得徽章分享' })}
        <BadgeWall badges={this.props.data ?? []} onCancel={() => this.router.jumpPop()} />
      </View>
    );
  }
}
