import { BasePage } from '@app/components/base';
import { View } from 'react-native';
import { boldTitle } from '../look';

/** Has its place in the library, and nothing in it yet: cards are read by the scanner of the app. */
export class ScanningPage extends BasePage<'mediaRelations'> {
  render() {
    return (
      <View style={this.styles.containerView}>
        {this.renderNavBar({ title: '媒体资源库', titleStyle: boldTitle })}
      </View>
    );
  }
}
