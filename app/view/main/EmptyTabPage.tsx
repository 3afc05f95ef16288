import { BasePage } from '@app/components/base';
import { EmptyDataView } from '@app/components/lists';
import { WorkbenchHeader } from '@app/components/workbench';
import { appStyles } from '@app/services/theme';
import { View } from 'react-native';
import type { TabBarModuleItem } from './host/globals';

const titles: Record<string, string> = {
  _workPass: 'Hi，见到你真好',
  _email: '邮箱',
  _addressBookHome: '通讯录',
  _mainMessage: '消息',
  _home: '资讯',
  _memorandumA: '备忘录',
};

/** A main tab whose page is not part of this version. An app folder gets its item of the bar as `data`. */
export class EmptyTabPage extends BasePage<'main', { data?: TabBarModuleItem }> {
  render() {
    const { name = '', data } = this.props;
    const isWorkTab = name === '_workPass';
    return (
      <View style={{ flex: 1, backgroundColor: appStyles.color.background }}>
        <WorkbenchHeader
          title={titles[name] ?? data?.basicModule.cnName}
          centralizedTitle={!isWorkTab}
          isShowWorkPlatform={isWorkTab}
        />
        <EmptyDataView />
      </View>
    );
  }
}
