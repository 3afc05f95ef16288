import { BasePage } from '@app/components/base';
import { EmptyDataView } from '@app/components/lists';
import { WorkbenchHeader } from '@app/components/workbench';
import { appStyles } from '@app/services/theme';
import { View } from 'react-native';

const titles: Record<string, string> = {
  _home: '资讯',
  _memorandumA: '备忘录',
};

/** A main tab whose page is not part of this version. */
export class EmptyTabPage extends BasePage<'main'> {
  render() {
    return (
      <View style={{ flex: 1, backgroundColor: appStyles.color.background }}>
        <WorkbenchHeader title={titles[this.props.name ?? '']} />
        <EmptyDataView />
      </View>
    );
  }
}
