/*
 * Shows one of two web pages of rules, switched by a control in the navigation bar. The chosen
 * index is the state: setting it renders again, and the web view gets the signed page for the
 * other address.
 */
import { SegmentedControl } from '@app/components/kit/SegmentedControl';
import { signedPage } from '@app/components/webPage/session';
import { WebPage } from '@app/components/webPage/WebPage';
import { View } from 'react-native';

/** The group's rules for trips, at home and abroad. */
export class TravelRulePage extends WebPage<'travelApplication', { title?: string }, { selectType: number }> {
  /**
   * Also the position in the control: 0 is 境内 and 1 is 境外, so the order of its values must fit the
   * test that picks the address.
   */
  state = { selectType: 0 };

  render() {
    const { selectType } = this.state;
    const { urlForTravelRule, urlForOverseasTravelRule } = this.apis;
    const choice = (
      <SegmentedControl
        values={['境内', '境外']}
        selectedIndex={selectType}
        style={{ width: 130, height: 27 }}
        onChange={(chosen) => this.setState({ selectType: chosen })}
      />
    );
    return (
      <View style={this.styles.containerView}>
        {this.renderNavBar({ customtitle: { view: choice } })}
        {this.renderWebView({
          ...signedPage(selectType ? urlForOverseasTravelRule : urlForTravelRule),
          sendCookies: true,
        })}
      </View>
    );
  }
}
