/*
 * Loads the record of one asset by its code when the page mounts and shows it for reading only,
 * under a title chosen by the page that opened it.
 */
import { BasePage } from '@app/components/base';
import { globals } from '@app/services/globals';
import { ScrollView, View } from 'react-native';
import type { AssetInfo } from './assets';
import { AssetFacts } from './rows/AssetFacts';

interface InfoParams {
  title: string;
  code: string;
}

/** One asset of the user's stock-taking. */
export class AssetInfoPage extends BasePage<'assetInventory', InfoParams> {
  private asset = this.loaded<AssetInfo>({
    url: () => this.apis.GetInventoryDetail,
    by: 'post',
    body: () => ({ code: this.props.code, userCode: globals.userInfo?.id }),
    read: (asset = {}) => asset,
    // A refusal that carries a text is shown as a toast, one without stays silent. The empty
    // record returned here stands in for the answer, and AssetFacts can take it because the fields
    // of AssetInfo are optional.
    failed: (refusal) => {
      const text = refusal.textOr('');
      if (text) this.toast(text);
      return {};
    },
  });

  componentDidMount() {
    this.asset.load();
  }

  render() {
    return (
      <View style={this.styles.containerView}>
        {this.renderNavBar({ title: this.props.title })}
        {this.asset.render((asset) => (
          <ScrollView>
            <AssetFacts asset={asset} />
          </ScrollView>
        ))}
        {this.renderLoading()}
      </View>
    );
  }
}
