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
export class AssetInfoPage extends BasePage<'assetInventory', InfoParams, { asset?: AssetInfo }> {
  state: { asset?: AssetInfo } = {};

  componentDidMount() {
    this.fetch<AssetInfo>({
      url: this.apis.GetInventoryDetail,
      by: 'post',
      body: { code: this.props.code, userCode: globals.userInfo?.id },
      loading: true,
      take: (asset) => this.setState({ asset: asset ?? {} }),
      failText: '',
      failed: (text) => {
        if (text) this.toast(text);
        this.setState({ asset: {} });
      },
    });
  }

  render() {
    const { asset } = this.state;
    return (
      <View style={this.styles.containerView}>
        {this.renderNavBar({ title: this.props.title })}
        {asset && (
          <ScrollView>
            <AssetFacts asset={asset} />
          </ScrollView>
        )}
        {this.renderLoading()}
      </View>
    );
  }
}
