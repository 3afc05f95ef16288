import { BasePage } from '@app/components/base';
import { View } from 'react-native';
import { RankingList } from './RankingList';

/** The ranking by points on its own. */
export class IntegralRankingPage extends BasePage<'integral'> {
  private alone = (task: () => Promise<void>) => void this.busily(task);

  render() {
    return (
      <View style={this.styles.containerView}>
        {this.renderNavBar({ title: '积分排行' })}
        <RankingList rowHeight={72} alone={this.alone} />
        {this.renderLoading()}
      </View>
    );
  }
}
