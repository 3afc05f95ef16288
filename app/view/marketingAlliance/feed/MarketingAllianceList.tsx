import { View } from 'react-native';
import { FeedPage } from './FeedPage';

/** The articles of one menu entry. */
export class MarketingAllianceList extends FeedPage<{ Code: string; title?: string }> {
  protected menuCode = this.props.Code;
  protected failText = this.config.alertRequestFail;

  render() {
    return (
      <View style={this.styles.containerView}>
        {this.renderNavBar({ title: this.props.title })}
        {this.renderFeed()}
        {this.renderLoading()}
      </View>
    );
  }
}
