import { BasePage } from '@app/components/base';
import { PullScrollView } from '@app/components/kit/PullScrollView';
import { View } from 'react-native';
import { rights } from '../records';
import { Tile, tileColumn } from '../Tile';

const tabs = ['集团模板', '自定义模板'];

/** What somebody may manage of the health reports. */
export class ManagementPage extends BasePage<'covidManagement'> {
  private rights = rights();

  private renderWays(companyTemplate: boolean) {
    const { isAdmin, isCustonAdmin, isDataAdmin } = this.rights;
    const { tabTemplate, tabNotify, tabExport, tabDataManagement } = this.Images;
    const hasTools = companyTemplate || isCustonAdmin;
    const ways = [
      companyTemplate && {
        title: '集团模板管理',
        picture: tabTemplate,
        scene: 'questionnaireTemplate',
        params: { customTemplate: false },
      },
      hasTools && {
        title: '通知管理',
        picture: tabNotify,
        scene: 'broadcastManagement',
        params: { companyTemplate },
      },
      hasTools && {
        title: '导出数据',
        picture: tabExport,
        scene: 'exportData',
        params: { companyTemplate },
      },
      companyTemplate && {
        title: '已有自定义模板管理',
        picture: tabTemplate,
        scene: 'customTemplatesManagement',
      },
      !isAdmin &&
        isDataAdmin && {
          title: '已有自定义模板数据',
          picture: tabDataManagement,
          scene: 'customTemplateList',
        },
    ];
    return (
      <PullScrollView style={{ flex: 1 }} contentContainerStyle={tileColumn}>
        {ways.map(
          (way) =>
            way && (
              <Tile
                key={way.title}
                title={way.title}
                picture={way.picture.source}
                onPress={() => this.router.jumpToPage(way.scene, way.params)}
              />
            ),
        )}
      </PullScrollView>
    );
  }

  render() {
    return (
      <View style={this.styles.containerView}>
        {this.renderNavBar({ title: '管理' })}
        {this.rights.isAdmin
          ? this.renderScrollableTabView(
              tabs.map((tabLabel, at) => (
                <View key={tabLabel} tabLabel={tabLabel} style={{ flex: 1 }}>
                  {this.renderWays(!at)}
                </View>
              )),
            )
          : this.renderWays(false)}
      </View>
    );
  }
}
